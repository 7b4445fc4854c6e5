/*
 * Binds one upgradeable currency to a place in an area, dresses its sprite and leaves to the
 * variants when it is seen. FillView works out what the currency improves, finds its anchor and
 * then sets sprite and visibility; CleanupView undoes this and returns the object to its panel for
 * reuse. Two sets of listeners run: the common ones from injection until Deinitialise, and a
 * variant's own only while the view is active. The flags gathered here also steer the celebrations
 * in the other half of the class, which start when panels close.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A character or collector at their place in an area, in what they wear now.</summary>
public abstract partial class WorldUpgradeableCurrencyView : NerithEntityView<IUpgradeableCurrency>
{
    const string characterTintRecolourDataID = "EventCharacterTint_Recolour";

    [Data] protected SpriteRenderer characterSprite;
    [Data] protected WorldUpgradeableCurrencyViewEffects worldUpgradeableCurrencyViewEffects;

    protected GenericArea.GenericAreaCharacter? characterAnchor;
    protected IModifierService _modifierService;
    protected bool inAscension;
    /// <summary>Null while the view is inactive.</summary>
    protected ActionListeners? activeListeners;
    /// <summary>Whether the currency improves a generator of this stage, and whether that one is bought.</summary>
    protected bool relatedToGenInEpisode, relatedToBoughtGeneratorInEpisode;
    /// <summary>Whether the currency is a collector, or improves all generators.</summary>
    protected bool hasGlobalCurrencyEffect;
    protected bool characterHasIntroSequence;

    string relatedGeneratorId = "";
    IUserSavedData _userSavedData;
    ICostumeService _costumeService;
    ActionListeners? listeners;

    public GenericAreaPanel ParentAreaPanel { get; set; }
    public bool IsDisplayed => characterSprite.Object.ActiveInScene;

    /// <summary>Starts the listeners that a variant has while it is active.</summary>
    protected abstract void Subscribe();

    void Unsubscribe()
    {
        // Cleared as well as stopped, because Subscribe makes new listeners only when the field is
        // null.
        activeListeners?.Stop();
        activeListeners = null;
    }

    /// <summary>Decides whether the character is seen.</summary>
    protected abstract void UpdateView();

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _modifierService = resolver.Resolve<IModifierService>();
        _costumeService = resolver.Resolve<ICostumeService>();
        focus = new(this, _actionService!);
        // Injected again, the view must not keep listeners on the former service; the variants
        // subscribe anew after this method.
        Unsubscribe();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService!)
            .On<CurrencyObtainedAction>(OnCurrencyObtained)
            .On<SetCostumeChangedAction>(OnCostumedChanged)
            .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency)
            .On<AscensionStartAction>(OnAscensionStart)
            .On<AscensionCompleteStateAction>(OnAscensionComplete)
            // Once all have heard that the last presentation is over, the next one may begin.
            .On<UpgradeableCurrencyVFXUpdatedAction>(OnPresentation, priority: 100)
            .On<BuyGeneratorStateAction>(OnGeneratorPurchased);
    }

    protected override void HandleEnable() => Subscribe();

    /// <summary>
    /// The common listeners go on while the view is inactive, so their handlers must allow for a
    /// missing entity.
    /// </summary>
    protected override void HandleDisable()
    {
        StopListeningToPanels();
        focus?.EndAtOnce();
        Unsubscribe();
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    /// <summary>
    /// The order matters: the sprite takes its sorting order from the anchor, and visibility
    /// depends on the anchor and on the flags set before it.
    /// </summary>
    protected override void FillView()
    {
        worldUpgradeableCurrencyViewEffects.InitialiseGeneratorUnitHitEffects();
        hasGlobalCurrencyEffect = Entity.IsCollector() || Array.Exists(Entity.upgradeableCurrencyData.modifierDatas, data => data.affectAll);
        // Without an introduction manager this is false, and the welcome waits for the obtained
        // panel instead of a story.
        characterHasIntroSequence = CharacterIntroductionManager.Instance?.CurrencyHasSequence(Entity) == true;
        FindRelatedGenerator(_entityResolver!.Resolve<IContent>(_userSavedData.contentInstanceId)?.currentStage);
        SetCharacterAnchor();
        AttachToAnchor();
        SetCharacterSprite();
        UpdateView();
        PanelManager.onPanelShown += OnPanelShown;
    }

    protected override void CleanupView()
    {
        StopListeningToPanels();
        focus?.EndAtOnce();
        worldUpgradeableCurrencyViewEffects.CleanUpGeneratorUnitHitEffects();
        characterSprite.Sprite = null;
        characterAnchor = null;
        readyToDoUnlockEffects = readyToDoUpgradeEffects = isGreeted = false;
        // Leaves the room's anchor, so the view is back under its panel before it is reused.
        Object.SetParent(ParentAreaPanel.Object, keepWorld: false);
    }

    /// <summary>
    /// An inactive view counts as free when the panel next takes one.
    /// </summary>
    protected override void CleanupEntities() => Object.SetActive(false);

    void FindRelatedGenerator(IStage? stage)
    {
        var modifiers = _entity?.upgradeableCurrencyData?.modifierDatas ?? [];
        // If the modifiers name generators A and B, both in this stage, and only A is bought, both
        // flags become true. With no stage, or no generator that matches, both are false.
        var related = Array.FindAll(stage?.generatorEntities ?? [],
            generator => Array.Exists(modifiers, data => data.modifiableId == generator.modifiableData.modifiableId));
        relatedGeneratorId = related.LastOrDefault()?.instanceId ?? "";
        relatedToGenInEpisode = related.Length > 0;
        relatedToBoughtGeneratorInEpisode = Array.Exists(related, generator => generator.IsBought());
    }

    protected virtual void OnStageInitialized(StageInitializedAction action) => FindRelatedGenerator(action.stage);

    protected virtual void OnGeneratorPurchased(BuyGeneratorStateAction action)
    {
        if (_entity is null) return;
        // Once true it stays true until a stage is searched again; buying another generator does
        // not clear it.
        relatedToBoughtGeneratorInEpisode |= action.generatorEntity.instanceId == relatedGeneratorId;
        UpdateView();
    }

    void OnAscensionStart(AscensionStartAction action) => inAscension = true;
    void OnAscensionComplete(AscensionCompleteStateAction action) => inAscension = false;

    void OnCostumedChanged(SetCostumeChangedAction action)
    {
        if (_entity is not null && action.AssociatedCharacterId == _entity.upgradeableId) SetCharacterSprite();
    }

    protected virtual bool IsCorrespondingAreaForAnchor(GenericArea area, GenericAreaPanel areaPanel) => area.Object.Active;

    /// <summary>
    /// Gives null when no fitting area lists this currency, and DisplayCharacter then keeps the
    /// sprite hidden.
    /// </summary>
    protected virtual void SetCharacterAnchor() => characterAnchor = ParentAreaPanel.GenericAreas
        .Where(area => IsCorrespondingAreaForAnchor(area, ParentAreaPanel)).SelectMany(area => area.CharacterAnchors)
        .FirstOrDefault(place => place.UpgradeableCurrencyId == Entity.instanceId);

    protected void AttachToAnchor()
    {
        // Position and scale are reset even without an anchor; this also undoes the move that a
        // celebration on the bridge can make.
        if (characterAnchor?.Anchor is { } anchor) Object.SetParent(anchor.Object, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    protected virtual void SetCharacterSprite()
    {
        // Without look data the error is logged, and the sprite, its order and its colour stay as
        // they were.
        if (_costumeService.GetCostumeCurrencyUIData(Entity.instanceId, useEventContext: true) is not { } look)
        {
            NerithLog.LogError($"{Entity.staticDataId} does not have upgradeable currency UI Data.");
            return;
        }
        characterSprite.Sprite = look.PlaceholderWorkerSprite;
        // The celebration's effect sorts one above this, so 5 here gives 6 there; without an
        // anchor this is 0.
        characterSprite.SortingOrder = characterAnchor?.SpriteSortingOrder ?? 0;
        characterSprite.Colour = UIDatabaseContainer.GetCurrentUIDatabase()?.RecolourData?.Find(characterTintRecolourDataID) ?? Colour.White;
    }

    /// <summary>A character without a place in this content's areas is never seen.</summary>
    public void DisplayCharacter(bool show) => characterSprite.Object.SetActive(show && characterAnchor is not null);
}
