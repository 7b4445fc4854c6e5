/*
 * Gives props an empty answer to each room state, so that a subclass overrides only those it cares
 * about. Enabling and disabling are passed on to ConfigureOnEnable and ConfigureOnDisable, which
 * are empty here too.
 */
namespace Nerith;

/// <summary>Base of props that hear every change of their room, at whatever level it is.</summary>
[Unused]
public abstract class PropController : NerithBehaviour, ISimulatorStates, ISimulatorUpgradeableStates, IProp
{
    protected override void HandleEnable() => ConfigureOnEnable();
    protected override void HandleDisable() => ConfigureOnDisable();

    protected virtual void ConfigureOnEnable() { }
    protected virtual void ConfigureOnDisable() { }
    public virtual void OnAutomate() { }
    /// <summary>
    /// Answers no unless overridden. OnCollect does not consult it, so overriding one leaves the
    /// other unchanged.
    /// </summary>
    public virtual bool CanDoOnCollect() => false;
    public virtual void OnCollect() { }
    public virtual bool CanDoOnCollectAutomated() => false;
    public virtual void OnCollectAutomated() { }
    public virtual void OnPurchase() { }
    public virtual void OnUpgrade(int level, bool automated, GeneratorAlignment generatorAlignment) { }
    public virtual void SetUpgrading(bool upgrading) { }
    public virtual void OnWaitToCollect() { }
    public virtual void OnWaitToPurchase() { }
    public virtual void OnUpgradeOut(int level) { }
    public virtual void OnUpgradeIn(int level) { }
}
