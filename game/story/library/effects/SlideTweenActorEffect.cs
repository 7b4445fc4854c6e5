/*
 * Moves and turns an actor with up to two tweens in one sequence. Activate reads the blocking's
 * data, puts the actor at its start and lets both tweens run side by side; Deactivate stops them.
 * The data classes store the settings and make a new effect on request.
 */
using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>
/// None is the default of the stored field, so untouched data makes Activate return at once,
/// without even a turn.
/// </summary>
public enum SlideType { None, SlideIn, SlideOut }

/// <summary>Slides an actor from a point to its place, or from its place to a point, and may turn it meanwhile.</summary>
public class SlideTweenActorEffect : IActorEffectModule
{
    Sequence? _tween;

    public void Activate(IActor actor, IStorySequenceBlockingData blockingData)
    {
        if (blockingData.ActorEffectModuleData is not ISlideTweenActorEffectData { SlideType: not SlideType.None } slide) return;
        var (place, seconds) = (actor.Transform, slide.SlideDurationSeconds);
        _tween = new();
        // The right side is read in full before the position is written, so the actor's place
        // isn't lost. With the place at 0 and the point at 5, SlideIn puts the actor at 5 and ends
        // at 0; SlideOut leaves it at 0 and ends at 5.
        if (slide.SlideCurve is { } moving)
        {
            (place.LocalPosition, var end) = slide.SlideType == SlideType.SlideIn ? (slide.SlidePoint, place.LocalPosition) : (place.LocalPosition, slide.SlidePoint);
            // Positions are local, so the slide point is relative to the actor's parent.
            _tween.Insert(0, Tween.To(place, () => place.LocalPosition, now => place.LocalPosition = now, end, seconds).Ease(moving));
        }
        // Leaving here keeps the slide, which is already in the sequence.
        if (slide.RotationCurve is not { } turning) return;
        // The start rotation replaces the actor's own at once, for SlideOut as well as SlideIn.
        place.LocalAngles = slide.StartRotation;
        // Inserted at 0 like the slide, and equally long, so that both begin and end together.
        _tween.Insert(0, Tween.To(place, () => place.LocalRotation, now => place.LocalRotation = now, Transform.FromAngles(slide.EndRotation), seconds).Ease(turning));
    }

    /// <summary>The actor stays where it has got to.</summary>
    public void Deactivate()
    {
        // Without this the old tween would go on writing to the actor's place in the next frame.
        _tween?.Kill();
        _tween = null;
    }

    public void InternalUpdate(float deltaSeconds) { }
}

public interface ISlideTweenActorEffectData : IActorEffectModuleData
{
    SlideType SlideType { get; }
    float SlideDurationSeconds { get; }
    Vector3 SlidePoint { get; }
    /// <summary>Without a curve the actor doesn't move.</summary>
    Curve? SlideCurve { get; }
    /// <summary>Degrees.</summary>
    Vector3 StartRotation { get; }
    Vector3 EndRotation { get; }
    /// <summary>Without a curve the actor doesn't turn.</summary>
    Curve? RotationCurve { get; }
}

public class SlideTweenActorEffectData : ISlideTweenActorEffectData
{
    [Data] SlideType _slideType;
    [Data] float _slideDurationSeconds;
    [Data] Vector3 _slidePoint;
    [Data] Curve? _slideCurve;
    [Data] Vector3 _startRotation, _endRotation;
    [Data] Curve? _rotationCurve;

    public SlideType SlideType => _slideType;
    public float SlideDurationSeconds => _slideDurationSeconds;
    public Vector3 SlidePoint => _slidePoint;
    public Curve? SlideCurve => _slideCurve;
    public Vector3 StartRotation => _startRotation;
    public Vector3 EndRotation => _endRotation;
    public Curve? RotationCurve => _rotationCurve;
    /// <summary>
    /// Each effect keeps its own sequence, so actors that share this data don't stop each other's
    /// slide.
    /// </summary>
    public IActorEffectModule Instantiate() => new SlideTweenActorEffect();
}

public class SlideTweenActorEffectDataAsset : BaseActorEffectModuleDataAsset
{
    [Data] SlideTweenActorEffectData _data = new();

    public override string InspectorHelpText => "Can apply a slide in or slide out tween effect to actors in slots.";
    public override IActorEffectModuleData Data => _data;
}
