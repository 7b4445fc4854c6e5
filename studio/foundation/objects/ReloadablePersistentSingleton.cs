namespace Bellhaven.Nerith;

/// <summary>Goes and comes with its scene unless it says that it must never be loaded again.</summary>
[Unused]
public abstract class ReloadablePersistentSingleton<T> : PersistentSingleton<T> where T : ReloadablePersistentSingleton<T>
{
    protected virtual bool NeverReload => false;
    protected override bool DontDestroy => NeverReload;

    protected override void MakePersistent()
    {
        if (NeverReload) base.MakePersistent();
    }
}
