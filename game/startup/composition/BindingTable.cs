using Engine.Core;

namespace Nerith;

/// <summary>Things to bind, each written once: binding, initialising, cleaning up and unbinding all follow the same rows.</summary>
public sealed class BindingTable
{
    sealed record Row(Type[] Contracts, Action<IContainer> Bind, Action<IContainer>? Initialize = null, Action<IContainer>? Cleanup = null);

    readonly List<Row> rows = [];

    /// <summary>Binds one instance under its own class, as actions and load phases have it.</summary>
    public void Add<T>() where T : class => rows.Add(new([typeof(T)], container => container.Bind<T>().AsSingleton().Conclude()));

    public void Service<TContract, T>() where TContract : class, IService where T : class, TContract =>
        AddService<TContract>([typeof(TContract)], container => container.Bind<TContract>().To<T>().AsSingleton().Conclude());

    /// <summary>Binds one service under two contracts, initialised through the first.</summary>
    public void Service<TContract, TOther, T>() where TContract : class, IService where TOther : class where T : class, TContract, TOther, new() =>
        AddService<TContract>([typeof(TContract), typeof(TOther)], container =>
        {
            var service = new T();
            container.Bind<TContract>().ToInstance(service).AsSingleton().Conclude();
            container.Bind<TOther>().ToInstance(service).AsSingleton().Conclude();
        });

    /// <summary>Binds one instance that is not initialised.</summary>
    public void Shared<TContract, T>(Action<TContract>? cleanup = null) where TContract : class where T : class, TContract => rows.Add(new(
        [typeof(TContract)], container => container.Bind<TContract>().To<T>().AsSingleton().Conclude(),
        Cleanup: container => cleanup?.Invoke(container.Resolve<TContract>())));

    /// <summary>Binds a new instance for each who asks.</summary>
    public void Transient<TContract, T>() where TContract : class where T : class, TContract =>
        rows.Add(new([typeof(TContract)], container => container.Bind<TContract>().To<T>().AsTransient().Conclude()));

    void AddService<TContract>(Type[] contracts, Action<IContainer> bind) where TContract : class, IService =>
        rows.Add(new(contracts, bind, container => container.Resolve<TContract>().Initialize(), container => container.Resolve<TContract>().Cleanup()));

    public void Bind(IContainer container) => rows.ForEach(row => row.Bind(container));
    public void Initialize(IContainer container) => rows.ForEach(row =>
    {
        Interlude.Allow();
        row.Initialize?.Invoke(container);
    });
    public void Cleanup(IContainer container) => rows.ForEach(row => row.Cleanup?.Invoke(container));

    public void Unbind(IContainer container)
    {
        foreach (var contract in rows.SelectMany(row => row.Contracts)) container.Unbind(contract);
    }
}
