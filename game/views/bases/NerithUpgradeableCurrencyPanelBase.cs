/*
 * Builds a list of card views from those entities that pass a tag filter, puts them in order and
 * moves the scroll view to a chosen one. CreateEntityViews filters first, lets the base class make
 * the views, then sorts _entityViews and copies that order to the scene. The sorting, reordering
 * and index-based scrolling all work on this one array. Scrolling to a view goes through
 * ShowAndScrollToEntityView and CollectionScrollToItem to scrollRectScrollTo, while SnapToTarget
 * sets the position directly.
 */
using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A panel of cards: it picks its own by their tags, sorts them, and can scroll to one.</summary>
public abstract class NerithUpgradeableCurrencyPanelBase<T> : NerithEntityPanel<IUpgradeableCurrency, T>
    where T : NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>
{
    /// <summary>Only cards with one of these tags are shown; without any tag, none.</summary>
    [Data] protected string[] _includeAnyTags = [];
    /// <summary>
    /// Optional: without it the CollectionScrollTo methods do nothing, while SnapToTarget and
    /// ScrollToTop still work, as they need only _scrollView.
    /// </summary>
    [Data] protected ScrollRectScrollTo? scrollRectScrollTo;
    [Data] protected ScrollView? _scrollView;

    protected ITagService _tagService;

    protected override void Initialise()
    {
        base.Initialise();
        ApplyScrollbarSettings();
    }

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _tagService = resolver.Resolve<ITagService>();
    }

    /// <summary>Leaves the panel built, sorted and hidden.</summary>
    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress)
    {
        Object.SetActive(true);
        // Filtering comes before the building, so no view is made for a card that the panel will
        // not show.
        yield return base.CreateEntityViews(ApplyUpgradeableCurrencyFilters(entities), Share(onProgress, 0, 2));
        ReorderUpgradeableCurrencies();
        Object.SetActive(false);
        // Reported last, so whoever waits for 1 finds the panel already sorted and hidden.
        onProgress?.Invoke(1);
    }

    public virtual void ReorderUpgradeableCurrencies()
    {
        ApplyEntitySortOrders();
        // An index beyond the end puts a view last, so moving each in turn leaves the scene in
        // array order. With children C, A, B and the array A, B, C, the steps give C, B, A, then
        // C, A, B, then A, B, C.
        foreach (var view in _entityViews) view.Object.SiblingIndex = int.MaxValue;
    }

    /// <summary>
    /// Override this to choose another order. It has only to arrange _entityViews;
    /// ReorderUpgradeableCurrencies then moves the objects.
    /// </summary>
    protected virtual void ApplyEntitySortOrders() => SortingByEntityOrder();
    protected void SortingByEntityOrder() => Array.Sort(_entityViews, (a, b) => a.CompareTo(b));
    protected virtual void SortByDateObtainedOrder() => SortBy(card => card.unlockableSavedData.dateObtained);
    protected virtual void SortByObtainedOrder() => SortBy(card => card.obtained);

    /// <summary>
    /// Puts a new array in place of the old one, in ascending order, where false comes before true.
    /// OrderBy is stable, so views with equal keys keep their present order. Each view must be
    /// bound, since Entity throws otherwise; SortingByEntityOrder accepts unbound ones.
    /// </summary>
    protected void SortBy<TKey>(Func<IUpgradeableCurrency, TKey> key) => _entityViews = [.. _entityViews.OrderBy(view => key(view.Entity))];

    protected virtual IUpgradeableCurrency[] ApplyUpgradeableCurrencyFilters(IUpgradeableCurrency[] entities) =>
        ApplyUpgradeableCurrencyTagsFilters(entities);

    /// <summary>
    /// An empty _includeAnyTags is still passed to the comparison; only null would switch the
    /// filter off.
    /// </summary>
    protected virtual IUpgradeableCurrency[] ApplyUpgradeableCurrencyTagsFilters(IUpgradeableCurrency[] entities) =>
        FilterUpgradeableCurrency(entities, _tagService.ContainsAnyTags, _includeAnyTags, include: true);

    /// <summary>Keeps the cards for whose tags the comparison gives <paramref name="include"/>.</summary>
    protected IUpgradeableCurrency[] FilterUpgradeableCurrency(
        IUpgradeableCurrency[] entities, Func<ITagData?[], string[], bool>? tagCompare, string[]? tagIds, bool include) =>
        tagCompare is null ? Unfiltered(entities, "tagCompare method is set to null. Returning unfiltered array")
        : tagIds is null ? entities : Array.FindAll(entities, card => tagCompare(card.tagDatas, tagIds) == include);

    /// <summary>
    /// Fixes requireAllTags in a lambda and hands the rest to the overload above, so null tagIds
    /// return the cards unfiltered and without a log entry here too.
    /// </summary>
    protected IUpgradeableCurrency[] FilterUpgradeableCurrency(
        IUpgradeableCurrency[] entities, Func<ITagData?[], string[], bool, bool>? tagCompare, string[]? tagIds, bool include, bool requireAllTags) =>
        tagCompare is null ? Unfiltered(entities, "tagCompare method is set to null. returning unfiltered array")
        : FilterUpgradeableCurrency(entities, (tags, ids) => tagCompare(tags, ids, requireAllTags), tagIds, include);

    /// <summary>
    /// For a single tag. A null or empty id is logged as an error, unlike null tagIds in the other
    /// overloads, and the cards come back unfiltered.
    /// </summary>
    protected IUpgradeableCurrency[] FilterUpgradeableCurrency(
        IUpgradeableCurrency[] entities, Func<ITagData?[], string, bool>? tagCompare, string? tagIdToCheckFor, bool include) =>
        tagCompare is null ? Unfiltered(entities, "tagCompare method is set to null. returning unfiltered array")
        : string.IsNullOrEmpty(tagIdToCheckFor) ? Unfiltered(entities, "tagIdToCheckFor String is null or empty. Returning unfiltered array")
        : Array.FindAll(entities, card => tagCompare(card.tagDatas, tagIdToCheckFor) == include);

    /// <summary>
    /// Returns the very array it was given, not a copy, so a caller that changes the result changes
    /// the input as well.
    /// </summary>
    static IUpgradeableCurrency[] Unfiltered(IUpgradeableCurrency[] entities, string why)
    {
        NerithLog.LogError(why);
        return entities;
    }

    protected void ScrollToTop()
    {
        // The velocity goes first, or the remaining momentum would carry the list away from the
        // top again.
        _scrollView?.Velocity = Vector2.Zero;
        _scrollView?.Content?.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Scrolls the target to the middle at once.</summary>
    public void SnapToTarget(RectTransform target)
    {
        if (_scrollView?.Content is not { } content) return;
        // The sizes read below must be current, so the layout is worked out now and not later in
        // the frame.
        Layout.Now(content);
        // On an outing all cards are in sight.
        if (content.Size.Y <= _scrollView.Viewport.Size.Y) return;
        // Centring a card near either end can ask for a place outside the list, so the result is
        // clamped: 1.2 becomes 1, and -0.1 becomes 0.
        _scrollView.NormalisedPosition = new(0, Math.Clamp(ScrollRectScrollTo.ScrollToRectVertical(_scrollView, target, 0.5f, 1), 0, 1));
    }

    /// <summary>Scrolls the card to the middle.</summary>
    protected virtual void CollectionScrollToItem(RectTransform target)
    {
        if (_scrollView == null) NerithLog.LogError("_scrollView is null. Unable to scroll");
        else CollectionScrollToItemVertical(_scrollView, target, alignment: 0.5f, fallback: 1);
    }

    /// <summary>
    /// The target position is worked out at the time of this call, from the layout as it then is;
    /// only the movement is left to scrollRectScrollTo. Without that component not even the
    /// position is calculated.
    /// </summary>
    protected void CollectionScrollToItemVertical(ScrollView view, RectTransform target, float alignment, float fallback) =>
        scrollRectScrollTo?.StartDelayedScrollToVertical(view, ScrollRectScrollTo.ScrollToRectVertical(view, target, alignment, fallback), fallback);

    protected void CollectionScrollToItemHorizontal(ScrollView view, RectTransform target, float alignment, float fallback) =>
        scrollRectScrollTo?.StartDelayedScrollToHorizontal(view, ScrollRectScrollTo.ScrollToRectHorizontal(view, target, alignment, fallback), fallback);

    protected void CollectionScrollToItem(ScrollView view, RectTransform target, Vector2 alignment, Vector2 fallback) =>
        scrollRectScrollTo?.StartDelayedScrollToPosition(view, ScrollRectScrollTo.ScrollToRect(view, target, alignment, fallback), fallback);

    protected virtual void StopScrollTo() => scrollRectScrollTo?.StopDelayedScrollTo();
    protected virtual void ApplyScrollbarSettings() => scrollRectScrollTo?.ApplyScrollbarSettings();
    public virtual void ShowAndScrollToEntityView(T view) => CollectionScrollToItem(GetEntityRectTransform(view));
    protected virtual RectTransform GetEntityRectTransform(T view) => view.RectTransform;
    protected virtual bool CheckHasEntities() => _entityViews.Length > 0;
    /// <summary>
    /// An index out of range goes to the nearest end: with five views, 9 gives 4 and -3 gives 0.
    /// With no views the upper bound is -1 and Math.Clamp throws, so check CheckHasEntities first.
    /// </summary>
    public virtual void ScrollToEntityAtIndex(int index) => ShowAndScrollToEntityView(_entityViews[Math.Clamp(index, 0, _entityViews.Length - 1)]);

    protected void ScrollToChild(Transform container, int index)
    {
        // The index counts the container's children, not _entityViews. The list pattern demands at
        // least one child, which keeps the clamp's bounds valid; a child without a T is passed
        // over.
        if (container.Object.Children is [_, ..] children && children[Math.Clamp(index, 0, children.Count - 1)].Get<T>() is { } view)
            ShowAndScrollToEntityView(view);
    }

    public virtual void ScrollToRandomEntityTest()
    {
        if (CheckHasEntities()) ScrollToEntityAtIndex(RandomSource.Range(0, _entityViews.Length - 1));
        else NerithLog.LogError($"No entities in {Name} content container. Unable to scroll to");
    }
}
