using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>The packs at the head of the store. A pack that is sold only once goes when it has been bought.</summary>
public class BestDealStorePurchasePanel : NerithEntityGroup<IIapStorePurchase, BestDealStorePurchaseView>
{
    [Data] string bestDealTagId = "";

    IContent? content;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => content = action.content)
            .On<IapItemPurchasedAction>(_ => CheckSinglePurchaseItems());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    public override IEnumerator CreateEntityViews(IIapStorePurchase[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(Array.FindAll(entities, pack => pack.storePurchaseData.tagIds.Contains(bestDealTagId)), onProgress);
        CheckSinglePurchaseItems();
    }

    void CheckSinglePurchaseItems()
    {
        foreach (var view in _entityViews)
            if (view.EntityOrNull?.storePurchaseData is not { } pack || pack.purchasableOncePerContentInstance && !IsStillOnSale(pack))
                view.Object.SetActive(false);
        Object.SetActive(Array.Exists(_entityViews, view => view.Object.Active));
    }

    /// <summary>Every outing begins with a blank record, and would sell again what is promised once only.</summary>
    bool IsStillOnSale(IStorePurchaseData pack) => !EventManager.IsInEvent && !content!.contentSavedData.HasItemBeenPurchased(pack.id);
}
