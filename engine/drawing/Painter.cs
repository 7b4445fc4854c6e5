using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws for one camera. Areas and points are local ones of the present <see cref="Place"/>: y grows upwards.</summary>
public sealed partial class Painter
{
    /// <summary>Fractions of a pixel that nobody sees.</summary>
    const float Tiny = 0.1f;
    /// <summary>Screens full of pixels that a still group keeps in plain memory as one image, and that all together make anew in one picture.</summary>
    const float MostKept = 1.5f, MostKeptAtOnce = 0.2f;

    static readonly SKSamplingOptions exactly = new(SKFilterMode.Nearest), smoothly = new(SKFilterMode.Linear);

    readonly record struct Clip(SKRect Bounds, Sprite? Shape, Rect Area, bool Sliced, Matrix4x4 Place, Blitter.Backdrop? Below = null);

    readonly SpriteBatch batch;
    readonly Blitter blitter = new();
    readonly TintFilters tints = new();
    readonly List<Clip> clips = [];
    readonly SKPaint paint = new(), veil = new(), ink = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round }, shaded = new();

    SKCanvas canvas = null!;
    Matrix4x4 world = Matrix4x4.Identity;
    // From the world, and from local space, to pixels of the target.
    Matrix3x2 view, place;
    SKRect bounds;
    SKMatrix matrix;
    bool matrixKnown, snapshot;
    int outerState;
    float newlyKept;
    (Sprite Sprite, Rect Area, Colour Colour) slicing;
    Action<Painter>? slice;

    internal Painter() => batch = new(this);

    public Camera Camera { get; private set; } = null!;

    /// <summary>Puts upright pictures on whole pixels, where they are sharpest. Off for what moves: it would tremble.</summary>
    public bool Snaps { get; set; }

    internal Matrix3x2 View => view;

    internal bool IsSnapshot => snapshot;

    /// <summary>Whether the camera stands where it stood in the last picture.</summary>
    internal bool Rests { get; private set; }

    /// <summary>Material of the group or composition that is drawn now, for whatever has none of its own.</summary>
    internal Material? Around { get; set; }

    /// <summary>Whether the painter now draws into an image, by <see cref="Record"/>.</summary>
    internal bool IsRecording { get; private set; }

    internal void Begin(Camera camera, SKCanvas target, SKRect area, Matrix3x2 toPixels, bool snapshot, bool rests)
    {
        Camera = camera;
        canvas = target;
        blitter.Aim(canvas);
        view = toPixels;
        bounds = area;
        this.snapshot = snapshot;
        Rests = rests;
        newlyKept = 0;
        matrixKnown = false;
        outerState = canvas.Save();
        Use(SKMatrix.Identity).ClipRect(area);
        Place = Matrix4x4.Identity;
    }

    internal void End()
    {
        batch.Flush();
        DropClips(0);
        blitter.Aim(null);
        canvas.RestoreToCount(outerState);
    }

    internal void Draw(IDrawn drawn)
    {
        Snaps = true;
        Draw(drawn, 1, static (d, painter, _) => d.Draw(painter));
    }

    /// <summary>Draws one thing. Its failure harms no other.</summary>
    internal void Draw<T>(T drawn, float alpha, Action<T, Painter, float> draw)
    {
        var depth = clips.Count;
        var saved = canvas.SaveCount;
        var seen = bounds;
        var outer = Around;
        try
        {
            draw(drawn, this, alpha);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, (drawn as Component)?.Describe());
            batch.Flush();
            DropClips(depth);
            canvas.RestoreToCount(saved);
            bounds = seen;
            Around = outer;
            matrixKnown = false;
        }
    }

    /// <summary>From the space in which one draws to the world, such as <see cref="Transform.LocalToWorld"/>.</summary>
    public Matrix4x4 Place
    {
        get => world;
        set
        {
            world = value;
            place = value.Flat() * view;
        }
    }

    /// <summary>Pixels of the present target for one local unit.</summary>
    public float Scale => Math.Max(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());

    /// <summary>False when nothing of it would be seen: outside the picture or the clip.</summary>
    public bool Sees(Rect area)
    {
        var seen = place.Around(area);
        return seen.X < bounds.Right && seen.Y < bounds.Bottom && seen.X + seen.Width > bounds.Left && seen.Y + seen.Height > bounds.Top;
    }

    /// <summary>True in a snapshot for what became active after the last picture; see <see cref="DrawList.Pictures"/>.</summary>
    public bool LeavesOut(int activeSince) => snapshot && activeSince == DrawList.Pictures;

    public void Sprite(Sprite sprite, Rect area, Colour colour, Material? material = null)
    {
        if (!Find(sprite, area, colour.A, out var at, out var pixels)) return;
        material ??= Around;
        if (material is { Look.NeedsShader: true }) Effect(pixels, sprite.Size, at, colour, material, material.ResultFor(sprite));
        else Draw(pixels, Matrix3x2.CreateScale(1 / pixels.Scale) * at, ToneOf(colour, material));
    }

    /// <summary>Asks for the pixels that drawing it there would need.</summary>
    internal void AskFor(Sprite sprite, Rect area, float alpha) => Find(sprite, area, alpha, out _, out _);

    /// <summary>Finds the way from the sprite's units, counted from its upper left, to pixels, and the image that suits it.</summary>
    bool Find(Sprite sprite, Rect area, float alpha, out Matrix3x2 at, out Pixels pixels)
    {
        var size = sprite.Size;
        var (x, y) = (area.Width / size.X, area.Height / size.Y);
        at = new Matrix3x2(x, 0, 0, -y, area.X, area.Y + area.Height) * place;
        pixels = default;
        return size is { X: > 0, Y: > 0 } && sprite.At(ScaleOf(at), out pixels, glides: !Snaps || at.M12 != 0, NeedOf(area, alpha));
    }

    Need NeedOf(Rect area, float alpha)
    {
        if (alpha < 0.3f) return Need.Faint;
        var screens = Math.Abs(area.Width * area.Height * place.GetDeterminant()) / (Screen.Area.Width * Screen.Area.Height);
        return alpha >= 1 && place.M12 == 0 && screens >= 0.5f ? Need.Backdrop : Need.Plain;
    }

    static float ScaleOf(Matrix3x2 m) => MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12, m.M21 * m.M21 + m.M22 * m.M22));

    static Tone ToneOf(Colour colour, Material? material)
    {
        if (material is null) return new(colour.ToSkia(), null, SKBlendMode.SrcOver);
        var look = material.Look;
        var filter = material.FilterFor(colour);
        // The filter puts the colour in.
        if (look.Silhouette > 0) colour = Colour.White.WithAlpha(colour.A);
        return new(colour.WithAlpha(colour.A * look.CheapOpacity).ToSkia(), filter, look.Blend);
    }

    /// <param name="at">From the pixels of the image, counted from the upper left of its source, to those of the target.</param>
    void Draw(in Pixels p, Matrix3x2 at, in Tone tone)
    {
        var (w, h) = (p.Source.Width, p.Source.Height);
        var exact = Math.Abs(at.M11 - 1) * w + Math.Abs(at.M21) * h < Tiny && Math.Abs(at.M22 - 1) * h + Math.Abs(at.M12) * w < Tiny;
        if (exact)
        {
            var (x, y) = (MathF.Round(at.M31), MathF.Round(at.M32));
            exact = Snaps || Math.Abs(at.M31 - x) + Math.Abs(at.M32 - y) < Tiny;
            at = Matrix3x2.CreateTranslation(exact ? new(x, y) : at.Translation);
        }

        var source = p.Source;
        if (!exact && p.Padded)
        {
            source.Inflate(1, 1);
            at = Matrix3x2.CreateTranslation(-1, -1) * at;
        }
        if (Blits(p.Image))
        {
            blitter.Draw(source, at, tone, p.Padded);
            return;
        }

        // On the card one call for many; in memory the plain way is by far the fastest.
        if (GraphicsCard.Present)
        {
            var mirrored = at.GetDeterminant() < 0;
            var sign = mirrored ? -1 : 1;
            if (Math.Abs(at.M21 * sign + at.M12) * h < Tiny && Math.Abs(at.M22 * sign - at.M11) * h < Tiny)
            {
                batch.Add(p.Image, source, new(at.M11, at.M12), at.Translation, tone.Colour, !exact, mirrored, tone.Filter, tone.Blend);
                return;
            }
        }

        Dip(tone);
        if (exact && w == p.Image.Width && h == p.Image.Height) Use(SKMatrix.Identity).DrawImage(p.Image, at.M31, at.M32, exactly, paint);
        else
        {
            paint.IsAntialias = !p.Padded && (at.M12 != 0 || at.M21 != 0);
            Use(at.ToSkia()).DrawImage(p.Image, source, SKRect.Create(source.Size), exact ? exactly : smoothly, paint);
            paint.IsAntialias = false;
        }
    }

    /// <summary>True when the blitter is ready to draw that image.</summary>
    bool Blits(SKImage image)
    {
        if (!blitter.Takes(image)) return false;
        batch.Flush();
        return true;
    }

    /// <summary>Makes the paint for images ready.</summary>
    void Dip(in Tone tone)
    {
        batch.Flush();
        paint.Color = SKColors.White.WithAlpha(tone.Colour.Alpha);
        paint.ColorFilter = tints.Get(tone.Colour, tone.Filter);
        paint.BlendMode = tone.Blend;
    }

    /// <summary>Many small pictures of one sprite, each about its middle.</summary>
    internal void Particles(Sprite sprite, ReadOnlySpan<ParticleStamp> stamps, Colour colour, Material? material)
    {
        var size = sprite.Size;
        if (stamps.IsEmpty || size is not { X: > 0, Y: > 0 }) return;
        // The largest decides how fine the pixels must be.
        var largest = 0f;
        foreach (var stamp in stamps) largest = Math.Max(largest, stamp.Size);
        if (!sprite.At(largest / size.X * Scale, out var p)) return;

        material ??= Around;
        var tone = ToneOf(colour, material);
        colour = colour.WithAlpha(tone.Colour.Alpha / 255f);
        // An upright picture turns y round, and so does the way to the screen.
        var mirrored = place.GetDeterminant() > 0;
        var source = p.Source;
        var middle = new Vector2(source.Width, source.Height) / 2;
        if (p.Padded)
        {
            source.Inflate(1, 1);
            middle += Vector2.One;
        }
        var blits = Blits(p.Image);
        foreach (var stamp in stamps)
        {
            var (sin, cos) = MathF.SinCos(stamp.Angle);
            var right = Vector2.TransformNormal(new(cos, sin), place) * (stamp.Size / p.Source.Width);
            var down = mirrored ? new Vector2(right.Y, -right.X) : new Vector2(-right.Y, right.X);
            var corner = Vector2.Transform(stamp.Position, place) - right * middle.X - down * middle.Y;
            var tint = (stamp.Colour * colour).ToSkia();
            if (blits) blitter.Draw(source, new(right.X, right.Y, down.X, down.Y, corner.X, corner.Y), tone with { Colour = tint }, p.Padded);
            else batch.Add(p.Image, source, right, corner, tint, true, mirrored, tone.Filter, tone.Blend);
        }
    }

    /// <summary>Keeps the borders at their size; those that don't fit shrink together.</summary>
    public void Sliced(Sprite sprite, Rect area, Colour colour, Material? material = null)
    {
        material ??= Around;
        if (sprite.Border == Vector4.Zero)
        {
            Sprite(sprite, area, colour, material);
            return;
        }
        if (!Sees(area) || !sprite.At(Scale, out var p, need: NeedOf(area, colour.A))) return;
        if (material is { Look.NeedsShader: true })
        {
            slicing = (sprite, area, colour);
            KeptPicture? kept = material.ResultFor((sprite, area.Size));
            Composed(material, area, ref kept, HashCode.Combine(p.Version, colour), slice ??= static p => p.Sliced(p.slicing.Sprite, p.slicing.Area, p.slicing.Colour));
            return;
        }

        var at = new Matrix3x2(1 / p.Scale, 0, 0, -1 / p.Scale, area.X, area.Y + area.Height) * place;
        var into = SKRect.Create(area.Width * p.Scale, area.Height * p.Scale);
        if (at.M12 == 0 && at.M21 == 0 && Math.Abs(at.M11 - 1) < 0.01f && Math.Abs(at.M22 - 1) < 0.01f)
        {
            into = Snaps ? SKRect.Create(MathF.Round(at.M31), MathF.Round(at.M32), MathF.Round(into.Width), MathF.Round(into.Height))
                : SKRect.Create(at.M31, at.M32, into.Width, into.Height);
            at = Matrix3x2.Identity;
        }
        var tone = ToneOf(colour, material);
        var isTilted = at.M12 != 0 || at.M21 != 0;
        if (!isTilted && Blits(p.Image))
        {
            blitter.Draw(sprite.Slices(p), into, at, tone);
            return;
        }
        Dip(tone);
        var target = Use(at.ToSkia());
        // A lattice's own edges are hard, and show steps when it is tilted.
        if (isTilted)
        {
            target.Save();
            target.ClipRect(SKRect.Inflate(into, -0.5f, -0.5f), antialias: true);
        }
        target.DrawImageLattice(p.Image, sprite.Slices(p), into, SKFilterMode.Linear, paint);
        if (isTilted) target.Restore();
    }

    /// <param name="amount">Shown share.</param>
    /// <param name="origin">Lines: 0 from the left or below, 1 from the other end. Arcs: the corner or side, from below left or below on, clockwise.</param>
    /// <param name="ring">Width of the ring that the sprite shows, for round ends.</param>
    public void Filled(Sprite sprite, Rect area, float amount, FillWay way, int origin, bool clockwise, Colour colour, Material? material = null, float ring = 0)
    {
        if (amount <= 0) return;
        if (amount < 1)
            if (way is FillWay.Horizontal or FillWay.Vertical)
            {
                var part = area.Size * (way == FillWay.Horizontal ? new Vector2(amount, 1) : new Vector2(1, amount));
                PushClip(Rect.Between(origin == 0 ? area.Min : area.Max - part, origin == 0 ? area.Min + part : area.Max));
            }
            else
            {
                PushClip(area);
                using var wedge = way.Wedge(area, amount, origin, clockwise, ring);
                Use(place.ToSkia()).ClipPath(wedge, antialias: true);
            }
        Sprite(sprite, area, colour, material);
        if (amount < 1) PopClip();
    }

    /// <param name="part">In shares of the texture, from its lower left; beyond 0 to 1 it repeats.</param>
    public void Texture(Texture texture, Rect area, Rect part, Colour colour, Material? material = null)
    {
        const int most = 64;
        material ??= Around;
        if (part is not { Width: > 0, Height: > 0 } || !texture.At(ScaleOf(place) * area.Width / part.Width / texture.Width, out var p)) return;
        if (material is { Look.NeedsShader: true })
        {
            var size = new Vector2(texture.Width, texture.Height);
            Effect(p, size, new Matrix3x2(area.Width / size.X, 0, 0, -area.Height / size.Y, area.X, area.Y + area.Height) * place, colour, material, material.ResultFor(texture));
            return;
        }
        // Piece by piece, as a repeating shader needs an image of its own.
        var (left, below) = (MathF.Floor(part.X), MathF.Floor(part.Y));
        var (columns, rows) = (MathF.Ceiling(part.X + part.Width) - left, MathF.Ceiling(part.Y + part.Height) - below);
        if (columns * rows > most) return;
        var tone = ToneOf(colour, material);
        for (var x = left; x < left + columns; x++)
            for (var y = below; y < below + rows; y++)
            {
                var min = Vector2.Max(part.Min, new(x, y));
                var max = Vector2.Min(part.Max, new(x + 1, y + 1));
                var source = new SKRect(p.Source.Left + (min.X - x) * p.Source.Width, p.Source.Bottom - (max.Y - y) * p.Source.Height,
                    p.Source.Left + (max.X - x) * p.Source.Width, p.Source.Bottom - (min.Y - y) * p.Source.Height);
                var scale = area.Size / part.Size;
                var from = area.Min + (new Vector2(min.X, max.Y) - part.Min) * scale;
                var step = scale * (max - min) / new Vector2(source.Width, source.Height);
                Draw(p with { Source = source, Padded = false }, new Matrix3x2(step.X, 0, 0, -step.Y, from.X, from.Y) * place, tone);
            }
    }

    public void Box(Rect area, Colour colour)
    {
        batch.Flush();
        Dip(colour);
        if (place.M12 == 0 && place.M21 == 0)
        {
            var r = place.Around(area);
            ink.IsAntialias = false;
            Use(SKMatrix.Identity).DrawRect(new SKRect(MathF.Round(r.X), MathF.Round(r.Y), MathF.Round(r.X + r.Width), MathF.Round(r.Y + r.Height)), ink);
            ink.IsAntialias = true;
        }
        else Use(place.ToSkia()).DrawRect(area.ToSkia(), ink);
    }

    /// <summary>Makes the ink for plain colours ready.</summary>
    void Dip(Colour colour)
    {
        var tone = ToneOf(colour, Around);
        ink.Color = tone.Colour;
        ink.ColorFilter = tone.Filter;
        ink.BlendMode = tone.Blend;
    }

    /// <param name="start">Left end of the base line.</param>
    /// <param name="contour">Above 0, draws only an outline of that width instead, round at its corners.</param>
    public void Text(SKTextBlob text, Vector2 start, Colour colour, float contour = 0)
    {
        Dip(colour);
        ink.IsStroke = contour > 0;
        ink.StrokeWidth = contour;
        Skia().DrawText(text, start.X, -start.Y, ink);
        ink.IsStroke = false;
    }

    /// <summary>The bare canvas, with its origin at the present place and y growing <b>downwards</b>, until the next call.</summary>
    public SKCanvas Skia()
    {
        batch.Flush();
        return Use((Matrix3x2.CreateScale(1, -1) * place).ToSkia());
    }

    /// <summary>Chooses the matrix that leads from the coordinates of what follows to pixels.</summary>
    internal SKCanvas Use(in SKMatrix wanted)
    {
        if (matrixKnown && wanted == matrix) return canvas;
        canvas.SetMatrix(wanted);
        matrix = wanted;
        matrixKnown = true;
        return canvas;
    }

    /// <summary>Draws something composed of several pieces as one picture through a material.</summary>
    /// <param name="kept">Held by the caller: the result, used again while neither version nor material changes.</param>
    /// <param name="draw">Does the drawing, with this painter. Keep the delegate, or every frame makes a new one.</param>
    public void Composed(Material? material, Rect area, ref KeptPicture? kept, int version, Action<Painter> draw)
    {
        if (material is not { Look.NeedsShader: true })
        {
            var outer = Around;
            Around = material ?? outer;
            draw(this);
            Around = outer;
            return;
        }
        if (area is not { Width: > 0, Height: > 0 } || !Sees(area)) return;
        kept ??= new KeptPicture();
        var at = new Matrix3x2(1, 0, 0, -1, area.X, area.Y + area.Height) * place;
        var scale = ScaleOf(at);
        var input = kept.Input(this, area, scale, version, draw);
        if (input is { } pixels) Effect(pixels, area.Size, at, Colour.White, material, kept);
    }

    /// <summary>Draws something composed of several pieces, which overlap, with one alpha. Costs a layer of its size.</summary>
    public void Faded(float alpha, Rect area, Action<Painter> draw)
    {
        if (alpha <= 0 || !Sees(area)) return;
        if (alpha >= 1)
        {
            draw(this);
            return;
        }
        batch.Flush();
        var seen = place.Around(area).ToSkia();
        if (blitter.HasTarget)
        {
            canvas.Save();
            Use(SKMatrix.Identity).ClipRect(SKRectI.Ceiling(seen, outwards: true));
            using var before = blitter.Keep();
            draw(this);
            batch.Flush();
            blitter.Fade(before, alpha);
        }
        else
        {
            veil.Color = Colour.White.WithAlpha(alpha).ToSkia();
            Use(SKMatrix.Identity).SaveLayer(seen, veil);
            draw(this);
            batch.Flush();
        }
        canvas.Restore();
        matrixKnown = false;
    }

    /// <summary>An area of the world, widened to whole pixels.</summary>
    internal Rect OnPixels(Rect area)
    {
        var seen = view.Around(area);
        Vector2 min = new(MathF.Floor(seen.X), MathF.Floor(seen.Y)), max = new(MathF.Ceiling(seen.X + seen.Width), MathF.Ceiling(seen.Y + seen.Height));
        return Matrix3x2.Invert(view, out var back) ? back.Around(Rect.Between(min, max)) : area;
    }

    /// <summary>Draws part of the world from a kept image. False when it would be too large for one, or has to wait its turn.</summary>
    internal bool Still(Rect area, ref KeptPicture? kept, int version, Action<Painter> draw)
    {
        const float largest = 4096;
        Place = Matrix4x4.Identity;
        Snaps = Rests;
        if (area.Width <= 0 || !Sees(area)) return true;
        var scale = Scale;
        if (Math.Max(area.Width, area.Height) * scale > largest) return false;
        kept ??= new KeptPicture();
        if (!GraphicsCard.Present && !kept.Has(scale, version))
        {
            // Fresh memory is slow to get, and all rooms want theirs in the picture in which the camera comes to rest.
            var screens = area.Width * area.Height * scale * scale / (Screen.Area.Width * Screen.Area.Height);
            if (screens > MostKept || newlyKept > MostKeptAtOnce) return false;
            newlyKept += screens;
        }
        if (kept.Input(this, area, scale, version, draw) is not { } pixels) return false;
        DrawWhole(pixels, area);
        return true;
    }

    /// <summary>Draws what was kept of that part of the world, whatever has changed since. False when there is nothing.</summary>
    internal bool Again(Rect area, KeptPicture? kept)
    {
        if (kept?.Last is not { } pixels) return false;
        Place = Matrix4x4.Identity;
        Snaps = false;
        if (Sees(area)) DrawWhole(pixels, area);
        return true;
    }

    void DrawWhole(in Pixels pixels, Rect area) =>
        Draw(pixels, new Matrix3x2(1 / pixels.Scale, 0, 0, -1 / pixels.Scale, area.X, area.Y + area.Height) * place, ToneOf(Colour.White, null));

    /// <summary>Draws a local area into an image of its own, at that many pixels a unit.</summary>
    internal SKImage? Record(Rect area, float scale, Action<Painter> draw)
    {
        if (!Matrix3x2.Invert(world.Flat(), out var inverse)) return null;
        using var surface = GraphicsCard.Surface((int)MathF.Ceiling(area.Width * scale - 0.01f), (int)MathF.Ceiling(area.Height * scale - 0.01f));
        if (surface is null) return null;
        batch.Flush();
        var outer = (canvas, view, place, world, bounds, Snaps, Around, IsRecording);
        canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        blitter.Aim(canvas);
        matrixKnown = false;
        view = inverse * new Matrix3x2(scale, 0, 0, -scale, -area.X * scale, (area.Y + area.Height) * scale);
        bounds = SKRect.Create(area.Width * scale, area.Height * scale);
        Place = world;
        Around = null;
        IsRecording = true;
        var depth = clips.Count;
        try
        {
            draw(this);
            batch.Flush();
            return surface.Snapshot();
        }
        finally
        {
            // Only after a failure is anything left.
            batch.Flush();
            DropClips(depth);
            (canvas, view, place, world, bounds, Snaps, Around, IsRecording) = outer;
            blitter.Aim(canvas);
            matrixKnown = false;
        }
    }

    /// <param name="at">From the input's units, counted from the upper left, to pixels of the target.</param>
    void Effect(in Pixels input, Vector2 size, Matrix3x2 at, Colour colour, Material material, KeptPicture kept)
    {
        var look = material.Look;
        var scale = ScaleOf(at);
        if (scale <= 0 || look.Hides) return;
        if (!GraphicsCard.Shades)
        {
            CheapEffect(input, size, at, colour, material, kept);
            return;
        }
        var tint = colour.WithAlpha(1);
        if (kept.Result(input, size, scale, tint, look, HashCode.Combine(input.Version, material.Version, material.Id)) is { } done)
        {
            var edge = done.Edge / done.Pixels.Scale;
            Draw(done.Pixels, Matrix3x2.CreateScale(1 / done.Pixels.Scale) * Matrix3x2.CreateTranslation(-edge, -edge) * at,
                new(Colour.White.WithAlpha(colour.A * look.Opacity).ToSkia(), null, look.Blend));
            return;
        }
        batch.Flush();
        using var shader = EffectShader.Build(look, input, size, tint);
        shaded.Shader = shader;
        shaded.Color = Colour.White.WithAlpha(colour.A * look.Opacity).ToSkia();
        shaded.BlendMode = look.Blend;
        var reach = look.Reach;
        Use(at.ToSkia()).DrawRect(-reach, -reach, size.X + 2 * reach, size.Y + 2 * reach, shaded);
        shaded.Shader = null;
    }

    /// <summary>Cuts what follows to a rectangle, within the clip that holds already.</summary>
    public void PushClip(Rect area) => Push(area, null, false);

    /// <summary>Cuts what follows to the shape of a sprite. Costs a layer of its size.</summary>
    public void PushClip(Sprite shape, Rect area, bool sliced = false) => Push(area, shape, sliced);

    void Push(Rect area, Sprite? shape, bool sliced)
    {
        batch.Flush();
        clips.Add(new(bounds, shape, area, sliced, world));
        canvas.Save();
        var r = place.Around(area);
        var cut = new SKRect(MathF.Round(r.X), MathF.Round(r.Y), MathF.Round(r.X + r.Width), MathF.Round(r.Y + r.Height));
        if (Math.Abs(place.M12) + Math.Abs(place.M21) < 1e-4f) Use(SKMatrix.Identity).ClipRect(cut);
        else Use(place.ToSkia()).ClipRect(area.ToSkia(), antialias: true);
        if (!bounds.IntersectsWith(cut)) bounds = SKRect.Empty;
        else bounds.Intersect(cut);
        if (shape is null) return;
        if (blitter.HasTarget) clips[^1] = clips[^1] with { Below = blitter.Keep() };
        else Use(SKMatrix.Identity).SaveLayer(bounds, null);
    }

    /// <summary>Forgets the clips that a failure has left.</summary>
    void DropClips(int from)
    {
        for (var i = from; i < clips.Count; i++) clips[i].Below?.Dispose();
        clips.RemoveRange(from, clips.Count - from);
    }

    public void PopClip()
    {
        var clip = clips[^1];
        clips.RemoveAt(clips.Count - 1);
        batch.Flush();
        if (clip.Shape is { } shape)
        {
            var now = world;
            Place = clip.Place;
            Stencil(shape, clip);
            Place = now;
        }
        canvas.Restore();
        matrixKnown = false;
        bounds = clip.Bounds;
    }

    static readonly SKPaint stencil = new() { BlendMode = SKBlendMode.DstIn };

    /// <summary>Leaves of what was drawn within a clip only what lies below its shape.</summary>
    void Stencil(Sprite shape, in Clip clip)
    {
        if (clip.Below is { } below)
        {
            using (below)
            using (var drawn = blitter.Keep())
            {
                blitter.Clear(drawn.Area);
                DrawStencil(shape, clip);
                blitter.Cut(below, drawn);
            }
            return;
        }
        Use(SKMatrix.Identity).SaveLayer(bounds, stencil);
        DrawStencil(shape, clip);
        canvas.Restore();
        canvas.Restore();
    }

    void DrawStencil(Sprite shape, in Clip clip)
    {
        var outer = Around;
        Around = null;
        if (clip.Sliced) Sliced(shape, clip.Area, Colour.White);
        else Sprite(shape, clip.Area, Colour.White);
        batch.Flush();
        Around = outer;
    }
}
