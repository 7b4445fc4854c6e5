using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A picture drawn from an SVG file, at whatever size the window needs.</summary>
public sealed partial class Sprite : Asset
{
    /// <summary>A sprite looks soft when it is drawn more than so much larger than it was made.</summary>
    const float Stretch = 1.25f;
    /// <summary>Drawn this much larger than it was made, as after a small icon of the same file, it is only a smear.</summary>
    const float Smear = 2;
    /// <summary>A sprite that never lies on whole pixels stays sharp only with so many more of them.</summary>
    const float Finer = 1.6f;
    /// <summary>Sizes that stay for so many seconds are worth exact pixels.</summary>
    const double Steady = 0.5;

    /// <summary>Drawn this much smaller than it was made, a sprite looks jagged.</summary>
    const float Shrink = 2.2f;

    readonly AssetFile file;
    // Id of a group of the file that this sprite leaves out.
    readonly string? without;
    SvgArt? art;
    Making? making;
    // Makings that a later one has overtaken, while a worker may still read the file for them.
    List<Making>? overtaken;
    // The same picture for those who show it small, while somebody else shows it large.
    Sprite? small;

    SKImage? image;
    SpritePage? page;
    SKRectI place;
    float scale;
    int generation, made;
    bool failed, padded;

    // The largest size in which the sprite was drawn in this picture, and the one that it has kept to for a while.
    float largest, before;
    int picture = -1;
    double since;
    // Whether anybody drew it at rest, in the same two pictures.
    bool rests, rested;

    SKLattice slices;
    Pixels slicedFor;

    internal Sprite(AssetFile file, string? without = null)
    {
        this.file = file;
        this.without = without;
    }

    [BeforeFirstScene(-100)]
    static void Register()
    {
        later.Clear();
        MayBeLate = false;
        ForgetHolders();
        Assets.Register(".svg", file => new Sprite(file));
        Assets.Register(".svg", file => file.Load<Sprite>(file.Path)?.Texture ?? throw new FileNotFoundException());
    }

    /// <summary>Grows each time its pixels are made anew.</summary>
    internal int Made => made + (small?.Made ?? 0);

    bool Ready => (image is not null || page is not null) && generation == GraphicsCard.Generation;

    SvgArt Art
    {
        get
        {
            if (art is not null) return art;
            try
            {
                return art = SvgArt.Read(file);
            }
            catch (Exception failure)
            {
                // The file may have gone with the sprite, while a worker was reading it.
                if (!IsDestroyed) Log.Error($"{file.FullName} cannot be read: {failure.Message}");
                return art = SvgArt.None;
            }
        }
    }

    /// <summary>In the file's own units, which are the canvas's too.</summary>
    public Vector2 Size => Art.Size;

    /// <summary>Shares of the size, from the lower left.</summary>
    public Vector2 Pivot => Art.Pivot;

    /// <summary>Left, bottom, right and top slices in the file's units; zero for a plain picture.</summary>
    public Vector4 Border => Art.Border;

    /// <summary>So many of the file's units make one unit of the world.</summary>
    public float UnitsPerWorldUnit => Art.UnitsPerWorldUnit;

    /// <summary>The sprite's place in its texture: all of it, as each sprite has a texture of its own.</summary>
    public Rect TextureRect => new(0, 0, Size.X, Size.Y);

    public Texture Texture => field ??= new SpriteTexture(this);

    /// <summary>The groups "contour" and "art" of the file, each alone: so one outline can surround several sprites. Null without them.</summary>
    internal (Sprite Contour, Sprite Art)? Layers
    {
        get
        {
            if (layersKnown) return layers;
            layersKnown = true;
            if (SvgArt.HasLayers(file)) layers = (new(file, without: SvgArt.ArtLayer), new(file, without: SvgArt.ContourLayer));
            return layers;
        }
    }

    (Sprite Contour, Sprite Art)? layers;
    bool layersKnown;

    /// <param name="glides">Adds a transparent border, as the pages on a graphics card have: the edges need no smoothing then.</param>
    void Make(float size, bool glides = false)
    {
        if (making is { } m && m.Wanted >= size) return;
        // Each run asks for the window's scale. Who walks or breathes rests in a size that never comes again.
        making = new Making(this, size, keep: size == Screen.Scale, glides && !GraphicsCard.Present, making);
        making.Start();
        Hold();
    }

