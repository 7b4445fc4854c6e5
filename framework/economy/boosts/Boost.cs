/*
 * Implements a boost that is simply on or off, and offers its authored record as the modifier
 * data. The on state lives in the saved record, and switching goes through a dispatched action.
 * Inject must run before the state is read or changed, and after Cleanup those members fail on
 * null references.
 */
namespace Vantor.Implementation;

/// <summary>Stays on until it is switched off. Its first amounts count, as it has no levels.</summary>
public class Boost(string instanceId, string staticDataId) : IBoost, IInjectable
{
    IBoostData _boostData;
    IBoostSavedData _boostSavedData;
    protected IActionService _actionService;

    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual string modifierId => staticDataId;
    public virtual bool isActive => boostSavedData.isActive;
    public virtual bool canBeApplied => isActive;
    public virtual IModifierDataCollection modifierDataCollection => boostData;
    public virtual int modifierDataIndex => 0;
    public virtual IBoostData boostData => _boostData;
    public virtual IBoostSavedData boostSavedData => _boostSavedData;

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _boostData = resolver.Resolve<IBoostData>(staticDataId)!;
        // The authored record is looked up by static id, but the saved one by instance id, so each
        // instance has its own on state.
        _boostSavedData = resolver.Resolve<IBoostSavedData>(instanceId)!;
    }

    public virtual void Initialize() { }

    public virtual void Activate() => Toggle(true);
    public virtual void Deactivate() => Toggle(false);

    /// <summary>
    /// Writes nothing to the saved record itself: isActive changes only once the dispatched action
    /// has been handled.
    /// </summary>
    void Toggle(bool activate)
    {
        var action = _actionService.Get<ToggleBoostStateAction>();
        action.Initialize(this, activate);
        _actionService.Dispatch(action, this);
    }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _boostData = null!;
        _boostSavedData = null!;
        _actionService = null!;
    }
}
