/*
 * Keeps the room's assigned characters by id and passes the room's events on to them. Loading
 * clones a figure onto the next anchor, whose index is the number of entries so far. OnLoad
 * empties the same dictionary, so characters have to be loaded after it. A character's upgrade
 * changes the figure at once and leaves the rest to a routine, which reports its end through the
 * same event as a level-up.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

// The characters who look after the room.
partial class Simulation
{
    /// <summary>Seconds that an upgraded character is presented beyond the time of a level-up.</summary>
    const float additionalCharacterTime = 3;
    /// <summary>
    /// Outlasts the presentation, which takes 2 + 3 = 5 seconds when fadeInTime is 2.
    /// </summary>
    const float upgradeEffectLifetime = 6;

    [Data] SceneObject? characterUpgradeEffect;
    /// <summary>Stands in for a character who has no figure.</summary>
    [Data] AssignedCrewMemberController placeHolderAssignedCrewMemberControllerPrefab;
    /// <summary>Taken in the order in which the characters are loaded.</summary>
    [Data] Transform[] assignedCrewAnchors = [];
    /// <summary>The material of such a stand-in during its upgrade.</summary>
    [Data] Material? characterSimMaterial;

    readonly Dictionary<string, AssignedCrewMemberController> assignedCrewMemberControllers = [];

    public int AssignedCrewPlaces => assignedCrewAnchors.Length;

    /// <summary>A character who finds no free anchor stays out.</summary>
    public void LoadAssignedCrewMember(string generatorId, UpgradeableCurrencyUIData? upgradableCurrencyUIData, GeneratorAlignment alignment)
    {
        // With two anchors, the third character asks for index 2, gets null and is not loaded.
        if (upgradableCurrencyUIData is not { } look || assignedCrewAnchors.ElementAtOrDefault(assignedCrewMemberControllers.Count) is not { } anchor)
            return;
        if (string.IsNullOrEmpty(look.Id))
        {
            NerithLog.LogError("Invalid id for Assigned Crew Member. Unable to load AssignedCrewMemberController");
            return;
        }
        var member = Clone(look.OverworldCharacterController ?? placeHolderAssignedCrewMemberControllerPrefab, anchor.Object);
        member.SetSprite(look.PlaceholderWorkerSprite);
        assignedCrewMemberControllers[look.Id] = member;
        member.Configure(look.Id, fadeMaterial: null);
        member.SetAlignment(alignment);
        member.UpdateAnimationState(member.IsShowing, collecting: false);
        member.ShowAtOnce();
    }

    public void ClearAssignedCrewMembers()
    {
        foreach (var member in assignedCrewMemberControllers.Values)
            if (member != null) Destroy(member.Object);
        assignedCrewMemberControllers.Clear();
    }

    public void ShowAssignedCrew(bool show, string currencyId) => assignedCrewMemberControllers.GetValueOrDefault(currencyId)?.Show(show);

    /// <summary>
    /// False also for an id that has no character here.
    /// </summary>
    public bool IsShowing(string currencyId) => assignedCrewMemberControllers.GetValueOrDefault(currencyId)?.IsShowing == true;

    public void UpdateWorkerCostumes(string costumeId, string associatedCharacterId) =>
        assignedCrewMemberControllers.GetValueOrDefault(associatedCharacterId)?.CrewAnimationController?.UpdateCostume(costumeId);

    /// <param name="currencyID">Also means every character whose id contains it.</param>
    public void OnCharacterUpgrade(string currencyID, Action? whenDone = null)
    {
        // Stays null if no id matches; the routine runs even then, so that whenDone still comes.
        // Of several matches, the last one is presented.
        AssignedCrewMemberController? upgraded = null;
        foreach (var (id, member) in assignedCrewMemberControllers)
        {
            if (!id.Contains(currencyID)) continue;
            upgraded = member;
            member.Configure(id, characterSimMaterial);
            member.OnUpgradeIn();
            if (characterUpgradeEffect != null)
            {
                var effect = Clone(characterUpgradeEffect, member.UpgradeEffectSpawnLocation.Object);
                WorldFocus.SetLayer(effect, inFront: true);
                Destroy(effect, upgradeEffectLifetime);
            }
            effectController?.StartEffect(upgradeAudioEffect);
        }
        StartRoutine(PresentCharacter(upgraded, whenDone));
    }

    IEnumerator PresentCharacter(AssignedCrewMemberController? member, Action? whenDone)
    {
        yield return Wait.Seconds(fadeInTime);
        if (member != null)
        {
            member.Cheer();
            yield return Wait.Seconds(additionalCharacterTime);
        }
        // Checked anew, because ClearAssignedCrewMembers may have destroyed the figure during the
        // wait.
        if (member != null) member.RestoreDefaultMaterial();
        // A character's upgrade does not change the room's level, so listeners get the level that
        // the room has at this moment.
        onUpgradeComplete?.Invoke(currentGeneratorLevel);
        whenDone?.Invoke();
    }

    /// <summary>
    /// Serves both Tell and the steps of a level-up. A missing figure is logged and passed over, so
    /// that the others still get the call. The action must not load a character, since adding to
    /// the dictionary makes the running loop throw.
    /// </summary>
    void ToAssignedCrew(Action<AssignedCrewMemberController> action)
    {
        foreach (var (id, member) in assignedCrewMemberControllers)
            if (member == null) NerithLog.LogError($"AssignedCrewMemberController for key {id} is null");
            else action(member);
    }
}
