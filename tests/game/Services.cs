/*
 * Gives component tests a real action bus and container without starting the game. A test binds
 * its entities in Container, injects its component with Inject and sends it actions with Tell.
 */
using Vantor.Implementation;

namespace Tests;

/// <summary>An action bus with what an injected component asks for; entities are bound by the test.</summary>
class Services : IStartup
{
    public readonly Container Container = new();
    public IActionService Bus { get; } = new ActionService();

    public Services()
    {
        Container.Bind<IStartup>().ToInstance(this).Conclude();
        Container.Bind<IActionService>().ToInstance(Bus).AsSingleton().Conclude();
        Container.Bind<IActionResolver>().To<ActionResolver>().AsSingleton().Conclude();
        Container.Bind<IEntityResolver>().To<EntityResolver>().AsSingleton().Conclude();
        // Interfaces count as abstract, so only actions that can be created are bound. The bus is
        // injected after this, when its bindings stand.
        foreach (var type in typeof(IAction).Assembly.GetTypes().Concat(typeof(Utils).Assembly.GetTypes()))
            if (type.IsAssignableTo(typeof(IAction)) && !type.IsAbstract) Container.Bind(type).AsSingleton().Conclude();
        Bus.Inject(Container);
    }

    public void Inject(IInjectable target) => target.Inject(Container);

    /// <summary>
    /// The action is filled before it is dispatched, so listeners see the finished values. With an
    /// instance it goes out for that object, otherwise without one.
    /// </summary>
    public void Tell<T>(Action<T>? fill = null, object? instance = null) where T : class, IAction
    {
        var action = Bus.Get<T>();
        fill?.Invoke(action);
        if (instance is null) Bus.Dispatch(action);
        else Bus.Dispatch(action, instance);
    }

    public string mainGameContentId => "mg_content";
    public List<string> contentIds => [];
    public void SwitchContent(string contentId) { }
    public void SwitchStage() { }
    public void ResetGame(bool resetUser) { }
}
