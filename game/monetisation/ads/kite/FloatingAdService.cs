/*
 * Drives the cycle of wait, flight, catch and payment. Loading the overworld picks the data and
 * starts a timer; its end shows the kite, and a miss or a payment starts the next timer. A catch
 * goes through the panel or straight to OnRewardClaimed, which leaves the payment in duePayment
 * for a short delay. Stories and presentations hide the kite or interrupt the wait, while clearing
 * content, ascension and the end of the game pay early. Flying guards the flights and timers, so
 * without data or outside the overworld nothing is sent.
 */
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Sends the kite from time to time, keeps it out of stories and presentations, and pays who catches it.</summary>
public class FloatingAdService : IFloatingAdService, ITimerListener
{
    const string AnalyticsSource = "Floating Ad", WatchedItemType = "RewardedAd";
    /// <summary>Seconds of game time.</summary>
    const float PaymentDelay = 0.5f;

    IStartup _startup;
    IEntityResolver _entityResolver;
    ITimerService _timerService;
    ICurrencyService _currencyService;
    IProjectionService _projectionService;
    IGeneratorService _generatorService;
    IEventSchedulerQvNetService _eventSchedulerService;
    ActionListeners listeners;

    FloatingAdObject? _spawnedObject;
    /// <summary>The end of the wait that a pause has cut short.</summary>
    DateTime? _nextShowTime;
    FloatingAdData? currentFloatingAdData;
    bool canShowFloatingAd;
    /// <summary>True from the catch until it is paid.</summary>
    bool isCaught;
    /// <summary>
    /// Kept in a field, so that whoever comes first, the delay or an early end, can run it.
    /// </summary>
    Action? duePayment;

    public FloatingAdConfigurationData? FloatingAdConfigurationData { get; private set; }
    public ITimerSubscription? timerSubscription { get; private set; }

    /// <summary>Null while the kite may not fly.</summary>
    FloatingAdData? Flying => canShowFloatingAd && currentFloatingAdData is { Enabled: true } ? currentFloatingAdData : null;

