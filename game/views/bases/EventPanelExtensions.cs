namespace Nerith;

public static class EventPanelExtensions
{
    /// <summary>For panels that show an event's own things, when that event ends: they close, or no longer wait to be shown.</summary>
    public static void LeaveWithEvent(this IPanel panel, bool isPresented)
    {
        if (!EventManager.IsInEvent) return;
        if (isPresented) panel.Close();
        if (PanelManager.Instance!.IsQueuedAndNotCurrentlyMainDisplay(panel)) PanelManager.Instance.RemovePanelFromQueue(panel);
    }
}
