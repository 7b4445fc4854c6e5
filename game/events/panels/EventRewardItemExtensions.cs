namespace Nerith;

public static class EventRewardItemExtensions
{
    /// <summary>Shows a reward on an item, grey until it is marked as earned.</summary>
    public static void Present(this EventRewardItem item, IReward? reward, IResolver resolver)
    {
        item._entityResolver = resolver.Resolve<IEntityResolver>();
        item._tagService = resolver.Resolve<ITagService>();
        item.Initialise();
        item.ShowEventReward(reward, highlight: false);
    }
}
