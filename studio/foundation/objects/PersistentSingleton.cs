using Engine.Core;

/// <summary>A singleton that moves to the top of the scene and stays when the scene goes.</summary>
public abstract class PersistentSingleton<T> : Singleton<T> where T : PersistentSingleton<T>
{
    protected virtual bool DontDestroy => true;

    protected override void Register()
    {
        if (!Instance.IsAlive())
        {
            Object.SetParent(null);
            MakePersistent();
        }
        base.Register();
    }

    protected virtual void MakePersistent()
    {
        if (DontDestroy) Scenes.Keep(Object);
    }
}
