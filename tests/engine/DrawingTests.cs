/*
 * Draws small scenes and compares single pixels or whole pictures with what they should show. A
 * test adds a camera, sprites or a canvas, calls Draw for a number of pictures, then looks with
 * At, or compares Pixels exactly or by Difference; these helpers come from the base class. The
 * number of pictures matters, because kept pictures, sprite pixels from workers and cached files
 * come into play only after some frames. SpritePage, ArtCache, ReadyArt and
 * GraphicsCard.ShadesInMemory are static, so a test brings them into the state it needs before it
 * draws what it compares.
 */
using System.Numerics;
using System.Text;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using SkiaSharp;
using Screen = Engine.Drawing.Screen;

namespace Tests;

public class DrawingTests : PictureTest
{
    /// <summary>
    /// The middle of the screen, 540 and 960. AddCamera's camera shows a world unit as 192 screen
    /// points with y upwards, so a sprite at x = 2 is looked for at 540 + 384 = 924.
    /// </summary>
    const float Middle = Screen.Width / 2f, Centre = Screen.Height / 2f;

    [Theory]
    [InlineData("Foreground", 0, 0, "Default", 9, -9)]
    [InlineData("Default", 2, 0, "Default", 1, -9)]
    [InlineData("Default", 1, -1, "Default", 1, 1)]
    public void Sorting_layer_comes_before_order_and_order_before_depth(string layer, int order, float z, string otherLayer, int otherOrder, float otherZ)
    {
        // The front sprite wins by the rule under test and loses by a later one: Foreground beats
        // Default in spite of order 9, and order 2 beats 1 in spite of the nearer z of -9. With
        // equal orders the smaller z wins. The front one is also added first, so the order of the
        // tree speaks against it.
        AddCamera();
        var front = AddSprite(Green, at: new(0, 0, z));
        var back = AddSprite(Red, at: new(0, 0, otherZ));
        (front.SortingLayerName, front.SortingOrder) = (layer, order);
        (back.SortingLayerName, back.SortingOrder) = (otherLayer, otherOrder);
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }

