using Vantor.Implementation;

namespace Nerith;

/// <summary>Covers the screen until the list that it stands in has ended.</summary>
public class NerithInitializeLoadingPanelLoadPhase : LoadPhase
{
    IStartup _startup;
    IActionService _actionService;
    IEventSchedulerQvNetService _eventSchedulerService;
    IAnalyticsService _analyticsService;
    IEntityResolver _entityResolver;
    string _contentId = "";

    public override void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    /// <summary>The next phase waits a frame. Not where the game has just changed what belongs with that phase: the player may quit in between.</summary>
    public bool ComesIntoView { get; private set; }

    /// <param name="contentId">The content that is being entered.</param>
    public void Initialize(string contentId, bool comesIntoView = false)
    {
        _contentId = contentId;
        ComesIntoView = comesIntoView;
    }

    protected override void Run() =>
        LoadingScreenManager.Instance?.Initialize(_startup, _actionService, _eventSchedulerService, _analyticsService, _entityResolver, _contentId);
}
