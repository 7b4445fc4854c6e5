/*
 * Shared base of the upgrade goals: Activate listens to the cards that IsValid accepts, and each
 * upgrade of one adds 1 until that card reaches its top level.
 */
namespace Vantor.Implementation;

/// <summary>Counts upgrades of cards.</summary>
public abstract class UpgradeGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected abstract bool IsValid(IUpgradeableCurrency upgradeableCurrency);

    public override void Activate()
    {
        base.Activate();
        ListenToAll<IUpgradeableCurrency>(IsValid, "No eligible currency detected in this content.");
        // Needs _targets as filled by ListenToAll. Cards at 7 of 10 and 4 of 5 leave 3 + 1 = 4
        // upgrades; an amount of 6 is then logged, but the goal stays active.
        var availableUpgrades = _targets.Keys.Cast<IUpgradeableCurrency>().Sum(currency => currency.maxLevel - currency.level);
        if (_goalData.amount > availableUpgrades)
            VantorLog.LogError($"Goal: {staticDataId} - asked for upgrades: {_goalData.amount} beyond all IUpgradeableCurrency's available upgrades: {availableUpgrades}.");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<UpgradeCurrencyStateAction>(OnUpgradeCurrency, target);

    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction stateAction)
    {
        ProgressGoal(1);
        if (stateAction.upgradeableCurrency.isMaxLevel)
            StopListening(stateAction.upgradeableCurrency);
    }
}
