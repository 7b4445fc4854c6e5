/*
 * Shows one figure of light by swapping its sprite: slot 0 of the behaviour sprites for standing,
 * slot 1 for walking. Idle, Walk and the two clip events all pass through SetBehaviour.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A figure of light. The clip in which it steps out calls <see cref="Stride"/> and <see cref="Stand"/>.</summary>
public class HoloCrewMemberController : Component
{
    [Data] SpriteRenderer spriteRenderer;
    /// <summary>Idle, then walking.</summary>
    [Data] Sprite?[] behaviourSprites = [];

    public SpriteRenderer Renderer => spriteRenderer;

    public void SetSprite(Sprite sprite) => spriteRenderer.Sprite = sprite;
    public void Idle(bool idle = true) => SetBehaviour(0);
    public void Walk(float speed = 1) => SetBehaviour(1);

    void Stand() => Idle();
    void Stride() => Walk();

    public void SetBehaviour(int index)
    {
        // A figure without behaviour sprites keeps the one from SetSprite. Placeholder figures
        // depend on this, since they are idled right after they get their sprite.
        if (behaviourSprites.Length == 0) return;
        // A bad index or an empty slot is logged, and the sprite shown before stays.
        if (index < 0 || index >= behaviourSprites.Length) NerithLog.LogError($"Requested HoloCrewMember Behaviour Index {index} out of range for {Name}");
        else if (behaviourSprites[index] is not { } sprite) NerithLog.LogError($"Requested HoloCrewMember Behaviour at Index {index} in null {Name}");
        else SetSprite(sprite);
    }
}
