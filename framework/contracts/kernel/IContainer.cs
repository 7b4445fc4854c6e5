namespace Vantor.IoC;

public interface IContainer : IBinder, IResolver
{
    /// <summary>Everything that is bound, in the order in which it was bound.</summary>
    BindIndex[] Indices { get; }
}

public interface IInjector
{
    bool TryInject(object? item, IBinding binding, IResolver resolver);
}

public interface IInstaller
{
    void Install(IContainer container);
    void Uninstall(IContainer container);
}

/// <summary>A container together with the installer that fills and empties it.</summary>
public interface IContext
{
    IContainer container { get; }
    IInstaller installer { get; }
    void Bind();
    void Unbind();
}
