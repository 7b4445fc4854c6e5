using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>The area in which particles begin, and their first direction.</summary>
public enum ParticleShape
{
    /// <summary>All from one point, upwards.</summary>
    Point,
    /// <summary>From anywhere in a circle, outwards.</summary>
    Circle,
    /// <summary>From a line as wide as the circle, upwards within an angle.</summary>
    Cone,
    /// <summary>From anywhere in a box, upwards.</summary>
    Box,
}

public struct Particle
{
    /// <summary>In the space of the system's object, as all lengths.</summary>
    public Vector2 Position, Velocity;
    public float Size;
    /// <summary>Degrees, and degrees a second.</summary>
    public float Angle, Spin;
    public Colour Colour;
    /// <summary>Seconds that it lives in all, and that are left.</summary>
    public float Lifetime, Left;
}

/// <summary>Sends out many small pictures of one sprite.</summary>
/// <remarks>Below a canvas it is drawn only by the canvas particles of its parent.</remarks>
public sealed class ParticleSystem : Renderer
{
    static readonly Random chance = new(1);

    Particle[] particles = [];
    ParticleStamp[] stamps = [];
    int count;
    float due, delay;
    bool emitting, begun;
    Rect bounds;

    /// <summary>Seconds of sending in one round.</summary>
    [Data] public float Duration { get; set; } = 5;
    [Data] public bool Loop { get; set; } = true;
    [Data] public bool PlayOnWake { get; set; } = true;
    /// <summary>Seconds before the first round.</summary>
    [Data] public Spread StartDelay { get; set; }
    [Data] public Spread Lifetime { get; set; } = 1;
    [Data] public Spread Speed { get; set; } = 1;
    /// <summary>Width of a particle.</summary>
    [Data] public Spread Size { get; set; } = 1;
    /// <summary>Degrees at its start.</summary>
    [Data] public Spread Angle { get; set; }
    /// <summary>Degrees a second.</summary>
    [Data] public Spread Spin { get; set; }
    [Data] public ColourSpread StartColour { get; set; } = Colour.White;
    /// <summary>Particles a second.</summary>
    [Data] public float Rate { get; set; } = 10;
    /// <summary>Particles at the start of each round.</summary>
    [Data] public Spread Burst { get; set; }
    /// <summary>Greatest number of particles that live at once.</summary>
    [Data] public int Limit { get; set; } = 1000;
    /// <summary>Pulls downwards: speed gained in a second.</summary>
    [Data] public float Gravity { get; set; }
    [Data] public ParticleShape Shape { get; set; } = ParticleShape.Cone;
    [Data] public float Radius { get; set; }
    /// <summary>Degrees to either side of upwards.</summary>
    [Data] public float ConeAngle { get; set; } = 25;
    [Data] public Vector2 BoxSize { get; set; } = Vector2.One;
    /// <summary>Factors over the share of its life that is over.</summary>
    [Data] public Curve? SizeOverLife { get; set; }
    [Data] public Curve? AlphaOverLife { get; set; }
    [Data] public float SimulationSpeed { get; set; } = 1;
    [Data] public float DelayMultiplier { get; set; } = 1;
    /// <summary>Share of the particles that are turned and spin the other way.</summary>
    [Data] public float FlipRotation { get; set; }

