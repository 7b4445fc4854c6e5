using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The crew of the main game: first each room's own, then those who help every room, then the pets.</summary>
public partial class CharacterCollectionSectionedPanel : CharacterCollectionBasePanel
{
    public const string SpecialCharacterSectionKey = "SpecialCharacterSection";

    [Data] CharacterCollectionSection sectionPrefab;
    /// <summary>Takes the cards that help no room.</summary>
    [Data] CharacterCollectionSection petSection;
    /// <summary>Cards wait here while there are no sections.</summary>
    [Data] Transform disabledCharacterViewParent;
    [Data] SectionFlow sectionContainerParent;
    [Data] Label collectionProgression;
    [Data] SceneObject nothingListed;
    [Data] string ascensionSectionLocalisationKey = "", globalInfluenceSectionLocalisationKey = "";

    readonly List<CharacterCollectionSection> sections = [];
    CharacterCollectionSection specialCharacterSection;
    /// <summary>Takes newcomers who help every room, while the special section is about the ascension.</summary>
    CharacterCollectionSection newcomerSection;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<CurrencyObtainedAction>(OnCurrencyObtained);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnCurrencyObtained(CurrencyObtainedAction action) => ApplyFilterSettings();

    protected override void OnShow()
    {
        ShowFilterDropDown(false);
        // The soft currency also decides who can be improved, and this screen doesn't hear of its changes.
        ReorderUpgradeableCurrencies();
        RefreshSections();
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        isFilterOfBefore = true;
    }

    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress)
    {
        disabledCharacterViewParent.Object.SetActive(true);
        yield return null;
        yield return base.CreateEntityViews(entities, onProgress);
        CreateSections();
        ApplyFilterSettings();
        disabledCharacterViewParent.Object.SetActive(false);
    }

    public override void CleanupEntityViews()
    {
        DestroySections();
        base.CleanupEntityViews();
    }

    void CreateSections()
    {
        DestroySections();
        specialCharacterSection = AddSection(SpecialCharacterSectionKey);
        newcomerSection = AddSection(nameof(newcomerSection));
        newcomerSection.SetInfluence(nameof(newcomerSection), UIDatabaseContainer.Instance?.GetGlobalInfluenceSprite(), globalInfluenceSectionLocalisationKey);
        foreach (var id in _resolver.ResolveAll<IGeneratorData>().Select(room => room.modifiableId).Order(StringComparer.Ordinal))
        {
            var look = UIDatabaseContainer.Instance?.GetGenerator(id);
            AddSection(id).SetInfluence(id, look?.Icon, look?.NameLocalizationKey);
        }
    }

    CharacterCollectionSection AddSection(string id)
    {
        var section = Clone(sectionPrefab, sectionContainerParent.Object);
        section.Name += "_" + id;
        sections.Add(section);
        return section;
    }

    void DestroySections()
    {
        foreach (var view in _entityViews) view.Object.SetParent(disabledCharacterViewParent.Object, keepWorld: false);
        foreach (var section in sections) DestroyNow(section.Object);
        sections.Clear();
    }

    void RefreshSections()
    {
        if (sections.Count == 0) return;
        SetSpecialSectionInfluence();
        var cards = _entityViews.ToLookup(view => SectionOf(view.Entity));
        foreach (var section in sections.Append(petSection))
        {
            section.SetCharacters(cards[section]);
            section.ApplyFilterSettings(filterSettings, withNews: isFilterOfBefore);
        }
        // Those who help every room come aboard last: at the top, a new player would see nothing but strangers.
        sectionContainerParent.Arrange([.. sections.Skip(1), specialCharacterSection, petSection]);
        nothingListed.SetActive(!Array.Exists(_entityViews, view => view.Object.Active));
        SetCollectionProgression();
    }

    void SetCollectionProgression() => collectionProgression.Text = CountAboard();

    /// <summary>A card lies in one section only. If it helps both a room and the ascension it lies with the room, unless the mode is about the ascension.</summary>
    CharacterCollectionSection SectionOf(IUpgradeableCurrency card)
    {
        var isAscension = filterSettings.viewMode == ViewModes.Ascension;
        if (isAscension && CharacterCollectionSection.HelpsAscension(card)) return specialCharacterSection;
        var modifiers = card.upgradeableCurrencyData.modifierDatas;
        return sections.FindLast(section => Array.Exists(modifiers, data => data.modifiableId == section.InfluenceID))
            ?? (Array.Exists(modifiers, data => data.affectAll) ? isAscension ? newcomerSection : specialCharacterSection : petSection);
    }

    void SetSpecialSectionInfluence()
    {
        var databases = UIDatabaseContainer.Instance;
        var (icon, term) = filterSettings.viewMode == ViewModes.Ascension
            ? (databases?.GetAscensionSprite(), ascensionSectionLocalisationKey)
            : (databases?.GetGlobalInfluenceSprite(), globalInfluenceSectionLocalisationKey);
        specialCharacterSection.SetInfluence(SpecialCharacterSectionKey, icon, term);
    }
}
