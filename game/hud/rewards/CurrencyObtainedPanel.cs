/*
 * Presents one newly won card and decides what follows when its button is pressed.
 * ConfigureUpgradeableCurrencyObtained has to run before the press: it fills the portrait,
 * influence icon, texts and stats, and remembers the card in currentCurrency, without which
 * HandleButtonClick does nothing. The press starts the collect effect, hands over to
 * CharacterIntroductionManager or AscensionWatch, forgets the card and hides the panel. Subclasses
 * supply the influence sprite and may override most of the steps.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Greets somebody who is new aboard. Its key leads on to their story, to the next newcomer, or to the chapter's end.</summary>
public abstract class CurrencyObtainedPanel : Panel, IInjectable
{
    /// <summary>
    /// The placeholder is for the card's upgradeableId, which SetCurrencyNameText passes along.
    /// </summary>
    const string DescriptionTerm = "BalanceData/Description/{0}";

    [Data] protected StatsUpgradeGroup statsDisplay;
    [Data] protected Image currencyPortraitImage, influenceIcon;
    [Data] protected LocalisedText characterNameLocalize, rarityLocalize;
    [Data] protected Image rarityPlate;
    [Data] protected Label descriptionText;
    [Data] protected PushButton progressButton;
    [Data] protected CharacterObtainedAnimation characterObtainedAnimation;
    [Data] protected EffectItem? alertEffect, collectEffect;

    protected IActionService _actionService;
    protected IUpgradeableCurrency? currentCurrency;

    /// <summary>
    /// Null until a story is started that the chapter's end has to wait for.
    /// </summary>
    ActionListeners? storyListeners;

    public virtual void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    protected override void Initialise()
    {
        base.Initialise();
        progressButton.onClickActions.Add(HandleButtonClick);
    }

    protected override void Deinitialise()
    {
        if (progressButton != null) progressButton.onClickActions.Remove(HandleButtonClick);
        // A story may still be running when the panel is torn down, and its completion must not
        // call back into it.
        storyListeners?.Stop();
        base.Deinitialise();
    }

    public virtual void ConfigureUpgradeableCurrencyObtained(IUpgradeableCurrency currency)
    {
        currentCurrency = currency;
        SetCurrencyPortrait(GetPortraitSprite(currency));
        SetInfluenceSprite(GetInfluenceSprite(currency));
        SetCurrencyNameText(currency);
        SetStatsDisplay(currency);
    }

    protected abstract Sprite? GetInfluenceSprite(IUpgradeableCurrency currency);

    /// <summary>
    /// Gives null for a card without interface data, and SetCurrencyPortrait then switches the
    /// image off.
    /// </summary>
    protected virtual Sprite? GetPortraitSprite(IUpgradeableCurrency currency) =>
        UIDatabaseContainer.Instance!.GetUpgradeableCurrencyUIData(currency.upgradeableId)?.FullBodySprite;

    protected virtual void SetCurrencyPortrait(Sprite? portrait)
    {
        currencyPortraitImage.Sprite = portrait;
        currencyPortraitImage.On = portrait != null;
    }

    protected virtual void SetInfluenceSprite(Sprite? sprite)
    {
        influenceIcon.Sprite = sprite;
        influenceIcon.Object.SetActive(sprite != null);
    }

    protected virtual void SetCurrencyNameText(IUpgradeableCurrency currency)
    {
        characterNameLocalize.Term = QvTranslation.EntityIdToLocalizationKey(currency.upgradeableId);
        // The empty fallback leaves this line blank for a card that has no description.
        descriptionText.Text = QvTranslation.Get(DescriptionTerm, fallback: "", currency.upgradeableId);
        if (UIDatabaseContainer.Instance!.GetRarityData(currency.currencyData.rarityId) is not { } rarity) return;
        rarityLocalize.Term = rarity.LocalizationTerm;
        rarityPlate.Colour = rarity.RarityColour;
    }

    protected virtual void SetStatsDisplay(IUpgradeableCurrency currency) => statsDisplay.Configure(currency, showUpgradedValue: false);

    public void RestartNewCharacterEffect() => characterObtainedAnimation.NewCharacterEffect();

    protected override void OnShow()
    {
        base.OnShow();
        StartEffect(alertEffect);
        progressButton.Object.SetActive(true);
        QvPlayerPrefs.SetBool(Utils.Constants.NEW_CHARACTER_OBTAINED, true);
    }

    protected override void OnHide()
    {
        progressButton.Object.SetActive(false);
        base.OnHide();
    }

    void StartEffect(EffectItem? effect)
    {
        if (EffectController == null) NerithLog.LogError("EffectController is null. Unable to start effect.");
        else EffectController.StartEffect(effect);
    }

    protected virtual void HandleButtonClick()
    {
        // The remembered card doubles as a guard: a second press before the next configuring finds
        // null, so the manager's queue isn't moved on twice.
        if (currentCurrency is null) return;
        StartEffect(collectEffect);
        // Has to come before the card is cleared, because it asks the manager about
        // currentCurrency.
        ShowNewCharacterIntroduction();
        currentCurrency = null;
        Hide();
    }

    /// <summary>The next newcomer is the manager's business: it knows which panel fits, and shows it when this one has gone.</summary>
    protected virtual void ShowNewCharacterIntroduction()
    {
        var introductions = CharacterIntroductionManager.Instance;
        if (introductions == null || introductions.SkipCharacterIntroSequence || !introductions.CurrencyHasSequence(currentCurrency!))
        {
            // No story will play, so the manager's queue is moved on here and the chapter's end
            // gets its chance at once.
            introductions?.DequeueCurrency();
            AscensionWatch.ShowEndUnlessIntroductionWaits();
            return;
        }
        storyListeners?.Stop();
        // Listening starts before ShowSequence, so that the completion can't be missed. Before
        // AscensionWatch has begun, nothing needs to follow the story, and nobody listens.
        if (AscensionWatch.Begun) storyListeners = new ActionListeners(_actionService).On<StorySequenceCompletedAction>(OnStoryCompleted);
        introductions.ShowSequence();
    }

    void OnStoryCompleted(StorySequenceCompletedAction action)
    {
        // One completion is enough; a later story would otherwise ask for the end again.
        storyListeners?.Stop();
        AscensionWatch.ShowEndUnlessIntroductionWaits();
    }
}
