/*
 * Shows what a room needs before its crew can run it, a character at a certain level and a sum of
 * currency, and offers the button that fits. Configure works out the character's state first, and
 * the texts, icons and buttons follow from it; the panel calls it when shown and again when
 * resumed. The balance is a state apart, redrawn by HandleFrame whenever the amount changes, and
 * it decides only whether the cost can be paid. The button handlers either automate the room or
 * lead elsewhere, and then close the panel.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The two things that entrusting asks for, somebody and a sum, and the one key that brings the player closer.</summary>
public class GeneratorAutomationView : NerithEntityView<IGeneratorEntity>
{
    /// <summary>
    /// Locked means that the character isn't obtained yet, LowLevel that they are but the room's
    /// requirements aren't met. NoRequirement and CorrectLevel both lead to the cost button.
    /// </summary>
    public enum CharacterRequirementState { NoRequirement, Locked, LowLevel, CorrectLevel }
    public enum CurrencyRequirementState { NotAffordable, Affordable }

    const string Term = "UI/GeneratorAutomatePanel/";
    const string MetColourGroup = "Kestrix#2_Recolour";
    /// <summary>The place of the parcels in the store.</summary>
    const float CratesInStore = 0.7f;
    /// <summary>The tutorial of improving comes in this stage, after so many goals.</summary>
    const int ImprovingStageIndex = 2, ImprovingGoals = 3;
    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    [Data] RoomPicture picture;
    [Data] Label titleText;
    /// <summary>The words of the character who is asked for.</summary>
    [Data] Label speechText;
    [Data] SceneObject speechBubble;
    [Data] PushButton characterCardButton, jobButton, buyCrateButton, costButton, upgradeButton;
    [Data] Image characterPanel, characterChipBackground, characterImage, jobIcon;
    [Data] LocalisedText rarityText, characterNameText, characterRequirementText, buyCrateText;
    [Data] SceneObject characterRequirementLockedIcon, characterRequirementCrossIcon, characterRequirementTickIcon;
    [Data] LevelProgressBar upgradeLevel;
    [Data] Image costPanel, largeCurrencyIcon;
    [Data] SceneObject costRequirementCrossIcon, costRequirementTickIcon;
    [Data] LocalisedText costRequirementText;
    [Data] Label automateCostButtonText, balanceText;
    [Data] Image[] gameCurrencyIcons = [];
    [Data] EffectItem automateSound = new();

    CharacterRequirementState characterRequirementState;
    CurrencyRequirementState currencyRequirementState;
    IUpgradeableCurrency? upgradeableCurrency;
    ICurrencyService _currencyService;
    ICostumeService _costumeService;
    IRewardService _rewardService;
    /// <summary>
    /// The amount last drawn, which HandleFrame compares with the present one to see whether a
    /// redraw is due.
    /// </summary>
    double shownBalance;

    string currencyRequirementId => Entity.generatorBalanceData.automateCurrencyId;
    /// <summary>
    /// Null when the view stands outside such a panel, so the handlers close it with a null check.
    /// </summary>
    GeneratorAutomationPanel? Panel => InParents<GeneratorAutomationPanel>();

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        _costumeService = resolver.Resolve<ICostumeService>();
        _rewardService = resolver.Resolve<IRewardService>();
    }

    protected override void Initialise()
    {
        // Listeners are added here and not in Configure, which runs again on each show and resume
        // and would make one press count several times. The card and the upgrade button share a
        // handler.
        characterCardButton.onClickActions.Add(HandleUpgradeButton);
        upgradeButton.onClickActions.Add(HandleUpgradeButton);
        jobButton.onClickActions.Add(HandleJobButton);
        buyCrateButton.onClickActions.Add(HandleBuyCrateButton);
        costButton.onClickActions.Add(HandleAutomateButton);
    }

    public void Configure(IGeneratorEntity generator)
    {
        _entity = generator;
        // Only the first requirement is looked at. An empty list gives null, and with it
        // NoRequirement.
        var requirement = generator.generatorBalanceData.upgradeableCurrencyAutomationRequirements.FirstOrDefault();
        upgradeableCurrency = requirement is null ? null : _currencyService.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId);
        // The order of the arms matters: the requirements are asked about only once the character
        // is known to exist and to be obtained, so what is left over is LowLevel.
        characterRequirementState = upgradeableCurrency switch
        {
            null => CharacterRequirementState.NoRequirement,
            { obtained: false } => CharacterRequirementState.Locked,
            _ when generator.MeetsAutomationUnlockRequirements() => CharacterRequirementState.CorrectLevel,
            _ => CharacterRequirementState.LowLevel,
        };
        // Comes before ShowCost, so that the balance drawn there already holds the gift.
        TopUpForTutorial();
        // A job matters only for somebody who is missing. Locked implies that the character isn't
        // null.
        var job = characterRequirementState == CharacterRequirementState.Locked ? FindJobThatPays(upgradeableCurrency!) : null;

        ShowRoom();
        characterCardButton.Object.SetActive(upgradeableCurrency is not null);
        // Levels are shown one higher than the requirement stores them: a stored 4 is asked for as
        // 5.
        if (upgradeableCurrency is not null) ShowCharacter(upgradeableCurrency, requirement!.upgradeableCurrencyLevel + 1, job);
        ShowCost();
        jobButton.Object.SetActive(job is not null);
        // Somebody locked gets one way forward: the job if one was found, otherwise the parcels.
        buyCrateButton.Object.SetActive(characterRequirementState == CharacterRequirementState.Locked && job is null);
        // Parcels hold only what is available; somebody of a later chapter, or whom a job brings, would be looked for in vain.
        buyCrateButton.Interactable = upgradeableCurrency?.available == true;
        buyCrateText.Term = Term + (buyCrateButton.Interactable ? "BuyCrate" : "NotInParcels");
        upgradeButton.Object.SetActive(characterRequirementState == CharacterRequirementState.LowLevel);
        upgradeButton.Interactable = MayUpgrade();
        costButton.Object.SetActive(characterRequirementState is CharacterRequirementState.CorrectLevel or CharacterRequirementState.NoRequirement);
    }

    /// <summary>A job on the list that is sure to bring the card: parcels only may.</summary>
    IGoal? FindJobThatPays(ICurrency card)
    {
        // Without content, a stage or goals the search runs over an empty array and gives null.
        // Jobs already claimed are passed over.
        return Array.Find(Content?.currentStage?.activeGoals ?? [], job => job is { goalSavedData.claimed: false } && IsSure(job.goalData.rewardId));

        // Calls itself for what a parcel holds. One slot is enough, but each item in it must bring
        // the card: a slot of card and card is sure, one of card and coins is not.
        bool IsSure(string rewardId) => _rewardService.GetReward<IReward>(rewardId) switch
        {
            ICurrencyReward plain => plain.currencyRewardData.currencyId == card.staticDataId,
            IGachaReward parcel => Array.Exists(parcel.gachaRewardData.gachaSlots, slot => Array.TrueForAll(slot.gachaItems, item => IsSure(item.rewardId))),
            _ => false,
        };
    }

    /// <summary>The hand waits on the Galley's key, so the player must be able to pay. Who leaves the lesson before that is given nothing for dearer rooms.</summary>
    void TopUpForTutorial()
    {
        if (Entity.staticDataId != ContentIds.Galley || !FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.Generator_Zero_Automate)) return;
        // The gift is given only between the two tutorial goals, the first complete and the second
        // not, and not when the room can be automated already.
        if (FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.Generator_Automation_Confirm) || Entity.CanAutomate()) return;
        // Only the difference is added: with a cost of 100 and a balance of 60 it is 40. With 100
        // or more the pattern fails and nothing is given.
        if (Entity.costToAutomate - _currencyService.GetCurrencyAmount(currencyRequirementId) is > 0 and var missing)
            _currencyService.AddCurrencyAmount(currencyRequirementId, missing, null);
    }

    void ShowRoom()
    {
        var roomId = Entity.generatorData.id;
        var crewId = upgradeableCurrency?.staticDataId;
        var isAboard = upgradeableCurrency?.obtained == true;
        picture.Show(roomId, _currencyService);
        picture.ShowCrew(crewId is null ? null : _costumeService.GetCostumeCurrencyUIData(crewId), isAboard);
        // Without a character the room's id stands in for the second name, so the lookup never
        // gets null, and the title uses its other wording.
        titleText.Text = CardTexts.Fill(Term + (crewId is null ? "TitleAlone" : "Title"),
            QvTranslation.EntityIdToName(roomId), QvTranslation.EntityIdToName(crewId ?? roomId));
        // A character below the level has a line of their own or else the general one. In the
        // other states a missing line leaves the text empty, which hides the bubble below.
        speechText.Text = characterRequirementState == CharacterRequirementState.LowLevel
            ? Terms.Translate(Term + "NotYet/" + crewId) ?? QvTranslation.Get(Term + "NotYet")
            : Terms.Translate(Term + "Line/" + crewId) ?? "";
        speechBubble.SetActive(isAboard && speechText.Text.Length > 0);
    }

    void ShowCharacter(IUpgradeableCurrency character, int neededLevel, IGoal? job)
    {
        var rarity = character.RarityLook();
        characterImage.Show(_costumeService.GetCostumeCurrencyUIData(character.instanceId)?.FaceIcon);
        characterChipBackground.Colour = rarity?.RarityColour ?? Colour.White;
        rarityText.Term = rarity?.LocalizationTerm ?? "";
        characterNameText.Term = QvTranslation.EntityIdToLocalizationKey(character.staticDataId);
        upgradeLevel.Object.SetActive(character.obtained);
        upgradeLevel.SetValues(character.GetDisplayLevel(), (int)character.Get(), (int)character.GetCostForUpgrade(character.staticDataId));

        // The keywords are filled before the term is set, so that the new wording finds its values
        // in place.
        var keywords = characterRequirementText.Get<TermParameters>()!;
        keywords["character_name"] = QvTranslation.EntityIdToName(character.staticDataId);
        keywords["character_level"] = $"{neededLevel}";
        // Three wordings: the needed level for somebody obtained, and for somebody missing either
        // the job that brings them or the plain locked text.
        characterRequirementText.Term = Term + (character.obtained ? "CharacterRequirement" : job is null ? "CharacterLocked" : "CharacterFromJob");
        if (job is not null) jobIcon.Show(UIDatabaseContainer.Instance?.GetGoalTypesDataAsset(true)?.Data?.GetGoalTypeSprite(job.GetType().Name, Utils.GetGoalTypeSpriteId(job)));
        characterRequirementLockedIcon.SetActive(characterRequirementState == CharacterRequirementState.Locked);
        characterRequirementCrossIcon.SetActive(characterRequirementState == CharacterRequirementState.LowLevel);
        characterRequirementTickIcon.SetActive(characterRequirementState == CharacterRequirementState.CorrectLevel);
        SetPanelColour(characterPanel, characterRequirementState == CharacterRequirementState.CorrectLevel);
    }

    void ShowCost()
    {
        var keywords = costRequirementText.Get<TermParameters>()!;
        keywords["currency_sprite"] = Terms.Translate("BalanceData/SpriteName/" + currencyRequirementId) ?? "";
        // One formatted string serves both the requirement and the button, so the two can't
        // differ.
        keywords["cost_amount"] = automateCostButtonText.Text = NumberFormatter.FormatDouble(Entity.costToAutomate);
        costRequirementText.Term = Term + "CostRequirementPre";
        gameCurrencyIcons.ShowCurrency(currencyRequirementId);
        largeCurrencyIcon.Show(UIDatabaseContainer.Instance?.GetCurrencyUIDataAsset(currencyRequirementId)?.IconBig);
        ShowBalance();
    }

    void ShowBalance()
    {
        shownBalance = _currencyService.GetCurrencyAmount(currencyRequirementId);
        // A balance equal to the cost is enough.
        currencyRequirementState = shownBalance >= Entity.costToAutomate ? CurrencyRequirementState.Affordable : CurrencyRequirementState.NotAffordable;
        var isAffordable = currencyRequirementState == CurrencyRequirementState.Affordable;
        balanceText.Text = CardTexts.Fill(Term + "Balance", CardTexts.Number(shownBalance));
        costRequirementTickIcon.SetActive(isAffordable);
        costRequirementCrossIcon.SetActive(!isAffordable);
        SetPanelColour(costPanel, isAffordable);
        // Sets only whether the button can be pressed; Configure decides whether it is seen, from
        // the character's state.
        costButton.Interactable = isAffordable;
    }

    // Other rooms go on earning while the panel is open.
    protected override void HandleFrame()
    {
        // The null check covers the time before a room is set. Comparing with the drawn amount
        // spares the texts and colours a redraw on frames without a change.
        if (_entity?.generatorState is not null && _currencyService.GetCurrencyAmount(currencyRequirementId) != shownBalance) ShowBalance();
    }

    /// <summary>
    /// An unmet requirement is grey. For a met one without recolour data the panel keeps the colour
    /// it has.
    /// </summary>
    static void SetPanelColour(Image panel, bool isMet) =>
        panel.Colour = !isMet ? grey : UIColourController.Instance?.CurrentRecolourData?.Find(MetColourGroup) ?? panel.Colour;

    IContent? Content => _entityResolver.Resolve<IContent>(_resolver.Resolve<IUserSavedData>().contentInstanceId);

    /// <summary>
    /// An event allows it at once. Elsewhere stage index 3 or higher will do, and index 2 from
    /// three completed goals on: two are too few. Without content or a current stage the answer is
    /// no.
    /// </summary>
    bool MayUpgrade() => EventManager.IsInEvent
        || Content is { currentStage: { } stage } content
        && (content.currentStageIndex > ImprovingStageIndex
            || content.currentStageIndex == ImprovingStageIndex && stage.stageSavedData.GetNumberOfCompletedGoals() >= ImprovingGoals);

    void HandleUpgradeButton()
    {
        // MayUpgrade is asked again because the character card leads here too, and Configure
        // doesn't disable that one as it does the upgrade button.
        if (upgradeableCurrency is null || !MayUpgrade() || PanelManager.Instance!.GetPanel<CharacterUpgradeDetailsPanel>() is not { } details) return;
        details.ConfigureForCharacter(upgradeableCurrency);
        details.Show();
        Panel?.Close();
    }

    /// <summary>The jobs are above the rooms, behind the panel.</summary>
    void HandleJobButton() => Panel?.Close();

    void HandleBuyCrateButton()
    {
        PanelManager.Instance!.GetPanel<StorePanel>()?.ShowAndScrollTo(CratesInStore);
        Panel?.Close();
    }

    void HandleAutomateButton()
    {
        // CanAutomate is asked at the press itself, as the button only reflects the balance last
        // drawn. If the answer is no, nothing happens and the panel stays open.
        if (_entity is null) NerithLog.LogError("Attempted to automate from a null collector.");
        else if (_entity.CanAutomate())
        {
            _entity.Automate();
            PanelManager.Instance!.StartEffect(automateSound);
            // Closing comes last, since hiding the panel cleans up this view.
            Panel?.Close();
        }
    }
}
