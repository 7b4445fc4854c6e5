using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

// Celebrates in the world who was obtained or upgraded, as soon as the panel that told of it has closed.
partial class WorldUpgradeableCurrencyView
{
    protected const float CHARACTER_UPGRADE_CAMERA_LERP_TIME = 0.5f;
    const float effectLifetime = 6, welcomeSeconds = 2;

    /// <summary>The canvas of the multiplier's pop-up.</summary>
    [Data] protected Canvas effectsCanvas;
    [Data] protected Transform multiplierEffectSpawnPosition;
    [Data] Transform sparkleEffectSpawnPosition, characterEffectSpawnPosition;
    [Data] SceneObject characterUnlockEffect, characterUpgradeEffect;

    protected bool readyToDoUnlockEffects, readyToDoUpgradeEffects;
    /// <summary>Somebody new has had their card and their story, and is welcomed as soon as nothing covers the world.</summary>
    bool isGreeted;
    WorldFocus? focus;

    protected abstract void PlayUpgradeEffectIfNeeded(IPanel closedPanel);
    /// <param name="closedPanel">Null when something else in the world has been presented.</param>
    protected abstract void PlayUnlockEffectIfNeeded(IPanel? closedPanel);

    /// <summary>Whether an upgrade waits and this was the last panel about it. During an ascension the celebration is dropped.</summary>
    protected bool ReleasesUpgrade(IPanel closedPanel) => (readyToDoUpgradeEffects &= !inAscension)
        && (relatedToGenInEpisode || hasGlobalCurrencyEffect ? closedPanel is UpgradeRequirementsPanel : closedPanel is CharacterUpgradeConfirmationPanel);

    /// <summary>Whether somebody new waits, and all has closed that was to be seen before. A story that ends while they wait for their card was about something else.</summary>
    protected bool ReleasesUnlock(IPanel? closedPanel)
    {
        readyToDoUnlockEffects &= !inAscension;
        isGreeted = readyToDoUnlockEffects && (isGreeted || (characterHasIntroSequence
            ? closedPanel is StorySequencePanel && CharacterIntroductionManager.Instance?.IsWaiting(_entity) != true
            : closedPanel is CurrencyObtainedPanel));
        return isGreeted && FreeMoment.IsScreenFree;
    }

    protected virtual void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        if (!ReferenceEquals(action.currency, _entity)) return;
        readyToDoUnlockEffects = true;
        WaitForPanels();
    }

    void OnUpgradeCurrency(UpgradeCurrencyStateAction action)
    {
        if (!ReferenceEquals(action.upgradeableCurrency, _entity)) return;
        readyToDoUpgradeEffects = true;
        WaitForPanels();
    }

    void WaitForPanels()
    {
        PanelManager.onPanelHidden -= OnPanelHidden;
        if (readyToDoUnlockEffects || readyToDoUpgradeEffects) PanelManager.onPanelHidden += OnPanelHidden;
    }

    void StopListeningToPanels()
    {
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
    }

    void OnPanelShown(IPanel panel) => worldUpgradeableCurrencyViewEffects.GiveWayTo(panel);

    void OnPresentation(UpgradeableCurrencyVFXUpdatedAction action)
    {
        if (!isGreeted || !IsActive) return;
        PlayUnlockEffectIfNeeded(null);
        WaitForPanels();
    }

    protected virtual void OnPanelHidden(IPanel panel)
    {
        PlayUpgradeEffectIfNeeded(panel);
        PlayUnlockEffectIfNeeded(panel);
        WaitForPanels();
    }

    protected virtual void StartEffects()
    {
        var (unlock, upgrade) = (readyToDoUnlockEffects, readyToDoUpgradeEffects);
        readyToDoUnlockEffects = readyToDoUpgradeEffects = false;
        // With both waiting, the one celebration is all that is left to show somebody new.
        UpdateView();
        if (characterAnchor is null) return;

        effectsCanvas.Object.SetActive(true);
        var effect = unlock ? Clone(characterUnlockEffect, sparkleEffectSpawnPosition.Object) : Clone(characterUpgradeEffect, characterEffectSpawnPosition.Object);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Get<SortingGroup>()?.SortingOrder = characterSprite.SortingOrder + 1;
        if (unlock) effect.InChildren<ParticleSystem>().FirstOrDefault()?.PlayUI();
        Destroy(effect, effectLifetime);

        // In a mirrored parent the words would be mirrored too.
        if (multiplierEffectSpawnPosition.Parent is { WorldScale.X: < 0 } holder) holder.LocalScale *= new Vector3(-1, 1, 1);
        if (upgrade) PlayViewEffects();
        focus!.BeginForGlide(CHARACTER_UPGRADE_CAMERA_LERP_TIME, unlock ? welcomeSeconds : 0);
    }

    protected virtual void PlayViewEffects() => worldUpgradeableCurrencyViewEffects.PermanentUpgradeMultiplierDisplay(
        Entity.staticDataId, _modifierService.GetModifier<IModifier>(Entity.staticDataId), multiplierEffectSpawnPosition, effectsCanvas);
}
