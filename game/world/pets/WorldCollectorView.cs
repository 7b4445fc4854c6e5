/*
 * Shows a pet's collector in the world and lets the player collect from it. UpdateView sets what
 * depends on the generator's state, while ProgressRingUpdate follows the fill and the time left
 * from frame to frame. The handlers for upgraded and obtained cards only note that this pet is
 * concerned; OnUpgradeableCurrencyVFXUpdated acts on those notes, so they must be set before the
 * presentation begins. Collecting by button and by Collect, which the pet's currency view calls,
 * takes the same path.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The podium under a pet, which fills with its round, and above the pet the time left or the key that collects.</summary>
public class WorldCollectorView : NerithBaseCollectorView<ICollectorEntity>
{
    [Data] Canvas canvas;
    [Data] CanvasGroup canvasGroup;
    /// <summary>Seconds in which the canvas comes in once a new pet has been presented.</summary>
    [Data] float canvasFadeTime = 1;
    /// <summary>Opens the pet's details.</summary>
    [Data] PushButton _produceStateButton;
    [Data] SceneObject timerBackground;
    [Data] Label timerText;
    [Data] Image collectionCurrencyIconProgress;
    [Data] SpriteRenderer podiumRenderer, podiumGlowRenderer, podiumProgressRenderer;
    [Data] Colour podiumProgressLockedColor, podiumProgressUnlockedColor;
    /// <summary>Hops when the pet hands something over.</summary>
    [Data] Transform? pet;

    /// <summary>Whether a presentation of the pet is due or under way, and whether it is the first.</summary>
    bool upgrading, obtained;
    IUpgradeableCurrency? _associatedUpgradeableCurrency;
    /// <summary>
    /// Whole seconds last written to timerText. UpdateView sets -1, which no running timer matches,
    /// so the next frame writes the text afresh.
    /// </summary>
    long shownSeconds;

    /// <summary>
    /// Only the first associated card counts, the same one by which CollectorService finds the
    /// collector.
    /// </summary>
    string? CardId => Entity.collectorData.associatedUpgradeableCurrencyIds.FirstOrDefault();

    public override void Initialize(ICollectorEntity entity, Action<IAsyncLoadable, float>? onProgress = null, Action<IAsyncLoadable>? onComplete = null)
    {
        base.Initialize(entity, onProgress, onComplete);
        if (UIDatabaseContainer.Instance?.GetSpecificRewardSprite(entity.payoutEntity.instanceId) is not { } icon) return;
        _collectCurrencyIcon?.Sprite = icon;
        collectionCurrencyIconProgress.Sprite = icon;
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        _associatedUpgradeableCurrency = _entityResolver.Resolve<IUpgradeableCurrency>(CardId);
    }

    protected override void CleanupEntities()
    {
        base.CleanupEntities();
        _associatedUpgradeableCurrency = null;
        // Notes left standing would make this view react to a presentation meant for its former
        // pet.
        upgrading = obtained = false;
    }

    protected override void ConfigureButtonListeners()
    {
        base.ConfigureButtonListeners();
        _produceStateButton.onClickActions.Add(ShowDetails);
    }

    protected override void ClearButtonListeners()
    {
        _produceStateButton.onClickActions.Remove(ShowDetails);
        base.ClearButtonListeners();
    }

    protected override void UpdateView()
    {
        var state = Entity.generatorStateType;
        var isAtWork = state is Produce or WaitToCollect;
        canvas.Object.SetActive(isAtWork);
        canvasGroup.Alpha = isAtWork ? 1 : 0;
        timerBackground.SetActive(state == Produce);
        _produceStateButton.Interactable = state == Produce;
        _collectButton?.Object.SetActive(state == WaitToCollect);
        // The && binds first: a pet in WaitToBuy has a podium only during an event, and then
        // without glow and in the locked colour.
        podiumRenderer.Object.SetActive(isAtWork || state == WaitToBuy && EventManager.IsInEvent);
        podiumGlowRenderer.Object.SetActive(isAtWork);
        podiumProgressRenderer.Colour = isAtWork ? podiumProgressUnlockedColor : podiumProgressLockedColor;
        shownSeconds = -1;
    }

    protected override void UpdateCurrencyChanged(string currencyId)
    {
        // What the player holds of the price matters only until the pet is bought.
        if (Entity.IsNeededToBuy(currencyId) && !Entity.IsBought()) UpdateView();
    }

    protected override void HandleFrame() => ProgressRingUpdate();

    protected override void ProgressRingUpdate()
    {
        if (_entity?.generatorState is not { } state) return;
        // At a progress of 0.4 ring and podium are both filled to 0.4; a finished round keeps them
        // full until it is collected.
        _progressRing.FillAmount = state.generatorStateType switch { Produce => state.progress, WaitToCollect => 1, _ => 0 };
        podiumProgressRenderer.Material.SetFloat("_FillAmount", _progressRing.FillAmount);

        var left = Utils.GetDurationLeftInMilliseconds(_entity);
        // The text is rewritten only when the whole second changes: 12900 and 12100 milliseconds
        // both give 12, and 11999 gives 11.
        if (state.generatorStateType != Produce || left / 1000 == shownSeconds) return;
        shownSeconds = left / 1000;
        timerText.Text = Utils.TimeFormat.TimerOutput(left);
    }

    public void Collect() => HandleCollectClick();

    protected override void HandleCollectClick()
    {
        // Collect arrives after a glide, during which the player may have collected by the button;
        // the second call then ends here.
        if (_entity?.CanCollect() != true) return;
        // Read before the base collects, so that the amount that flies off doesn't depend on what
        // collecting changes in the entity. The cast drops fractions.
        var amount = (int)_entity.payoutAmount;
        base.HandleCollectClick();
        DooberManager.Instance?.CreateDoober(_entity.payoutEntity.instanceId, _collectButton?.Transform, true, amount, 0, storeDoober: false);
        Get<EffectController>()?.StartEffect(_associatedUpgradeableCurrency?.Look()?.Voice);
        if (pet == null) return;
        // Finishes a hop still under way, so that the next one starts from the pet's resting place
        // and doesn't leave it displaced.
        Tween.Complete(pet);
        pet.PunchPosition(new(0, 0.12f, 0), 0.5, vibrato: 4, elasticity: 0);
    }

    void ShowDetails()
    {
        if (_associatedUpgradeableCurrency is null || PanelManager.Instance?.GetPanel<CollectorUpgradeDetailsPanel>() is not { } panel) return;
        panel.ConfigureForCollector(_associatedUpgradeableCurrency, _entity);
        panel.Show();
    }

    public void SetPodiumSpriteOrder(int characterSpriteOrder)
    {
        // Keeps the podium behind its character: for an order of 10 the podium gets 8, and glow
        // and progress 9 between the two.
        podiumRenderer.SortingOrder = characterSpriteOrder - 2;
        podiumGlowRenderer.SortingOrder = podiumProgressRenderer.SortingOrder = characterSpriteOrder - 1;
    }

    /// <summary>
    /// The note is overwritten, not added to, so an upgrade of another card clears it.
    /// </summary>
    protected override void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => upgrading = action.upgradeableCurrency.instanceId == CardId;
    protected override void OnCurrencyObtainedAction(CurrencyObtainedAction action) => upgrading = obtained = action.currency.instanceId == CardId;

    protected override void OnUpgradeableCurrencyVFXUpdated(UpgradeableCurrencyVFXUpdatedAction action)
    {
        // A second card may have come meanwhile: whatever was hidden or lifted for the presentation comes back at its end.
        if (!action.Playing)
        {
            canvas.SortingLayerName = "Default";
            // An inactive canvas is left alone, as UpdateView sets its alpha to 1 when the pet
            // goes to work.
            if (canvasGroup.Alpha < 1 && canvas.Object.Active) canvasGroup.TweenAlpha(1, canvasFadeTime);
            upgrading = obtained = false;
        }
        else if (upgrading)
        {
            canvas.SortingLayerName = "Foreground";
            // Only a first card hides the canvas; during an upgrade it stays visible in front of
            // the dimming.
            if (obtained) canvasGroup.Alpha = 0;
        }
    }
}
