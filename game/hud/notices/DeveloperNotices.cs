/*
 * Turns game actions into text notices for developers. ListenWith hooks a handler for each action
 * type onto the listeners it is given. Each handler builds a title and a body from its action and
 * ends in Show, which passes them to the dialogue with one shared button text. Whether a notice
 * opens at once, waits or is dropped is decided there.
 */
using Vantor.Implementation;
using static Nerith.NerithCanvasUI;
using static Nerith.NerithGenericDialogue;

namespace Nerith;

/// <summary>Tells a developer in plain words of rewards and endings that have no screen of their own.</summary>
sealed class DeveloperNotices(NerithGenericDialogue dialog, IContent content)
{
    public void ListenWith(ActionListeners listeners) => listeners
        .On<GeneratorUnitTargetHitStateAction>(OnUnitTargetHit)
        .On<ClaimEventRewardsStateAction>(action => Show(DialogId.EventRewardsClaimed, "Event Rewards Claimed",
            $"Claimed Rewards for Event: {action.eventSettings.eventSettingsData.uniqueEventContentId}{Rewards(action.payoutResults)}"))
        .On<TimedActivatableEndedAction>(action => Show(DialogId.TimedActivatableEnded, "Timed Activatable Ended",
            $"{action.timedActivatable.instanceId} is over and has been deactivated."))
        .On<TrackCompletedAction>(action => Show(DialogId.TrackComplete, "Track Completed",
            action.track is IMilestoneTrack && action.track.CanClaimRewards(content.instanceId)
                ? $"Track: {action.track.instanceId}. Claim your rewards now!"
                : $"{action.track.instanceId} has no additional rewards."))
        .On<ClaimMilestoneTrackRewardsStateAction>(action => ShowClaimed(DialogId.MilestoneTrackClaimed, "MilestoneTrack", action.track, action.payoutResults))
        .On<ClaimTimedTrackRewardsStateAction>(action =>
            ShowClaimed(DialogId.TimedTrackClaimed, action.timedTrack.GetType().Name, action.timedTrack, action.payoutResults));

    void OnUnitTargetHit(GeneratorUnitTargetHitStateAction action)
    {
        // Without a higher final index no target was passed: from 2 to 2 shows nothing, from 2 to
        // 3 announces target 3.
        if (action.startingUnitTargetIndex >= action.finalUnitTargetIndex) return;
        // The length pattern fails on null as well as on empty text, so both read "none".
        var rewards = GetRewardString(action.payoutResults) is { Length: > 0 } text ? text : "none";
        Show(DialogId.UnitTargetHit, "Unit Target Hit", $"Hit Target {action.finalUnitTargetIndex} for {action.generatorEntity.staticDataId}\n\nRewards:\n{rewards}");
    }

    void ShowClaimed(DialogId id, string kind, IEntity track, CurrencyAmount[]? payouts) =>
        Show(id, $"{kind} Rewards Claimed", $"{kind}: {track.instanceId}{Rewards(payouts)}");

    /// <summary>
    /// Starts with its own blank line, so callers append it straight to their sentence.
    /// </summary>
    static string Rewards(CurrencyAmount[]? payouts) => $"\n\nRewards:\n{GetRewardString(payouts)}";

    void Show(DialogId id, string title, string body) => dialog.Show(id, title, body, "Okay");
}
