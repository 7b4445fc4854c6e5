/*
 * Sets up the framework for a scene by binding an IVnInstaller, resolving it and forwarding each
 * step to it. Around those steps it binds the IStartup and IEngineEventListener found on its own
 * object and replaces the serializer with one on this game's save folder. OpenSave may come before
 * Install to learn whether a file is unreadable; the records it opens are kept and used by
 * BindServices. StandardMonoInstaller changes only which IVnInstaller is bound.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The scene's installer: hands each step to a plain one and adds what stands on its own object.</summary>
public class VnMonoInstaller : MonoInstaller, IVnMonoInstaller
{
    /// <summary>Name of the folder of this game's records.</summary>
    [Data] string _saveFolder = "";
    /// <summary>Name of the folder in it where earlier versions kept them.</summary>
    [Data] string _earlierSaveFolder = "";

    /// <summary>
    /// Set at the start of Install and cleared near the end of Uninstall. The forwarding steps
    /// below work only between the two.
    /// </summary>
    IVnInstaller _vnInstaller;
    /// <summary>
    /// Records opened by OpenSave and not yet bound. BindServices takes them and clears the field,
    /// so a later Install does not get the same object again.
    /// </summary>
    SimpleJsonSerializer? _opened;

    /// <summary>Holds every save folder.</summary>
    public static string SAVE_FOLDER_PREFIX => Path.Combine(App.DataFolder, VnInstaller.DEFAULT_GAMESAVE_FOLDER);

    protected virtual string saveFolder => Path.Combine(SAVE_FOLDER_PREFIX, _saveFolder);

    /// <summary>Deletes every record of the player. The settings stay.</summary>
    public static void ResetUser() => new SimpleJsonSerializer(SAVE_FOLDER_PREFIX).DeleteAll();

    /// <summary>
    /// Returns the file that can't be read, or null. The preferences are looked at first, and if
    /// they are unreadable the records are not opened at all.
    /// </summary>
    public string? OpenSave()
    {
        if (Preferences.FindUnreadable() is { } preferences) return preferences;
        _opened = OpenRecords();
        return _opened.unreadableFile;
    }

    /// <summary>
    /// The earlier folder lies inside the save folder, and its records are taken over before anyone
    /// sees the serializer.
    /// </summary>
    SimpleJsonSerializer OpenRecords()
    {
        var records = new SimpleJsonSerializer(saveFolder);
        if (_earlierSaveFolder != "") records.TakeFrom(Path.Combine(saveFolder, _earlierSaveFolder));
        return records;
    }

    /// <summary>
    /// Repeats the order of VnInstaller.Install instead of calling it, so that the steps of this
    /// class run, above all BindServices with its additions.
    /// </summary>
    public override void Install(IContainer container)
    {
        BindVnInstaller(container);
        _vnInstaller = container.Resolve<IVnInstaller>();
        BindLogger(container);
        BindServices(container);
        BindActions(container);
        BindLoadPhases(container);
        InitializeServices(container);
    }

    public override void Uninstall(IContainer container)
    {
        CleanupServices(container);
        UnbindLoadPhases(container);
        UnbindServices(container);
        UnbindActions(container);
        // No forwarding step may follow this line. The binding of the installer goes only now
        // because every step above needed it.
        _vnInstaller = null!;
        UnbindVnInstaller(container);
        // The next game must find none of this one's objects.
        foreach (var left in container.Indices.Where(index => index.type != typeof(IResolver) && index.type != typeof(IBinder)))
        {
            VantorLog.LogWarning($"Still bound after the clean-up, and removed: {left.type} {left.id}");
            container.Unbind(left.type!, left.id);
        }
    }

    public virtual void BindVnInstaller(IContainer container) => container.Bind<IVnInstaller>().To<VnInstaller>().AsSingleton().Conclude();

    public virtual void UnbindVnInstaller(IContainer container) => container.Unbind<IVnInstaller>();

    public virtual void BindLogger(IContainer container) => _vnInstaller.BindLogger(container);

    public virtual void BindLoadPhases(IContainer container) => _vnInstaller.BindLoadPhases(container);

    /// <summary>
    /// Must be done before InitializeServices, or the services would start with the serializer on
    /// the plain data folder.
    /// </summary>
    public virtual void BindServices(IContainer container)
    {
        _vnInstaller.BindServices(container);
        container.Bind<IStartup>().ToInstance(Get<IStartup>()).Conclude();
        // The listener is optional: without one on this object, nothing is bound for it.
        if (Get<IEngineEventListener>() is { } engineEventListener)
            container.Bind<IEngineEventListener>().ToInstance(engineEventListener).AsSingleton().Conclude();
        // The plain installer has just bound a serializer, so that one is removed before another
        // is bound under the same contract.
        container.Unbind<ISerializer>();
        container.Bind<ISerializer>().ToInstance(_opened ?? OpenRecords()).AsSingleton().Conclude();
        _opened = null;
    }

    public virtual void BindActions(IContainer container) => _vnInstaller.BindActions(container);

    public virtual void InitializeServices(IContainer container) => _vnInstaller.InitializeServices(container);

    public virtual void CleanupServices(IContainer container) => _vnInstaller.CleanupServices(container);

    public virtual void UnbindLoadPhases(IContainer container) => _vnInstaller.UnbindLoadPhases(container);

    /// <summary>
    /// The serializer bound here needs no line of its own, as ISerializer is among the support
    /// objects that the plain installer unbinds.
    /// </summary>
    public virtual void UnbindServices(IContainer container)
    {
        _vnInstaller.UnbindServices(container);
        container.Unbind<IStartup>();
        container.Unbind<IEngineEventListener>();
    }

    public virtual void UnbindActions(IContainer container) => _vnInstaller.UnbindActions(container);
}

/// <summary>
/// Chooses StandardInstaller, so the forwarded steps also bind and unbind the additions of the main
/// game.
/// </summary>
public class StandardMonoInstaller : VnMonoInstaller
{
    public override void BindVnInstaller(IContainer container) =>
        container.Bind<IVnInstaller>().To<StandardInstaller>().AsSingleton().Conclude();
}
