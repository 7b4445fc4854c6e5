/*
 * Asks whether the player will watch an advert for soft currency, and pays out.
 * SoftCurrencyAdProvider calls Show with two callbacks, which are kept until an answer comes.
 * Accepting starts the advert and leads to Award; declining leads to Cancel. Both pass through
 * End, which clears the callbacks, closes the panel and hands back the one to run.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Offers the chapter's sample of soft currency for a newsreel. Escape is no answer: the offer stays.</summary>
public class SoftCurrencyAdWatchPanel : Panel, IInjectable
{
    [Data] LocalisedText titleLoc;
    [Data] TermParameters titleParams;
    [Data] Label softCurrencyText;
    [Data] PushButton declineButton, acceptButton;
    [Data] int softCurrencyToAward = 30;
    [Data] Image[] softCurrencyIcons = [];

    ICurrencyService currencyService;
    ActionListeners? listeners;
    IContent? content;
    /// <summary>
    /// Null once an answer was given or the content is being cleared; Award then pays nothing.
    /// </summary>
    Action? onConfirm, onCancel;
    /// <summary>
    /// Blocks both keys from the accepting click until End.
    /// </summary>
    bool showingAd;

    /// <summary>Keys can still be hit while the panel fades.</summary>
    bool AwaitsAnswer => !showingAd && PanelManager.Instance!.GetActivePanels().Contains(this);

    public void Inject(IResolver resolver)
    {
        currencyService = resolver.Resolve<ICurrencyService>();
        // Injection can happen again, and the old listeners must not go on beside the new ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentPostInitializedAction>(action => content = action.content)
            // A newsreel that outlasts its outing must not pay in the main game.
            .On<PreClearContentAction>(_ => onConfirm = onCancel = null);
    }

    protected override void Initialise()
    {
        base.Initialise();
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
        declineButton.onClickActions.Add(HandleDeclineButton);
        acceptButton.onClickActions.Add(HandleAcceptButton);
    }

    protected override void Deinitialise()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        listeners?.Stop();
        base.Deinitialise();
    }

    public void Show(Action onConfirm, Action onCancel)
    {
        // Stored before the panel opens, so that no answer can find them missing.
        this.onConfirm = onConfirm;
        this.onCancel = onCancel;
        SoftCurrencyAdLook.ShowTitle(NerithIdManager.SoftCurrencyId, titleLoc, titleParams);
        SoftCurrencyAdLook.ShowIcon(NerithIdManager.SoftCurrencyId, softCurrencyIcons);
        Show(PanelBackButtonAction.Close);
    }

    protected override void OnShow()
    {
        base.OnShow();
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
        // In any other stage the amount stays as it was: the authored value, or that of the last
        // LumaroomStage shown.
        if (content?.currentStage is LumaroomStage { stageData: LumaroomStageData stage }) softCurrencyToAward = stage.SoftCurrencyAdReward;
        softCurrencyText.Text = SoftCurrencyAdLook.Amount(softCurrencyToAward);
    }

    void OnConnectionStatusChanged(bool connected) => acceptButton.Interactable = connected;

    void HandleAcceptButton()
    {
        if (!AwaitsAnswer) return;
        // Set before the call: if a callback ran at once, End would clear the flag, and setting it
        // afterwards would leave the keys blocked.
        showingAd = true;
        // A newsreel that fails is not the player's fault, so it pays too.
        QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, AnalyticsContext.SourceRewardAdSoftCurrency, Award, _ => Award(), Cancel, null);
    }

    void HandleDeclineButton()
    {
        if (AwaitsAnswer) Cancel();
    }

    void Award()
    {
        // The callback is read before End clears the field. A null means that the offer has
        // lapsed, so nothing is paid, though the panel still closes.
        if (End(onConfirm) is not { } confirmed) return;
        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceOffer;
        context.currencyInContext.SubSource = AnalyticsContext.SourceRewardAdSoftCurrency;
        currencyService.AddCurrencyAmount(NerithIdManager.SoftCurrencyId!, softCurrencyToAward, context);
        PanelManager.Instance!.GetPanel<SoftCurrencyAdCompletePanel>()?.Show(softCurrencyToAward, NerithIdManager.SoftCurrencyId!);
        // Comes last, once the payment is made; with the provider's callback it takes the hoarding
        // down and restarts the cooldown.
        confirmed();
    }

    void Cancel() => End(onCancel)?.Invoke();

    /// <summary>Of the two answers only the first that is given counts.</summary>
    Action? End(Action? answer)
    {
        onConfirm = null;
        onCancel = null;
        showingAd = false;
        Close();
        return answer;
    }
}
