using System.Collections;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

// Presents what is new in the room: a level, one of its characters, a unit target passed.
partial class WorldGeneratorView
{
    const float GENERATOR_UPGRADE_CAMERA_LERP_TIME = 0.5f, closedRoomSeconds = 3, welcomeSeconds = 1.5f;

    WorldFocus? focus;
    /// <summary>One of the room's characters was obtained, and is presented once the panels about that have closed.</summary>
    bool readyToDoCharacterUnlockEffects;
    string? obtainedCharacterID;

    /// <summary>Whether the card is one of the room's characters.</summary>
    bool CheckIfCurrencyUpgradedIsObtainedAndAssociate(IUpgradeableCurrency currency) =>
        obtainedCharacters.Contains(currency) && _modifierService!.GetModifiersAffectingModifiable(Entity).Contains(currency);

    protected override void OnCurrencyObtainedAction(CurrencyObtainedAction action)
    {
        if (action.currency is not IUpgradeableCurrency card || !CheckIfCurrencyUpgradedIsObtainedAndAssociate(card)) return;
        readyToDoCharacterUnlockEffects = action.obtained;
        UpdateAssignedCharacter(action.obtained, card.upgradeableId, isCurrencyObtainedAction: true);
    }

    protected override void OnUpgradeCurrency(UpgradeCurrencyStateAction action)
    {
        if (_entity is null) return;
        var card = action.upgradeableCurrency;
        UpdateCurrencyChanged(card.upgradeableId);
        if (card.IsGenerator() && card.upgradeableId == OwnCardId) OnUpgradedGenerator(card.upgradeableId);
        // Until the room is open, its character is in the bridge area and is presented there.
        else if (card.IsCharacter() && IsBought && CheckIfCurrencyUpgradedIsObtainedAndAssociate(card)) OnUpgradedCharacter(card.upgradeableId);
    }

    void OnUpgradedGenerator(string currencyId)
    {
        if (IsBought) UpgradeSimulator(startingSimulation: false);
        else StartRoutine(FocusOnClosedRoom());
        ShowMultiplier(currencyId);
    }

    void OnUpgradedCharacter(string currencyId, bool isNew = false)
    {
        UpgradeCharacter(currencyId, isNew);
        ShowMultiplier(currencyId);
    }

    void ShowMultiplier(string currencyId) => worldUpgradeableCurrencyViewEffects.PermanentUpgradeMultiplierDisplay(
        currencyId, _modifierService!.GetModifier<IModifier>(currencyId),
        // Until the room is opened, the ring around the button is switched off, and all that lies in it.
        IsBought ? _collectButton!.Transform : _collectButton!.Transform.Parent!, canvasToDisable: null);

    /// <param name="startingSimulation">The generator was just bought: the player is looking at it already.</param>
    void UpgradeSimulator(bool startingSimulation)
    {
        if (simulation == null) return;
        isComingToLight = startingSimulation;
        simulation.OnUpgrade(GetSimulatorLevel(), IsAutomated, generatorAlignment, startingSimulation ? WelcomeCrew : FocusOnRoom());
        UpdateAssignedCrew();
    }

    void WelcomeCrew()
    {
        isComingToLight = false;
        UpdateButtons();
        if (!OpensInSight) return;
        OpensInSight = false;
        OpenedInSight.Raise();
    }

    void UpgradeCharacter(string currencyId, bool isNew) => simulation?.OnCharacterUpgrade(currencyId, FocusOnRoom(isVisit: isNew));

    /// <returns>The action that the room calls when its own presentation is over.</returns>
    Action? FocusOnRoom(bool isVisit = false)
    {
        if (simulation!.CurrentGeneratorLevel < 0) return null;
        focus!.Begin(GENERATOR_UPGRADE_CAMERA_LERP_TIME, isVisit);
        return focus.End;
    }

    /// <summary>A closed room has no other level to show, only by how much more it will pay.</summary>
    IEnumerator FocusOnClosedRoom()
    {
        focus!.Begin(GENERATOR_UPGRADE_CAMERA_LERP_TIME);
        yield return Wait.Seconds(closedRoomSeconds);
        focus.End();
    }

    /// <summary>With nothing for the room to show, the player sees which one it is.</summary>
    void FocusCameraOnGenerator() => focus!.BeginForGlide(GENERATOR_UPGRADE_CAMERA_LERP_TIME, welcomeSeconds);

    public void OnPanelHidden(IPanel panel) => WelcomeCharacter();

    /// <summary>After the newcomer's card and story, and after whatever else is being presented.</summary>
    void WelcomeCharacter()
    {
        if (!readyToDoCharacterUnlockEffects || !FreeMoment.IsScreenFree || obtainedCharacters.Exists(IsStillToBeGreeted)) return;
        var id = obtainedCharacterID;
        readyToDoCharacterUnlockEffects = false;
        obtainedCharacterID = null;
        if (inAscension) return;
        if (id is not null && simulation?.IsShowing(id) == true) OnUpgradedCharacter(id, isNew: true);
        else FocusCameraOnGenerator();
    }

    static bool IsStillToBeGreeted(IUpgradeableCurrency character) => CharacterIntroductionManager.Instance?.IsWaiting(character) == true;

    public void OnPanelShown(IPanel panel) => worldUpgradeableCurrencyViewEffects.GiveWayTo(panel);

    protected virtual void OnGeneratorUnitTargetHit(GeneratorUnitTargetHitStateAction action)
    {
        var effects = worldUpgradeableCurrencyViewEffects;
        effects.QueueGeneratorUnitTargetHitEffectCoroutine(NerithIdManager.GameCurrencyId!, action.payoutResults, action.startingUnitTargetIndex,
            _collectButton!.Transform, Entity.generatorBalanceData.modifierDatas.FirstOrDefault()?.amounts ?? [], _buyButton.Transform);
        if (!effects.unitTargetHitIsPlaying) effects.PlayNextGeneratorUnitTargetHitEffectCoroutine(_buyButton.Transform);
        _crewMemberUISlider.UpdateCurrentUnitsBarFillAmount(0);
    }
}
