/*
 * Pairs a container with the installer that fills and empties it. Bind hands the container to
 * Install, and Unbind hands the same one to Uninstall. Context leaves the choice of both to its
 * subclasses, while MonoContext creates its own container and takes the installer from its data
 * field.
 */
using Engine.Core;

namespace Vantor.IoC;

public abstract class Installer : IInstaller
{
    public abstract void Install(IContainer container);
    public abstract void Uninstall(IContainer container);
}

/// <summary>An installer that stands in a scene.</summary>
public abstract class MonoInstaller : Component, IInstaller
{
    public abstract void Install(IContainer container);
    public abstract void Uninstall(IContainer container);
}

public abstract class Context : IContext
{
    public abstract IContainer container { get; }
    public abstract IInstaller installer { get; }
    public void Bind() => installer.Install(container);
    public void Unbind() => installer.Uninstall(container);
}

/// <summary>The scene's container and the installer that fills it.</summary>
public class MonoContext : Component, IContext
{
    IContainer? _container;
    [Data] MonoInstaller _installer;

    /// <summary>
    /// Created at the first read and then kept, so Unbind reaches what Bind installed.
    /// </summary>
    public IContainer container => _container ??= new Container();
    public IInstaller installer => _installer;
    public void Bind() => installer.Install(container);
    public void Unbind() => installer.Uninstall(container);
}
