/*
 * Wraps the framework installer so that the game's part of each step runs before the base's.
 * Analytics must be bound before InitializeServices resolves it, and stay bound until
 * CleanupServices has run. Actions have no such middle steps: they are only bound and unbound.
 */
using Vantor.Implementation;

namespace Nerith.Vantor.Implementation;

/// <summary>Puts ahead of the framework what it expects of the game: the analytics, and the actions that only a game binds.</summary>
public class CoreBaseInstaller : StandardMonoInstaller
{
    /// <summary>
    /// Binding and unbinding both walk this list, so a type added here needs no other change in
    /// this class.
    /// </summary>
    static readonly Type[] Actions =
    [
        typeof(AdvanceStageXXOnAscension),
        typeof(ClaimEventLeaderboardRewardsStateAction),
        typeof(ClaimEventSoftCurrencyStateAction),
        typeof(ContentPostInitializedAction),
    ];

    public override void BindServices(IContainer container)
    {
        container.Bind<IAnalyticsService>().To<AnalyticsService>().AsSingleton().Conclude();
        base.BindServices(container);
    }

    public override void InitializeServices(IContainer container)
    {
        // Analytics is initialised first, so it is ready when the base initialises its services.
        container.Resolve<IAnalyticsService>().Initialize();
        base.InitializeServices(container);
    }

    public override void CleanupServices(IContainer container)
    {
        container.Resolve<IAnalyticsService>().Cleanup();
        base.CleanupServices(container);
    }

    public override void UnbindServices(IContainer container)
    {
        container.Unbind<IAnalyticsService>();
        base.UnbindServices(container);
    }

    public override void BindActions(IContainer container)
    {
        foreach (var action in Actions) container.Bind(action).AsSingleton().Conclude();
        base.BindActions(container);
    }

    public override void UnbindActions(IContainer container)
    {
        foreach (var action in Actions) container.Unbind(action);
        base.UnbindActions(container);
    }
}
