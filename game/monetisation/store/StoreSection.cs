/*
 * Keeps the items whose tags include the section's own, builds tiles for them through the base
 * group and publishes the tiles' objects in Items, from the end of the fill until the cleanup.
 */
using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>A section of the store, with a tile for each item that carries its tag.</summary>
public abstract class StoreSection<TPurchase, TView> : NerithEntityGroup<TPurchase, TView>, StorePanel.IStoreGroup
    where TPurchase : class, IStorePurchase where TView : NerithEntityView<TPurchase>
{
    public SceneObject[]? Items { get; protected set; }

    protected abstract string Tag { get; }

    public override IEnumerator CreateEntityViews(TPurchase[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(Array.FindAll(entities, item => item.storePurchaseData.tagIds.Contains(Tag)), onProgress);
        Items = Array.ConvertAll(_entityViews, view => view.Object);
    }

    public override void CleanupEntityViews()
    {
        Items = null;
        base.CleanupEntityViews();
    }

    /// <summary>
    /// Compares static ids; a view without an entity doesn't match, and the result is null when no
    /// tile does.
    /// </summary>
    public SceneObject? GetObjectForPurchase(string purchaseId) => Array.Find(_entityViews, view => view.EntityOrNull?.staticDataId == purchaseId)?.Object;
}
