/*
 * Shows how far an event's milestones have come. OnContentPostInitialized clears the previous
 * state and, for event content, SetupMilestones counts the pennants already won, prepares the
 * segments and starts listening. The count in celebrated decides which segments look won and which
 * milestone is on show; InitiateVFX raises it when a celebration begins, so the track can stay
 * behind the content. Progress actions and the celebration both draw through SetMilestoneProgress.
 * ClearMilestones has to run before the content is replaced, as it ends the listeners and a
 * running celebration.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The track under the header of an event: its pennants, the way to the next one, what that pays, and the time that is left.</summary>
public partial class MilestoneTrackView : NerithCanvasView
{
    [Data] Label timerText, currencyProgressText, milestoneProgressText, rewardAmountText;
    [Data] Image currencyProgressImage, currencyIcon, rewardIcon;
    /// <summary>Shown while there is a pennant to win.</summary>
    [Data] SceneObject milestoneActiveTransform;
    /// <summary>The first child is copied for each further pennant.</summary>
    [Data] SceneObject milestoneSegments;
    [Data] string canClaimColorGroupId = "";
    [Data] Colour cannotClaimColor;
    [Data] PushButton milestoneButton, milestoneCompleteButton;

    readonly List<MilestoneSegment> segments = [];
    IActionService _actionService;
    IEventSchedulerQvNetService _eventScheduler;
    IEventService _eventService;
    IRewardService _rewardService;
    /// <summary>
    /// listeners lasts from injection to Deinitialise, milestoneListeners only while an event's
    /// content is shown.
    /// </summary>
    ActionListeners? listeners, milestoneListeners;
    IEventContent? _eventContent;
    IEventSettings? _eventSettings;
    /// <summary>Pennants that the track shows as won. It lags behind the content until each has been celebrated.</summary>
    int celebrated;

    /// <summary>
    /// With five pennants and celebrated at 2 this is the third, at index 2; at 5 it is null, which
    /// means that none is left to win.
    /// </summary>
    IMilestone? ShownMilestone => _eventContent?.milestones.ElementAtOrDefault(celebrated);

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _eventScheduler = resolver.Resolve<IEventSchedulerQvNetService>();
        _eventService = resolver.Resolve<IEventService>();
        _rewardService = resolver.Resolve<IRewardService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<PreClearContentAction>(_ => ClearMilestones()).On<ContentPostInitializedAction>(OnContentPostInitialized);
    }

    protected override void Initialise()
    {
        // Remembered because a celebration moves the track to another parent, and LeaveStage has
        // to bring it back.
        originalParent = Object.Parent!;
        milestoneButton.onClickActions.Add(OnMilestoneButtonClicked);
        milestoneCompleteButton.onClickActions.Add(OnMilestoneButtonClicked);
        skipButton.onClick.Add(() => celebration?.Complete());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        milestoneListeners?.Stop();
    }

    protected override void HandleEnable()
    {
        EventManager.CurrentEventTimeChanged += OnCurrentEventTimeChanged;
        UIColourController.Instance?.RecolourDataUpdated += OnRefreshColourData;
    }

    protected override void HandleDisable()
    {
        EventManager.CurrentEventTimeChanged -= OnCurrentEventTimeChanged;
        UIColourController.Instance?.RecolourDataUpdated -= OnRefreshColourData;
    }

    void OnContentPostInitialized(ContentPostInitializedAction action)
    {
        ClearMilestones();
        _eventContent = action.content as IEventContent;
        Object.SetActive(_eventContent is not null);
        if (_eventContent is not null) SetupMilestones(_eventContent);
    }

    void SetupMilestones(IEventContent content)
    {
        _eventSettings = _eventService.GetEventSettings(content.instanceId);
        // Pennants won before now count as celebrated and get no celebration. The count also
        // serves as an index, so the won ones have to come first in milestones.
        celebrated = content.milestones.Count(milestone => milestone.canClaim);
        // Segments are gathered once and used again for later events. At least one has to exist
        // under milestoneSegments, since the copies are made from segments[0].
        if (segments.Count == 0) segments.AddRange(milestoneSegments.InChildren<MilestoneSegment>(inactive: true));
        while (segments.Count < content.milestones.Length) segments.Add(Clone(segments[0], milestoneSegments));
        for (var i = 0; i < segments.Count; i++) segments[i].Object.SetActive(i < content.milestones.Length);

        currencyIcon.Sprite = UIDatabaseContainer.GetCurrentUIDatabase()?.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId)?.Icon;
        ShowTime();
        OnRefreshColourData();
        SetRewardIcon();
        SetMilestoneProgress(animate: false);
        ShowWhetherComplete();
        milestoneListeners = new ActionListeners(_actionService)
            .On<MilestoneClaimableAction>(OnMilestoneClaimable)
            .On<EventEndedStateAction>(OnEventEnded)
            .On<ProgressMilestoneStateAction>(OnMilestoneProgressed);
    }

    void ClearMilestones()
    {
        milestoneListeners?.Stop();
        // Comes while the content is still there, as a running celebration reads it in
        // SetMilestoneProgress. With the milestone listeners stopped first, they can queue nothing
        // new.
        StopCelebrating();
        _eventContent = null;
        _eventSettings = null;
    }

    void OnRefreshColourData()
    {
        if (_eventContent is null) return;
        var canClaimColor = UIDatabaseContainer.GetCurrentUIDatabase()?.RecolourData?.Find(canClaimColorGroupId) ?? Colour.White;
        for (var i = 0; i < segments.Count; i++) segments[i].Show(i, i < celebrated, i < celebrated ? canClaimColor : cannotClaimColor);
        milestoneProgressText.Text = $"{celebrated}/{_eventContent.milestones.Length}";
    }

    void SetRewardIcon()
    {
        // During a celebration the count has already gone up, so this finds the next pennant's
        // reward. With no match, as after the last pennant, the old icon and amount stay.
        var pair = _eventSettings?.eventSettingsData.milestoneRewards.FirstOrDefault(pair => pair.milestoneId == ShownMilestone?.staticDataId);
        if (pair is null || _rewardService.GetReward<IReward>(pair.rewardId) is not { } reward) return;
        rewardIcon.Sprite = UIDatabaseContainer.Instance!.GetSpecificRewardSprite(reward);
        // An amount is shown for exactly one payout; none or several leave the text empty.
        rewardAmountText.Text = reward.CalculatePayouts() is [var payout] ? $"×{payout.currencyAmount}" : "";
    }

    void OnMilestoneProgressed(ProgressMilestoneStateAction action)
    {
        // Queued pennants hold the display still, as the celebration moves the bar itself.
        if (!milestoneHit) SetMilestoneProgress(animate: false);
    }

    /// <summary>The numbers count from the event's start, as the noticeboard does; the bar from the last pennant.</summary>
    void SetMilestoneProgress(bool animate)
    {
        var all = _eventContent!.milestones;
        // With all pennants won the last one stays on show; with no pennants at all there is
        // nothing to draw.
        if ((ShownMilestone ?? all.LastOrDefault()) is not { } milestone) return;
        if (animate) currencyProgressImage.TweenFill((float)milestone.normalizedProgress, fillAnimDuration);
        else currencyProgressImage.FillAmount = (float)milestone.normalizedProgress;
        // Targets of 100, 200 and 300, with 50 earned towards the second, give 150/300. Math.Min
        // caps progress past the target: 230 towards the second shows 300/300.
        var previous = all.TakeWhile(each => each != milestone).Sum(each => each.targetProgression);
        var (earned, target) = (Math.Min(milestone.currentProgression, milestone.targetProgression), milestone.targetProgression);
        currencyProgressText.Text = $"{NumberFormatter.FormatDouble(previous + earned, roundDown: true)}/{NumberFormatter.FormatDouble(previous + target, roundDown: true)}";
    }

    void ShowWhetherComplete()
    {
        milestoneActiveTransform.SetActive(ShownMilestone is not null);
        milestoneCompleteButton.Object.SetActive(ShownMilestone is null);
    }

    void OnCurrentEventTimeChanged(string time) => ShowTime();
    void ShowTime() => timerText.Text = EventManager.TimeUntil(EventManager.ScheduledEventEndTime);

    void OnMilestoneButtonClicked()
    {
        // Clicks are ignored until LeaveStage has set celebration back to null.
        if (!isCelebrating) PanelManager.Instance!.GetPanel<EventMilestonePanel>()?.Show(_eventScheduler.ScheduledEventId, PanelBackButtonAction.Close);
    }
}
