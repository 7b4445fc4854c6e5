/*
 * Two generator states that differ only in their constant answers. A generator waiting to be
 * bought permits buying alone and reports progress 0, while one waiting for collection permits
 * unit increments, collecting and automation and reports progress 1. Neither class has fields, and
 * the bodies of Inject, Enter, Exit and RefreshTimer are empty, so moving in or out leaves nothing
 * to undo.
 */
namespace Vantor.Implementation;

public class WaitToBuyState : IWaitToBuyState
{
    public virtual string generatorStateType => "WaitToBuy";
    public virtual bool canBuy => true;
    public virtual bool canIncrementGeneratorUnit => false;
    public virtual bool canCollect => false;
    public virtual bool canAutomate => false;
    public virtual float progress => 0;

    public virtual void Inject(IResolver resolver) { }
    public virtual void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState) { }
    public virtual void Exit(IGeneratorState? nextState) { }
    public virtual void RefreshTimer() { }
}

public class WaitToCollectState : IWaitToCollectState
{
    public virtual string generatorStateType => "WaitToCollect";
    public virtual bool canBuy => false;
    public virtual bool canIncrementGeneratorUnit => true;
    public virtual bool canCollect => true;
    public virtual bool canAutomate => true;
    public virtual float progress => 1;

    public virtual void Inject(IResolver resolver) { }
    public virtual void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState) { }
    public virtual void Exit(IGeneratorState? nextState) { }
    public virtual void RefreshTimer() { }
}
