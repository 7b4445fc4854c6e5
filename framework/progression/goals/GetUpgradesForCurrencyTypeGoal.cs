/*
 * Follows the highest level among the upgradeable currencies with the record's id and uses that
 * level as the progress. Activation fixes the target, finds the leader and listens to each match.
 * Later upgrades move the progress when the leader itself rises or another one passes it.
 */
namespace Vantor.Implementation;

/// <summary>Bring one card to a level.</summary>
public class GetUpgradesForCurrencyTypeGoal(string instanceId, string staticDataId) : UpgradeGoal<GetUpgradesForCurrencyTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// The leader so far, against which OnUpgradeCurrency compares. Null before a search and when
    /// nothing matched.
    /// </summary>
    IUpgradeableCurrency? _mostUpgradedCurrency;

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _mostUpgradedCurrency = null;
        base.Cleanup(entityLoaderService);
    }

    public override void Activate()
    {
        // Listeners are dropped first, since currencies from an earlier activation would otherwise
        // stay in _targets and go on feeding the goal.
        CleanupSubscriptions();
        FixTarget();
        // FixTarget has just dispatched the action that saves the target, so a goal that is still
        // inactive here got none, and there is nothing to measure against.
        if (!isActive)
        {
            VantorLog.LogError("Goal: " + staticDataId + " - Currency with staticDataId: " + _goalData.currencyId + " cannot be found");
            return;
        }
        // Starts the search anew, so that a leader from an earlier activation isn't compared with
        // the currencies found now.
        _mostUpgradedCurrency = null;
        foreach (var currency in _entityResolver.ResolveAll<IUpgradeableCurrency>())
        {
            if (!IsValid(currency))
                continue;
            if (_mostUpgradedCurrency == null || currency.level > _mostUpgradedCurrency.level)
                _mostUpgradedCurrency = currency;
            // Those below the leader are listened to as well, because one of them may overtake it.
            Listen(currency);
        }
        if (_mostUpgradedCurrency == null)
        {
            VantorLog.LogError("Goal: " + staticDataId + " - No Upgradeable Currency available.");
            return;
        }
        // A level beyond the maximum is only reported; the goal still listens and shows its
        // progress.
        if (_goalData.amount > _mostUpgradedCurrency.maxLevel)
            VantorLog.LogError($"Goal: {staticDataId} - Goal asked for upgrades: {_goalData.amount} beyond all {nameof(IUpgradeableCurrency)}'s available level: {_mostUpgradedCurrency.maxLevel}.");
        // A level of 0 is logged by SetProgressGoal and leaves the progress as it was. A level
        // that meets the target stops the listeners added above.
        SetProgressGoal(_mostUpgradedCurrency.level);
    }

    /// <summary>
    /// The leader passes with each upgrade, another currency only with a strictly higher level.
    /// With a leader at 4, another reaching 4 changes nothing, and at 5 it becomes the leader and
    /// the progress is 5.
    /// </summary>
    protected override void OnUpgradeCurrency(UpgradeCurrencyStateAction stateAction)
    {
        var currency = stateAction.upgradeableCurrency;
        if (_mostUpgradedCurrency != null && currency != _mostUpgradedCurrency && currency.level <= _mostUpgradedCurrency.level)
            return;
        _mostUpgradedCurrency = currency;
        SetProgressGoal(currency.level);
    }

    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) => upgradeableCurrency.staticDataId == _goalData.currencyId;
}

public class GetUpgradesForCurrencyTypeGoalData : CurrencyTypeGoalData
{
    public GetUpgradesForCurrencyTypeGoalData() { }

    public GetUpgradesForCurrencyTypeGoalData(string id, string rewardId, string currencyId, int targetAmount)
        : base(id, rewardId, currencyId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new GetUpgradesForCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class GetUpgradesForCurrencyTypeGoalDataAsset : GoalDataAsset<GetUpgradesForCurrencyTypeGoalData>;
