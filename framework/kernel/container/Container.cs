namespace Vantor.IoC;

/// <summary>Every object that others depend on, by contract type and id.</summary>
public class Container : IContainer
{
    readonly IInjector _injector = new Injector();
    readonly Dictionary<Type, Contract> _bindings = [];
    long _lastNumber;

    public Container()
    {
        this.Bind<IResolver>().ToInstance(this).AsSingleton().Conclude();
        this.Bind<IBinder>().ToInstance(this).AsSingleton().Conclude();
    }

    /// <summary>The keys of all bindings, in the order in which they were concluded.</summary>
    public BindIndex[] Indices =>
        [.. _bindings.Values.SelectMany(contract => contract.InOrder).OrderBy(entry => entry.Number).Select(entry => new BindIndex(entry.Binding))];

    public virtual IBinding Bind(Type type) => new Binding(type, BindResolver);

    public virtual bool Unbind(Type type, object? id = null) =>
        _bindings.TryGetValue(type, out var contract) && contract.Remove(id);

    protected virtual void BindResolver(IBinding binding)
    {
        var type = binding.contractType;
        if (binding.provider is null)
            Report(type, null, $"Attempt to bind {binding} without a <b>{nameof(IProvider)}</b>. " +
                $"Bind the <b>{nameof(IBinding)}</b> to a concrete class first.");

        if (!_bindings.TryGetValue(type, out var contract)) _bindings[type] = contract = new Contract();

        if (binding.lifestyle == Lifestyle.Singleton)
            foreach (var entry in contract.InOrder)
            {
                if (entry.Binding.lifestyle == Lifestyle.Singleton) ReportSingleton();
                VantorLog.Log($"{binding} is <b>{Lifestyle.Singleton}</b> - the <b>{nameof(IBinding)}s</b> of type " +
                    $"<b>{type}</b> with id <b>{entry.Binding.id}</b> will be removed.");
                contract.Remove(entry.Binding.id);
            }
        else if (contract.Find(null)?.Binding.lifestyle == Lifestyle.Singleton) ReportSingleton();

        if (contract.Find(binding.id) is not null)
            Report(type, binding.id, $"<b>{nameof(IBinding)}</b> of type <b>{type}</b> with id <b>{binding.id}</b> already exists in the " +
                $"<b>{GetType().Name}</b>. Please call Unbind with the <b>{type}</b> and <b>{binding.id}</b> if you wish to replace the binding.");
        else
            contract.Add(new Entry(binding, ++_lastNumber));

        void ReportSingleton() => Report(type, binding.id,
            $"A singleton <b>{nameof(IBinding)} of type <b>{type}</b> already exists in the <b>{GetType().Name}</b>");
    }

    public virtual bool CanResolve(Type type, object? id = null) => Find(type, id) is not null;

    public virtual object? Resolve(Type type, object? id = null)
    {
        if (Find(type, id) is not { } entry)
        {
            Report(type, id, $"Binding of type <b>{type.Name}</b> with id <b>{id}</b> does not exist in the Container. Default value is returned.");
            return null;
        }
        var instance = entry.Provider?.GetInstance();
        _injector.TryInject(instance, entry.Binding, this);
        return instance;
    }

    public virtual object[] ResolveAll(Type type) => ResolveAll(type, _ => true);

    public virtual object[] ResolveAll(Type type, Func<BindIndex, bool> predicate)
    {
        if (!_bindings.TryGetValue(type, out var contract)) return [];
        var found = new List<object>();
        // The order is a snapshot: an injection on the way may bind and unbind.
        foreach (var entry in contract.InOrder)
            if (predicate(new BindIndex(entry.Binding)) && Resolve(type, entry.Binding.id) is { } instance)
                found.Add(instance);
        return [.. found];
    }

    public virtual object?[] ResolveAll(Type type, object[] ids) => Array.ConvertAll(ids, id => Resolve(type, id));

    Entry? Find(Type type, object? id) => _bindings.TryGetValue(type, out var contract) ? contract.Find(id) : null;

    static void Report(Type type, object? id, string message) => VantorLog.LogException(new BindingException(type, id, message));

    sealed class Entry(IBinding binding, long number)
    {
        public readonly IBinding Binding = binding;
        public readonly IProvider? Provider = binding.provider;
        public readonly long Number = number;
    }

    /// <summary>The bindings of one contract type. Ids are compared by their text.</summary>
    sealed class Contract
    {
        readonly Dictionary<string, Entry> _named = [];
        Entry? _unnamed;
        Entry[]? _inOrder;

        /// <summary>Replaced at each change, so that a walk over it stays whole.</summary>
        public Entry[] InOrder => _inOrder ??=
            [.. (_unnamed is null ? _named.Values : _named.Values.Append(_unnamed)).OrderBy(entry => entry.Number)];

        public Entry? Find(object? id) => id is null ? _unnamed : _named.GetValueOrDefault(id as string ?? id.ToString() ?? "");

        public void Add(Entry entry)
        {
            if (entry.Binding.id is null) _unnamed = entry;
            else _named.Add(entry.Binding.id.ToString() ?? "", entry);
            _inOrder = null;
        }

        public bool Remove(object? id)
        {
            var removed = id is null ? _unnamed is not null : _named.Remove(id.ToString() ?? "");
            if (id is null) _unnamed = null;
            if (removed) _inOrder = null;
            return removed;
        }
    }
}

public class Injector : IInjector
{
    /// <summary>An object that was kept from an earlier call has been injected then.</summary>
    public bool TryInject(object? item, IBinding binding, IResolver resolver)
    {
        if (binding.provider is not { wasCached: false } || item is not IInjectable injectable) return false;
        injectable.Inject(resolver);
        return true;
    }
}
