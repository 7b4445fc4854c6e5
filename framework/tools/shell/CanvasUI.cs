/*
 * Turns game actions into notices on one shared dialog, which queues them while another is shown.
 * Injection sets up lasting listeners for content being initialized or cleared and for events
 * ending. Initialized content is stored, checked for events that are already over, and only then
 * are the notice listeners started; clearing the content stops them. Event ends can arrive by both
 * ways, so a dictionary remembers which were told. Closing some notices also moves the game on, to
 * the next stage or the main content.
 */
using Engine.Core;
using Vantor.Tools.Common;
using static Vantor.Tools.CanvasGenericDialog;

namespace Vantor.Tools;

/// <summary>Root of the plain screens: tells the player in notices what was won, reached and ended.</summary>
[Unused]
public class CanvasUI : CanvasView
{
    [Data] protected CanvasGenericDialog _dialog;
    [Data] CanvasContentView _canvasContentView;

    protected IContent? _content;
    protected IStartup _startup;
    protected IActionService _actionService;
    protected IEventService _eventService;
    /// <summary>Listeners that serve while there is a content.</summary>
    ActionListeners? _noticeListeners;
    /// <summary>
    /// A missing key or false means not told yet, true means told. CanvasStartup empties it when
    /// the game is reset.
    /// </summary>
    readonly Dictionary<string, bool> _eventEndedDialogStatus = [];

    /// <summary>For each event whether its end was told since the program's start.</summary>
    public virtual Dictionary<string, bool> eventEndedDialogStatus => _eventEndedDialogStatus;
    public virtual CanvasContentView canvasContentView => _canvasContentView;

