/*
 * Shows how long a timed boost still runs and trades a rewarded advert for another activation of
 * it. FillView sets a neutral look, then GenerationAdWatchPanel calls Configure on show to fit it
 * to the boost, and HandleFrame keeps the clock going. A click leads through
 * HandleActivateButtonClick to the advert, whose callbacks reach Extend, and that activates the
 * boost and picks the footer anew. The connection decides whether the engage key can be pressed.
 */
using Engine.Controls;
using Engine.Core;
using EffectItem = Bellhaven.EffectControlSystem.EffectItem;

namespace Nerith;

/// <summary>The time that the good mood still lasts, and the key for one more newsreel.</summary>
public class GenerationAdWatchView : BoostView
{
    /// <summary>With more time left than this, a newsreel would add next to nothing.</summary>
    const int durationCutOffMinutes = 705;

    [Data] Slider _progressSlider;
    [Data] Label _timeRemainingText;
    /// <summary>Of each of these three groups, one member is shown.</summary>
    [Data] PushButton engageButton, adLoadingButton, maxedOutButton;
    [Data] Label defaultText, adFailedText;
    [Data] SceneObject inactiveBonusPanel, activeBonusPanel;
    [Data] Image[] currencyIcons = [];
    /// <summary>Plays when the sound is back.</summary>
    [Data] EffectItem cheer = new();

    ITimedBoost? timedBoost => _entity as ITimedBoost;

    protected override void Initialise()
    {
        base.Initialise();
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    protected override void Deinitialise()
    {
        // Pairs with Initialise: left subscribed, the view would still be called after its end.
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.Deinitialise();
    }

    protected override void FillView()
    {
        base.FillView();
        // A boost that is not timed has no progress to show.
        _progressSlider.Object.SetActive(timedBoost is not null);
        ShowFooter(engageButton);
        ShowMainPanel(active: false);
        ShowQuote(failed: false);
    }

    protected override void CleanupView()
    {
        _timeRemainingText.Text = "";
        _progressSlider.Value = 0;
        base.CleanupView();
    }

    public void Configure()
    {
        // A boost that is not timed keeps the look that FillView gave it.
        if (timedBoost is not { } boost) return;
        OfferMore();
        ShowMainPanel(boost.isActive);
        ShowQuote(failed: false);
        var icon = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId!)?.Icon;
        foreach (var image in currencyIcons) image.Sprite = icon;
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
        ShowTime(boost);
    }

    protected override void HandleFrame()
    {
        if (timedBoost is { } boost) ShowTime(boost);
    }

    void ShowTime(ITimedBoost boost)
    {
        var left = TimeSpan.FromMilliseconds(boost.timeRemaining);
        // The cast comes before the division, so the fraction survives: half of maxDuration left
        // puts the slider at 0.5.
        _progressSlider.Value = (float)boost.timeRemaining / boost.timedBoostData.maxDuration;
        _timeRemainingText.Text = $"{left.Hours:D2}h {left.Minutes:D2}m {left.Seconds:D2}s";
    }

    /// <summary>
    /// Empty on purpose: the base version locks the activate key while the boost is active, but
    /// here an active boost can be prolonged. ShowFooter and the connection govern the keys
    /// instead.
    /// </summary>
    public override void UpdateButtonStates() { }

    public override void HandleActivateButtonClick()
    {
        var panels = PanelManager.Instance!;
        // Checked at the click, as the engage key follows the connection and not the supply of
        // adverts. The panel makes way for a popup that names the cause.
        if (!QvAdManager.RewardedAdAvailable)
        {
            panels.HidePanel<GenerationAdWatchPanel>();
            var reason = Utils.NetworkConnection.HasQvNetConnection
                ? QvTranslation.Key.UI.AdsGenericMessageNoAdtAvailable : Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY;
            if (!GenericPopupPanel.ShowPanel(reason, null, PanelBackButtonAction.Close)) throw new InvalidOperationException("Popup panel was not found in PanelManager.");
            return;
        }
        // Kept for the callbacks, so that Extend can tell whether the view still shows the same
        // boost.
        var boost = _entity;
        // Takes the engage key away while the newsreel is under way.
        ShowFooter(adLoadingButton);
        // A newsreel that fails is not the player's fault, so it counts too.
        QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, AnalyticsContext.SourceRewardAdMultiplier,
            () => Extend(boost, failed: false), _ => Extend(boost, failed: true), panels.HidePanel<GenerationAdWatchPanel>, null);
    }

    void Extend(IBoost? boost, bool failed)
    {
        // The boost's outing may have ended behind the newsreel.
        if (boost is null || boost != _entity) return;
        // Must come before OfferMore, which reads the remaining time that this call changes.
        boost.Activate();
        OfferMore();
        ShowQuote(failed);
        if (!failed) ShowMainPanel(active: true);
        // By the time the wait is over the PanelManager may be gone, hence the null check.
        CoroutineHelper.WaitForRealSeconds(0.5f, () => PanelManager.Instance?.StartEffect(cheer));
    }

    /// <summary>
    /// Needs a timed boost. The limit itself still passes: 11 h 45 m is 705 minutes and leaves the
    /// engage key, while one second more shows the maxed-out one.
    /// </summary>
    bool CheckCanAddMoreTime() => TimeSpan.FromMilliseconds(timedBoost!.timeRemaining).TotalMinutes <= durationCutOffMinutes;
    void OfferMore() => ShowFooter(CheckCanAddMoreTime() ? engageButton : maxedOutButton);
    void OnConnectionStatusChanged(bool connected) => engageButton.Interactable = connected;

    void ShowQuote(bool failed)
    {
        defaultText.On = !failed;
        adFailedText.On = failed;
    }

    void ShowFooter(PushButton shown)
    {
        foreach (var key in (ReadOnlySpan<PushButton>)[engageButton, adLoadingButton, maxedOutButton]) key.Object.SetActive(key == shown);
    }

    void ShowMainPanel(bool active)
    {
        activeBonusPanel.SetActive(active);
        inactiveBonusPanel.SetActive(!active);
    }
}
