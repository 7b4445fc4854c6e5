/*
 * Carries the authored parts of a picture actor, which SpriteActor uses on the copy and
 * SpriteActorData reads from the template.
 */
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>The template of a picture on the stage.</summary>
public class SpriteActorAnimation : Component
{
    [Data] SpriteRenderer? _renderer;
    [Data] SortingGroup? _sortingGroup;
    [Data] ClipPlayer? _animation;
    [Data] Transform? _focalPoint;
    [Data] SSESpriteEffectManager? _sseSpriteEffectManager;
    public bool HoloGlitchDefault;

    public SpriteRenderer? Renderer => _renderer;
    public SortingGroup? SortingGroup => _sortingGroup;
    public ClipPlayer? Animation => _animation;
    public Transform? FocalPoint => _focalPoint;
    public SSESpriteEffectManager? _SSESpriteEffectManager => _sseSpriteEffectManager;
    /// <summary>
    /// Set by SpriteActorData.Instantiate once the copy exists, so a copy made there leads back to
    /// its data.
    /// </summary>
    public SpriteActorData? SpriteActorData { get; set; }
}
