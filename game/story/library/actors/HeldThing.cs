using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>Keeps a prop in the hand of the figure that holds it, behind the fingers. What is held at both ends lies between two hands.</summary>
public class HeldThing : Component
{
    /// <summary>The prop stays upright and is never mirrored, as there may be words on it. Its place and turn are those for a figure that looks right.</summary>
    [Data] Transform thing;
    [Data] SpriteRenderer? fingers, otherFingers;
    [Data] bool isHeldAtBothEnds;
    /// <summary>The distance between the prop's ends.</summary>
    [Data] float width = 0.5f;

    SkeletalActor? holder;
    Vector3 place;
    float turn;

    protected override void HandleWake() => (place, turn) = (thing.LocalPosition, thing.LocalAngles.Z);

    public void GiveTo(SkeletalActor? actor)
    {
        holder = actor;
        foreach (var hand in new[] { fingers, otherFingers })
            if (hand != null)
            {
                hand.On = actor?.Fingers != null && (hand == fingers || isHeldAtBothEnds);
                hand.Sprite = actor?.Fingers;
            }
        Follow();
    }

    // The figure has moved by now.
    protected override void HandleLateFrame() => Follow();

    void Follow()
    {
        if (holder is null || holder.Hand(isNear: false) is not var (wrist, palm)) return;
        var size = Vector3.Distance(wrist, palm) / SkeletalActor.PalmLength;
        var side = holder.IsFlipped ? -1 : 1;
        (Transform.Position, Transform.LocalScale) = (palm, new(size));
        Close(fingers, wrist, palm, side);
        if (!isHeldAtBothEnds || holder.Hand(isNear: true) is not var (otherWrist, otherPalm))
        {
            (thing.LocalPosition, thing.LocalAngles) = (place with { X = side * place.X }, new(0, 0, side * turn));
            return;
        }
        Close(otherFingers, otherWrist, otherPalm, side);
        var (left, right) = side > 0 ? (otherPalm, palm) : (palm, otherPalm);
        var span = right - left;
        (thing.Position, thing.LocalAngles) = ((left + right) / 2, new(0, 0, float.RadiansToDegrees(MathF.Atan2(span.Y, span.X))));
        thing.LocalScale = new(span.Length() / size / width);
    }

    static void Close(SpriteRenderer? hand, Vector3 wrist, Vector3 palm, int side)
    {
        if (hand == null) return;
        var along = palm - wrist;
        (hand.Transform.Position, hand.Transform.LocalAngles) = (wrist, new(0, 0, float.RadiansToDegrees(MathF.Atan2(along.X, -along.Y))));
        hand.FlipX = side < 0;
    }
}
