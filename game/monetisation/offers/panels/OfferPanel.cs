/*
 * Presents one offer at a time; subclasses supply the price, the purchase and the analytics.
 * Show(T) stores the offer, starts its countdown, checks the price and fills in look and rewards
 * before the panel itself is shown; OnShow then marks the offer as shown. The offer field is the
 * state shared by the button, the countdown and the discount text, and Forget clears it together
 * with the timer. Inject must run before Show(T), since the timer and the rewards use its
 * services.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>An offer on a stage of its own: what it holds, what it costs, how long it lasts.</summary>
public abstract class OfferPanel<T> : Panel, IInjectable, ITimerListener where T : class, IOffer
{
    [Data] protected PushButton confirmButton;
    [Data] Image characterFeatureImage, generatorFeatureImage;
    [Data] LocalisedText titleText, subTitleText;
    /// <summary>Both stand on one sticker, which shows only for an offer with a discount.</summary>
    [Data] LocalisedText discountLine1, discountLine2;
    [Data] OfferRewardElement rewardPrefab;
    [Data] SceneObject rewardListContent;
    [Data] ScrollView rewardScrollView;
    [Data] Image backgroundImage;
    [Data] SceneObject separator, timer;
    [Data] Label timerText;
    [Data] Slider timerSlider;

    protected T? offer;
    protected IAnalyticsService _analyticsService;
    readonly List<OfferRewardElement> rewardItems = [];
    readonly List<SceneObject> seperatorObjects = [];
    IEntityResolver _entityResolver;
    ITimerService _timerService;
    ITimerSubscription? _timerSubscription;
    IEventSchedulerQvNetService _eventSchedulerService;
    ActionListeners? listeners;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;

    /// <summary>
    /// Looked up anew at each read, so it follows the offer field and must not be read before that
    /// is set.
    /// </summary>
    OfferUIData? Look => UIDatabaseContainer.Instance?.GetOfferUIData(offer?.instanceId);

    public virtual void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _timerService = resolver.Resolve<ITimerService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        // A second injection would otherwise leave the earlier listeners running, and each action
        // would be handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<EventEndedStateAction>(OnEventEnded)
            .On<PreClearContentAction>(_ => Forget());
    }

    protected override void Initialise()
    {
        confirmButton.onClickActions.Add(OnConfirm);
        base.Initialise();
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        confirmButton.onClickActions.Remove(OnConfirm);
        base.Deinitialise();
    }

    public virtual void Show(T offer)
    {
        // OnHide forgets the offer, so a close still under way has to finish before the new offer
        // is stored.
        FinishClosing();
        this.offer = offer;
        SetUpTimer(offer);
        // SetPurchaseButton reads the offer field as well as the string, so it comes after the
        // assignment. The timer already runs by now, which is why a refusal goes through Forget.
        if (!SetPurchaseButton(offer.GetCostString()))
        {
            Forget();
            return;
        }
        ConfigureLook(Look);
        ConfigureRewards(offer.RewardIds);
        Show();
    }

    protected abstract void SendOfferShownAnalytics(T offer);
    /// <returns>False when there is no price to show; then the panel stays closed.</returns>
    protected abstract bool SetPurchaseButton(string cost);
    protected abstract void OnPurchaseButtonPressed(T offer);

    void OnConfirm()
    {
        // A second click may come while the panel closes.
        if (!ReferenceEquals(PanelManager.Instance!.GetActivePanel(), this)) return;
        // The offer is gone if content was cleared while the panel stood open; the button then
        // only closes it.
        if (offer is null) Close();
        else OnPurchaseButtonPressed(offer);
    }

    /// <summary>
    /// The offer counts as shown from here and not from Show(T), so one that was refused for lack
    /// of a price stays unshown.
    /// </summary>
    protected override void OnShow()
    {
        base.OnShow();
        if (offer is null) return;
        offer.SetShown();
        SendOfferShownAnalytics(offer);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Forget();
    }

    void Forget()
    {
        StopTimer();
        offer = null;
    }

    void OnEventEnded(EventEndedStateAction action) => this.LeaveWithEvent(IsActiveAndPresented);

    /// <summary>Without a look there are still the rewards and the price.</summary>
    void ConfigureLook(OfferUIData? look)
    {
        if (look is null) NerithLog.LogError($"No look of the offer {offer!.instanceId} is in the interface's databases.");
        ShowTerm(titleText, look?.TitleTextKey);
        ShowTerm(subTitleText, look?.SubtitleTextKey);
        ShowFeature(characterFeatureImage, OfferUIData.FeatureImageTypes.CHARACTER);
        ShowFeature(generatorFeatureImage, OfferUIData.FeatureImageTypes.GENERATOR);
        // A look without a background leaves the sprite that the image already has.
        backgroundImage.Sprite = look?.BackgroundImage ?? backgroundImage.Sprite;
        discountLine1.Object.Parent!.SetActive(look?.DiscountPercentage is { Length: > 0 });
        // Localising again runs the hook that puts the percentage into the text. The term itself
        // does not change between offers, but the percentage does.
        discountLine1.Localise();
        discountLine2.Localise();

        static void ShowTerm(LocalisedText text, string? term)
        {
            text.Term = term ?? "";
            text.Object.SetActive(text.Term.Length > 0);
        }

        void ShowFeature(Image image, OfferUIData.FeatureImageTypes type)
        {
            // A look has one feature image, so at most one of the two pictures is in sight. For a
            // CHARACTER look the generator picture gets null and is hidden; without a look both
            // are.
            image.Sprite = look?.FeatureImageType == type ? look.FeatureImage : null;
            image.Object.SetActive(image.Sprite != null);
        }
    }

    /// <summary>The hook of the discount's first line.</summary>
    public void OnModifyLocalize()
    {
        if (offer is not null && discountLine1.Term.Length > 0) QvTranslation.DiscountTranslation(Look?.DiscountPercentage, discountLine1.Term);
    }

    /// <summary>
    /// Tiles and separators are made in pairs, kept for later offers and never removed, so both
    /// lists have the same length. With three tiles from an earlier offer and two rewards now, the
    /// third tile gets null and hides, and only the separator at index 0 shows, since 0 &lt; 1 but
    /// 1 is not.
    /// </summary>
    void ConfigureRewards(string[] rewardIds)
    {
        var rewards = OfferReward.AllOf(rewardIds, _entityResolver);
        while (rewardItems.Count < rewards.Length)
        {
            rewardItems.Add(Clone(rewardPrefab, rewardListContent));
            seperatorObjects.Add(Clone(separator, rewardListContent));
        }
        foreach (var (i, element) in rewardItems.Index())
        {
            element.Show(rewards.ElementAtOrDefault(i), _entityResolver);
            seperatorObjects[i].SetActive(i < rewards.Length - 1);
        }
        rewardScrollView.NormalisedPosition = Vector2.Zero;
    }

    /// <summary>
    /// One reading of the clock serves the check and the subscription, so they can't disagree. An
    /// offer that is not counting down gets neither a timer on screen nor a subscription.
    /// </summary>
    void SetUpTimer(T offer)
    {
        var now = _timerService.gameTime;
        StopTimer();
        timer.SetActive(offer.IsCountingDown(now));
        if (!offer.IsCountingDown(now)) return;
        // Set before Subscribe, so that timerSubscription has its value when the service receives
        // this listener.
        _timerSubscription = new TimerSubscription(offer.OfferEndTime, now);
        _timerService.Subscribe(this);
    }

    void StopTimer()
    {
        _timerService.Unsubscribe(this);
        _timerSubscription = null;
    }

    public virtual void UpdateProgression(float progression)
    {
        if (offer is null) return;
        var now = _timerService.gameTime;
        var remaining = OfferCountdown.Remaining(offer.OfferEndTime, now, _eventSchedulerService);
        // The bar shows the share of time left and ends at now + remaining, because the countdown
        // also takes the event scheduler into account and need not match OfferEndTime. Started 6
        // hours ago with 2 left, the span is 8 hours, the progress 0.75 and the bar 0.25. With
        // nothing left it is set to 0 directly.
        timerSlider.Value = remaining == TimeSpan.Zero ? 0 : 1 - (float)Utils.DateTimeHelpers.GetNormalizedProgress(now, offer.OfferStartTime, now + remaining);
        timerText.Text = Utils.TimeFormat.TimerOutput(remaining);
    }

    /// <summary>A player who is looking at the offer may still buy it.</summary>
    public virtual void OnTimerEnded(long count) => StopTimer();
}
