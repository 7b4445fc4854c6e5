/*
 * Draws one room's card on the rooms' screen: picture, crew, earnings, upgrade cost and one of
 * three bottom sections. FillView loads what stays the same for a room through LoadSimulation,
 * while UpdateView redraws what changes with play. The owner hands in the content and the room's
 * entity with SetContent and SetGeneratorEntity, and IsSeen, which steers the drawing, rests on
 * both. OnGeneratorCollectionShow and OnGeneratorCollectionHide frame a visit to the screen and
 * belong in that order.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The card of one room. It listens to nothing: its screen refreshes it.</summary>
public class TrainingSimulationView : NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>
{
    /// <summary>The letters that two lines on the card hold.</summary>
    const int DescriptionLetters = 70;

    [Data] Image generatorIcon, frame;
    [Data] Label generatorNameText, generatorLevelText, descriptionText, unavailableText;
    [Data] RoomPicture generatorImagePreview;
    /// <summary>Stands in the picture once for each of the room's crew.</summary>
    [Data] Image characterCurrencyImagePrefab;
    [Data] Transform characterCurrencyImageParent;
    [Data] Colour strangerColour = Colour.Black;
    [Data] Material? strangerMaterial;
    [Data] RoomFacts facts;
    [Data] UpgradeCostDisplay costDisplay;
    [Data] SceneObject upgradeNotification, _newNotification;
    [Data] Label upgradeNotificationLevelText;
    [Data] PushButton upgradeButton, viewAllButton;
    [Data] SceneObject availableBottomSection, unavailableBottomSection, maxUpgradeBottomSection;
    [Data] Sprite availableFrame, unavailableFrame;
    [Data] string associateTag = "";

    readonly List<Image> characterCurrencyImages = [];
    /// <summary>
    /// Runs parallel to characterCurrencyImages: SetCharacters fills both, one image for each card
    /// in the same order.
    /// </summary>
    IUpgradeableCurrency[] characterCurrencies = [];
    IGeneratorEntity? generatorEntity;
    GeneratorUIDataAsset? generatorUIDataAsset;
    /// <summary>
    /// Null means that nothing is loaded yet; otherwise LoadSimulation returns at once unless it is
    /// forced.
    /// </summary>
    string? cachedGeneratorId;
    IContent? _content;
    ITagService _tagService;
    ICurrencyService _currencyService;
    ICostumeService _costumeService;
    IGeneratorService _generatorService;
    bool _newDisplayed;

    public string GeneratorName => generatorNameText.Text;
    public PushButton UpgradeButton => upgradeButton;
    public PushButton ViewAllButton => viewAllButton;
    public bool GeneratorUpgradeableCurrencyAvailable => _entity?.available == true;
    public IUpgradeableCurrency TrainingSimulationCurrency => Entity;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _generatorService = resolver.Resolve<IGeneratorService>();
        _tagService = resolver.Resolve<ITagService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _costumeService = resolver.Resolve<ICostumeService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        upgradeButton.onClickActions.Add(HandleCheckCanUpgradeButtonClicked);
        // UpdateView shows this button only when generatorEntity is bought, so the entity is there
        // when it is clicked.
        viewAllButton.onClickActions.Add(() => PanelManager.Instance!.GetPanel<GeneratorDetailsPopupPanel>()?.Show(generatorEntity!));
    }

    protected override void FindEntities()
    {
        NameAfterCard();
        _availableStageId = CalculateAvailableStageId(_entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!);
    }

    protected override void FillView() => LoadSimulation(force: false);

    /// <summary>
    /// Clearing the cached id lets the next FillView load again. The entity and content go too, so
    /// both must be set again before UpdateView.
    /// </summary>
    protected override void CleanupView()
    {
        cachedGeneratorId = null;
        generatorEntity = null;
        _content = null;
        SetCharacters([]);
    }

    public void SetContent(IContent? content) => _content = content;
    public void SetGeneratorEntity(IGeneratorEntity? generator) => generatorEntity = generator;
    public string GetGeneratorID() => _entity?.RoomId() ?? "";
    public bool IsInThisEpisode() => generatorEntity is not null;

    /// <summary>Whether the player has opened the room, now or in an earlier episode.</summary>
    public bool IsUnlocked() => _content is not null && (!IsNew(GetGeneratorID()) || generatorEntity?.IsBought() == true);

    /// <summary>
    /// A room of this episode counts as seen once unlocked; for any other, having its card
    /// available is enough.
    /// </summary>
    bool IsSeen => IsInThisEpisode() ? IsUnlocked() : GeneratorUpgradeableCurrencyAvailable;

    /// <summary>The room's cards may be at hand before it is opened, but then there is nothing to improve yet.</summary>
    public override bool CanUpgrade() => IsSeen && base.CanUpgrade();

    /// <summary>
    /// Only the main game can have new rooms here. With other content this is false, so IsUnlocked
    /// holds as soon as content is set.
    /// </summary>
    bool IsNew(string id) => _content?.staticDataId == NerithIdManager.MainGameContentId && Utils.Prefs.IsGeneratorNewlyAcquired(id);

    public void LoadSimulation(bool force)
    {
        if (!force && cachedGeneratorId is not null) return;
        cachedGeneratorId = GetGeneratorID();
        generatorUIDataAsset = UIDatabaseContainer.Instance?.GetGenerator(cachedGeneratorId);
        generatorIcon.Show(generatorUIDataAsset?.Icon);
        generatorNameText.Text = QvTranslation.EntityIdToName(cachedGeneratorId);
        descriptionText.Text = CardTexts.Description(Entity.staticDataId, DescriptionLetters);
        SetCharacters(_entityResolver.ResolveAll<IUpgradeableCurrency>(card =>
            card.RoomId() == cachedGeneratorId && _tagService.ContainsTag(card.tagDatas, associateTag) && !card.IsPrizeCharacter()));
    }

    void SetCharacters(IUpgradeableCurrency[] characters)
    {
        characterCurrencies = characters;
        // A cloned card brings those of its original along.
        foreach (var former in characterCurrencyImageParent.Object.Children.ToArray()) DestroyNow(former);
        // The list still holds the destroyed images, so it is emptied before the new ones go in.
        characterCurrencyImages.Clear();
        characterCurrencyImages.AddRange(characters.Select(_ => Clone(characterCurrencyImagePrefab, characterCurrencyImageParent.Object)));
    }

    public void UpdateView()
    {
        DisplayTrainingSimulationDetails(IsSeen);
        UpdateTrainingSimulationUpgradeableCurrencyInfo(IsSeen);
        UpdateCharactersShown();
    }

    void DisplayTrainingSimulationDetails(bool isSeen)
    {
        frame.Sprite = isSeen ? availableFrame : unavailableFrame;
        // Level 0 stands for a room not seen yet, whatever level its card has.
        generatorImagePreview.Show(generatorUIDataAsset, isSeen ? DisplayCurrentLevel : 0);
        facts.Show(generatorEntity, _generatorService.HasStayedBehind(GetGeneratorID()));
        viewAllButton.Object.SetActive(generatorEntity?.IsBought() == true);

        // Exactly one section shows: at the highest level that one, otherwise the one that fits
        // isSeen.
        maxUpgradeBottomSection.SetActive(Entity.isMaxLevel);
        availableBottomSection.SetActive(!Entity.isMaxLevel && isSeen);
        unavailableBottomSection.SetActive(!Entity.isMaxLevel && !isSeen);
        // The episode is named only for a room outside this one; a stage number of 0 names none,
        // so the general words are used.
        unavailableText.Text = IsInThisEpisode() || _availableStageNumber == 0
            ? QvTranslation.Get("UI/GeneratorCollectionPanel/NotOpened")
            : CardTexts.Fill("UI/GeneratorCollectionPanel/FromEpisode", _availableStageNumber);
    }

    void UpdateTrainingSimulationUpgradeableCurrencyInfo(bool isSeen)
    {
        costDisplay.Show(Entity, _currencyService);
        // CanUpgrade also asks IsSeen, so an unopened room neither pulses nor shows the
        // notification, whatever the base class answers.
        var canUpgrade = CanUpgrade();
        costDisplay.SetUpgradePulse(canUpgrade);
        upgradeNotification.SetActive(canUpgrade);
        // The plain level gives way to the notification, which carries the same text, so the level
        // is not shown twice.
        generatorLevelText.Object.Parent!.SetActive(isSeen && !canUpgrade);
        generatorLevelText.Text = upgradeNotificationLevelText.Text = $"Lvl {DisplayCurrentLevel}";
    }

    void UpdateCharactersShown()
    {
        // A character's costume and its obtained flag may change after loading, so both are read
        // at each update.
        foreach (var (character, image) in characterCurrencies.Zip(characterCurrencyImages))
        {
            image.Show(_costumeService.GetCostumeCurrencyUIData(character.instanceId)?.FullBodySprite);
            image.Colour = character.obtained ? Colour.White : strangerColour;
            image.Material = character.obtained ? null : strangerMaterial;
        }
    }

    public void OnGeneratorCollectionShow()
    {
        // Remembered for the whole visit, because hiding marks the room as viewed only if it was
        // shown as new.
        _newDisplayed = Entity.obtained && IsNew(Entity.instanceId);
        _newNotification.SetActive(_newDisplayed);
        UpdateView();
    }

    public void OnGeneratorCollectionHide()
    {
        // Marking waits until the screen closes, so the badge can stay throughout the visit; a
        // second hide marks nothing, as the flag is then false.
        if (_newDisplayed) Utils.Prefs.SetGeneratorAcquisitionViewed(Entity.instanceId);
        _newNotification.SetActive(_newDisplayed = false);
        costDisplay.SetUpgradePulse(false);
    }
}
