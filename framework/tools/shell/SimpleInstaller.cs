/*
 * Extends the standard installer with the bindings that stories need: two load phases, a data
 * provider, a service, a controller and the story actions. Each Bind method calls its base first
 * and each Unbind or Cleanup method calls it last, so the additions are taken down before what
 * they were put upon. BindServices has to run before InitializeServices and CleanupServices, which
 * resolve what it bound.
 */
namespace Vantor.Tools;

/// <summary>Adds stories to the framework, and the phase that injects the scene.</summary>
[Unused]
public class SimpleInstaller : StandardMonoInstaller
{
    /// <summary>
    /// BindActions and UnbindActions both walk this list, so a new story action is added here once
    /// and cannot be bound without being unbound.
    /// </summary>
    static readonly Type[] PlotPointActions =
    [
        typeof(SetPlotPointPlaybackAvailabilityAction), typeof(PlotPointSequenceStartedAction), typeof(PlotPointSequenceLoadedAction),
        typeof(PlotPointSequenceQueuedAction), typeof(PlotPointSequenceEndedAction), typeof(PlotPointSequenceCompletedAction),
        typeof(PlotPointFramePlayedAction), typeof(PlotPointsLoadedAction), typeof(PlotPointsClearedAction)
    ];

    SimpleStartup? _plotPointStartup;

    /// <summary>
    /// Looked up at first use and then kept. While none is found, the next read searches again.
    /// </summary>
    public virtual SimpleStartup? plotPointStartup => _plotPointStartup != null ? _plotPointStartup : _plotPointStartup = Get<SimpleStartup>();

    public override void BindLoadPhases(IContainer container)
    {
        base.BindLoadPhases(container);
        container.Bind<LoadPlotPointDataLoadPhase>().AsSingleton().Conclude();
        container.Bind<InjectComponentsLoadPhase>().AsSingleton().Conclude();
    }

    public override void UnbindLoadPhases(IContainer container)
    {
        container.Unbind<LoadPlotPointDataLoadPhase>();
        container.Unbind<InjectComponentsLoadPhase>();
        base.UnbindLoadPhases(container);
    }

    public override void BindServices(IContainer container)
    {
        base.BindServices(container);
        container.Bind<IPlotPointDataProvider>().To<PlotPointDataProvider>().AsSingleton().Conclude();
        container.Bind<IPlotPointService>().To<PlotPointService>().AsSingleton().Conclude();
        // The startup's controller is bound as a ready instance. If there is no startup, or it
        // names no controller, DummyPlotPointController is bound, so that IPlotPointController can
        // be resolved either way.
        var player = container.Bind<IPlotPointController>();
        (plotPointStartup?.plotPointController is { } controller ? player.ToInstance(controller) : player.To<DummyPlotPointController>()).AsSingleton().Conclude();
    }

    public override void UnbindServices(IContainer container)
    {
        container.Unbind<IPlotPointController>();
        container.Unbind<IPlotPointDataProvider>();
        container.Unbind<IPlotPointService>();
        base.UnbindServices(container);
    }

    public override void InitializeServices(IContainer container)
    {
        base.InitializeServices(container);
        container.Resolve<IPlotPointService>().Initialize();
    }

    public override void CleanupServices(IContainer container)
    {
        // The service is cleaned before the provider, whose Cleanup unbinds the story records. All
        // three have to be still bound here, so UnbindServices comes after this.
        container.Resolve<IPlotPointService>().Cleanup();
        container.Resolve<IPlotPointDataProvider>().Cleanup();
        container.Resolve<IPlotPointController>().Cleanup();
        base.CleanupServices(container);
    }

    public override void BindActions(IContainer container)
    {
        base.BindActions(container);
        foreach (var action in PlotPointActions) container.Bind(action).AsSingleton().Conclude();
    }

    public override void UnbindActions(IContainer container)
    {
        foreach (var action in PlotPointActions) container.Unbind(action);
        base.UnbindActions(container);
    }
}