    /// <summary>Gives the sprite's pixels, made for about that many a unit. False when there are none.</summary>
    /// <param name="glides">Whether the sprite is turned, or moves by parts of a pixel.</param>
    internal bool At(float wanted, out Pixels pixels, bool glides = false, Need need = Need.Plain)
    {
        pixels = default;
        if (failed || IsDestroyed) return false;
        if (picture != DrawList.Pictures)
        {
            picture = DrawList.Pictures;
            drawn = Clock.RealNow;
            Review();
            largest = 0;
            rests = false;
        }
        wanted = Math.Min(wanted, Art.Finest);
        largest = Math.Max(largest, wanted);
        rests |= !glides;

        if (!Ready)
        {
            Make(Enough(wanted));
            if (!Await(need)) return false;
        }
        else
        {
            if (wanted > scale * Stretch && making is null) Make(wanted > scale * Smear ? Enough(wanted) : wanted);
            if (making is { Done: true } || making is not null && wanted > scale * Smear && IsSoonMade(need)) Take();
            var shownLarge = scale > Screen.Scale * Stretch || Math.Max(largest, before) > wanted * Stretch;
            if (shownLarge && scale > wanted * Shrink && SmallAt(wanted, out pixels, glides)) return true;
        }
        if (page is not null) pixels = new(page.Image, place, scale, HashCode.Combine(Id, made), Padded: true);
        else if (image is not null) pixels = new(image, SKRect.Inflate(SKRect.Create(image.Width, image.Height), padded ? -1 : 0, padded ? -1 : 0), scale, HashCode.Combine(Id, made), padded);
        return !failed;
    }

    /// <summary>The window's own scale where that will do, as earlier runs have kept those pixels.</summary>
    static float Enough(float wanted) => wanted > Screen.Scale * Stretch ? wanted : Screen.Scale;

    /// <summary>False until a worker has made them: a few jagged pictures are better than one that is late.</summary>
    bool SmallAt(float wanted, out Pixels pixels, bool glides)
    {
        const float least = 0.03f;
        pixels = default;
        if (wanted < least) return false;
        small ??= new(file, without) { art = Art };
        if (!small.Ready && !small.failed)
        {
            if (small.making is null) small.Make(wanted * (glides ? Finer : 1), glides);
            if (!small.making!.Done) return false;
            small.Take();
        }
        return small.At(wanted, out pixels, glides) && wanted <= pixels.Scale * Stretch;
    }

    /// <summary>The cuts through the sprite's image, for a drawing that keeps the borders.</summary>
    internal SKLattice Slices(in Pixels pixels)
    {
        if (slicedFor != pixels)
        {
            var b = Border * pixels.Scale;
            var source = SKRectI.Round(pixels.Source);
            slices = new() { Bounds = source, XDivs = Cuts(source.Left, source.Right, b.X, b.Z), YDivs = Cuts(source.Top, source.Bottom, b.W, b.Y) };
            slicedFor = pixels;
        }
        return slices;
    }

    // Parts keep their size and stretch by turns.
    static int[] Cuts(int start, int end, float first, float last)
    {
        var from = Math.Clamp(start + (int)MathF.Round(first), start, end - 1);
        var to = Math.Clamp(end - (int)MathF.Round(last), from + 1, end);
        return to < end ? [from, to] : [from];
    }

    /// <summary>Has the pixels made anew when the sprite was drawn in one other size for a while.</summary>
    void Review()
    {
        // A figure that breathes changes a little all the time: that counts as steady, too, but new pixels must gain it something.
        var moved = Math.Abs(largest / before - 1);
        var wanted = Math.Min(largest * (rests ? 1 : Finer), Art.Finest);
        if (largest == 0 || !Ready || moved > 0.04f || rests != rested)
        {
            since = Clock.RealNow;
            before = largest;
            rested = rests;
        }
        else if (Clock.RealNow - since > Steady && making is null && Math.Abs(wanted / scale - 1) > (moved < 0.001f ? 0.01f : 0.08f)) Make(wanted, glides: !rests);
    }

    void Take()
    {
        var result = making!.HandOver();
        var pads = making.Pads;
        if (making.Other is { IsIdle: false } other) (overtaken ??= []).Add(other);
        overtaken?.RemoveAll(static m => m.IsIdle);
        making = null;
        Adopt(result, pads);
    }

    void Adopt((SKImage Image, float Scale)? result, bool pads)
    {
        padded = pads;
        made++;
        Release();
        generation = GraphicsCard.Generation;
        failed = result is null;
        if (result is not { } m) return;
        (image, scale) = m;
        if (!GraphicsCard.Present) return;

        // Without room on the card it stays in memory.
        var plain = image;
        if (Math.Max(plain.Width, plain.Height) <= SpritePage.Largest && SpritePage.Add(plain) is { } spot)
        {
            (page, place) = spot;
            image = null;
        }
        else
            image = GraphicsCard.Copy(plain) ?? plain;
        if (!ReferenceEquals(image, plain)) plain.Dispose();
    }

    void Release()
    {
        if (generation == GraphicsCard.Generation) page?.Free(place);
        SpriteBatch.Free(image);
        page = null;
        image = null;
    }

    protected override void HandleDestroy()
    {
        making?.Drop();
        overtaken?.ForEach(static m => m.Drop());
        Release();
        DestroyNow(small);
        DestroyNow(layers?.Contour);
        DestroyNow(layers?.Art);
    }

    /// <summary>Seen as a texture, for materials and for pictures that repeat.</summary>
    sealed class SpriteTexture(Sprite sprite) : Texture
    {
        public override string Name { get => sprite.Name; set { } }
        public override int Width => (int)MathF.Round(sprite.Size.X);
        public override int Height => (int)MathF.Round(sprite.Size.Y);
        internal override bool At(float scale, out Pixels pixels) => sprite.At(scale, out pixels);
    }
}