    [Data]
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Prepare(Object);
        }
    }

    public override Asset? Picture { get => Sprite; set => Sprite = value as Sprite; }

    /// <summary>Seconds into the present round.</summary>
    public float Time { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsEmitting => emitting && !IsPaused;

    /// <summary>The living particles. They go on as they are changed here.</summary>
    public Span<Particle> Living => particles.AsSpan(0, count);

    /// <summary>Whether there are particles, or will be without a further call.</summary>
    public bool IsAlive(bool children = true) => emitting || count > 0 || children && IsAliveBelow(Object);

    static bool IsAliveBelow(SceneObject o)
    {
        foreach (var child in o.ChildList)
            if (child.Get<ParticleSystem>()?.IsAlive(children: false) == true || IsAliveBelow(child)) return true;
        return false;
    }

    /// <summary>Starts, or goes on after a pause.</summary>
    public void Play(bool children = true)
    {
        if (!IsPaused && !emitting)
        {
            Time = due = 0;
            begun = false;
            delay = StartDelay.Pick(chance) * DelayMultiplier;
            emitting = true;
        }
        IsPaused = false;
        IsPlaying = true;
        if (children) Below(Object, static s => s.Play(children: false));
    }

    /// <summary>Sends out no more; what is there lives on unless it is cleared.</summary>
    public void Stop(bool children = true, bool clear = false)
    {
        emitting = IsPlaying = IsPaused = false;
        if (clear) count = 0;
        if (!children) return;
        if (clear) Below(Object, static s => s.Stop(children: false, clear: true));
        else Below(Object, static s => s.Stop(children: false));
    }

    public new void Pause(bool children = true)
    {
        if (IsPlaying) IsPaused = true;
        if (children) Below(Object, static s => s.Pause(children: false));
    }

    static void Below(SceneObject o, Action<ParticleSystem> call)
    {
        foreach (var child in o.ChildList)
        {
            if (child.Get<ParticleSystem>() is { IsActive: true } system) call(system);
            Below(child, call);
        }
    }

    internal override void HandleMotion()
    {
        if (IsPaused || !emitting && count == 0) return;
        var seconds = Clock.DeltaAt(Object) * SimulationSpeed;
        Age(seconds);
        if (emitting) Emit(seconds);
        if (!emitting && count == 0) IsPlaying = false;
        Measure();
    }

    void Age(float seconds)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Left -= seconds;
            if (p.Left <= 0) continue;
            p.Velocity.Y -= Gravity * seconds;
            p.Position += p.Velocity * seconds;
            p.Angle += p.Spin * seconds;
            particles[kept++] = p;
        }
        count = kept;
    }

    void Emit(float seconds)
    {
        if (delay > 0)
        {
            delay -= seconds;
            if (delay > 0) return;
            seconds = -delay;
        }
        while (true)
        {
            if (!begun)
            {
                begun = true;
                Add((int)MathF.Round(Burst.Pick(chance)), 0);
            }
            var step = Math.Min(seconds, Math.Max(0, Duration - Time));
            Time += step;
            due += Rate * step;
            Add((int)due, step);
            due -= (int)due;
            if (Time < Duration) return;
            if (!Loop || Duration <= 0)
            {
                emitting = false;
                return;
            }
            Time = 0;
            begun = false;
            seconds -= step;
        }
    }

    /// <param name="within">Seconds up to now over which the particles were due.</param>
    void Add(int more, float within)
    {
        more = Math.Min(more, Limit - count);
        if (more <= 0) return;
        if (particles.Length < count + more) Array.Resize(ref particles, Math.Min(Limit, Math.Max(count + more, 2 * particles.Length)));
        for (; more > 0; more--)
        {
            var (from, way) = Start();
            var life = Lifetime.Pick(chance);
            var side = chance.NextSingle() < FlipRotation ? -1 : 1;
            var age = within * chance.NextSingle();
            var velocity = way * Speed.Pick(chance);
            if (life <= age) continue;
            particles[count++] = new()
            {
                Position = from + velocity * age,
                Velocity = velocity,
                Size = Size.Pick(chance),
                Angle = Angle.Pick(chance) * side,
                Spin = Spin.Pick(chance) * side,
                Colour = StartColour.Pick(chance),
                Lifetime = life,
                Left = life - age,
            };
        }
    }

    (Vector2 From, Vector2 Way) Start()
    {
        switch (Shape)
        {
            case ParticleShape.Circle:
                var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
                // The root spreads them evenly over the circle.
                return (new Vector2(cos, sin) * (Radius * MathF.Sqrt(chance.NextSingle())), new(cos, sin));
            case ParticleShape.Cone:
                var (x, y) = MathF.SinCos((chance.NextSingle() * 2 - 1) * ConeAngle * MathF.PI / 180);
                return (new((chance.NextSingle() * 2 - 1) * Radius, 0), new(x, y));
            case ParticleShape.Box:
                return (new Vector2(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f) * BoxSize, Vector2.UnitY);
            default:
                return (default, Vector2.UnitY);
        }
    }

    /// <summary>Prepares what is drawn, and the rectangle around it.</summary>
    void Measure()
    {
        if (stamps.Length < count) stamps = new ParticleStamp[particles.Length];
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        var tall = Sprite is { Size.X: > 0 } sprite ? sprite.Size.Y / sprite.Size.X : 1;
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var age = 1 - p.Left / p.Lifetime;
            var size = p.Size * (SizeOverLife?.At(age) ?? 1);
            stamps[i] = new(p.Position, size, p.Angle * MathF.PI / 180, p.Colour.WithAlpha(p.Colour.A * (AlphaOverLife?.At(age) ?? 1)));
            // Turned, it reaches as far as its corners.
            var reach = new Vector2(size * (1 + tall) / 2);
            (min, max) = (Vector2.Min(min, p.Position - reach), Vector2.Max(max, p.Position + reach));
        }
        bounds = count == 0 ? default : Rect.Between(min, max);
    }

    public override Rect LocalBounds => bounds;

    protected override void Paint(Painter painter) => Paint(painter, Colour);

    /// <summary>Draws the particles at the painter's present place.</summary>
    internal void Paint(Painter painter, Colour colour)
    {
        if (Sprite is { } sprite) painter.Particles(sprite, stamps.AsSpan(0, Math.Min(count, stamps.Length)), colour, SharedMaterial);
    }

    internal override int? State => count > 0 || emitting ? null : 0;

    protected override void HandleEnable()
    {
        base.HandleEnable();
        if (PlayOnWake) Play(children: false);
    }

    protected override void HandleDisable()
    {
        base.HandleDisable();
        Stop(children: false, clear: true);
    }
}
