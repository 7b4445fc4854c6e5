namespace Nerith;

/// <summary>Shows what can be won in the event that is being played, and what has been.</summary>
public class EventMilestonePanel : EventGenericPanel
{
    protected override bool ShouldCleanup(IContent content) => content is IEventContent;
    protected override void UpdateRewardViews() => MarkEarnedSoFar();
    protected override void OnMainButtonClicked() => Hide();

    protected override void OnShow()
    {
        base.OnShow();
        // The place on the noticeboard is only known once somebody has looked, and this may be the first to do so.
        _leaderboardService.PostEventLeaderboards(_ => _leaderboardService.GetEventLeaderboards(_ =>
        {
            if (this != null && IsActiveAndPresented && _scheduledEventSettings is not null) ShowPlace();
        }, force: false), force: false);
    }
}