    [Fact]
    public void Equals_are_drawn_in_the_order_of_the_tree()
    {
        AddCamera();
        var first = AddSprite(Red);
        AddSprite(Green);
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
        // An index beyond the last sibling means the end, so red is now drawn last.
        first.Object.SiblingIndex = 9;
        Draw();
        Assert.Equal(SKColors.Red, At(Middle, Centre));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_group_sorts_as_one(bool still)
    {
        AddCamera();
        var group = still ? new SceneObject("Group").Add<StillGroup>() : new SceneObject("Group").Add<SortingGroup>();
        // Order 5 counts inside the group alone; against the green sprite's 1 stands the group's
        // own lower order. The long Draw lets a StillGroup settle, so that the later change of
        // order meets a kept picture.
        AddSprite(Red, group.Object).SortingOrder = 5;
        AddSprite(Green).SortingOrder = 1;
        Draw(70);
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
        group.SortingOrder = 2;
        Draw(70);
        Assert.Equal(SKColors.Red, At(Middle, Centre));
    }

    [Fact]
    public void A_still_group_shows_every_change()
    {
        AddCamera();
        var sprite = AddSprite(Red, new SceneObject("Group").Add<StillGroup>().Object);
        Draw(70);
        sprite.Colour = Green;
        Draw(70);
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
        // The move must both empty the old place and fill the new one; a kept picture that isn't
        // renewed fails at both points.
        sprite.Transform.Position = new(2, 0, 0);
        Draw(70);
        Assert.Equal(SKColors.Black, At(Middle, Centre));
        Assert.Equal(SKColors.Lime, At(Middle + 2 * 192, Centre));
    }

    [Fact]
    public void Light_in_a_still_group_still_brightens_what_lies_behind()
    {
        AddCamera();
        AddSprite(Red);
        var group = new SceneObject("Group").Add<StillGroup>();
        group.SortingOrder = 1;
        // Red plus green is yellow. If the kept picture were simply laid over the background,
        // plain green would be seen, so the blending has to survive the keeping.
        AddSprite(Green, group.Object).SharedMaterial = new Material { Blend = Blend.Add };
        Draw(70);
        Assert.Equal(SKColors.Yellow, At(Middle, Centre));
    }

    /// <summary>
    /// Counts its own paintings. Its bounds of one unit stay in the camera's view, so a missing
    /// count means that it was spared, not that it was out of sight.
    /// </summary>
    sealed class Counting : Renderer
    {
        internal int Painted;
        public override Rect LocalBounds => new(0, 0, 1, 1);
        protected override void Paint(Painter painter) => Painted++;
    }

    [Fact]
    public void What_rests_in_a_still_group_is_painted_no_more()
    {
        var camera = AddCamera();
        new SceneObject("Canvas").Add<Canvas>().Object.Add<Image>().On = false;
        var group = new SceneObject("Group").Add<StillGroup>();
        var (rests, moves) = (new SceneObject("Rests", group.Object).Add<Counting>(), new SceneObject("Moves", group.Object).Add<Counting>());
        Draw(80);
        // One number serves for both objects, as they are painted equally often until one begins
        // to move.
        var painted = rests.Painted;
        for (var i = 0; i < 5; i++)
        {
            moves.Transform.Position = new(0.1f * (i + 1), 0, 0);
            // The camera moves too: a new view alone must not cause the resting object to be
            // painted.
            camera.Transform.Position = new(0, i * 0.13f, -50);
            Draw();
        }
        // The resting object was painted once more: it is now kept without the moving one.
        Assert.Equal((painted + 1, painted + 5), (rests.Painted, moves.Painted));
    }

    [Fact]
    public void A_snapshot_shows_the_world_without_the_new_panel_and_hidden_layers()
    {
        var camera = AddCamera();
        AddSprite(Red);
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        canvas.Object.Layer = 5;
        var eyes = new SceneObject("Eyes").Add<Camera>();
        // With half the screen's height as Size, and a place at the screen's middle, one unit of
        // this canvas is one screen point. The panels can therefore be placed in screen points.
        eyes.Size = Centre;
        eyes.LayerMask = 1 << 5;
        canvas.Camera = eyes;
        eyes.Transform.Position = new(Middle, Centre, -50);
        Panel("Seen", Middle + 300, 5);
        Panel("Hidden", Middle - 300, 6);
        Draw();

        camera.On = false;
        // No frame passes between adding this panel and the snapshot, so the middle must still
        // show the red sprite.
        Panel("New", Middle, 5);
        var snapshot = new RenderTexture(Screen.Width / 4, Screen.Height / 4);
        // The world comes first and the canvas over it, into the same texture. Render is called
        // directly, so it works for the camera that is switched off as well.
        foreach (var each in new[] { camera, eyes })
        {
            each.Target = snapshot;
            each.Render();
            each.Target = null;
        }

        // The texture has a quarter of the screen's size, so a point lies at x / 4, and
        // Screen.Height / 8 is the middle row. The panel on layer 6 is missing because the mask 1
        // << 5 lets only layer 5 through.
        Assert.Equal([SKColors.Red, SKColors.White, SKColors.Black],
            new[] { Middle, Middle + 300, Middle - 300 }.Select(x => snapshot.Canvas!.Surface!.PeekPixels().GetPixelColor((int)(x / 4), Screen.Height / 8)));

        void Panel(string name, float x, int layer)
        {
            var panel = new SceneObject(name, canvas.Object) { Layer = layer };
            panel.Add<Canvas>();
            panel.RectTransform.SetSize(100, 100);
            panel.Transform.Position = new(x, Centre, 0);
            panel.Add<Image>();
        }
    }

    [Fact]
    public void A_shared_material_changes_all_its_users_and_an_own_copy_one()
    {
        AddCamera();
        var (left, right) = (AddSprite(Red, at: new(-1, 0, 0)), AddSprite(Red, at: new(1, 0, 0)));
        left.SharedMaterial = right.SharedMaterial = new Material();
        left.SharedMaterial.SetFloat("_Silhouette", 1);
        left.SharedMaterial.SetColour("_Color", Colour.Black);
        left.SharedMaterial.SetFloat("_Silhouette", 0);
        Draw();
        Assert.Equal((SKColors.Black, SKColors.Black), (At(Middle - 192, Centre), At(Middle + 192, Centre)));

        // Material, unlike SharedMaterial, gives this sprite a copy of its own, so white brings
        // back its red while the left one stays black.
        right.Material!.SetColour("_Color", Colour.White);
        Draw();
        Assert.Equal((SKColors.Black, SKColors.Red), (At(Middle - 192, Centre), At(Middle + 192, Centre)));
    }

    public static MatrixTheoryData<(string, float, float), bool> Values => new(values, [true, false]);

    /// <summary>
    /// Each entry holds a name, a value that must leave the picture as it is, and one that must
    /// change it. _ShineProgress is there twice, as it rests at 0.5 as well as at 1.5. Values
    /// crosses the 16 entries with and without shader, which makes 32 cases.
    /// </summary>
    static readonly (string, float, float)[] values =
    [
        ("_SaturationControl", 1, 0), ("_UpgradeColOverride", 0, 1), ("_UpgradeFade", 1, 0.5f), ("_FadeOverride", 1, 0.5f),
        ("_AlphaMaskWipe", -1, -0.5f), ("_GlowLerp", 0, 1), ("_ShineProgress", 1.5f, 1), ("_ShineProgress", 0.5f, 1),
        ("_AlphaSlider", 1, 0.5f), ("_LerpMaterialiser", 1, 0.5f), ("_FillAmount", 1, 0.5f), ("_HoloGlitchControl", 0, 0.25f),
        ("_GlitchColourControl", 0, 1.2f), ("_glitchProgress", 0, 0.07f), ("_Radius", 0, 10), ("_Silhouette", 0, 1),
    ];

    [Theory]
    [MemberData(nameof(Values))]
    public void A_material_value_changes_the_picture_and_at_rest_does_not((string, float, float) value, bool shader)
    {
        var (name, atRest, changed) = value;
        GraphicsCard.ShadesInMemory = shader;
        var sprite = Patches();
        var plain = Pixels();
        sprite.SharedMaterial = new Material();
        sprite.SharedMaterial.SetFloat(name, atRest);
        Draw(3);
        Assert.Equal(plain, Pixels());

        sprite.SharedMaterial.SetFloat(name, changed);
        Draw();
        var once = Pixels();
        Assert.NotEqual(plain, once);
        // A kept result must look like a fresh one.
        Draw(2);
        // Effects that move differ from picture to picture, so they can't be held to this. Others
        // may stray by less than 3 of 255 on average, while a value put back to rest must match
        // byte for byte.
        if (!sprite.SharedMaterial.Look.Moves) Assert.True(Difference(once, Pixels()) < 3);

        sprite.SharedMaterial.SetFloat(name, atRest);
        Draw(2);
        Assert.Equal(plain, Pixels());
    }

    [Theory]
    [InlineData("_Color")]
    [InlineData("_LitCol")]
    [InlineData("_DimCol")]
    public void A_material_colour_changes_the_picture_and_white_does_not(string name)
    {
        var sprite = Patches();
        var plain = Pixels();
        sprite.SharedMaterial = new Material();
        sprite.SharedMaterial.SetColour(name, new Colour(1, 0.5f, 0));
        Draw();
        Assert.NotEqual(plain, Pixels());
        sprite.SharedMaterial.SetColour(name, Colour.White);
        Draw(2);
        Assert.Equal(plain, Pixels());
    }

    [Theory]
    [InlineData("_GlowTexture", "_GlowLerp", 1, true)]
    [InlineData("_GlowTexture", "_GlowLerp", 1, false)]
    [InlineData("_MaterialisedMask", "_LerpMaterialiser", 0, true)]
    [InlineData("_MaterialisedMask", "_LerpMaterialiser", 0, false)]
    [InlineData("_GlitchEffectTex", "_GlitchColourControl", 1.2f, true)]
    public void A_material_texture_shapes_its_effect(string name, string effect, float value, bool shader)
    {
        GraphicsCard.ShadesInMemory = shader;
        Write(("corner.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><rect width="50" height="50" fill="#fff"/></svg>"""));
        // The variable holds the new Material, not the sprite. Its texture is first tried with the
        // effect at rest, where it must change nothing, and then with the effect on, where the
        // picture must differ from the same effect without a texture.
        var material = Patches().SharedMaterial = new Material();
        material.SetTexture(name, Assets.Load<Texture>("corner"));
        Draw();
        var atRest = Pixels();
        material.SetTexture(name, null);
        Draw();
        Assert.Equal(atRest, Pixels());

        material.SetFloat(effect, value);
        Draw();
        var plain = Pixels();
        material.SetTexture(name, Assets.Load<Texture>("corner"));
        Draw(3);
        Assert.True(Difference(plain, Pixels()) > 1);
    }

    [Theory]
    [InlineData("_AlphaMaskWipe", -0.5f)]
    [InlineData("_FillAmount", 0.4f)]
    [InlineData("_ShineProgress", 1)]
    [InlineData("_GlowLerp", 0.6f)]
    [InlineData("_HoloGlitchControl", 0.25f)]
    public void Without_the_shader_an_effect_looks_much_the_same(string name, float value)
    {
        var material = Patches().Material;
        var plain = Pixels();
        material.SetFloat(name, value);
        Draw();
        var cheap = Pixels();
        GraphicsCard.ShadesInMemory = true;
        Draw();
        // The plain picture gives the scale: if the shader changes the bytes by 10 on average, the
        // way without it may miss the shader's result by 5 at most.
        Assert.InRange(Difference(cheap, Pixels()), 0, Difference(plain, Pixels()) / 2);
    }

    [Fact]
    public void A_figure_dissolves_in_the_world_as_it_does_on_a_canvas()
    {
        GraphicsCard.ShadesInMemory = true;
        Write(("art/body.svg", Square.Replace("100", "400")), ("pim.figure.xml", """
            <figure><bone name="hip"/><part name="body" bone="hip"/><skin name="default" art="art"/><clip name="default" length="1"/></figure>
            """));
        AddCamera();
        var inWorld = new SceneObject("World").Add<FigureRenderer>();
        inWorld.Figure = Assets.Load<Figure>("pim");
        inWorld.Material.SetFloat("_UpgradeFade", 0.5f);
        Draw(3);
        var seen = Pixels();
        inWorld.On = false;
        var onCanvas = new SceneObject("Figure", new SceneObject("Canvas").Add<Canvas>().Object).Add<FigureGraphic>();
        (onCanvas.Figure, onCanvas.Material) = (inWorld.Figure, inWorld.Material);
        Draw(3);
        // Two empty pictures would be equal as well, so some pixel must be at full strength in its
        // first channel.
        Assert.Contains(seen.Where((_, i) => i % 4 == 0), b => b == 255);
        Assert.InRange(Difference(seen, Pixels()), 0, 0.5);
    }

    [Fact]
    public void A_sprite_shown_large_and_small_has_pixels_for_both()
    {
        var sprite = Assets.Load<Sprite>("square")!;
        // A worker makes the pixels.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Draw();
            // The scene holds no sprite, so these calls of At are the demand for the two sizes,
            // repeated until the worker has answered. The small size must have pixels of its own:
            // at a scale of 0.4 or more they would still be too large for 0.2.
            return sprite.At(2, out var large) && sprite.At(0.2f, out var small) && large.Scale >= 2 && small.Scale < 0.4f;
        }, 10_000));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Wipes_refer_to_the_given_part_of_the_picture(bool shader)
    {
        GraphicsCard.ShadesInMemory = shader;
        var material = Patches().SharedMaterial = new Material();
        // The picture is 400 units at 100 a world unit, so 768 points high. Half filled from
        // below, it ends at the centre, and 60 points above that is black. Given the upper 400 by
        // 200 as its part, the fill ends 192 points above the centre: 60 is now seen and 250 is
        // not.
        material.SetFloat("_FillAmount", 0.5f);
        Draw(2);
        Assert.Equal(SKColors.Black, At(Middle - 60, Centre + 60));
        material.SetVector("_AtlasPosition", new(0, 0, 400, 200));
        Draw(2);
        Assert.NotEqual(SKColors.Black, At(Middle - 60, Centre + 60));
        Assert.Equal(SKColors.Black, At(Middle - 60, Centre + 250));
    }

    /// <summary>A sprite of light, dark and coloured parts, seen for a while.</summary>
    SpriteRenderer Patches(int units = 100)
    {
        // The parameter says how many svg units make a world unit. At 100 the picture is 4 world
        // units or 768 points wide; at 192 it is 400 points, one for each svg unit.
        Write(("patches.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" data-units="{units}"><circle cx="200" cy="200" r="180" fill="#c62"/>
            <rect x="100" y="80" width="90" height="240" fill="#fff"/><rect x="220" y="80" width="90" height="240" fill="#214"/></svg>
            """));
        AddCamera();
        var sprite = AddSprite(sprite: "patches");
        Draw(3);
        return sprite;
    }

    /// <summary>
    /// The mean distance of two pictures in steps of a byte, from 0 for equal ones up to 255. Zip
    /// stops at the shorter array, so both should be of one size.
    /// </summary>
    static double Difference(byte[] a, byte[] b) => a.Zip(b, (x, y) => (double)Math.Abs(x - y)).Average();

    [Fact]
    public void A_sprite_lies_by_its_pivot_and_measure()
    {
        Write(("flag.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100" data-pivot="0 100" data-units="100" data-border="10 20 30 40"><rect width="200" height="100" fill="#0f0"/></svg>
            """));
        AddCamera();
        var sprite = AddSprite(sprite: "flag");
        // The pivot is given in svg coordinates with y downwards, so 0 100 is the lower left
        // corner. At 100 a unit, 200 by 100 becomes 2 by 1.
        Assert.Equal(new Rect(0, 0, 2, 1), sprite.LocalBounds);
        Assert.Equal(new Vector4(10, 20, 30, 40), sprite.Sprite!.Border);
        Draw();
        // On the screen the flag is 384 by 192 points: the first point lies just inside the corner
        // opposite the pivot, the second just outside the pivot. Turned by 90 degrees, x, y
        // becomes -y, x, so 370, 180 is later looked for at -180, 370.
        Assert.Equal((SKColors.Lime, SKColors.Black), (At(Middle + 370, Centre + 180), At(Middle - 10, Centre - 10)));
        sprite.Transform.LocalAngles = new(0, 0, 90);
        Draw();
        Assert.Equal((SKColors.Lime, SKColors.Black), (At(Middle - 180, Centre + 370), At(Middle + 10, Centre + 10)));
    }

    [Fact]
    public void Borders_keep_their_size_and_shrink_together_where_there_is_no_room()
    {
        Write(("frame.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="60" height="60" data-border="20 20 20 20"><rect width="60" height="60" fill="#f00"/><rect x="20" y="20" width="20" height="20" fill="#0f0"/></svg>
            """));
        var image = new SceneObject("Canvas").Add<Canvas>().Object;
        var box = new SceneObject("Box", image);
        var shown = box.Add<Image>();
        (shown.Sprite, shown.Type) = (Assets.Load<Sprite>("frame"), ImageType.Sliced);
        box.RectTransform.SetSize(400, 200);
        Draw();
        // The box reaches 200 points to each side and its border ends at 180, so 194 lies in the
        // red and 174 in the green.
        Assert.Equal([SKColors.Red, SKColors.Lime, SKColors.Lime, SKColors.Red],
            new float[] { -194, -174, 174, 194 }.Select(x => At(Middle + x, Centre)));
        box.RectTransform.SetSize(24, 200);
        Draw();
        // Two borders of 20 do not fit into 24, so each shrinks to 12 and no green is left between
        // them.
        Assert.Equal([SKColors.Red, SKColors.Red], new float[] { -6, 6 }.Select(x => At(Middle + x, Centre)));

        // The light of an empty bar: its margins are wider than its share.
        box.RectTransform.SetSize(-24, 200);
        Draw();
        Assert.All([-18, -6, 6, 18], x => Assert.Equal(SKColors.Black, At(Middle + x, Centre)));

        // Tilted, its edge passes through shades of red instead of stepping.
        box.RectTransform.SetSize(400, 200);
        box.Transform.LocalAngles = new(0, 0, 2);
        Draw();
        // Over 300 points a slope of 2 degrees rises by about 10, so this row crosses the edge
        // slowly and meets many half-covered pixels. A stepped edge would give just the red and
        // what lies behind.
        Assert.True(Enumerable.Range(-150, 300).Select(x => At(Middle + x, Centre + 100)).Distinct().Count() > 8);
    }

    /// <summary>Letters for what is seen above right, below right, below left and above left of the middle.</summary>
    [Theory]
    [InlineData(FillWay.Horizontal, 0, 0.5f, true, "..bl")]
    [InlineData(FillWay.Horizontal, 1, 0.5f, true, "ar..")]
    [InlineData(FillWay.Vertical, 1, 0.5f, true, "a..l")]
    [InlineData(FillWay.Round, 2, 0.3f, true, "a...")]
    [InlineData(FillWay.Round, 2, 0.3f, false, "...l")]
    [InlineData(FillWay.Round, 0, 0.55f, true, "..bl")]
    [InlineData(FillWay.Half, 0, 0.5f, true, "..bl")]
    [InlineData(FillWay.Quarter, 2, 1, true, "arbl")]
    public void A_filled_picture_shows_its_share(FillWay way, int origin, float amount, bool clockwise, string seen)
    {
        var image = new SceneObject("Image", new SceneObject("Canvas").Add<Canvas>().Object).Add<Image>();
        image.RectTransform.SetSize(400, 200);
        (image.Sprite, image.Type, image.FillWay, image.FillOrigin, image.FillAmount, image.Clockwise) =
            (Assets.Load<Sprite>("square"), ImageType.Filled, way, origin, amount, clockwise);
        Draw();
        // A letter stays where its point is white and becomes a dot elsewhere. Round from the top
        // with 0.3 covers 108 degrees: clockwise, that takes in the point above right at 63
        // degrees, but not the one below right at 117.
        Assert.Equal(seen, string.Concat("arbl".Zip([(1, 1), (1, -1), (-1, -1), (-1, 1)], (letter, at) =>
            At(Middle + at.Item1 * 90, Centre + at.Item2 * 45) == SKColors.White ? letter : '.')));
    }

    /// <summary>A quarter of a turn from the top; looked at beside its start, on it, and in the ring's hole.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(40, true)]
    public void An_arc_of_a_ring_ends_round(float ring, bool reaches)
    {
        var image = new SceneObject("Image", new SceneObject("Canvas").Add<Canvas>().Object).Add<Image>();
        image.RectTransform.SetSize(200, 200);
        image.Sprite = Assets.Load<Sprite>("square");
        image.Type = ImageType.Filled;
        image.FillWay = FillWay.Round;
        image.FillOrigin = 2;
        image.FillAmount = 0.25f;
        image.Ring = ring;
        Draw();
        // The ring of 40 lies between the radii 60 and 100, and its round end reaches 20 points
        // back from the start at 0, 80. So -10, 80 is covered there but not without a ring, and
        // -10, 50 is in the hole.
        Assert.Equal([reaches, true, false], new[] { (-10, 80), (10, 80), (-10, 50) }.Select(p => At(Middle + p.Item1, Centre + p.Item2) == SKColors.White));
    }

    /// <summary>
    /// Puts a red picture on a page and returns where it went, or throws if Add finds no place for
    /// it. The place stays taken until it is freed; pages outlive a test, so the callers free their
    /// places or call DropAll.
    /// </summary>
    static (SpritePage Page, SKRectI Place) AddToPage(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Red);
        using var image = surface.Snapshot();
        return SpritePage.Add(image)!.Value;
    }

    [Fact]
    public void Nothing_shines_in_from_who_had_the_place_on_a_page_before()
    {
        // The second place keeps the page in being when the first one is freed, as an empty page
        // goes.
        var (first, _) = (AddToPage(40, 40), AddToPage(40, 40));
        first.Page.Free(first.Place);
        var (page, place) = AddToPage(20, 30);
        Assert.Equal(first.Place.Location, place.Location);
        using var pixels = page.Image.PeekPixels();
        // The new picture's last pixel is red. Two steps further right or down the larger square
        // was red before, and that ground must now be empty.
        Assert.Equal([SKColors.Red, SKColors.Empty, SKColors.Empty],
            new[] { (0, 0), (2, 0), (0, 2) }.Select(at => pixels.GetPixelColor(place.Right - 1 + at.Item1, place.Bottom - 1 + at.Item2)));
        SpritePage.DropAll();
    }

    [Fact]
    public void Free_places_on_a_page_grow_together_and_an_empty_page_goes()
    {
        var (left, middle, right, last) = (AddToPage(40, 40), AddToPage(40, 40), AddToPage(40, 40), AddToPage(40, 40));
        // The middle one is freed last and so has to join free ground on both sides. The width of
        // 120 fits there only if all three places of 40 have become one.
        foreach (var (page, place) in new[] { left, right, middle }) page.Free(place);
        var wide = AddToPage(120, 40);
        Assert.Equal(left.Place.Location, wide.Place.Location);
        foreach (var (page, place) in new[] { wide, last }) page.Free(place);
        Assert.Equal(0, SpritePage.Count);
    }

    [Fact]
    public void A_group_takes_the_colours_from_all_below_it()
    {
        var group = new SceneObject("Canvas").Add<Canvas>().Object.Add<CanvasGroup>();
        var image = new SceneObject("Image", new SceneObject("Between", group.Object)).Add<Image>();
        image.RectTransform.SetSize(100, 100);
        image.Colour = new(1, 0, 0);
        Draw();
        Assert.Equal(SKColors.Red, At(Middle, Centre));
        group.Saturation = 0;
        Draw();
        var grey = At(Middle, Centre);
        // Grey means three equal channels. A value of 41 to 69 gives red a weight of about 0.16 to
        // 0.27; an even average of the channels would be 85 and fail.
        Assert.True(grey.Red == grey.Green && grey.Green == grey.Blue && grey.Red is > 40 and < 70, $"{grey}");
    }

    [Fact]
    public void A_part_of_a_texture_repeats()
    {
        Write(("halves.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><rect width="50" height="100" fill="#f00"/><rect x="50" width="50" height="100" fill="#0f0"/></svg>"""));
        var image = new SceneObject("Image", new SceneObject("Canvas").Add<Canvas>().Object).Add<RawImage>();
        image.RectTransform.SetSize(200, 100);
        (image.Texture, image.TextureRect) = (Assets.Load<Texture>("halves"), new(0.5f, 0, 2, 1));
        Draw();
        // The cut starts halfway through the texture and is two textures wide, on a box of 200
        // points. Each half thus takes 50 points, beginning with the green one.
        Assert.Equal([SKColors.Lime, SKColors.Red, SKColors.Lime, SKColors.Red], new[] { -75, -25, 25, 75 }.Select(x => At(Middle + x, Centre)));
    }

    [Fact]
    public void On_a_canvas_particles_are_seen_through_their_parent_at_any_scale()
    {
        AddCamera();
        var parent = new SceneObject("Parent", new SceneObject("Canvas").Add<Canvas>().Object);
        parent.Transform.LocalScale = new(50);
        var sparks = new SceneObject("Sparks", parent).Add<ParticleSystem>();
        sparks.Sprite = Assets.Load<Sprite>("square");
        sparks.Shape = ParticleShape.Point;
        sparks.Speed = 0;
        sparks.Rate = 60;
        sparks.Lifetime = 9;
        sparks.Size = 2;
        Draw(3);
        Assert.Equal(SKColors.Black, At(Middle, Centre));
        parent.Add<CanvasParticles>();
        Draw();
        // The particles start from a point without speed and so stay at the middle. Size 2 times
        // the parent's scale of 50 is 100 points, so the white ends 50 from the middle.
        Assert.Equal((SKColors.White, SKColors.Black), (At(Middle + 45, Centre), At(Middle + 55, Centre)));
    }

    [Fact]
    public void The_screen_is_letterboxed_in_a_window_of_another_shape()
    {
        Resize(480, 480);
        AddCamera();
        AddSprite();
        Draw();
        // In a window 480 high the screen shrinks to a quarter, 270 wide, which leaves (480 - 270)
        // / 2 = 105 on each side. Window points count downwards and screen points upwards, so 105,
        // 480 is the screen's 0, 0.
        Assert.Equal(new Vector2(Middle, Centre), Screen.FromWindow(new(240, 240)));
        Assert.Equal(new Vector2(0, 0), Screen.FromWindow(new(105, 480)));
        Assert.Equal(SKColors.White, At(Middle, Centre));
    }

    [Fact]
    public void World_and_screen_points_agree()
    {
        var camera = AddCamera();
        camera.Transform.Position = new(3, 4, -50);
        // The point is 1 unit right of the camera and 1 below it, thus 192 points each way. The
        // third number is its distance from the camera, which stands at z = -50.
        Assert.Equal(new Vector3(Middle + 192, Centre - 192, 50), camera.WorldToScreen(new(4, 3, 0)));
        Assert.Equal(new Vector3(4, 3, 0), camera.ScreenToWorld(new(Middle + 192, Centre - 192, 50)));
        Assert.Same(camera, Camera.Main);
        camera.On = false;
        Assert.Same(camera, Camera.Main);
    }

    /// <summary>
    /// Fails with a clip and a faded layer still open. Both have to be closed on its behalf, or
    /// what is drawn next would be cut to the clip's 0.1 units, about 19 points.
    /// </summary>
    sealed class Faulty : Renderer
    {
        public override Rect LocalBounds => new(-1, -1, 2, 2);

        protected override void Paint(Painter painter)
        {
            painter.PushClip(new(0, 0, 0.1f, 0.1f));
            painter.Faded(0.5f, LocalBounds, _ => throw new InvalidOperationException("no ink"));
        }
    }

    sealed class Blot : Graphic
    {
        protected override void Paint(Painter painter, Colour colour) => throw new InvalidOperationException("no paper");
    }

    [Fact]
    public void One_that_fails_harms_no_other()
    {
        AddCamera();
        new SceneObject("Faulty").Add<Faulty>();
        AddSprite(Green);
        var canvas = new SceneObject("Canvas").Add<Canvas>().Object;
        new SceneObject("Blot", canvas).Add<Blot>().RectTransform.SetSize(9, 9);
        var box = new SceneObject("Box", canvas).Add<Image>();
        box.RectTransform.SetSize(40, 40);
        Draw();
        Assert.Equal((SKColors.White, SKColors.Lime), (At(Middle, Centre), At(Middle + 40, Centre)));
        Assert.Single(Errors, e => e.Contains("no ink"));
        Assert.Single(Errors, e => e.StartsWith("Blot on Canvas/Blot: ") && e.Contains("no paper"));
    }

    [Fact]
    public void Art_too_large_for_exact_pixels_is_not_drawn_anew_forever()
    {
        Write(("long.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30000 10"><rect width="30000" height="10"/></svg>"""));
        AddCamera();
        var sprite = AddSprite(sprite: "long").Sprite!;
        Draw(100);
        // Made tells whether pixels were made again. Whatever the first 100 pictures could get for
        // this art must do for the next 100.
        var made = sprite.Made;
        Draw(100);
        Assert.Equal(made, sprite.Made);
    }

    [Theory]
    [InlineData("<rect")]
    [InlineData("<image href='http://127.0.0.1:9/spy.png' width='10' height='10'/></svg>")]
    [InlineData("<use href='file:///etc/passwd#a'/></svg>")]
    [InlineData("DEEP")]
    [InlineData("<text>&a;</text></svg>", "<!DOCTYPE svg [<!ENTITY a 'aaaaaaaaaa'>]>")]
    public void Art_that_is_broken_or_means_harm_costs_one_line_and_nothing_else(string inside, string before = "")
    {
        // An attribute takes constants only, so the deep nesting is built here. A reader that
        // calls itself for each of the 100,000 levels would overflow the stack, which .NET can't
        // catch, and end the whole test run.
        inside = inside.Replace("DEEP", string.Concat(Enumerable.Repeat("<g>", 100_000)) + string.Concat(Enumerable.Repeat("</g>", 100_000)) + "</svg>");
        Write(("broken.svg", $"{before}<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'>{inside}"));
        AddCamera();
        AddSprite(sprite: "broken");
        AddSprite(Green);
        Draw(3);
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
        // One line in all, although the art is wanted in three pictures: a failure must not be
        // reported again for each of them.
        Assert.Single(Errors, e => e.Contains("broken.svg"));
    }

    [Fact]
    public void Too_many_pixels_go_from_what_is_not_drawn_and_come_back_when_it_is()
    {
        ArtCache.Open(Path.Combine(DataFolder, "art"));
        AddCamera();
        Draw();
        var names = Enumerable.Range(0, Sprite.Screens + 10).Select(i => $"set{i}").ToArray();
        Write([.. names.Select(name => ($"{name}.svg", Square.Replace("width=\"100\" height=\"100\"", "width=\"1080\" height=\"1920\"")))]);
        var sets = names.Select(name => AddSprite(Green, sprite: name)).ToArray();
        Draw();
        foreach (var set in sets[1..]) set.Object.SetActive(false);
        // Each frame is told that it lasts a second, so the game's time passes without real
        // waiting. The workers are waited for first, so that sprites still in the making don't
        // blur the count.
        for (var second = 0; second < 15; second++)
        {
            SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
            Host.Frame(1, Canvas);
        }

        Assert.Equal(Sprite.Screens, sets.Count(set => set.Sprite!.PixelCount > 0));
        Assert.True(sets[0].Sprite!.PixelCount > 0);
        sets[0].Object.SetActive(false);
        // Its pixels are gone, yet the very next picture must already show it.
        sets.First(set => set.Sprite!.PixelCount == 0).Object.SetActive(true);
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }

    [Fact]
    public void What_a_kept_picture_shows_counts_as_drawn()
    {
        ArtCache.Open(Path.Combine(DataFolder, "art"));
        AddCamera();
        var names = Enumerable.Range(0, Sprite.Screens + 1).Select(i => $"set{i}").ToArray();
        Write([.. names.Select(name => ($"{name}.svg", Square.Replace("width=\"100\" height=\"100\"", "width=\"1080\" height=\"1920\"")))]);
        // After 130 pictures the group shows a kept picture and no longer paints this sprite. Its
        // pixels would then look unused, although they are what is on the screen.
        var resting = AddSprite(Red, new SceneObject("Group").Add<StillGroup>().Object);
        Draw(130);
        var sets = names.Select(name => AddSprite(Green, sprite: name)).ToArray();
        Draw();
        foreach (var set in sets) set.Object.SetActive(false);
        for (var second = 0; second < 15; second++) Host.Frame(1, Canvas);
        // This shows that pixels were indeed dropped; otherwise the next assertion would prove
        // nothing.
        Assert.Contains(sets, set => set.Sprite!.PixelCount == 0);
        Assert.True(resting.Sprite!.PixelCount > 0);
    }

    [Fact]
    public void Art_read_at_the_build_looks_the_same_and_a_file_that_changed_since_shows_what_it_holds()
    {
        const string layered = """<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><g id="contour"><path d="M0 0h9v9z"/></g><g id="art"><path d="M0 0h5v5z"/></g></svg>""";
        Write(("layered.svg", layered), ("broken.svg", "<svg"));
        // The first picture tells how large the screen is.
        Draw();
        var fresh = Shown();
        // The result tells how much was packed: the second call finds nothing left to do.
        Assert.Equal(4, ReadyArt.Pack(ContentFolder));
        Assert.Equal(0, ReadyArt.Pack(ContentFolder));
        ReadyArt.Open(ContentFolder);
        // Art is found by the hash of its bytes, so a file that has changed no longer matches the
        // pack. It must be there whole and without either of its two groups.
        foreach (var without in new[] { null, "art", "contour" })
        {
            using var ready = ReadyArt.Find(ReadyArt.HashOf(Encoding.UTF8.GetBytes(layered)), without);
            Assert.NotNull(ready);
        }
        Assert.Equal(fresh, Shown());

        Write(("square.svg", Square.Replace("#fff", "#888")));
        Assert.NotEqual(fresh, Shown());

        Write(("square.svg", Square));
        // The last byte is missing, or one of them is wrong.
        var packed = Path.Combine(ContentFolder, "AssetBundles", "art");
        var whole = File.ReadAllBytes(packed);
        // The first round cuts off the last byte, the second flips a bit in it, and each later one
        // goes 97 bytes further back. With 1000 bytes, i would be 1000, 999, 902 and so on down to
        // 29.
        for (var i = whole.Length; i > 0; i -= i == whole.Length ? 1 : 97)
        {
            byte[] damaged = i == whole.Length ? whole[..^1] : [.. whole[..i], (byte)(whole[i] ^ 64), .. whole[(i + 1)..]];
            // ReadyArt is turned to another folder while its file is written, then back again to
            // meet the damage.
            ReadyArt.Open(DataFolder);
            File.WriteAllBytes(packed, damaged);
            ReadyArt.Open(ContentFolder);
            Assert.True(fresh.SequenceEqual(Shown()), $"byte {i} of {whole.Length}");
        }
        whole[^1] ^= 64;
        File.WriteAllBytes(packed, whole);
        Assert.Equal(1, ReadyArt.Pack(ContentFolder));

        byte[] Shown()
        {
            // The roots are copied first, as destroying one changes the list. With the scene gone
            // and the assets reloaded, the picture must come from the files or the pack as they
            // are now, not from sprites in memory.
            foreach (var root in Scenes.Active.Roots.ToArray()) EngineObject.DestroyNow(root);
            Assets.Reload();
            AddCamera();
            AddSprite(Green);
            Draw(3);
            return Pixels();
        }
    }

    [Fact]
    public void Art_kept_from_an_earlier_run_looks_the_same_and_a_broken_copy_is_drawn_anew()
    {
        const int inScaleOfWindow = 192;
        var kept = Path.Combine(DataFolder, "art");
        ArtCache.Open(kept);
        // The first picture tells how large the screen is.
        Draw();
        Patches(inScaleOfWindow);
        var fresh = Pixels();
        // Workers may still write others.
        var files = Directory.GetFiles(kept).Where(f => !f.EndsWith(".new", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(files);
        Again();
        foreach (var file in files) Assert.True(SpinWait.SpinUntil(() => Works(() => File.WriteAllText(file, "broken")), 5000));
        Again();
        // The word written above has 6 bytes, so a file of more than 100 has been written anew.
        Assert.Contains(files, file => new FileInfo(file).Length > 100);
        // Once the folder is gone, no worker writes into it any more.
        Assert.True(SpinWait.SpinUntil(() => Works(() => Directory.Delete(kept, recursive: true)), 5000));

        // A file can't be changed while a worker writes it.
        static bool Works(Action change)
        {
            try
            {
                change();
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }

        void Again()
        {
            foreach (var root in Scenes.Active.Roots.ToArray()) EngineObject.DestroyNow(root);
            Assets.Reload();
            Patches(inScaleOfWindow);
            Assert.Equal(fresh, Pixels());
        }
    }

    [Fact]
    public void Who_rests_in_one_size_after_another_leaves_no_copy_of_each()
    {
        var kept = Path.Combine(DataFolder, "art");
        AddCamera();
        Draw();
        ArtCache.Open(kept);
        var walker = AddSprite(Green);
        for (var i = 0; i < 5; i++)
        {
            var made = walker.Sprite!.Made;
            // The sizes are 1, 1.2, 1.4, 1.6 and 1.8, each held for 100 pictures so that it counts
            // as resting. At the end one file must be left, not five.
            walker.Transform.LocalScale = new(1 + 0.2f * i);
            for (var frame = 0; frame < 100; frame++)
            {
                Draw();
                Assert.True(SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000));
            }
            // From the second size on there must be new pixels, or the single file at the end
            // would prove nothing.
            Assert.True(i == 0 || walker.Sprite.Made > made);
        }
        Assert.Single(Directory.GetFiles(kept));
    }

    [Fact]
    public void A_swollen_cache_loses_what_was_not_used_for_longest_and_nothing_that_is_a_players()
    {
        const int most = 5000, tooMany = 20;
        var kept = Directory.CreateDirectory(Path.Combine(DataFolder, "art")).FullName;
        ArtCache.Open(kept);
        var files = Enumerable.Range(0, most + tooMany).Select(i => ArtCache.PathOf($"{i:x32}", 1, null)!).ToArray();
        foreach (var file in files) File.Create(file).Dispose();
        // Some are old, and some from a time when the computer's clock was wrong.
        for (var i = 0; i < tooMany; i++) File.SetLastWriteTimeUtc(files[i], Clock.UtcNow.AddDays(i % 2 == 0 ? -100 : 100));
        // The first is no cache entry and has to stay. The second, named much like an entry, goes,
        // which leaves 5000 entries and one other file.
        string[] others = [Path.Combine(kept, "save.json"), Path.Combine(kept, $"{7:x32}-0.123-1")];
        foreach (var file in others) File.Create(file).Dispose();

        AddCamera();
        for (var second = 0; second < 5; second++) Host.Frame(1, Canvas);
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(kept).Length == most + 1, 30_000));
        // The 20 files with odd dates are the ones to go, those dated 100 days ahead included.
        // Names of 32 hex digits with leading zeros sort by number and before save.json, so the
        // two lists can be compared in order.
        Assert.Equal([.. files[tooMany..], others[0]], Directory.GetFiles(kept).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        LoggedErrors.Expect("no font set");
        AddCamera();
        for (var i = 0; i < 250; i++) AddSprite(i % 3 == 0 ? Red : null, at: new(i % 5 - 2, i / 50 - 2, 0));
        var sparks = new SceneObject("Sparks").Add<ParticleSystem>();
        sparks.Sprite = Assets.Load<Sprite>("square");
        sparks.Rate = 300;
        sparks.Lifetime = 1;
        sparks.Size = 0.05f;
        var canvas = new SceneObject("Canvas").Add<Canvas>().Object;
        for (var i = 0; i < 80; i++) new SceneObject("Text", canvas).Add<Label>().Text = "Tea is ready";
        // Up to here lists may grow, code is compiled and the particles come into balance, at
        // about 300 alive. After that the count is for this thread alone, so the work of others
        // does not disturb it.
        Draw(90);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Draw(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_group_sorts_in_the_highest_layer_of_its_members()
    {
        AddCamera();
        var room = new SceneObject("Room").Add<StillGroup>();
        var member = AddSprite(Red, new SceneObject("Level", room.Object).Add<SortingGroup>().Object);
        AddSprite(Green).SortingOrder = 100;
        // The red sprite lies two groups deep, and its room has a lower order than 100, so it can
        // win by its layer alone. The way back to Default shows that the room doesn't hold on to a
        // layer its member has left.
        foreach (var (layer, seen) in new[] { ("Default", Green), ("Foreground", Red), ("Default", Green) })
        {
            member.SortingLayerName = layer;
            Draw();
            Assert.Equal(seen.ToSkia(), At(540, 960));
        }
    }

    [Fact]
    public void A_material_group_fades_all_below_it_and_none_of_its_clone()
    {
        AddCamera();
        var level = new SceneObject("Level").Add<MaterialGroup>();
        AddSprite(Red, level.Object);
        AddSprite(Green, level.Object, new(1, 0, 0)).SharedMaterial = new Material();
        Draw();
        var clone = EngineObject.Clone(level);
        clone.Transform.Position = new(0, 2, 0);
        level.Material.SetFloat("_UpgradeFade", 0);
        Draw();
        // The group's red sprite has faded away, while the green one stays, having a material of
        // its own. The clone was made before the fade and keeps its red, 2 units up at 960 + 384 =
        // 1344.
        Assert.Equal((SKColors.Black, Green.ToSkia(), Red.ToSkia()), (At(540, 960), At(732, 960), At(540, 1344)));
    }
}
