namespace Nerith;

/// <summary>The player has read an explanation.</summary>
public class GenericNotificationEndedStateAction : BaseAction, IStateAction
{
    string _explainerID = "";

    public string ExplainerID => _explainerID;

    public void Setup(string explainerId) => _explainerID = explainerId;

    public virtual void Inject(IResolver resolver) { }
    public virtual void Apply() { }
    public override void ResetAction() => _explainerID = "";
}
