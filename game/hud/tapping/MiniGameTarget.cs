using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>A figure that the tapping cheers up. It gives way to each tap, and its face brightens with each milestone.</summary>
public class MiniGameTarget : Component
{
    const float TapSeconds = 0.22f, MoodSeconds = 0.5f;

    [Data] Image face;
    /// <summary>From the glummest to the happiest.</summary>
    [Data] Sprite[] faces = [];
    [Data] Image? glow;
    /// <summary>The parts that give way to a tap, and by how much of their size.</summary>
    [Data] Transform[] squashed = [];
    [Data] Vector2 squash = new(0.05f, -0.06f);
    /// <summary>Hops at each tap, the higher the happier the face is.</summary>
    [Data] Transform? hopper;
    [Data] float hop = 22;

    public int Mood { get; private set; }

    public void SetMood(int mood)
    {
        Mood = Math.Clamp(mood, 0, faces.Length - 1);
        face.Sprite = faces[Mood];
        glow?.TweenAlpha((Mood + 0.5f) / faces.Length, MoodSeconds);
    }

    public void Tap()
    {
        foreach (var part in squashed)
        {
            Tween.Kill(part, complete: true);
            part.PunchScale(new(squash, 0), TapSeconds, vibrato: 8, elasticity: 0.4f);
        }
        if (hopper == null) return;
        Tween.Kill(hopper, complete: true);
        hopper.PunchPosition(new(RandomSource.Range(-hop, hop) / 2, hop * (Mood + 1), 0), TapSeconds, vibrato: 8, elasticity: 0);
    }
}
