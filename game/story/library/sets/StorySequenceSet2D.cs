using Engine.Drawing;

namespace StorySequence;

public class StorySequenceSet2D : StorySequenceSetBase<ActorSlot2D, CameraAngle2D>
{
    /// <summary>The background's material takes the blur of each frame, for every copy of the set.</summary>
    public SpriteRenderer? backgroundSpriteRenderer;
}
