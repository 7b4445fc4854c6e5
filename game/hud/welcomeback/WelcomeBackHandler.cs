using Vantor.Implementation;

namespace Nerith;

/// <summary>Adds up what the entrusted rooms earn while the time away is made up for, and tells the player after a long one.</summary>
public class WelcomeBackHandler : NerithBehaviour, IInjectable
{
    public double RequiredSecondsDefocussedToDisplay = 600, RequiredSecondsToProvideAds = 900;

    /// <summary>Milliseconds.</summary>
    long _timeOffline;
    double _gains;
    bool _isLoading = true, _isAscendingFromXXToNewEpisode;
    IActionService _actionService;
    ITimerService _timerService;
    ActionListeners? listeners, generatorListeners;

    static WelcomeBackPanel? Panel => PanelManager.Instance?.GetPanel<WelcomeBackPanel>();

    bool CanDisplayPanel => !_isLoading && !_isAscendingFromXXToNewEpisode && _gains > 0 && _timeOffline > 0 && WasAwayFor(RequiredSecondsDefocussedToDisplay);

    bool WasAwayFor(double seconds) => _timeOffline >= seconds * TimerUtil.MILLISECONDS_IN_SECOND;

    public void Inject(IResolver resolver)
    {
        _isLoading = true;
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<PreClearContentAction>(_ => Leave())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<OfflineProgressStartAction>(OnOfflineProgressStart)
            .On<OfflineProgressEndAction>(OnOfflineProgressEnd)
            .On<AscensionStartAction>(_ => Leave())
            .On<AdvanceStageStateAction>(_ => Leave())
            .On<AdvanceStageXXOnAscension>(OnAdvanceFromStageXX);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        generatorListeners?.Stop();
        base.Deinitialise();
    }

    public void ResetPanel()
    {
        _gains = 0;
        _timeOffline = 0;
    }

    public void TryDisplayPanel()
    {
        if (!CanDisplayPanel) return;
        Panel?.Show(WasAwayFor(RequiredSecondsToProvideAds), _timeOffline, _gains);
        ResetPanel();
    }

    void OnOfflineProgressStart(OfflineProgressStartAction action)
    {
        ResetPanel();
        generatorListeners?.Stop();
        generatorListeners = new(_actionService);
        foreach (var generator in action.timerListeners.OfType<AutoCollectState>().Select(state => state.generatorEntity).OfType<IGeneratorEntity>().Distinct())
            generatorListeners.On<CollectFromGeneratorStateAction>(collected => _gains += generator.payoutAmount * collected.count, generator);
    }

    void OnOfflineProgressEnd(OfflineProgressEndAction action)
    {
        // The clock may still stand where the last boost ran out; what came after it belongs to the sum.
        _timerService.ForceUpdateServerTime();
        _timerService.SetGameTimestamp(_timerService.gameTimestamp);
        generatorListeners?.Stop();
        _timeOffline = action.timeOffline;
        TryDisplayPanel();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        _isLoading = false;
        TryDisplayPanel();
        // Takings that could not be told yet belong to a chapter that is over.
        ResetPanel();
        _isAscendingFromXXToNewEpisode = false;
    }

    void OnAdvanceFromStageXX(AdvanceStageXXOnAscension action) => _isAscendingFromXXToNewEpisode = true;

    /// <summary>The next stage begins with other prices: there the takings of this one would be a fortune, and doubled another.</summary>
    /// <remarks>It is left from the yes to casting off: a newsreel watched on the way would double what is lost a click later.</remarks>
    void Leave()
    {
        ResetPanel();
        _isLoading = true;
        if (Panel is { } panel) PanelManager.Instance!.Dismiss(panel);
    }
}
