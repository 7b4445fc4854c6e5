namespace Vantor.IoC;

public interface IBinder
{
    /// <summary>Begins a binding; nothing is added until it is concluded.</summary>
    IBinding Bind(Type type);
    bool Unbind(Type type, object? id = null);
}

/// <summary>A registration that is being built: the provider first, then the id, then the lifestyle, then <see cref="Conclude"/>.</summary>
public interface IBinding
{
    Type contractType { get; }
    object? id { get; }
    IProvider? provider { get; }
    Lifestyle lifestyle { get; }

    IBinding To<T>() where T : class;
    IBinding FromMethod<T>(Func<T> factory) where T : class;
    IBinding ToInstance(object? instance);
    IBinding FromProvider(IProvider? provider);
    IBinding ToId(object? id);
    IBinding AsTransient();
    IBinding AsSingleton();
    IBinding AsCached();
    IBinding Conclude();
}

public interface IProvider
{
    Type contractType { get; }
    /// <summary>True when the last instance given was kept from an earlier call, and so was injected before.</summary>
    bool wasCached { get; }
    object? GetInstance();
}

public enum Lifestyle
{
    Transient = 0,
    Cached = 1,
    Singleton = 2
}

/// <summary>A fault of binding or resolving. It is logged, and the caller goes on.</summary>
public class BindingException(Type? contractType, object? id, string message) : Exception(message)
{
    public BindingException(string message) : this(null, null, message) { }
    public BindingException(Type? contractType, string message) : this(contractType, null, message) { }

    public Type? contractType { get; } = contractType;
    public object? id { get; } = id;
}
