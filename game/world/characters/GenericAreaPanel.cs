/*
 * Fills the areas of its kind with views for upgradeable currencies, and reuses views it has
 * already cloned. CreateEntityViews refreshes the areas first, drops collectors that cannot be
 * shown and hands the rest to the base class; CreateViews supplies a view for each from one of two
 * pools, split into characters and collectors. InitializeEntityView also binds a collector's
 * podium. The views reach back through ParentAreaPanel to find their place in GenericAreas, so
 * those must be up to date before a view is filled.
 */
using System.Collections;
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Nerith.Collectors;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>Makes the views of those who stand in one kind of area, and keeps them for the next stage or content.</summary>
public class GenericAreaPanel : NerithEntityPanel<IUpgradeableCurrency, WorldUpgradeableCurrencyView>
{
    [Data] bool isBridge;
    [Data] Transform? tradeProviderTransform;
    [Data] WorldGeneratorPanel worldGeneratorPanel;
    [Data] WorldUpgradeableCurrencyView characterCurrencyViewPrefab;
    [Data] WorldUpgradeableCurrencyView? collectorCurrencyViewPrefab;

    readonly List<WorldUpgradeableCurrencyView> characterViews = [], collectorViews = [];
    /// <summary>
    /// A reused view brings back the same podium, which the set keeps only once for cleanup.
    /// </summary>
    readonly HashSet<WorldCollectorView> collectorEntityViews = [];
    ICollectorService _collectorService;
    IEntityResolver _entityResolver;
    IUserSavedData _userSavedData;

    public bool IsBridge => isBridge;
    public List<GenericArea> GenericAreas => worldGeneratorPanel.GenericAreas;
    /// <summary>The present place of the character who makes the rounds.</summary>
    public Transform? BrannickAutomationTransform { get; private set; }

    public void SetBrannickAutomationTransform(Transform transform) => BrannickAutomationTransform = transform;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _collectorService = resolver.Resolve<ICollectorService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress)
    {
        // The stage is announced before its content is, and its characters need their areas now.
        if (_entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId) is { } content) worldGeneratorPanel.UpdateBridgeAreaView(content);
        // Without a prefab the collectors are left out here, which is what lets CreateViews use
        // that prefab without a null check.
        var showsCollectors = CollectorService.CollectorsActive && collectorCurrencyViewPrefab != null;
        yield return base.CreateEntityViews(Array.FindAll(entities, card => showsCollectors || !card.IsCollector()), onProgress);
        Object.SetActive(true);
        SetTradeAnchoring();
    }

    protected override T[] CreateViews<T>(IEntity[] entities)
    {
        // Inactive means free to Take, so the views go back to their pools before the first is
        // handed out.
        foreach (var view in characterViews.Concat(collectorViews)) view.Object.SetActive(false);
        if (entities.Length == 0) VantorLog.Log($"Attempting to create <b>empty {typeof(T).Name} view</b>.");
        return [.. entities.Cast<IUpgradeableCurrency>()
            .Select(card => card.IsCollector() ? Take(collectorViews, collectorCurrencyViewPrefab!) : Take(characterViews, characterCurrencyViewPrefab)).Cast<T>()];
    }

    WorldUpgradeableCurrencyView Take(List<WorldUpgradeableCurrencyView> made, WorldUpgradeableCurrencyView template)
    {
        if (made.Find(view => !view.Object.Active) is not { } free)
        {
            made.Add(free = Clone(template, Object));
            free.ParentAreaPanel = this;
            // Only a new clone is injected; a reused view keeps the services it was given then.
            CoreExtensions.InjectRecursive(free.Object, _resolver);
        }
        // Activation marks the view as taken: for three characters and two made views, the first
        // two calls reuse those and the third clones.
        free.Object.SetActive(true);
        return free;
    }

    protected override void InitializeEntityView(WorldUpgradeableCurrencyView view, IUpgradeableCurrency entity)
    {
        base.InitializeEntityView(view, entity);
        if (view.Get<WorldCollectorView>() is not { } podium) return;
        collectorEntityViews.Add(podium);
        // Bound twice, the podium would hear everything twice.
        if (podium.EntityOrNull is null && _collectorService.GetCollectorEntityForCurrency(entity.instanceId) is { } collector) podium.Initialize(collector, null, null);
    }

    public override void CleanupEntityViews()
    {
        foreach (var podium in collectorEntityViews) podium.Cleanup();
        base.CleanupEntityViews();
    }

    void SetTradeAnchoring()
    {
        if (!isBridge || tradeProviderTransform == null) return;
        // The first active bridge area decides; without one, or without an anchor in it, the
        // trader stays where they are.
        if (GenericAreas.Find(area => area.IsBridge && area.Object.Active)?.TraderAnchor is not { Anchor: { } anchor } place) return;
        tradeProviderTransform.Object.SetParent(anchor.Object, keepWorld: false);
        tradeProviderTransform.LocalPosition = Vector3.Zero;
        if (tradeProviderTransform.InChildren<SpriteRenderer>(inactive: true) is [var sprite, ..]) sprite.SortingOrder = place.SpriteSortingOrder;
    }
}
