/*
 * Sells a card whose price rises by a fixed step with each purchase. SetNewRewardId chooses the
 * card and the number already bought, then works out the scaled cost, which serves the
 * affordability check, the price text and the payment alike. ApplyPurchase pays, counts and
 * reprices in that order. Inject must come first, since the price, the step and the reward are
 * read from the record that it resolves.
 */
using Engine.Core;

namespace Nerith;

public interface IUpgradeableStorePurchase : IStorePurchase
{
    IUpgradeableStorePurchaseData upgradeableStorePurchaseData { get; }
    /// <summary>The price of the card after so many purchases since it came onto the shelf.</summary>
    CurrencyAmount CostAfter(int purchases);
    void SetNewRewardId(string currencyId, int purchasedCount);
}

/// <summary>A card, dearer with each purchase. The item stands for all cards of a rarity, and must be told which one before it can be bought.</summary>
public class UpgradeableStorePurchase(string instanceId, string staticDataId) : StorePurchase(instanceId, staticDataId), IUpgradeableStorePurchase
{
    IUpgradeableStorePurchaseData _upgradeableStorePurchaseData;

    public static event Action<UpgradeableStorePurchase>? onUpgradeableStorePurchaseMade;

    public IUpgradeableStorePurchaseData upgradeableStorePurchaseData => _upgradeableStorePurchaseData;
    public CurrencyAmount purchaseScaledCost { get; private set; }
    public int purchasedCount { get; private set; }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _upgradeableStorePurchaseData = resolver.Resolve<IUpgradeableStorePurchaseData>(staticDataId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _upgradeableStorePurchaseData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// Linear, not compounding: a base cost of 100 and a step of 20 give 100 + 20 * 3 = 160 after
    /// three purchases. The currency stays that of the base cost.
    /// </summary>
    public CurrencyAmount CostAfter(int purchases) => _upgradeableStorePurchaseData.Cost with
    {
        currencyAmount = _upgradeableStorePurchaseData.Cost.currencyAmount + _upgradeableStorePurchaseData.IncreasedCostPerPurchase * purchases,
    };

    public void UpdateCostAmount() => purchaseScaledCost = CostAfter(purchasedCount);

    public void SetNewRewardId(string currencyId, int purchasedCount)
    {
        // The count must be set before UpdateCostAmount reads it.
        this.purchasedCount = purchasedCount;
        _upgradeableStorePurchaseData.SetNewReward(currencyId);
        UpdateCostAmount();
    }

    public override bool IsPurchasable() => CanPay(purchaseScaledCost);
    public override string GetCostString() => CostString(purchaseScaledCost);
    public override CurrencyAmount[] GetPayouts() => [_upgradeableStorePurchaseData.Reward];

    public override void ApplyPurchase(AnalyticsContext analyticsContext)
    {
        base.ApplyPurchase(analyticsContext);
        // Takes the price for the count so far, so this must stay above the increment, or the
        // player would pay the next, dearer price.
        _currencyService.RemoveCurrencyAmount(purchaseScaledCost, analyticsContext);
        purchasedCount++;
        UpdateCostAmount();
        // Raised last, so that handlers already see the new count and the next price.
        onUpgradeableStorePurchaseMade.Raise(this);
    }
}
