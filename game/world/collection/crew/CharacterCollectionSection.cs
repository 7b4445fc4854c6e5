/*
 * Keeps the cards handed to one section and decides which of them the filter lets through. The
 * sectioned panel calls SetCharacters and then ApplyFilterSettings, which works on the list just
 * stored. The result is left in ListedCards, by which SectionFlow sizes and places the section, so
 * filtering has to come before arranging.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The cards of those who help one room, under its name. It is as wide as its cards.</summary>
public class CharacterCollectionSection : NerithBehaviour
{
    [Data] Image influenceIcon;
    [Data] LocalisedText influenceText;
    [Data] Label amountText;
    [Data] Transform entityContainer;

    List<CollectionView> characterViews = [];
    string _influenceID = "";

    public string InfluenceID => _influenceID;
    /// <summary>The number of cards that the filter lets through.</summary>
    public int ListedCards { get; private set; }

    public void SetInfluence(string influenceId, Sprite? icon, string? term)
    {
        _influenceID = influenceId;
        // A null icon or term leaves what is already shown, while the id is replaced in any case.
        if (icon != null) influenceIcon.Sprite = icon;
        if (term is not null) influenceText.Term = term;
    }

    public void SetCharacters(IEnumerable<CollectionView> views)
    {
        characterViews = [.. views];
        foreach (var view in characterViews)
        {
            view.Object.SetParent(entityContainer.Object, keepWorld: false);
            // Sends each card to the end in turn, so that they finish in the order of the list,
            // even if some of them lay here before.
            view.Object.SiblingIndex = int.MaxValue;
        }
    }

    /// <param name="withNews">Lists whoever is new in any case.</param>
    public void ApplyFilterSettings(CharacterCollectionSectionedPanel.FilterSettings settings, bool withNews)
    {
        // The && binds before the ||, so with withNews set a new card is listed whatever the
        // settings say.
        var listed = characterViews.FindAll(view => withNews && view.HasNews || IsCharacterFiltered(view.Entity, settings));
        foreach (var view in characterViews) view.Object.SetActive(listed.Contains(view));
        ListedCards = listed.Count;
        // Both numbers cover listed cards only. If 3 of 5 cards pass the filter and 2 of those are
        // obtained, the text is 2/3.
        amountText.Text = $"{listed.Count(view => view.Entity.obtained)}/{listed.Count}";
        Object.SetActive(listed.Count > 0);
    }

    /// <summary>True for a card that is listed.</summary>
    static bool IsCharacterFiltered(IUpgradeableCurrency card, CharacterCollectionSectionedPanel.FilterSettings settings) =>
        (settings.showLocked || card.obtained)
        && (settings.viewMode != CharacterCollectionSectionedPanel.ViewModes.Ascension || HelpsAscension(card))
        && settings.filterOptions switch
        {
            CharacterCollectionSectionedPanel.FilterOptions.UpgradeableNow => card.CanUpgrade(),
            CharacterCollectionSectionedPanel.FilterOptions.EventRewards => card.IsPrizeCharacter(),
            _ => true,
        };

    /// <summary>
    /// One modifier of the ascension group is enough. Such a card may help a room too, and then
    /// SectionOf chooses its place by the view mode.
    /// </summary>
    public static bool HelpsAscension(IUpgradeableCurrency card) =>
        Array.Exists(card.upgradeableCurrencyData.modifierDatas, data => data.modifierGroupId == NerithIdManager.AscensionCharacterModifierGroup);
}
