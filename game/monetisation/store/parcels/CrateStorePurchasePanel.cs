/*
 * Builds the store's section of parcels with the timed reward below it. The parcels' views are
 * created first, then the timed reward's, and after that the section subscribes to payouts and
 * decides which parcels are in sight. That decision is made again on a payout and on enabling,
 * from the latest content and from whether the player has had the tutorial currency.
 */
using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>The parcels, and below them the Post Bag.</summary>
public class CrateStorePurchasePanel : StoreSection<ICrateStorePurchase, CrateStorePurchaseView>
{
    [Data] string groupTag = "";
    /// <summary>The first stands in for the second until the player gets some of the currency.</summary>
    [Data] string tutorialShowCrateId = "", tutorialHideCrateId = "", tutorialConditionCurrency = "";
    [Data] NerithTimedRewardPanel timedRewardPanel;

    IEntityResolver _entityResolver;
    ICurrencyService _currencyService;
    IStandardContent? _content;
    ActionListeners? listeners;

    public SceneObject FTUClaimButton => timedRewardPanel.ClaimButton.Object;

    protected override string Tag => groupTag;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        listeners?.Stop();
        // _content stays null until this action comes, and also when the content is of another
        // type; IsSoldIn is then asked with null.
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentInitializedAction>(action => _content = action.content as IStandardContent);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    public override IEnumerator CreateEntityViews(ICrateStorePurchase[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(entities, Share(onProgress, 0, 2));
        // The Post Bag is there also when no parcel is sold.
        Object.SetActive(true);
        yield return timedRewardPanel.CreateEntityViews(_entityResolver.ResolveAll<ITimerTrunk>(), Share(onProgress, 1, 2));
        // Creation may run again without a cleanup between, and must not leave two subscriptions.
        CrateStorePurchase.onCratePayoutsAwarded -= OnCratePayoutsAwarded;
        CrateStorePurchase.onCratePayoutsAwarded += OnCratePayoutsAwarded;
        RefreshCrateVisibility();
    }

    public override void CleanupEntityViews()
    {
        // The event is static, so a handler left on it would keep this section alive and go on
        // calling it.
        CrateStorePurchase.onCratePayoutsAwarded -= OnCratePayoutsAwarded;
        timedRewardPanel.CleanupEntityViews();
        base.CleanupEntityViews();
    }

    public void ShowTimedReward(bool isConnected, bool isUnlocked) => timedRewardPanel.ShowTimedReward(isConnected, isUnlocked);

    // Cards come and go elsewhere too.
    protected override void HandleEnable()
    {
        // The section can be enabled before its items exist, when there is nothing to choose from.
        if (Items is not null) RefreshCrateVisibility();
    }

    void OnCratePayoutsAwarded(CurrencyAmount[] payouts) => RefreshCrateVisibility();

    void RefreshCrateVisibility()
    {
        // During an event the views keep the visibility they have.
        if (EventManager.IsInEvent) return;
        var ftuCurrency = _currencyService.GetCurrency(tutorialConditionCurrency);
        if (ftuCurrency is null) NerithLog.LogError($"ftuCurrency or ftuCurrency.currencySavedData is null on {Name}");
        // Improving a card may use up all there are of it, which makes nobody a beginner again.
        var isTutorial = ftuCurrency is { obtained: false } && ftuCurrency.Get() <= 0;
        // A player who never obtained the currency and holds 0 doesn't see tutorialHideCrateId;
        // once some is obtained, that parcel appears and tutorialShowCrateId goes. The other
        // parcels depend on IsSoldIn alone. A missing currency counts as no tutorial, because null
        // fails the pattern.
        foreach (var view in _entityViews)
            if (view.EntityOrNull is { crateStorePurchaseData: { } parcel })
                view.Object.SetActive(parcel.IsSoldIn(_content) && parcel.id != (isTutorial ? tutorialHideCrateId : tutorialShowCrateId));
    }
}
