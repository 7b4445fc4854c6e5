/*
 * Holds the pictures, effects and positions of one crate, readable through properties and
 * identified by gachaId. CrateUIDataAsset stores one such record and takes its Id from it. Some
 * pictures fall back on the locked crate when they are left out.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How one kind of crate looks, closed and as it opens.</summary>
public class CrateUIData : BaseUIData
{
    [Data] string gachaId = "";
    [Data] Sprite? goalIcon, crateLocked, crateLockedCentered, crateUnlocked, crateRewardPreview;
    [Data] Texture? crateLockedMaterialisationMask;
    [Data] Sprite? crateOpenEffectsMask;
    [Data] Vector3 crateOpenEffectsPosition, rewardStartPos;
    [Data] EffectItem? crateOpenMainVFX, crateOpenMaskedVFX;
    /// <summary>The colour behind the parcel on its tile in the store.</summary>
    [Data] Colour backdropColour = Colour.White;

    public Colour BackdropColour => backdropColour;
    public override string Id => gachaId;
    /// <summary>
    /// With only crateLocked set, the goal icon, the centred picture and the reward preview all
    /// show it, while CrateUnlocked is null. If crateLocked is missing too, these are null as well.
    /// </summary>
    public Sprite? GoalIcon => goalIcon ?? crateLocked;
    public Sprite? CrateLocked => crateLocked;
    public Sprite? CrateLockedCentered => crateLockedCentered ?? crateLocked;
    public Sprite? CrateUnlocked => crateUnlocked;
    public Sprite? CrateRewardPreview => crateRewardPreview ?? crateLocked;
    public Texture? CrateLockedMaterialisationMask => crateLockedMaterialisationMask;
    public Sprite? CrateOpenEffectsMask => crateOpenEffectsMask;
    public Vector3 CrateOpenEffectsPosition => crateOpenEffectsPosition;
    public EffectItem? CrateOpenMainVFX => crateOpenMainVFX;
    public EffectItem? CrateOpenMaskedVFX => crateOpenMaskedVFX;
    public Vector3 RewardStartPos => rewardStartPos;
}

/// <summary>
/// Needs no code of its own: the base creates the record and exposes its Id.
/// </summary>
public class CrateUIDataAsset : BaseUIDataAsset<CrateUIData>;
