/*
 * Adds to the general purchase panel what a parcel needs: a preview of its contents, a way to its
 * odds and the reveal of its payouts. Show keeps the typed purchase, lets the base fill price,
 * title and blurb, then fills the preview and subscribes to the static payout event. A payout that
 * arrives while the subscription stands opens the rewards panel with the cached parcel id. Hiding
 * and deinitialising both end the subscription.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Sells a parcel, shows what may be in it, and leads to its odds and to its opening.</summary>
public class CratePurchasePanel : StoreItemPanel
{
    [Data] SimpleCurrencyDisplay gameCurrencyDisplay, softCurrencyDisplay;
    [Data] UpgradeableCurrencyDisplay chipDisplay, chipDisplayExtra;
    [Data] Image crateImage;
    [Data] PushButton infoButton;

    string cachedCrateTypeId = "";
    ICrateStorePurchase cratePurchaseObject;
    IRewardService rewardService;
    ActionListeners? listeners;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        rewardService = resolver.Resolve<IRewardService>();
        // Ends the listeners of an earlier injection, so that a second one doesn't leave
        // OnEventEnded registered twice.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<EventEndedStateAction>(OnEventEnded);
    }

    protected override void Initialise()
    {
        base.Initialise();
        infoButton.onClickActions.Add(HandleInfoButtonPressed);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        CrateStorePurchase.onCratePayoutsAwarded -= OnCratePayoutsAwarded;
        base.Deinitialise();
    }

    public override void Show(IStorePurchase purchase)
    {
        // The cast comes before base.Show, so a purchase of another kind throws before the panel
        // opens or takes it over.
        cratePurchaseObject = purchase as ICrateStorePurchase
            ?? throw new ArgumentException("Crate Purchase Panel given a purchase object that was not or the expected type.");
        base.Show(purchase);
        if (cratePurchaseObject.GetGachaReward() is not { } parcel)
        {
            NerithLog.LogError("Unexpected purchase object, expected to contain GachaReward data.");
            return;
        }
        SetDisplayForGachaData(parcel.gachaRewardData, cratePurchaseObject);
        // Removing first keeps a single subscription when Show runs again without a hide between;
        // removing an absent handler does nothing.
        CrateStorePurchase.onCratePayoutsAwarded -= OnCratePayoutsAwarded;
        CrateStorePurchase.onCratePayoutsAwarded += OnCratePayoutsAwarded;
    }

    protected override void OnHide()
    {
        CrateStorePurchase.onCratePayoutsAwarded -= OnCratePayoutsAwarded;
        cachedCrateTypeId = "";
        base.OnHide();
    }

    void SetDisplayForGachaData(IGachaRewardData gachaRewardData, ICrateStorePurchase cratePurchase)
    {
        cachedCrateTypeId = gachaRewardData.id;
        if (UIDatabaseContainer.Instance!.GetCrateDisplayData(cachedCrateTypeId) is { } look) crateImage.Sprite = look.CrateRewardPreview;
        var preferred = (cratePurchase.crateStorePurchaseData as CrateStorePurchaseData)?.PreferredStorePreviewOrder ?? [];
        var candidates = GachaRewardUtilities.GetPotentialUpgradeableCurrencies(gachaRewardData, rewardService, currencyService);
        var mostGame = GachaRewardUtilities.GetPotentialMaxGameCurrency(gachaRewardData, rewardService);

        softCurrencyDisplay.Configure(new(NerithIdManager.SoftCurrencyId!, GachaRewardUtilities.GetPotentialMaxVessium(gachaRewardData, rewardService)));
        gameCurrencyDisplay.Configure(new(NerithIdManager.GameCurrencyId!, mostGame));
        gameCurrencyDisplay.Object.SetActive(mostGame > 0);
        ShowChip(chipDisplay, Take(0));
        // The second chip gives way to the game currency: it is filled only when the parcel can
        // hold none of that.
        ShowChip(chipDisplayExtra, mostGame > 0 ? null : Take(1));

        IUpgradeableCurrency? Take(int place)
        {
            // Takes the first candidate that fits the preference at this place, or else the first
            // one left. With candidates A, B, C and a single preference that fits C, Take(0) gives
            // C and Take(1) gives A. Removing the card keeps both chips from showing the same one;
            // with no candidates left the result is null and the chip is hidden.
            var card = candidates.Find(card => place < preferred.Length && preferred[place].Matches(card)) ?? candidates.FirstOrDefault();
            candidates.Remove(card!);
            return card;
        }
    }

    static void ShowChip(UpgradeableCurrencyDisplay chip, IUpgradeableCurrency? card)
    {
        chip.Object.SetActive(card is not null);
        if (card is not null) chip.Configure(card, UpgradeableCurrencyDisplay.Balance);
    }

    void HandleInfoButtonPressed()
    {
        if (CanSell && cratePurchaseObject.GetGachaReward() is { } parcel) PanelManager.Instance!.GetPanel<GachaProbabilityPanel>()?.ConfigureAndShow(parcel);
    }

    void OnCratePayoutsAwarded(CurrencyAmount[] payouts) => PanelManager.Instance!.GetPanel<RewardsPanel>()?.Show(payouts, cachedCrateTypeId);

    void OnEventEnded(EventEndedStateAction action) => this.LeaveWithEvent(IsActiveAndPresented);
}
