/*
 * Holds what the event and main-game crew screens share: making cards, reusing them, and scrolling
 * to one worth attention on opening. CreateEntityViews filters the entities and hands the rest to
 * the base panel, while CreateViews supplies a card for each from one of two lists, by kind. The
 * show, hide, search and count methods then work on _entityViews. New cards are injected with
 * _resolver, so injection has to come before the first card is made.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using Nerith.Collectors;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The screen of all crew and pets. The main game and events each have their own form of it.</summary>
public abstract class CharacterCollectionBasePanel : NerithUpgradeableCurrencyPanelBase<CollectionView>
{
    [Data] CollectionView characterCollectionViewPrefab, collectorCollectionViewPrefab;
    [Data] Transform collectionViewParent;

    protected IActionService _actionService;
    ActionListeners? listeners;
    readonly List<CollectionView> characterViews = [], collectorViews = [];

    /// <summary>The form that is in use now.</summary>
    public static CharacterCollectionBasePanel? GetCharacterCollectionPanel() => EventManager.IsInEvent
        ? PanelManager.Instance?.GetPanel<CharacterCollectionGridPanel>()
        : PanelManager.Instance?.GetPanel<CharacterCollectionSectionedPanel>();

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        // Stops the listeners of an earlier injection before the field loses them, or OnEventEnded
        // would run once for each injection.
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<EventEndedStateAction>(OnEventEnded);
        base.OnInject(resolver);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnEventEnded(EventEndedStateAction action) => this.LeaveWithEvent(isBeingPresented);

    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress)
    {
        var showsPets = CollectorService.CollectorsActive;
        // Costumes get no card of their own, and pets are dropped while CollectorsActive is false.
        // Of a crew member, a costume and a pet, only the crew member is then left.
        return base.CreateEntityViews(Array.FindAll(entities, card => !card.IsCostume() && (showsPets || !card.IsCollector())), onProgress);
    }

    public override void CleanupEntityViews()
    {
        base.CleanupEntityViews();
        // Empties only the panel's array. The two lists keep their cards, so that TakeView can use
        // them again.
        _entityViews = [];
    }

    protected override T[] CreateViews<T>(IEntity[] entities)
    {
        // An inactive card counts as spare in TakeView, so switching all of them off frees them.
        // Without this step, cards still active from an earlier call would count as taken and more
        // would be cloned.
        foreach (var view in characterViews.Concat(collectorViews)) view.Object.SetActive(false);
        return [.. entities.Select(entity => entity is IUpgradeableCurrency card && card.IsCollector()
            ? TakeView(collectorViews, collectorCollectionViewPrefab)
            : TakeView(characterViews, characterCollectionViewPrefab)).Cast<T>()];
    }

    CollectionView TakeView(List<CollectionView> made, CollectionView template)
    {
        if (made.Find(spare => !spare.Object.Active) is not { } view)
        {
            made.Add(view = Clone(template, collectionViewParent.Object));
            // Only a new clone needs this, as a reused card was injected when it was made.
            CoreExtensions.InjectRecursive(view.Object, _resolver);
        }
        view.Object.SetParent(collectionViewParent.Object, keepWorld: false);
        // Also marks the card as taken, so that the next entity gets another one.
        view.Object.SetActive(true);
        return view;
    }

    protected override void OnShow()
    {
        foreach (var view in _entityViews) view.OnCharacterCollectionShow();
        ScrollToTop();
        // The mark on the tab has promised somebody to improve, or somebody new. Cards get their places only now.
        if (_scrollView?.Content is { } content) Layout.Now(content);
        // An upgrade goes before news, which is looked for only if no active card can be upgraded.
        // With neither, the list stays at the top.
        if ((Highest(view => view.CanUpgrade()) ?? Highest(view => view.HasNews)) is { } promised) SnapToTarget(promised.RectTransform);
    }

    /// <summary>
    /// Y grows upwards, so the greatest one is the uppermost card. Cards that a filter has switched
    /// off don't count, and without a match the result is null.
    /// </summary>
    CollectionView? Highest(Func<CollectionView, bool> condition) =>
        _entityViews.Where(view => view.Object.Active && condition(view)).MaxBy(view => view.Transform.Position.Y);

    protected override void OnHide()
    {
        foreach (var view in _entityViews) view.OnCharacterCollectionHide();
    }

    public bool HasNews => Array.Exists(_entityViews, view => view.HasNews);
    public bool CheckUpgradesAvailable() => Array.Exists(_entityViews, view => view.CanUpgrade());

    /// <summary>
    /// Counts the cards that a filter hides as well.
    /// </summary>
    protected string CountAboard() =>
        CardTexts.Fill("UI/CharacterCollectionPanel/Aboard", _entityViews.Count(view => view.Entity.obtained), _entityViews.Length);

    public virtual CollectionView? GetCharacterByName(string name)
    {
        // The display name counts only for an obtained card. The first match in array order wins,
        // and without one an error is logged and null returned.
        var found = Array.Find(_entityViews, view => view.CurrencyName == name || view.Entity.staticDataId == name || view.Entity.obtained && view.DisplayName() == name);
        if (found == null) NerithLog.LogError($"No CharacterCollectionView matched input \"{name}\"");
        return found;
    }
}
