using System.Collections;

namespace Nerith;

/// <summary>The one view of a panel. It has nothing to load: the panel gives it an entity at each showing.</summary>
public abstract class ConfiguredEntityView<T> : NerithEntityView<T> where T : class, IEntity
{
    protected override IEnumerator InitializeEntities(Action<float>? onProgress)
    {
        onProgress?.Invoke(1);
        yield break;
    }

    protected override IEnumerator InitializeView(Action<float>? onProgress) => InitializeEntities(onProgress);
    protected override void CleanupView() { }
    protected override void CleanupEntities() { }

    public void CleanupEntity() => Cleanup();
}
