namespace Nerith;

/// <summary>Tells when a save pass has taken the records.</summary>
public class CloudPostSerializationResponder(CloudContext context) : CloudBehaviour(context)
{
    public Action? PostSerialization { get; set; }

    // After those who still add preferences to the pass, such as the save's summary.
    public override void Initialize() => Context.ActionService.Subscribe<PostSerializationAction>(OnPostSerialization, priority: 0);

    public override void Cleanup()
    {
        Context.ActionService.Unsubscribe<PostSerializationAction>(OnPostSerialization);
        base.Cleanup();
    }

    void OnPostSerialization(PostSerializationAction action) => PostSerialization?.Invoke();
}