    public void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _timerService = resolver.Resolve<ITimerService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _generatorService = resolver.Resolve<IGeneratorService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        listeners = new(resolver.Resolve<IActionService>());
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        // May stay null; Flying is then null too, and no timer is ever set.
        FloatingAdConfigurationData = ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<FloatingAdFeatureConfiguration>()?.AssignedConfig;
        listeners.On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup)
            .On<PreClearContentAction>(OnPreClearContent)
            // Pays before the last save, which the game leaves behind.
            .On<EngineTerminatedAction>(_ => PayWhatWasShown(), priority: 1000)
            .On<AscensionStartAction>(_ => PayAndClear())
            .On<StorySequenceStartedAction>(_ => OnFloatingAdPaused())
            .On<StorySequenceStoppedAction>(_ => OnFloatingAdResume())
            .On<UpgradeableCurrencyVFXUpdatedAction>(OnPresentation);
    }

    public void Cleanup()
    {
        listeners.Stop();
        // What is still due is dropped, and the delayed call will find nothing to run.
        duePayment = null;
        ClearFloatingAdObject();
    }

    public void OnTimerEnded(long count) => ShowFloatingAd();

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (Scenes.Active.Name != Utils.Constants.SCENE_OVERWORLD) return;
        canShowFloatingAd = true;
        // Chosen once for each load, and kept until the next one even if an event starts or ends
        // meanwhile.
        currentFloatingAdData = EventManager.IsInEvent ? FloatingAdConfigurationData?.EventFloatingAdData : FloatingAdConfigurationData?.DefaultFloatingAdData;
        if (Flying is { } data) ResubscribeTimer(data.MinDelayOnSceneLoad, data.MaxDelayOnSceneLoad);
    }

    void ResubscribeTimer(float least, float most) => ResubscribeTimer(RandomSource.Range(least, most));

    void ResubscribeTimer(float seconds)
    {
        if (Flying is null) return;
        // The old wait goes first, so that the service has one timer at most.
        _timerService.Unsubscribe(this);
        // Fractions of a second are cut off, so 12.9 waits 12 seconds. A value that is not finite
        // gives no wait at all.
        timerSubscription = new TimerSubscription((float.IsFinite(seconds) ? (long)seconds : 0) * TimerUtil.MILLISECONDS_IN_SECOND);
        _timerService.Subscribe(this);
    }

    public void ShowFloatingAd()
    {
        // The payment sets the next time.
        if (Flying is not { } data || isCaught) return;
        // One clone serves all flights until the content is cleared.
        if (_spawnedObject == null)
        {
            if (UIDatabaseContainer.Instance?.GetFloatingAdObject() is not { } template)
            {
                NerithLog.LogError("No UI database has a floating ad object.");
                return;
            }
            _spawnedObject = EngineObject.Clone(template);
        }
        _spawnedObject.ConfigureAndShow(new(data, OnObjectClicked, OnObjectPathCompleted));
    }

    void OnObjectPathCompleted(FloatingAdData data) => ResubscribeTimer(data.MinResetTimeOnMiss, data.MaxResetTimeOnMiss);

    void OnObjectClicked(FloatingAdData data)
    {
        isCaught = true;
        // Drawn and converted once, so that the panel shows the same amount that is paid later.
        var reward = data.GetRandomReward();
        var amount = ConvertFloatingAdRewardToCurrencyAmount(reward);
        // The chance is rolled only when a newsreel is ready: with 0.25 about one catch in four
        // opens the panel. Otherwise the plain amount is paid without asking.
        if (QvAdManager.RewardedAdAvailable && RandomSource.Range(0f, 1f) <= reward.adChance && PanelManager.Instance?.GetPanel<FloatingAdPanel>() is { } panel)
            panel.Show(amount, reward.adMultiplier, watched => OnRewardClaimed(amount, watched, reward.adMultiplier));
        else OnRewardClaimed(amount, adWatched: false, reward.adMultiplier);
    }

    /// <summary>
    /// The calculator also gets a point in game time that lies rewardAmount seconds ahead: with 300
    /// it is the timestamp five minutes from now.
    /// </summary>
    CurrencyAmount ConvertFloatingAdRewardToCurrencyAmount(FloatingAdData.FloatingAdReward reward) =>
        new FloatingAdCurrencyRewardCalculator(_generatorService.HasActiveAutomatedGenerator(),
                _timerService.gameTimestamp + TimerUtil.SecondsToMilliseconds(reward.rewardAmount), _generatorService.GetHighestEarningGenerator(),
                _currencyService.GetCurrency<ICurrency>(NerithIdManager.GameCurrencyId!)!, _projectionService)
            .ConvertFloatingAdRewardToCurrencyAmount(reward, NerithIdManager.Instance!.InterpretCurrencyId(reward.currencyType)!);

    void OnRewardClaimed(CurrencyAmount amount, bool adWatched, int adMultiplier)
    {
        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsSource;
        context.currencyInContext.SubSource = EventManager.IsInEvent ? _eventSchedulerService.ScheduledEventId : "";
        context.currencyInContext.ItemType = adWatched ? WatchedItemType : "";
        // With 200 and a multiplier of 3, a watched newsreel pays 600.
        var paid = adWatched ? new CurrencyAmount(amount.currencyId, amount.currencyAmount * adMultiplier) : amount;
        duePayment = () =>
        {
            Pay(paid, context);
            if (adWatched) Preferences.Keeper?.SaveSoon();
        };
        CoroutineHelper.WaitForSeconds(PaymentDelay, PayWhatIsDue);
    }

    /// <summary>Pays when the game ends, or the reward's currency goes, before the player has closed the panel.</summary>
    void PayWhatWasShown()
    {
        // If the panel still holds a claim, this runs OnRewardClaimed at once and fills
        // duePayment, which the next line pays without the delay. A claim already made is not
        // repeated.
        PanelManager.Instance?.GetPanel<FloatingAdPanel>()?.Claim();
        PayWhatIsDue();
    }

    void PayWhatIsDue()
    {
        // Emptied before it runs, so that the delayed call can't pay a second time what was paid
        // early.
        var payment = duePayment;
        duePayment = null;
        payment?.Invoke();
    }

    void Pay(CurrencyAmount amount, AnalyticsContext context)
    {
        // Reset even if the currency has gone, as ShowFloatingAd would otherwise turn down every
        // later flight.
        isCaught = false;
        // The outing whose money it was may have ended behind the panel.
        if (_entityResolver.CanResolve<ICurrency>(amount.currencyId!))
        {
            _currencyService.AddCurrencyAmount(amount, context);
            // A kite that a story has hidden, or that is cleared already, gets no effects; the
            // money is added all the same.
            if (canShowFloatingAd && _spawnedObject is { IsActive: true } kite)
            {
                // Icons of the game currency bear no number.
                kite.OnRewardClaimed(amount.currencyId == NerithIdManager.GameCurrencyId ? amount.currencyAmount : null);
                DooberManager.Instance?.CreateDoober(amount.currencyId!, kite.DooberOrigin, useTextToDisplayAmount: true, (int)amount.currencyAmount, 0, storeDoober: false);
            }
        }
        if (Flying is { } data) ResubscribeTimer(data.MinResetTimeOnHit, data.MaxResetTimeOnHit);
    }

    void OnPresentation(UpgradeableCurrencyVFXUpdatedAction action)
    {
        if (action.Playing) OnFloatingAdPaused();
        else OnFloatingAdResume();
    }

    void OnFloatingAdPaused()
    {
        // A flight that is cut short leaves no time to note, so the resume draws a new delay. A
        // wait keeps its end.
        if (_spawnedObject is { IsActive: true }) _spawnedObject.Hide();
        else if (timerSubscription is not null) _nextShowTime = timerSubscription.endTime;
        _timerService.Unsubscribe(this);
    }

    void OnFloatingAdResume()
    {
        var left = (float)((_nextShowTime - _timerService.gameTime)?.TotalSeconds ?? 0);
        _nextShowTime = null;
        // Takes the longer of the two: with 90 seconds left and 20 drawn it waits 90, with 5 left
        // it waits 20. So the kite doesn't come right after a story.
        if (Flying is { } data) ResubscribeTimer(Math.Max(left, RandomSource.Range(data.MinDelayOnSceneLoad, data.MaxDelayOnSceneLoad)));
    }

    void OnPreClearContent(PreClearContentAction action)
    {
        // The claim comes before the panel is dismissed, so its callback is used up and can't pay
        // later, when the currency may be gone.
        PayWhatWasShown();
        PayAndClear();
        if (PanelManager.Instance?.GetPanel<FloatingAdPanel>() is { } panel) PanelManager.Instance.Dismiss(panel);
    }

    /// <summary>A catch is paid while its currency is still there.</summary>
    void PayAndClear()
    {
        // Clearing first makes Flying null, so the payment below starts no new timer and plays
        // nothing on a destroyed kite. A panel that is still open is not claimed here.
        ClearFloatingAdObject();
        PayWhatIsDue();
    }

    void ClearFloatingAdObject()
    {
        // From here on Flying is null, until the overworld is loaded again.
        canShowFloatingAd = isCaught = false;
        if (_spawnedObject != null) EngineObject.Destroy(_spawnedObject.Object);
        _spawnedObject = null;
        _timerService.Unsubscribe(this);
    }
}
