namespace Vantor.Tools;

/// <summary>Adds what the plain screens need, and what a game would bring: reports go to the log only.</summary>
[Unused]
public class CanvasInstaller : SimpleInstaller
{
    public override void BindLoadPhases(IContainer container)
    {
        base.BindLoadPhases(container);
        container.Bind<CanvasInitializeLoadingViewLoadPhase>().AsSingleton().Conclude();
        container.Bind<CanvasInitializeUILoadPhase>().AsSingleton().Conclude();
        container.Bind<CanvasCleanupUILoadPhase>().AsSingleton().Conclude();
        // Made anew each time: one list may hide the tools at its beginning and show them at its end.
        container.Bind<CanvasToggleDebugUILoadPhase>().AsTransient().Conclude();
    }

    public override void UnbindLoadPhases(IContainer container)
    {
        base.UnbindLoadPhases(container);
        container.Unbind<CanvasInitializeLoadingViewLoadPhase>();
        container.Unbind<CanvasInitializeUILoadPhase>();
        container.Unbind<CanvasCleanupUILoadPhase>();
        container.Unbind<CanvasToggleDebugUILoadPhase>();
    }

    public override void BindServices(IContainer container)
    {
        base.BindServices(container);
        container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
    }

    public override void UnbindServices(IContainer container)
    {
        container.Unbind<IAnalyticsService>();
        base.UnbindServices(container);
    }

    public override void BindActions(IContainer container)
    {
        base.BindActions(container);
        container.Bind<DebugGrantRewardStateAction>().AsSingleton().Conclude();
        container.Bind<AdvanceStageXXOnAscension>().AsSingleton().Conclude();
        container.Bind<ContentPostInitializedAction>().AsSingleton().Conclude();
    }

    public override void UnbindActions(IContainer container)
    {
        container.Unbind<DebugGrantRewardStateAction>();
        container.Unbind<AdvanceStageXXOnAscension>();
        container.Unbind<ContentPostInitializedAction>();
        base.UnbindActions(container);
    }
}

/// <summary>Leaves no file behind: the game forgets everything at its end.</summary>
[Unused]
public class ExampleInstaller : CanvasInstaller
{
    public override void BindServices(IContainer container)
    {
        base.BindServices(container);
        container.Unbind<ISerializer>();
        container.Bind<ISerializer>().To<DummySerializer>().AsSingleton().Conclude();
    }
}
