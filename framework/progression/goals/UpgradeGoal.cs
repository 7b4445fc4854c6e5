namespace Vantor.Implementation;

/// <summary>Counts upgrades of cards.</summary>
public abstract class UpgradeGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected abstract bool IsValid(IUpgradeableCurrency upgradeableCurrency);

    public override void Activate()
    {
        base.Activate();
        var availableUpgrades = 0;
        foreach (var currency in _entityResolver.ResolveAll<IUpgradeableCurrency>())
        {
            if (!IsValid(currency))
                continue;
            availableUpgrades += currency.maxLevel - currency.level;
            Listen(currency);
        }
        if (_targets.Count == 0)
            VantorLog.LogError("Goal: " + staticDataId + " - No eligible currency detected in this content.");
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
