/*
 * Shows an event's crew as one sorted list with a count. On opening, the cards are sorted before
 * the base class runs, because its jump to a promising card relies on their final places.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The crew of an event, in the order in which they came aboard.</summary>
public class CharacterCollectionGridPanel : CharacterCollectionBasePanel
{
    [Data] Label collectionAmountObtained;

    /// <summary>
    /// In the tuple false sorts before true, so obtained cards come before the others, and the date
    /// decides only within each group.
    /// </summary>
    protected override void ApplyEntitySortOrders() => SortBy(card => (!card.obtained, card.unlockableSavedData.dateObtained));

    protected override void OnShow()
    {
        ReorderUpgradeableCurrencies();
        collectionAmountObtained.Text = CountAboard();
        base.OnShow();
    }

    /// <summary>
    /// Gives null for an index outside the array, negative ones included.
    /// </summary>
    public virtual CollectionView? GetCharacterAtIndex(int index) => _entityViews.ElementAtOrDefault(index);
    public virtual void ScrollToCharacterCollectionViewAtIndex(Transform container, int index) => ScrollToChild(container, index);
    public virtual void ScrollToRandomCharacterCollectionViewTest() => ScrollToRandomEntityTest();
}
