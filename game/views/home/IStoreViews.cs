using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>The store as the home screen fills it: some of its shelves last as long as the content, others as long as the stage.</summary>
public interface IStoreViews
{
    SceneObject Object { get; }
    IEnumerator PopulateContentStoreCurrencyViews(Action<float>? onProgress);
    IEnumerator PopulateStageStoreCurrencyViews(Action<float>? onProgress);
    /// <summary>Also cleans up the views of the stage.</summary>
    void CleanupContentEntityViews();
    void CleanupStageEntityViews();
}