    /// <summary>Higher ones are told of an action earlier.</summary>
    protected virtual int noticePriority => 500;

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _eventService = resolver.Resolve<IEventService>();
        _startup = resolver.Resolve<IStartup>();
        // These outlast a change of content, unlike the notice listeners, so an event's end is
        // heard even while no content is loaded.
        Listeners
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<ClearContentAction>(OnClearContent)
            .On<EventEndedStateAction>(OnEventEnded);
    }

    /// <summary>
    /// Clearing the dialog runs no callback, so a waiting notice can't switch stage or content
    /// after this. It also forgets the kinds the player had switched off.
    /// </summary>
    public virtual void Cleanup()
    {
        _dialog.Clear();
        _content = null;
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        // Content with event settings of its own tells only of its own end. Other content goes
        // through the events and tells of those that are complete, unclaimed and claimable from
        // here.
        if (_eventService.GetEventSettings(_content.instanceId) is { } current)
        {
            if (current.eventSettingsSavedData.isComplete) ShowEventEndedDialog(_content.instanceId);
        }
        else
            foreach (var settings in _eventService.GetAllEventSettings())
                if (settings.eventSettingsSavedData is { isComplete: true, areRewardsClaimed: false } && settings.CanClaimRewards(_content.staticDataId))
                    ShowEventEndedDialog(settings.eventSettingsData.uniqueEventContentId);
        SubscribeDialogRelatedActions();
    }

    protected virtual void SubscribeDialogRelatedActions()
    {
        // Content may be initialized again without a clear in between; listeners left running
        // would show each notice twice.
        _noticeListeners?.Stop();
        _noticeListeners = new ActionListeners(_actionService)
            .On<GeneratorUnitTargetHitStateAction>(OnGeneratorUnitTargetHit, noticePriority)
            .On<GrantGoalRewardStateAction>(OnClaimGoal, noticePriority)
            .On<ClaimTimedRewardStateAction>(OnClaimTimedReward, noticePriority)
            .On<AscensionCompleteStateAction>(OnAscend, noticePriority)
            .On<ClaimEventRewardsStateAction>(OnClaimEventRewards, noticePriority)
            .On<TimedActivatableEndedAction>(OnTimedActivatableEnded, noticePriority)
            .On<TrackCompletedAction>(OnTrackCompleted, noticePriority)
            .On<ClaimMilestoneTrackRewardsStateAction>(OnClaimMilestoneTrackRewards, noticePriority)
            .On<ClaimTimedTrackRewardsStateAction>(OnClaimTimedTrackRewards, noticePriority);
    }

    protected virtual void UnsubscribeDialogRelatedActions() => _noticeListeners?.Stop();

    protected virtual void OnClearContent(ClearContentAction action) => UnsubscribeDialogRelatedActions();

    protected virtual void OnEventEnded(EventEndedStateAction action) => ShowEventEndedDialog(action.eventSettings.eventSettingsData.uniqueEventContentId);

    protected virtual void ShowEventEndedDialog(string uniqueEventContentId)
    {
        // Missing event settings make the comparison with null false, which counts as no rewards.
        var hasRewards = _eventService.GetEventSettings(uniqueEventContentId)?.GetMilestoneRewardIds(true).Length > 0;
        // On the first call TryAdd stores false and succeeds, so the method goes on. Later calls
        // fail to add, and return only if the stored value is true. An end that was held back
        // below keeps its false and can still be told.
        if (!_eventEndedDialogStatus.TryAdd(uniqueEventContentId, false) && _eventEndedDialogStatus[uniqueEventContentId]) return;
        var title = $"Event: {uniqueEventContentId} is over!";
        if (_content is IEventContent)
        {
            // Another event's end is told in the main game.
            if (_content.instanceId != uniqueEventContentId) return;
            // The switch of content waits in the callback until the notice is closed.
            _dialog.Show(DialogId.None, title, hasRewards ? "Go back to the main Content to claim your rewards" : "Go back to the main Content", "Go", () =>
            {
                _startup.SwitchContent(_startup.mainGameContentId);
                VantorLog.Log($"Debug: Switching to Content {_startup.mainGameContentId}");
            });
        }
        else _dialog.Show(DialogId.EventEnded, title, hasRewards ? "Claim your rewards now!" : "No rewards, you did not complete any milestones", "Okay");
        // Reached only after Show, so a notice that is merely queued counts as told as well.
        _eventEndedDialogStatus[uniqueEventContentId] = true;
    }

    protected virtual void OnGeneratorUnitTargetHit(GeneratorUnitTargetHitStateAction action)
    {
        // Going from target 2 to 4 gives one notice, for 4; equal indexes give none.
        if (action.startingUnitTargetIndex < action.finalUnitTargetIndex)
            _dialog.Show(DialogId.UnitTargetHit, "Unit Target Hit",
                $"Hit Target {action.finalUnitTargetIndex} for {action.generatorEntity.generatorEntityData.id}{Rewards(action)}", "Okay");
    }

    protected virtual void OnClaimGoal(GrantGoalRewardStateAction action) =>
        _dialog.Show(DialogId.GoalClaimed, "Goal Claimed", $"Goal: {action.goal.goalData.id}{Rewards(action)}", "Okay");

    /// <summary>
    /// Shares its kind with claimed goals, so switching off either one silences both.
    /// </summary>
    protected virtual void OnClaimTimedReward(ClaimTimedRewardStateAction action) =>
        _dialog.Show(DialogId.GoalClaimed, "TimedReward Claimed", $"TimedReward: {action.timedReward.instanceId}{Rewards(action)}", "Okay");

    /// <summary>
    /// The stage switches when the notice closes. If the player has switched this kind off, the
    /// dialog still runs the callback, so ascending moves on without a notice.
    /// </summary>
    protected virtual void OnAscend(AscensionCompleteStateAction action) => ShowAscension(action, _startup.SwitchStage);

    /// <summary>
    /// Takes the closing step as a parameter, so a subclass can show the same notice and go on
    /// differently.
    /// </summary>
    protected void ShowAscension(AscensionCompleteStateAction action, Action onClose) =>
        _dialog.Show(DialogId.Ascension, "Ascension Achieved",
            $"Ascension score: {action.ascensionScore} \n Rewards:\n{GetRewardString(action.payoutResults)}", "Next Stage", onClose);

    protected virtual void OnClaimEventRewards(ClaimEventRewardsStateAction action) =>
        _dialog.Show(DialogId.EventRewardsClaimed, "Event Rewards Claimed",
            $"Claimed Rewards for Event: {action.eventSettings.eventSettingsData.uniqueEventContentId}{Rewards(action)}", "Okay");

    protected virtual void OnTimedActivatableEnded(TimedActivatableEndedAction action) =>
        _dialog.Show(DialogId.TimedActivatableEnded, "Timed Activatable Ended",
            $"{action.timedActivatable.instanceId} is over and has been deactivated.", "Okay");

    /// <summary>
    /// Only a milestone track with rewards claimable in the current content gets the call to claim.
    /// The content is set before this listener starts.
    /// </summary>
    protected virtual void OnTrackCompleted(TrackCompletedAction action) =>
        _dialog.Show(DialogId.TrackComplete, "Track Completed",
            action.track is IMilestoneTrack track && track.CanClaimRewards(_content!.instanceId)
                ? $"Track: {track.instanceId}. Claim your rewards now!"
                : $"{action.track.instanceId} has no additional rewards.", "Okay");

    protected virtual void OnClaimMilestoneTrackRewards(ClaimMilestoneTrackRewardsStateAction action) =>
        _dialog.Show(DialogId.MilestoneTrackClaimed, "MilestoneTrack Rewards Claimed", $"MilestoneTrack: {action.track.instanceId}{Rewards(action)}", "Okay");

    /// <summary>
    /// The title and body name the track's runtime class, so different timed tracks read
    /// differently but share one kind to switch off.
    /// </summary>
    protected virtual void OnClaimTimedTrackRewards(ClaimTimedTrackRewardsStateAction action)
    {
        var kind = action.timedTrack.GetType().Name;
        _dialog.Show(DialogId.TimedTrackClaimed, $"{kind} Rewards Claimed", $"{kind}: {action.timedTrack.instanceId}{Rewards(action)}", "Okay");
    }

    string Rewards(GrantRewardStateAction action) => $"\n\nRewards:\n{GetRewardString(action.payoutResults)}";

    /// <summary>
    /// Gives one line per currency with no break after the last; null or no amounts give an empty
    /// text, which leaves the heading standing alone.
    /// </summary>
    protected virtual string GetRewardString(CurrencyAmount[]? amounts) =>
        string.Join("\n", (amounts ?? []).Select(amount => $"{amount.currencyId}: {NumberFormatter.FormatDouble(amount.currencyAmount, roundDown: true)}"));
}
