/*
 * Shows what a nap would earn if taken now, and carries it out. Show stores the purchase, from
 * which Reward and Nap are read, and HandleFrame keeps the promised sum fresh while the panel is
 * open. A click either uses an owned nap at once or buys one first; both ways end in
 * ObtainProjectedEarnings, which credits the earnings, takes the nap away and tells the rest of
 * the game.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.Implementation;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Tells what a nap would pay, and takes it. A nap is bought first when the player has none.</summary>
public class UseTimeSkipConfirmationPanel : StoreItemPanel
{
    const string Source = "Time Skip";

    [Data] NapDisplay napDisplay;
    [Data] Label amountToEarnText;
    [Data] PushButton useTimeSkipButton;
    [Data] Image[] gameCurrencyIcons = [];

    ICurrencyStorePurchase timeSkipPurchaseObject;
    /// <summary>The real time at which the promise was last worked out.</summary>
    double promisedAt;
    ITimerService _timerService;
    IProjectionService _projectionService;
    IActionService _actionService;

    /// <summary>
    /// Follows the button that is visible, as RefreshCostText shows either the use button or the
    /// price.
    /// </summary>
    public override Transform ConfirmButtonTransform => useTimeSkipButton.Object.Active ? useTimeSkipButton.Transform : base.ConfirmButtonTransform;

    CurrencyAmount Reward => timeSkipPurchaseObject.currencyStorePurchaseData.Reward;
    ITimeSkipCurrency Nap => currencyService.GetCurrency<ITimeSkipCurrency>(Reward.currencyId)!;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _actionService = resolver.Resolve<IActionService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        // Both buttons share one handler, which looks at the balance at the click to choose
        // between using and buying.
        useTimeSkipButton.onClickActions.Add(HandleCostButtonPressed);
    }

    public override void Show(IStorePurchase purchase)
    {
        // Set before base.Show, because OnShow and RefreshCostText read Reward through this field.
        // A purchase of another kind fails here with an InvalidCastException.
        timeSkipPurchaseObject = (ICurrencyStorePurchase)purchase;
        base.Show(purchase);
    }

    protected override void OnShow()
    {
        base.OnShow();
        napDisplay.Show(Nap);
        ShowPromise();
        gameCurrencyIcons.ShowCurrency(NerithIdManager.GameCurrencyId);
    }

    // The good mood runs out while the player thinks it over, and a nap pays what it is worth at the click.
    protected override void HandleFrame()
    {
        // Works the sum out again once a full real second has passed: promised at 100.0, it stays
        // at 100.9 and is renewed at 101.0.
        if (purchaseObject is not null && Clock.RealNow - promisedAt >= 1) ShowPromise();
    }

    void ShowPromise()
    {
        promisedAt = Clock.RealNow;
        amountToEarnText.Text = CardTexts.Number(CalculateProjectedEarnings());
    }

    /// <summary>
    /// Left empty because napDisplay writes the name of the nap.
    /// </summary>
    protected override void RefreshTitleText() { }

    protected override void RefreshCostText()
    {
        base.RefreshCostText();
        var isOwned = GetAvailableAmount() >= 1;
        useTimeSkipButton.Object.SetActive(isOwned);
        costDisplay?.Object.SetActive(!isOwned);
    }

    /// <summary>
    /// The cast drops fractions, so a balance of 0.9 counts as none.
    /// </summary>
    public long GetAvailableAmount() => (long)currencyService.GetCurrencyAmount(Reward.currencyId);

    /// <summary>The earnings of a nap that begins now.</summary>
    public double CalculateProjectedEarnings()
    {
        // The projection takes an end time, not a length, so the nap is added to the present game
        // time.
        var end = TimerUtil.ToTimestamp(_timerService.gameTime.AddSeconds(Nap.timeSkipCurrencyData.secondsToSkip));
        var earnings = Array.FindAll(_projectionService.GetProjectedEarnings(end, refreshPayout: true), earned => earned.currencyAmount > 0);
        if (earnings.Length == 0) NerithLog.LogError("Failure to receive any projected amounts. Ensure at least one generator is automated.");
        // Only the entry of the game currency is used; projected amounts of other currencies are
        // neither shown nor paid.
        return Array.Find(earnings, earned => earned.currencyId == NerithIdManager.GameCurrencyId).currencyAmount;
    }

    protected override void HandleCostButtonPressed()
    {
        if (!CanSell) return;
        // An owned nap skips the purchase and reports success itself. Otherwise the same method is
        // handed over as the callback and learns there whether the purchase went through.
        if (GetAvailableAmount() >= 1) ObtainProjectedEarnings(true);
        else timeSkipPurchaseObject.AttemptPurchase(InitializeAnalyticsObject(), ObtainProjectedEarnings);
    }

    protected override AnalyticsContext InitializeAnalyticsObject()
    {
        var context = EarningContext();
        context.currencyOutContext.ItemType = "time_skip";
        context.currencyOutContext.ItemName = Reward.currencyId;
        return context;
    }

    AnalyticsContext EarningContext() => new() { currencyInContext = { Source = Source, SubSource = timeSkipPurchaseObject.staticDataId } };

    void ObtainProjectedEarnings(bool success)
    {
        if (!success)
        {
            OfferMoreIfPremium();
            return;
        }
        var context = EarningContext();
        // Worked out anew and kept, so that the credit, the completed panel and the action all
        // carry the same sum, which may differ from the text last shown.
        var payout = new CurrencyAmount(NerithIdManager.GameCurrencyId!, CalculateProjectedEarnings());
        currencyService.AddCurrencyAmount(payout, context);
        currencyService.RemoveCurrencyAmount(Reward, context);
        PanelManager.Instance!.GetPanel<TimeSkipCompletedPanel>()?.ShowTimeSkip(payout.currencyAmount);
        // Sent last, so listeners find the balances already changed.
        _actionService.Dispatch(new TimeSkipActivatedAction(Nap.timeSkipCurrencyData, payout));
    }
}
