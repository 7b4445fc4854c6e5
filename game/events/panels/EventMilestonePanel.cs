namespace Nerith;

/// <summary>What can be won in the event that is being played, and what has been.</summary>
public class EventMilestonePanel : EventGenericPanel
{
    protected override bool ShouldCleanup(IContent content) => content is IEventContent;
    protected override void UpdateRewardViews() => MarkEarnedSoFar();
    protected override void OnMainButtonClicked() => Hide();
}
