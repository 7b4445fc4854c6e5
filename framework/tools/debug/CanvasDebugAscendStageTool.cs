/*
 * Works through the active goals of the current stage at one button press. HandleButtonClick calls
 * CompleteGoals, which hands each goal to CompleteGoal; that picks a helper by the goal's type,
 * and the helper gives or takes currency, raises cards, grants rewards or works on generators.
 * CompleteGoals then looks at the slot again, sets the progress by hand when the goal still can't
 * be claimed, and claims it. A StageInitializedAction must come before the press, since it
 * supplies _stage and enables the button. Helpers may fall short, because the forcing comes after
 * them.
 */
using System.Text;

namespace Vantor.Tools;

/// <summary>
/// Plays the stage to its end at one press: brings about what each goal measures, and claims it. What can't be brought
/// about is forced.
/// </summary>
public class CanvasDebugAscendStageTool : CanvasDebugTool
{
    /// <summary>
    /// Null until the first StageInitializedAction. Helpers that read it with "!" rely on the null
    /// check at the start of CompleteGoals, so a subclass that calls them from elsewhere has to
    /// check it first.
    /// </summary>
    protected IStage? _stage;
    protected ICurrencyService _currencyService;
    protected IRewardService _rewardService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        _rewardService = resolver.Resolve<IRewardService>();
        _listeners.On<StageInitializedAction>(OnStageInitialized);
    }

    protected virtual void OnStageInitialized(StageInitializedAction action)
    {
        _button.CanInteract = true;
        _stage = action.stage;
    }

    protected override void HandleButtonClick()
    {
        _button.CanInteract = false;
        CompleteGoals();
        _button.CanInteract = true;
    }

    protected virtual void CompleteGoals()
    {
        if (_stage is null) return;
        // A claimed goal may make way for another in the same slot, so the inner loop stays with a
        // slot until it is empty and only then moves on.
        for (var slot = 0; slot < _stage.activeGoals.Length; slot++)
            while (_stage.activeGoals[slot] is { } goal)
            {
                CompleteGoal(goal);
                // The slot is read again because the helper's work can change it. When it is
                // empty, the break leaves only the inner loop; when it holds another goal, that
                // one is claimed or forced without a helper.
                if (_stage.activeGoals[slot] is not { } reached) break;
                var isForced = !reached.canClaim;
                if (isForced) reached.goalSavedData.SetProgression(reached.goalSavedData.targetProgression);
                var name = $"{reached.GetType().Name} id: {reached.staticDataId}";
                if (!reached.canClaim)
                {
                    VantorLog.LogError("Could not force claim goal: " + name);
                    // Leaving the whole method, not just the slot, keeps the loop from meeting the
                    // same goal for ever.
                    return;
                }
                _stage.ClaimGoal(reached);
                if (isForced) VantorLog.LogWarning("Had to force claim goal: " + name);
            }
    }

    protected void CompleteGoal(IGoal goal)
    {
        var target = goal.targetProgression;
        // The negated comparison also returns when either number is NaN. Helpers get the whole
        // target and not the rest: a currency goal at 40 of 100 still has 100 added.
        if (!(goal.currentProgression < target)) return;
        // The cast drops the fraction, so a target of 2.7 gives 2 to the helpers that count
        // things; amounts of currency keep the double.
        var count = (int)target;
        var data = goal.goalData;
        switch (goal)
        {
            case AutomateGeneratorTypeGoal: AutomateGenerator(((AutomateGeneratorTypeGoalData)data).generatorId); break;
            case AutomateGeneratorsGoal: AutomateGenerators(count); break;
            case BuyGeneratorTypeGoal: BuyGenerator(((BuyGeneratorTypeGoalData)data).generatorId); break;
            case CollectCurrenciesWithTagsGoal or DynamicCollectCurrenciesWithTagsGoal:
                CollectCurrencyWithTags(((CollectCurrenciesWithTagsGoalData)data).tagConsumerData, target);
                break;
            case CollectCurrencyTypeGoal or DynamicCollectCurrencyTypeGoal: CollectCurrency(((CollectCurrencyTypeGoalData)data).currencyId, target); break;
            case CollectFromGeneratorTypeGoal:
                var rounds = (CollectFromGeneratorTypeGoalData)data;
                CollectFromGenerator(rounds.any ? _stage!.generatorEntities.FirstOrDefault()?.generatorData.id ?? "" : rounds.generatorId, target);
                break;
            case CollectRewardTypeGoal: CollectRewards(((CollectRewardTypeGoalData)data).targetRewardId, target); break;
            case CollectUpgradeableCurrencyTypeGoal:
                var cards = (CollectUpgradeableCurrencyTypeGoalData)data;
                CollectUpgradeableCurrency(cards.currencyId, cards.any, target);
                break;
            // The progress of this goal counts generators, its amount their units.
            case GetGeneratorUnitsForAllGeneratorsGoal: GetGeneratorUnits(_stage!.generatorEntities.Length, (int)data.amount); break;
            case GetGeneratorUnitsForGeneratorTypeGoal: GetGeneratorUnits(((GetGeneratorUnitsForGeneratorTypeGoalData)data).generatorId, count); break;
            case GetGeneratorUnitsForGeneratorsGoal: GetGeneratorUnits(((GetGeneratorUnitsForGeneratorsGoalData)data).generatorAmount, (int)data.amount); break;
            case GetTotalGeneratorUnitsGoal: GetGeneratorUnits((int)data.amount); break;
            case GetUpgradesForCurrencyTypeGoal: UpgradeSpecificCurrency(((GetUpgradesForCurrencyTypeGoalData)data).currencyId, count); break;
            case HitGeneratorUnitTargetsGoal: HitGeneratorUnitTargets(count); break;
            // Nobody can be made to trade: these are forced.
            case MakeAnyTradeGoal or MakeTradeTypeGoal: break;
            case SpendCurrenciesWithTagsGoal: SpendCurrencyWithTags(((SpendCurrenciesWithTagsGoalData)data).tagConsumerData, target); break;
            case SpendCurrencyTypeGoal: SpendCurrency(((SpendCurrencyTypeGoalData)data).currencyId, target); break;
            case UpgradeAnyCurrencyGoal: UpgradeCurrencies(count); break;
            case UpgradeCurrenciesWithTagsGoal: UpgradeCurrenciesWithTags(((UpgradeCurrenciesWithTagsGoalData)data).tagConsumerData, count); break;
            default: VantorLog.LogWarning($"{goal.GetType().Name} handling has not been implemented in {nameof(CanvasDebugAscendStageTool)}"); break;
        }
    }

    protected virtual void CollectCurrency(string currencyId, double amount) => _currencyService.AddCurrencyAmount(currencyId, amount, null);
    protected virtual void SpendCurrency(string currencyId, double amount) => _currencyService.RemoveCurrencyAmount(currencyId, amount, null);

    protected virtual void CollectUpgradeableCurrency(string currencyId, bool any, double amount)
    {
        // An id wins even when any is set. Only any without an id falls back to the first card in
        // the service's list, and with no cards nothing is added.
        if (!any || currencyId != "") CollectCurrency(currencyId, amount);
        else if (_currencyService.GetAllCurrencies<IUpgradeableCurrency>() is [var first, ..]) CollectCurrency(first.staticDataId, amount);
    }

    protected virtual void CollectCurrencyWithTags(ITagConsumerData tags, double amount)
    {
        // The first match gets the whole amount instead of a share for each. Without a match
        // nothing is added, and CompleteGoals is left to force the goal.
        if (GetCurrencies(tags) is [var first, ..]) CollectCurrency(first.staticDataId, amount);
    }

    protected virtual void SpendCurrencyWithTags(ITagConsumerData tags, double amount)
    {
        if (GetCurrencies(tags) is [var first, ..]) SpendCurrency(first.staticDataId, amount);
    }

    ICurrency[] GetCurrencies(ITagConsumerData tags) =>
        tags.targetAll ? _currencyService.GetCurrenciesWithAllTags(tags.targetTagIds) : _currencyService.GetCurrenciesWithAnyTag(tags.targetTagIds);

    /// <summary>Pays for each level. Gives how many were gained.</summary>
    protected virtual int UpgradeCurrency(string currencyId, int targetLevel)
    {
        var upgrades = 0;
        if (_currencyService.GetCurrency<IUpgradeableCurrency>(currencyId) is not { } currency) return upgrades;
        // The level is read afresh on each round, so the loop relies on Upgrade to raise it.
        for (; currency.level < Math.Min(targetLevel, currency.maxLevel); upgrades++)
        {
            // The data of the current level holds the price of leaving it; when there is none, the
            // empty list means nothing to pay, and CanUpgrade decides.
            var requirements = currency.GetLevelUpgradeData(currency.level)?.upgradeRequirements ?? [];
            // A card that all contents share is paid for in a currency that only one of them has.
            if (requirements.Select(need => need.requirementId).Except(_currencyService.GetAllCurrencies<ICurrency>().Select(known => known.staticDataId)).Any())
                break;
            foreach (var requirement in requirements)
                CollectCurrency(requirement.requirementId, requirement.requiredAmount);
            // A refusal despite the payment leaves the level where it is, so without the break the
            // loop would not end.
            if (!currency.CanUpgrade())
            {
                WarnOfUpgrade(currencyId, targetLevel);
                break;
            }
            currency.Upgrade();
        }
        return upgrades;
    }

    /// <summary>
    /// Turns a number of levels into a target level: a card at 3 of 5 raised by 4 aims at 5 and
    /// gains 2 at most.
    /// </summary>
    int RaiseBy(int amount, IUpgradeableCurrency currency) =>
        UpgradeCurrency(currency.staticDataId, Math.Min(currency.maxLevel, currency.level + amount));

    static void WarnOfUpgrade(string currencyId, int level) => VantorLog.LogWarning($"Could not upgrade currency: {currencyId} to level {level}");

    protected virtual void UpgradeSpecificCurrency(string currencyId, int amount)
    {
        if (_currencyService.GetCurrency<IUpgradeableCurrency>(currencyId) is not { } currency) return;
        var targetLevel = Math.Min(currency.maxLevel, currency.level + amount);
        // The gain is held against the amount asked for, not the capped target, so a card at 4 of
        // 5 asked for 3 levels gains 1 and is warned about.
        if (UpgradeCurrency(currencyId, targetLevel) < amount) WarnOfUpgrade(currencyId, targetLevel);
    }

    protected virtual void UpgradeCurrencies(int amount)
    {
        var upgrades = 0;
        // Each card is asked for the full amount, not what is left, so the sum may go past it:
        // with 5 wanted, a gain of 2 and then 5 makes 7.
        foreach (var currency in _currencyService.GetAllCurrencies<IUpgradeableCurrency>())
            if ((upgrades += RaiseBy(amount, currency)) >= amount) return;
    }

    protected virtual void UpgradeCurrenciesWithTags(ITagConsumerData tags, int amount)
    {
        var upgrades = 0;
        var report = new StringBuilder("Upgrades:");
        foreach (var currency in GetCurrencies(tags))
        {
            if (currency is IUpgradeableCurrency card)
            {
                upgrades += RaiseBy(amount, card);
                report.Append($"\n{card.staticDataId}: {card.level} / {card.maxLevel}");
            }
            if (upgrades >= amount) return;
        }
        VantorLog.LogWarning($"Could not upgrade the required Currencies with Tags. {report}");
    }

    protected virtual void CollectRewards(string rewardId, double amount)
    {
        if (_rewardService.GetReward<IReward>(rewardId) is not { } reward || !reward.CanClaim(false))
        {
            VantorLog.LogWarning("Cannot claim Reward: " + rewardId);
            return;
        }
        // Counting up to a double rounds up: an amount of 2.5 gives three rounds.
        for (var i = 0; i < amount; i++)
        {
            var granted = Grant(reward).Select(payout => $"{payout.currencyId}: {payout.currencyAmount}");
            VantorLog.Log($"Debug: Granting Reward {reward.rewardData.id}\n\nRewards:\n{string.Join('\n', granted)}\n");
        }
    }

    protected virtual IGeneratorEntity? GetGenerator(string generatorId)
    {
        var generator = Array.Find(_stage!.generatorEntities, generator => generator.generatorData.id == generatorId);
        if (generator is null) VantorLog.LogWarning("Could not find Generator: " + generatorId);
        return generator;
    }

    protected virtual void BuyGenerator(string generatorId)
    {
        if (GetGenerator(generatorId) is not { } generator || generator.IsBought()) return;
        var balance = generator.generatorBalanceData;
        foreach (var requirement in balance.upgradeableCurrencyBuyRequirements) Fulfil(requirement);
        // The cards come first: if their levels change the price, costToBuy is read with them in
        // place. The price is added in full, and CanBuy has the last word.
        CollectCurrency(balance.buyCurrencyId, generator.costToBuy);
        if (generator.CanBuy()) generator.Buy();
        else VantorLog.LogWarning("Could not buy Generator: " + generatorId);
    }

    void Fulfil(UpgradeableCurrencyRequirement requirement)
    {
        if (_currencyService.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId) is not { } currency) return;
        if (currency.level < requirement.upgradeableCurrencyLevel) UpgradeCurrency(currency.staticDataId, requirement.upgradeableCurrencyLevel);
        // A player who is given any amount of a card, even 0, has it from then on.
        else if (!currency.obtained) CollectCurrency(currency.staticDataId, 0);
    }

    /// <summary>False when it can't be done.</summary>
    protected virtual bool AutomateGenerator(string generatorId)
    {
        if (GetGenerator(generatorId) is not { } generator) return false;
        BuyGenerator(generatorId);
        if (!generator.CanAutomate())
        {
            var balance = generator.generatorBalanceData;
            foreach (var requirement in balance.upgradeableCurrencyAutomationRequirements) Fulfil(requirement);
            CollectCurrency(balance.automateCurrencyId, generator.costToAutomate);
            if (!generator.CanAutomate())
            {
                VantorLog.LogWarning("Could not automate Generator: " + generatorId);
                return false;
            }
        }
        generator.Automate();
        return true;
    }

    protected virtual void AutomateGenerators(int amount)
    {
        foreach (var generator in _stage!.generatorEntities)
        {
            if (amount == 0) return;
            // One that is automated already uses up the count too: with 3 wanted and the first two
            // automated, only the third is worked on. A failure leaves the count as it is, and the
            // next generator is tried.
            if (generator.IsAutomated() || AutomateGenerator(generator.generatorData.id)) amount--;
        }
    }

    protected virtual void CollectFromGenerator(string generatorId, double amount)
    {
        if (GetGenerator(generatorId) is not { } generator) return;
        BuyGenerator(generatorId);
        for (var i = 0; i < amount; i++)
        {
            // A generator that isn't ready is put into the collecting state by hand instead of
            // being waited for.
            if (!generator.CanCollect()) generator.ChangeState<IWaitToCollectState>();
            generator.Collect(1);
        }
    }

    /// <summary>Gives how many units were missing.</summary>
    protected virtual int GetGeneratorUnits(string generatorId, int targetUnits)
    {
        if (GetGenerator(generatorId) is not { } generator) return 0;
        BuyGenerator(generatorId);
        var missing = targetUnits - generator.generatorEntitySavedData.generatorUnit;
        if (missing <= 0) return 0;
        // The currency is given for the missing units before they are added: 10 units and a target
        // of 25 pay for 15 and return 15.
        CollectCurrency(generator.generatorBalanceData.generatorUnitCurrencyId, generator.GetIncrementGeneratorUnitCost(missing, true));
        generator.IncrementGeneratorUnit(missing);
        return missing;
    }

    protected virtual int GetGeneratorUnits(int numberOfGenerators, int targetUnits)
    {
        // The sum runs across generators. With one wanted and a target of 10, a first generator at
        // 4 adds 6, a second at 0 adds 10, and at 16 the loop ends.
        var added = 0;
        foreach (var generator in _stage!.generatorEntities)
        {
            if (numberOfGenerators <= 0) break;
            added += GetGeneratorUnits(generator.generatorData.id, targetUnits);
            if (added >= targetUnits) numberOfGenerators--;
        }
        return added;
    }

    protected virtual int GetGeneratorUnits(int targetUnits) => GetGeneratorUnits(1, targetUnits);

    protected virtual void HitGeneratorUnitTargets(int amount)
    {
        foreach (var generator in _stage!.generatorEntities)
        {
            var id = generator.generatorData.id;
            BuyGenerator(id);
            foreach (var target in generator.generatorUnitTargetSequence.generatorUnitTargets)
            {
                // A target counts only when units had to be added for it. A generator at 12 with
                // targets 10, 25 and 50 counts nothing for the first and one for each of the
                // others.
                if (GetGeneratorUnits(id, target.generatorUnitAmount) > 0) amount--;
                if (amount <= 0) return;
            }
        }
    }
}
