/*
 * Lets the player choose between the plain reward and a newsreel that multiplies it. Configure
 * fills in both amounts and shows the two choice buttons. Collecting closes the panel at once,
 * while multiplying runs the newsreel and then swaps the choice for a confirmation button. The
 * result goes into the panel's watchedAd, which the panel hands on when it is claimed.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows what the kite brought, and what a newsreel would make of it.</summary>
public class FloatingAdView : NerithEntityView<ICurrency>
{
    const string AnalyticsSource = "Rewarded Ad Floating";

    [Data] FloatingAdPanel panel;
    [Data] PushButton collectButton, multiplyButton, confirmationButton;
    [Data] Label rewardAmountText, adAmountText;
    [Data] Image rewardIcon, adRewardIcon;
    [Data] LocalisedText adOfferLocalize;
    [Data] TermParameters adOfferParams;

    IAnalyticsService _analyticsService;
    CurrencyAmount _currencyAmount;
    int _adMultiplier;
    /// <summary>
    /// showingAd stays true after the newsreel too, until the next Configure, so the choice can be
    /// made only once.
    /// </summary>
    bool showingAd, adWatched;

    /// <summary>Keys can still be hit while the panel fades.</summary>
    bool IsOpen => PanelManager.Instance!.GetActivePanels().Contains(panel);

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _analyticsService = resolver.Resolve<IAnalyticsService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        // Added here and not in Configure, which runs for every offer and would pile up handlers.
        collectButton.onClickActions.Add(HandleCollectButton);
        multiplyButton.onClickActions.Add(HandleMultiplyButton);
        confirmationButton.onClickActions.Add(() => BeginHide(adWatched));
    }

    public void Configure(CurrencyAmount amount, int multiplier)
    {
        _currencyAmount = amount;
        _adMultiplier = multiplier;
        showingAd = false;
        adWatched = false;
        rewardIcon.Sprite = adRewardIcon.Sprite = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(amount.currencyId!)?.IconBig;
        rewardAmountText.Text = NumberFormatter.FormatDouble(amount.currencyAmount, roundDown: true);
        // With 200 and a multiplier of 3 this shows 600, the same product that the service pays.
        adAmountText.Text = NumberFormatter.FormatDouble(amount.currencyAmount * multiplier, roundDown: true);
        Utils.Translation.SetLocalizeParameter(adOfferLocalize, adOfferParams, "multiplier", $"{multiplier}");
        ShowKeys(choice: true);
    }

    public void BeginHide(bool watched)
    {
        // Set before hiding, because the panel reads it when the hiding is complete.
        panel.watchedAd = watched;
        panel.Hide();
    }

    void HandleCollectButton()
    {
        if (showingAd || !IsOpen) return;
        Report("Video Ad Declined");
        BeginHide(false);
    }

    void HandleMultiplyButton()
    {
        if (showingAd || !IsOpen) return;
        Report("Video Ad Accepted");
        showingAd = true;
        // Only the first callback counts as watched. The next two lead to the confirmation as
        // well, but with the plain amount, so a newsreel that fails costs the player nothing.
        // Until one of them runs, watchedAd is false, and an early claim pays the plain amount.
        QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, AnalyticsSource,
            () => ShowConfirmation(true), _ => ShowConfirmation(false), () => ShowConfirmation(false), null);
    }

    void ShowConfirmation(bool watched)
    {
        // The amount that is shown from now on is paid, also to a player who leaves by Escape.
        panel.watchedAd = adWatched = watched;
        // The plain amount gives way to the multiplied one, so the confirmation shows what will be
        // paid.
        if (watched) rewardAmountText.Text = adAmountText.Text;
        ShowKeys(choice: false);
    }

    void ShowKeys(bool choice)
    {
        collectButton.Object.SetActive(choice);
        multiplyButton.Object.SetActive(choice);
        confirmationButton.Object.SetActive(!choice);
    }

    void Report(string name) =>
        _analyticsService.SendEvent("action", new() { ["name"] = name, ["source"] = _currencyAmount.currencyId, ["subsource"] = _adMultiplier });
}
