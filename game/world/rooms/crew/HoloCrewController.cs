/*
 * Builds a generator's crew figures, places them on anchors and shows as many as the crew count
 * asks for. InitializeHoloCrew clones them onto the fallback anchors and hides them;
 * SetHoloCrewAnchors then moves the same clones to the anchors of a level, and UpdateLumaroomCrew
 * makes them visible. The member list and the current anchor array are matched by index
 * throughout. Figures and visitors take the material of the group beside this component, so that
 * they fade with the crew.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The few figures of light that stand for all of a generator's crew units.</summary>
public class HoloCrewController : NerithBehaviour
{
    /// <summary>For rooms without figures of their own: one of these for each sprite of <see cref="temporaryCrew"/>.</summary>
    [Data] HoloCrewMemberController? placeHolderHoloCrewMemberControllerPrefab;
    [Data] Sprite[] temporaryCrew = [];
    [Data] HoloCrewMemberController?[] holoCrewMemberControllerPrefabs = [];
    /// <summary>The places of the figures at a level that names none.</summary>
    [Data] Transform[] fallbackHoloCrewAnchors = [];
    [Data] BaseFadeController? fadeController;
    /// <summary>The middle of the floor, for those who will not stay.</summary>
    [Data] Transform visitorAnchor;

    /// <summary>
    /// The position in this list, not in the prefab array, chooses a figure's anchor in
    /// SetHoloCrewAnchors.
    /// </summary>
    readonly List<HoloCrewMemberController> holoCrewMemberControllers = [];
    Transform?[] holoCrewAnchors = [];

    public BaseFadeController? FadeController => fadeController;
    public int HoloCrewAnchorsCount => holoCrewAnchors.Length;
    public IReadOnlyList<HoloCrewMemberController> Members => holoCrewMemberControllers;

    protected override void Deinitialise()
    {
        // Figures hang under anchors, which may belong to a level and not to this object, so they
        // are destroyed one by one.
        ClearHoloCrew();
        base.Deinitialise();
    }

    /// <summary>Builds the figures, all hidden.</summary>
    public void InitializeHoloCrew()
    {
        // Must be set before Build, which reads it. Figures from an earlier call are not removed
        // here, so ClearHoloCrew has to come first when building again.
        holoCrewAnchors = fallbackHoloCrewAnchors;
        // With three prefabs and two anchors, indexes 0 and 1 are built and index 2 is only
        // logged.
        for (var i = 0; i < holoCrewMemberControllerPrefabs.Length; i++)
            if (i >= holoCrewAnchors.Length) NerithLog.LogError($"Invalid Lumaroom Crew Anchor at index {i}. Skipping HoloCrew creation");
            else if (holoCrewMemberControllerPrefabs[i] is not { } template) NerithLog.LogError($"Invalid Lumaroom Crew Prefab at index {i}");
            else Build(template, i);

        // Placeholders step in when no figure was built, which covers both an empty prefab array
        // and one whose entries were all rejected.
        if (holoCrewMemberControllers.Count == 0 && placeHolderHoloCrewMemberControllerPrefab is { } plain)
            for (var i = 0; i < temporaryCrew.Length; i++)
                if (i >= holoCrewAnchors.Length) NerithLog.LogError($"Invalid Lumaroom Crew Anchor at index {i}");
                else Build(plain, i).SetSprite(temporaryCrew[i]);
        UpdateLumaroomCrew(0);
    }

    HoloCrewMemberController Build(HoloCrewMemberController template, int anchor)
    {
        var member = Clone(template, holoCrewAnchors[anchor]!.Object);
        // The figures move on to a level's anchors, and must not fade with that level's props.
        FadeWithCrew(member.Renderer);
        holoCrewMemberControllers.Add(member);
        return member;
    }

    void FadeWithCrew(Renderer figure)
    {
        // Without a group the figure keeps the material it was cloned with.
        if (Get<MaterialGroup>() is { } group) figure.SharedMaterial = group.Material;
    }

    /// <summary>
    /// The visitor is not added to the member list, so UpdateLumaroomCrew and ClearHoloCrew pass it
    /// by and its removal is left to the caller.
    /// </summary>
    public GeneratorUnitVisitor Receive(GeneratorUnitVisitor template)
    {
        var visitor = Clone(template, visitorAnchor.Object);
        FadeWithCrew(visitor.Figure);
        return visitor;
    }

    public void SetHoloCrewAnchors(Transform?[]? levelledHoloCrewAnchors)
    {
        if (levelledHoloCrewAnchors is not { Length: > 0 })
            NerithLog.LogError("Unable to Update HoloCrew Anchors. Using Fallback Anchors Note: This May Cause issues with layering so should be addressed.");
        // Null and an empty array both lead to the fallback anchors. The array is kept by
        // reference.
        holoCrewAnchors = levelledHoloCrewAnchors is { Length: > 0 } ? levelledHoloCrewAnchors : fallbackHoloCrewAnchors;

        for (var i = 0; i < holoCrewMemberControllers.Count; i++)
        {
            var member = holoCrewMemberControllers[i];
            if (member == null) NerithLog.LogError($"Invalid Lumaroom Crew Member Controller at index {i}.");
            else if (i >= holoCrewAnchors.Length)
            {
                NerithLog.LogError($"Invalid Lumaroom Crew Anchor Controller at index {i}. Hiding HoloCrewController");
                // Nothing in this method shows the figure again, even if a later level has an
                // anchor for it; that takes a call of UpdateLumaroomCrew with a high enough count.
                member.Object.SetActive(false);
            }
            else
            {
                if (holoCrewAnchors[i] == null)
                    NerithLog.LogError($"Invalid Lumaroom Crew Anchor Controller at index {i}. HoloCrew at index {i} is now floating in space");
                member.Object.SetParent(holoCrewAnchors[i]?.Object, keepWorld: false);
                // Puts the figure exactly on its anchor, whatever offset it had under the last
                // one.
                member.Transform.LocalPosition = Vector3.Zero;
            }
        }
    }

    /// <summary>Shows so many figures. Only 0 hides any.</summary>
    public void UpdateLumaroomCrew(int lumaroomCrewCount)
    {
        var show = lumaroomCrewCount > 0;
        if (show && holoCrewMemberControllers.Count > HoloCrewAnchorsCount)
            NerithLog.LogError($"No Anchor for crew member of Index {HoloCrewAnchorsCount} and above. "
                + $"There are only {HoloCrewAnchorsCount} anchors available on {Name}. Although we are not stopping these HoloCrewMembers from "
                + "being displayed, you may experience unexpected position/layering issues with HoloCrew. Consider implementing additonal Anchors!");
        // With five figures, a count of 2 shows the first two and leaves the other three as they
        // were. A count of 8 shows all five, as Take stops at the end, and 0 or less hides all
        // five.
        foreach (var member in show ? holoCrewMemberControllers.Take(lumaroomCrewCount) : holoCrewMemberControllers)
        {
            member.Idle();
            member.Object.SetActive(show);
        }
    }

    public void ClearHoloCrew()
    {
        foreach (var member in holoCrewMemberControllers)
            if (member != null) Destroy(member.Object);
        holoCrewMemberControllers.Clear();
    }

    public void OnUpgradeOut() => fadeController?.TweenFadeOut();
    public void OnUpgradeIn() => fadeController?.TweenFadeIn();
    public void ShowAtOnce() => fadeController?.ShowAtOnce();
    public void ResetFade() => fadeController?.ResetFade();

    /// <summary>Has no effect.</summary>
    public void ApplyFadeMaterial(Material material) { }
}
