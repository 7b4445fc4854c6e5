using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>Lends the clips of one figure to others with the same bones.</summary>
[Unused]
public class SkeletonAnimationModifierAsset : DataAsset
{
    public Figure? skeletonJSON;

    IReadOnlyList<Clip>? _cachedAnimations;

    public void Apply(Figure? skeletonData)
    {
        if (skeletonData == null || skeletonJSON == null) Logs.Error("Cannot apply SkeletonSkinModifier.... modifier and/or data are null.");
        else skeletonData.Clips = _cachedAnimations ??= skeletonJSON.Clips;
    }

    protected override void HandleDestroy() => _cachedAnimations = null;
}
