namespace Nerith;

/// <summary>Tells when a save pass has taken the records.</summary>
public class CloudPostSerializationResponder(CloudContext context) : CloudBehaviour(context)
{
    ActionListeners? listeners;

    public Action? PostSerialization { get; set; }

    // The responder comes after listeners that still add preferences to the pass, such as the save's summary.
    public override void Initialize() =>
        listeners = new ActionListeners(Context.ActionService).On<PostSerializationAction>(_ => PostSerialization?.Invoke(), priority: 0);

    public override void Cleanup()
    {
        listeners?.Stop();
        base.Cleanup();
    }
}
