using System.Collections;
using AssetBundles;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

// The room above the console, and who stands in it.
partial class WorldGeneratorView
{
    [Data] Image _generatorIDIcon;
    [Data] Transform simulationAnchor;
    /// <summary>A room that was left in the scene to look at.</summary>
    [Data] Simulation? baseSimulation;
    /// <summary>The number of crew units that bring one more figure of light.</summary>
    [Data] int _crewUnitsPreLumaroomCrew = 15;
    /// <summary>Seconds from one new figure to the next, at the least.</summary>
    [Data] float _crewRepresentativeSuppressionTime = 7;
    [Data] Transform automationAnimationAnchor;
    /// <summary>The tags that make a card one of the room's characters. If there are none, the view's target tags do.</summary>
    [Data] string[] _assignedCharactersTags = [];

    Simulation? simulation;
    AutomationHandler? automationHander;
    GeneratorUIDataAsset? generatorUIDataAsset;
    double _crewRepresentativeSuppressionTimer;
    int _currentLumaroomCrew;
    /// <summary>All characters who have a place in the room, whether the player has met them or not.</summary>
    readonly List<IUpgradeableCurrency> obtainedCharacters = [];

    public Simulation? Simulation => simulation;
    public int CurrentSimulationLevel => GetSimulatorLevel();

    /// <summary>Whoever makes the rounds is here just now, with a trolley that needs the room.</summary>
    bool IsBeingServed => automationHander?.Visitor is { IsVisiting: true } visitor && visitor.InParents<WorldGeneratorView>() == this;

    string? OwnCardId => Entity.generatorData.associatedUpgradeableCurrencyIds.FirstOrDefault();

    int GetSimulatorLevel() => _entity is null || Units < 1 ? 0 : 1 + GetGeneratorUpgradeableCurrencyLevel();

    int GetGeneratorUpgradeableCurrencyLevel() => OwnCardId is { } id ? _entityResolver!.Resolve<IUpgradeableCurrency>(id)?.level ?? 0 : 0;

    void RemoveBaseSimulation()
    {
        Destroy(baseSimulation?.Object);
        baseSimulation = null;
    }

    IEnumerator LoadSimulation()
    {
        generatorUIDataAsset = UIDatabaseContainer.Instance?.GetGenerator(Entity.staticDataId, useEventContext: true);
        if (generatorUIDataAsset is null) yield break;
        _generatorIDIcon.Sprite = generatorUIDataAsset.Icon;
        if (generatorUIDataAsset.LevelledGenerator?.GetTrainingProgram(0)
                is not { SimulationReference: { AssetName.Length: > 0 } reference } trainingProgramDataAsset || simulation != null) yield break;

        // The room is made here and not in the callback, which may come after the view was cleaned up.
        (bool Done, SceneObject? Template) load = default;
        reference.LoadAsset(template => load = (true, template));
        while (!load.Done) yield return null;
        if (load.Template?.Get<Simulation>() is not { } room)
        {
            AssetBundleLog.LogError($"[Asset Bundle] Unable to Find Asset {reference.AssetName}!");
            yield break;
        }
        simulation = Clone(room, simulationAnchor.Object);
        simulation.Object.Add<AssetBundleUnloaderOnDestroy>().AssetBundleName = reference.BundleName;
        simulation.LoadSimulationsAnimationsArray(trainingProgramDataAsset.GetSimulationAnimations);
        LoadSimulator(GetSimulatorLevel(), IsAutomated);
        UpdateSimulatedCrew(force: true);
        LoadAssignedCrewMembers();
    }

    void LoadSimulator(int level, bool automated) => simulation?.OnLoad(level, automated, generatorAlignment);

    void UnloadSimulation()
    {
        // The room goes at the end of the frame, and must not tell of a level-up meanwhile.
        simulation?.Object.SetActive(false);
        Destroy(simulation?.Object);
        simulation = null;
        obtainedCharacters.Clear();
    }

    /// <param name="force">All figures at once; else one more at the most, and not soon after the last.</param>
    void UpdateSimulatedCrew(bool force)
    {
        if (simulation == null || !force && Clock.Now < _crewRepresentativeSuppressionTimer) return;
        var excess = generatorUIDataAsset!.ExcessCrewSettings;
        var target = Units < 1 ? 0
            : Targets.GetGeneratorUnitTargetIndex(Units) + (_crewUnitsPreLumaroomCrew == 0 ? 0 : Units / _crewUnitsPreLumaroomCrew) + 1;
        if (force) _currentLumaroomCrew = target;
        else if (target > _currentLumaroomCrew)
        {
            _crewRepresentativeSuppressionTimer = Clock.Now + _crewRepresentativeSuppressionTime;
            _currentLumaroomCrew++;
            if (_currentLumaroomCrew > excess.stationaryCrewLimit && !IsBeingServed) GeneratorUnitVisits.Instance?.Expect(simulation.HoloCrewController, excess);
        }
        simulation.HoloCrewController.UpdateLumaroomCrew(Units < 1 ? 0 : Math.Min(_currentLumaroomCrew, excess.stationaryCrewLimit));
    }

    void ClearLumaroomCrew()
    {
        _currentLumaroomCrew = 0;
        _crewRepresentativeSuppressionTimer = 0;
        simulation?.HoloCrewController.ClearHoloCrew();
    }

    void ClearAssignedCrewMembers() => simulation?.ClearAssignedCrewMembers();

    /// <summary>The characters that improve this generator alone.</summary>
    IEnumerable<IUpgradeableCurrency> AssignedCharacters => (_modifiers ?? []).OfType<IUpgradeableCurrency>().Where(card =>
        _tagService!.ContainsAnyTags(card.tagDatas, _assignedCharactersTags.Length > 0 ? _assignedCharactersTags : _targetCurrencyTags)
        && card.upgradeableId != OwnCardId && !_tagService.ContainsTag(card.tagDatas, NerithIdManager.PrizeAreaTag)
        && card.modifierDataCollection.modifierDatas.Any(data => !data.affectAll && data.modifiableId == Entity.modifiableData.modifiableId));

    void LoadAssignedCrewMembers()
    {
        foreach (var character in AssignedCharacters)
        {
            var id = character.upgradeableId;
            if (UIDatabaseContainer.Instance!.GetUpgradeableCurrencyUIData(id, useEventContext: true) is not { } look)
            {
                NerithLog.LogError($"Unable to locate UpgradeableCurrencyUIDataAsset for iUpgradeableCurrency Worker Id {id}");
                continue;
            }
            simulation!.LoadAssignedCrewMember(Entity.instanceId, look, generatorAlignment);
            obtainedCharacters.Add(character);
        }
        UpdateAssignedCrew();
    }

    void UpdateAssignedCrew()
    {
        foreach (var character in obtainedCharacters) UpdateAssignedCharacter(character.obtained, character.upgradeableId, isCurrencyObtainedAction: false);
    }

    void UpdateAssignedCharacter(bool show, string upgradableCurrencyId, bool isCurrencyObtainedAction)
    {
        if (simulation == null) return;
        if (isCurrencyObtainedAction && !simulation.IsShowing(upgradableCurrencyId)) obtainedCharacterID = upgradableCurrencyId;
        simulation.UpdateWorkerCostumes(_costumeService.GetCurrentCostumeIDForCharacter(upgradableCurrencyId), upgradableCurrencyId);
        simulation.ShowAssignedCrew(show && GetSimulatorLevel() > 0, upgradableCurrencyId);
    }

    public void UpdateAssignedCrewCostumes(SetCostumeChangedAction action) => simulation?.UpdateWorkerCostumes(action.CostumeId, action.AssociatedCharacterId);
}
