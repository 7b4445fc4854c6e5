using System.Runtime.CompilerServices;
using Engine.Core;

namespace Vantor.IoC;

/// <summary>Every object that others depend on, by contract type and id.</summary>
public class Container : IContainer
{
    readonly IInjector _injector = new Injector();
    readonly Dictionary<Type, Contract> _bindings = [];
    /// <summary>Entries found lately, by the id's own object: most ids are the same few texts of the authored records, and need not be read again.</summary>
    Entry?[] _recent = new Entry?[64];
    int _lastNumber;

    public Container()
    {
        this.Bind<IResolver>().ToInstance(this).AsSingleton().Conclude();
        this.Bind<IBinder>().ToInstance(this).AsSingleton().Conclude();
    }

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
        {
            contract.Add(new Entry(binding, ++_lastNumber));
            // Each binding gets eight places, or too many would share one.
            if (_lastNumber * 8 > _recent.Length && _recent.Length < 1 << 15) _recent = new Entry?[_recent.Length * 2];
        }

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
        if (entry.Kept is not null) return entry.Kept;
        Interlude.Allow();
        var provider = entry.Binding.provider;
        var instance = provider?.GetInstance();
        // Before it is injected: a dependency that leads back here gets the same object.
        if (provider is CachedProvider) entry.Kept = instance;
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
            if (entry.Type is not null && predicate(new BindIndex(type, entry.Id)) && (entry.Kept ?? Resolve(type, entry.Id)) is { } instance)
                found.Add(instance);
        return [.. found];
    }

    public virtual object?[] ResolveAll(Type type, object[] ids) => Array.ConvertAll(ids, id => Resolve(type, id));

    Entry? Find(Type type, object? id)
    {
        ref var recent = ref _recent[(RuntimeHelpers.GetHashCode(type) ^ RuntimeHelpers.GetHashCode(id)) & (_recent.Length - 1)];
        if (recent is { } known && known.FoundBy == id && known.Type == type) return known;
        if (!_bindings.TryGetValue(type, out var contract) || contract.Find(id) is not { } entry) return null;
        entry.FoundBy = id;
        return recent = entry;
    }

    static void Report(Type type, object? id, string message) => VantorLog.LogException(new BindingException(type, id, message));

    sealed class Entry(IBinding binding, int number)
    {
        public IBinding Binding = binding;
        public readonly object? Id = binding.id;
        /// <summary>Null once the binding was removed.</summary>
        public Type? Type = binding.contractType;
        public object? FoundBy;
        public readonly int Number = number;
        /// <summary>Set once it has been given out: nothing is left to ask of the provider.</summary>
        public object? Kept;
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
            if (Find(id) is not { } entry) return false;
            if (id is null) _unnamed = null;
            else _named.Remove(id.ToString() ?? "");
            _inOrder = null;
            // The entry may stay among the recent ones for a while, but must not keep anything alive.
            entry.Type = null;
            entry.Kept = entry.FoundBy = null;
            entry.Binding = null!;
            return true;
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
