using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>A thing on the stage of a tapping game.</summary>
public class MiniGameProp : DataAsset
{
    /// <summary>Tells what part of the prop dissolves.</summary>
    public enum PropType { SkeletalAsset, UIImage, UIParticle }

    [Data] SceneObjectAssetReference propReference = new();
    [Data] PropType typeOfProp;
    [Data] Vector3 positionToSpawn, propScale = Vector3.One;
    [Data] bool toBeDissolved;
    /// <summary>The prop's first child grows all through the game, and events knock it back.</summary>
    [Data] bool toBeScaled;

    public SceneObjectAssetReference PropReference => propReference;
    public PropType TypeOfProp => typeOfProp;
    public Vector3 PositionToSpawn => positionToSpawn;
    public Vector3 PropScale => propScale;
    public bool ToBeDissolved => toBeDissolved;
    public bool ToBeScaled => toBeScaled;
}
