using System.Collections;

namespace Nerith;

/// <summary>A view that its panel fills at each showing. It has nothing to load, and nothing to clean up.</summary>
public abstract class PassiveEntityView<T> : NerithEntityView<T> where T : class, IEntity
{
    protected override IEnumerator InitializeEntities(Action<float>? onProgress) => InitializeView(onProgress);

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        onProgress?.Invoke(1);
        yield break;
    }

    protected override void CleanupView() { }
}
