/*
 * Gives crew and pet cards their common part: texts, rarity, level bars, the mark for new cards
 * and the choice between three looks. FillView prepares the rarity data and the name; a subclass's
 * UpdateUIOnce then calls ShowCard, whose last step chooses the look through the status overrides
 * that end in UpdateStatusUI. The collection panel calls the show and hide methods around each
 * visit, and _newDisplayed links the two.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A card in the collection, in one of three looks: obtained, still to be found, or of a later episode.</summary>
public abstract class CollectionView : NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>
{
    [Data] protected PushButton selectButton;
    [Data] protected SceneObject itemObtainedView, itemUnobtainedView, itemUnavailableView;
    [Data] Label episodeNumberText, rarityText, _currencyNameText;
    [Data] Image? frame;
    [Data] Image background, currencyIcon, influenceSprite;
    [Data] LevelProgressBar _levelProgressBar;
    /// <summary>The bar that lies over the other one while the card can be improved.</summary>
    [Data] LevelProgressBar? _alertProgressBar;
    [Data] SceneObject _newNotification;

    /// <summary>
    /// Set in FillView and null again after CleanupView, which is why ShowCard reads it with a null
    /// check.
    /// </summary>
    protected UpgradeableCurrencyRarityUIData? _rarityUIData;
    /// <summary>
    /// Remembers that this visit showed the mark, as only then does hiding the screen count the
    /// card as viewed.
    /// </summary>
    bool _newDisplayed;

    /// <summary>
    /// Gives what the label says now, so a card that is not obtained answers with the placeholder
    /// text.
    /// </summary>
    public string CurrencyName => _currencyNameText.Text;
    /// <summary>Whether the card has something that the player has not looked at yet.</summary>
    public virtual bool HasNews => Entity.obtained && Utils.Prefs.IsCharacterNewlyAcquired(Entity.instanceId);

    protected override void Initialise()
    {
        base.Initialise();
        selectButton.onClickActions.Add(HandleInteraction);
    }

    public void HandleInteraction() => ShowEntityDetailsPanel();

    protected override void FillView()
    {
        // Fetched before the base fills the view, so that whatever is drawn from then on finds it.
        _rarityUIData = Entity.RarityLook();
        base.FillView();
        episodeNumberText.Text = CardTexts.Fill("UI/UpgradeableCurrencyStatus/Episode", FirstStageNumber());
        // Cards are looked for by their names before they were ever seen.
        SetCharacterNameText();
    }

    protected override void CleanupView() => _rarityUIData = null;

    /// <summary>From 1. A job may bring the card before parcels can hold it.</summary>
    int FirstStageNumber()
    {
        var stageIds = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!.contentData.stageIds;
        // FindIndex gives -1 if no stage pays out the card, and adding 1 makes that 0, while a hit
        // at index 2 becomes stage 3. The comparison with true makes a stage that can't be
        // resolved count as no match.
        var first = Array.FindIndex(stageIds, id => _dataResolver.Resolve<IStageData>(id)?.goalDataSequences.SelectMany(slot => slot.goalIds)
            .Any(goal => Pays(_dataResolver.Resolve<IGoalData>(goal)?.rewardId)) == true) + 1;
        // The number never exceeds the available stage: with 3 available, a first stage of 5 gives
        // 3 and one of 2 stays 2. If no stage was found, the available number itself is shown.
        return first > 0 ? Math.Min(first, _availableStageNumber) : _availableStageNumber;

        // Follows a reward down to its currencies. The items of a parcel are rewards too, so the
        // function calls itself for them, which relies on no parcel containing itself. An empty id
        // or another kind of reward gives false.
        bool Pays(string? rewardId) => !string.IsNullOrEmpty(rewardId) && _dataResolver.Resolve<IRewardData>(rewardId) switch
        {
            ICurrencyRewardData reward => reward.currencyId == Entity.staticDataId,
            IGachaRewardData parcel => parcel.gachaSlots.SelectMany(slot => slot.gachaItems).Any(item => Pays(item.rewardId)),
            _ => false,
        };
    }

    /// <summary>
    /// Declared abstract again, so that each kind of card has to supply its own version and call
    /// ShowCard with its own sprites.
    /// </summary>
    protected abstract override void UpdateUIOnce();

    /// <summary>Fills in what all kinds of card show alike; then the status decides between the looks.</summary>
    protected void ShowCard(Sprite? cardSprite, Sprite? influence)
    {
        SetFrameSprite(_rarityUIData?.ChipFrame, enable: false);
        // The ?? belongs to the second branch only: a card that is not obtained takes the locked
        // background, or the normal one if there is none.
        SetBackgroundSprite(Entity.obtained ? cardSprite : _rarityUIData?.CollectorBackgroundLocked ?? cardSprite, enable: true);
        SetRarityText();
        SetInfluenceSprite(influence, enable: true);
        SetCharacterNameText();
        UpdateCharacterLevelProgress();
        UpdateStatus();
    }

    protected virtual void SetFrameSprite(Sprite? sprite, bool enable) => frame.Show(sprite, enable);
    protected virtual void SetBackgroundSprite(Sprite? sprite, bool enable) => background.Show(sprite, enable);
    protected virtual void SetCurrencySprite(Sprite? sprite, bool enable) => currencyIcon.Show(sprite, enable);
    protected virtual void SetInfluenceSprite(Sprite? sprite, bool enable) => influenceSprite.Show(sprite, enable);
    protected virtual void SetRarityText() => ApplyRarityNameText(rarityText);
    protected virtual void SetCharacterNameText() => ApplyCurrencyNameText(_currencyNameText);
    protected virtual void UpdateCharacterLevelProgress() => ApplyLevelProgressBar(_levelProgressBar, Entity);

    protected override void ApplyCurrencyNameText(Label text) =>
        text.Text = Entity.obtained ? _viewNameTranslated : QvTranslation.Get("UI/UpgradeableCurrencyStatus/Unobtained");

    protected override void ApplyAvailableAndObtainedStatus() => UpdateStatusUI(available: true);
    protected override void ApplyNotAvailableAndNotObtainedStatus() => UpdateStatusUI(available: false);

    void UpdateStatusUI(bool available)
    {
        // Inside an event, or while the available stage number is 0, no card counts as one of a
        // later episode, and it gets the plain unobtained look.
        var isOfLaterEpisode = !Entity.available && _availableStageNumber != 0 && !EventManager.IsInEvent;
        selectButton.Interactable = Entity.obtained;
        // Exactly one of the three looks is on: obtained wins, and isOfLaterEpisode divides the
        // rest.
        itemObtainedView.SetActive(Entity.obtained);
        itemUnobtainedView.SetActive(!Entity.obtained && !isOfLaterEpisode);
        itemUnavailableView.SetActive(!Entity.obtained && isOfLaterEpisode);
        ApplyAlertNotifications(available, CanUpgrade());
    }

    /// <summary>
    /// Goes by canUpgrade alone; available is passed along for overrides.
    /// </summary>
    protected virtual void ApplyAlertNotifications(bool available, bool canUpgrade)
    {
        _alertProgressBar?.Object.SetActive(canUpgrade);
        if (canUpgrade && _alertProgressBar != null) ApplyLevelProgressBar(_alertProgressBar, Entity);
    }

    protected override void HandleMissingResourcesExchange() => ShowRequirementsPanel(Entity);

    public virtual void OnCharacterCollectionShow()
    {
        // Reads the preference and not HasNews, which a subclass may widen. The mark stands for
        // the card itself, and that is all that hiding sets to viewed.
        _newDisplayed = Entity.obtained && Utils.Prefs.IsCharacterNewlyAcquired(Entity.instanceId);
        _newNotification.SetActive(_newDisplayed);
        EnableUIUpdateNextFrame();
    }

    public void OnCharacterCollectionHide()
    {
        // The card may have lost its entity since it was shown, hence the check.
        if (_newDisplayed && _entity is not null) Utils.Prefs.SetCharacterAcquisitionViewed(_entity.instanceId);
        // Clearing the flag as well keeps a second hide from marking whichever entity has taken
        // over the card since.
        _newNotification.SetActive(_newDisplayed = false);
    }
}
