using System.Numerics;
using Engine.Core;
using Engine.Motion;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Shows a part of the world on the screen or in a texture.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> live = [];
    static readonly Painter painter = new(), snapshots = new();
    static Camera? main, screen;
    static int searched = -1;
    static bool playing, isWhole, isDrawing;
    // The screen that hid the game in the last picture.
    static readonly List<(Camera Camera, IDrawn Drawn)> cover = [];
    // The canvas that holds the whole last picture.
    static (nint, SKRectI) whole;

    // The way from the world to pixels, in the last picture.
    Matrix3x2 last;

    /// <summary>Cameras draw one over the other by rising depth; see <see cref="CameraDepths"/>.</summary>
    [Data] public float Depth { get; set; }

    /// <summary>Half the height it sees, in world units.</summary>
    [Data] public float Size { get; set; } = 5;
    public Tween TweenSize(float end, double seconds) => Tween.To(this, () => Size, v => Size = v, end, seconds);

    /// <summary>Shows only the canvases that name it, and wherever it stands, a world point is a screen point.</summary>
    [Data] public bool ScreenSpace { get; set; }

    /// <summary>The layers that the camera shows, one bit for each.</summary>
    [Data] public int LayerMask { get; set; } = -1;

    /// <summary>Whether it begins with its background colour or on what is there already.</summary>
    [Data] public bool Clear { get; set; }
    [Data] public Colour Background { get; set; } = Colour.Black;

    /// <summary>Marks the camera that code finds as <see cref="Main"/>.</summary>
    [Data] public bool IsMain { get; set; }

    /// <summary>Without one it draws on the screen.</summary>
    [Data] public RenderTexture? Target { get; set; }

    public int PixelWidth => Screen.Width;
    public int PixelHeight => Screen.Height;

    /// <summary>The camera authored as main, also while it is off.</summary>
    public static Camera? Main
    {
        get
        {
            if (main is { Object.ActiveInScene: true, IsDestroyed: false }) return main;
            if (searched == SceneObject.TreeVersion) return null;
            searched = SceneObject.TreeVersion;
            return main = Array.Find(Scenes.FindAll<Camera>(), c => c.IsMain);
        }
    }

    /// <summary>Shows the canvases that name no camera: one unit is a pixel of the screen, 0, 0 its lower left corner.</summary>
    public static Camera Interface
    {
        get
        {
            if (screen is not null) return screen;
            screen = SceneObject.Outside("Interface camera").Add<Camera>();
            screen.Depth = CameraDepths.Interface;
            screen.ScreenSpace = true;
            return screen;
        }
    }

    /// <summary>The cameras that draw now, by rising depth.</summary>
    public static IReadOnlyList<Camera> Active
    {
        get
        {
            for (var i = 1; i < live.Count; i++)
                for (var at = i; at > 0 && live[at].Depth < live[at - 1].Depth; at--)
                    (live[at], live[at - 1]) = (live[at - 1], live[at]);
            return live;
        }
    }

    (Vector3 Position, Quaternion Rotation, float Size) View =>
        ScreenSpace ? (new(Screen.Size / 2, 0), Quaternion.Identity, Screen.Height / 2f) : (Transform.Position, Transform.Rotation, Size);

    /// <summary>Screen points have 0, 0 at the lower left; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var (position, rotation, size) = View;
        var seen = Vector3.Transform(world - position, Quaternion.Inverse(rotation));
        var scale = Screen.Height / (2 * size);
        return new(seen.X * scale + Screen.Width / 2f, seen.Y * scale + Screen.Height / 2f, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var (position, rotation, size) = View;
        var scale = 2 * size / Screen.Height;
        var seen = new Vector3((screen.X - Screen.Width / 2f) * scale, (screen.Y - Screen.Height / 2f) * scale, screen.Z);
        return Vector3.Transform(seen, rotation) + position;
    }

    /// <summary>As <see cref="WorldToScreen"/>, in shares of the picture.</summary>
    public Vector3 WorldToView(Vector3 world) => WorldToScreen(world) / new Vector3(Screen.Size, 1);

    /// <summary>Draws into its target at once, even while it is off.</summary>
    public void Render()
    {
        if (Target is { } target && target.Canvas is { } canvas)
            Draw(snapshots, canvas, SKRectI.Create(target.Width, target.Height), DrawList.Sorted(now: true), snapshot: true);
    }

    /// <param name="part">Draws nothing outside it.</param>
    void Draw(Painter with, SKCanvas canvas, SKRectI area, List<IDrawn> all, bool snapshot, SKRectI? part = null)
    {
        var (position, rotation, size) = View;
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(rotation));
        var scale = area.Height / (2 * size);
        var seen = (Matrix4x4.CreateTranslation(-position) * turn).Flat()
            * new Matrix3x2(scale, 0, 0, -scale, area.Left + area.Width / 2f, area.Top + area.Height / 2f);
        with.Begin(this, canvas, part ?? area, seen, snapshot, rests: seen == last);
        last = seen;
        if (Clear) canvas.Clear(Background.ToSkia());
        isDrawing = true;
        try
        {
            foreach (var drawn in all)
                if (drawn.IsShownBy(this)) with.Draw(drawn);
        }
        finally
        {
            isDrawing = false;
        }
        with.End();
    }

    /// <summary>Whether the screen that hid the game in the last picture still does.</summary>
    internal static bool HasCover => !isDrawing && cover.Count > 0 && cover.TrueForAll(static c => c.Camera.IsActive && c.Drawn.Object.ActiveInScene);

    /// <summary>Draws that screen alone, as it will be so many seconds after this frame's time.</summary>
    /// <returns>The part of the picture that is drawn anew.</returns>
    internal static SKRectI DrawCover(SKCanvas canvas, double ahead)
    {
        GraphicsCard.Use(canvas);
        Screen.Fit(canvas.DeviceClipBounds);
        // With a card each picture begins on what an older one has left.
        if (App.Hurries && !GraphicsCard.Present && whole == (canvas.Handle, canvas.DeviceClipBounds) && DrawPulse(canvas, ahead) is { } part) return part;
        canvas.Clear(SKColors.Black);
        whole = (canvas.Handle, canvas.DeviceClipBounds);
        foreach (var (camera, drawn) in cover)
        {
            foreach (var moving in drawn.Object.InChildren<IMovesOn>()) moving.MoveOn(ahead);
            camera.Draw(painter, canvas, Screen.Area, [drawn], snapshot: false);
        }
        return canvas.DeviceClipBounds;
    }

    /// <summary>Null when no part of the screen in front is to be drawn alone.</summary>
    static SKRectI? DrawPulse(SKCanvas canvas, double ahead)
    {
        foreach (var (camera, drawn) in cover)
            foreach (var moving in drawn.Object.InChildren<IMovesOn>())
                if (moving.Pulse is { Object.ActiveInScene: true } pulse)
                {
                    var before = camera.AreaOf(pulse);
                    moving.MoveOn(ahead);
                    var part = SKRectI.Union(before, camera.AreaOf(pulse));
                    if (!part.IntersectsWith(Screen.Area)) return null;
                    part.Intersect(Screen.Area);
                    foreach (var (over, shown) in cover) over.Draw(painter, canvas, Screen.Area, [shown], snapshot: false, part);
                    return part;
                }
        return null;
    }

    /// <summary>The pixels that a rectangle covers in the window, turned or not.</summary>
    SKRectI AreaOf(RectTransform shown)
    {
        var area = (shown.LocalToWorld.Flat() * last).Around(shown.Rect).ToSkia();
        area.Inflate(2, 2);
        return SKRectI.Ceiling(area, outwards: true);
    }

    static void NoteCover(List<IDrawn> all)
    {
        cover.Clear();
        if (!App.IsCovered) return;
        foreach (var camera in Active)
            if (camera.Depth >= CameraDepths.Loading && camera.Target == null)
                foreach (var drawn in all)
                    if (drawn.IsShownBy(camera)) cover.Add((camera, drawn));
    }

    /// <summary>Whether the last picture had all its art, or nobody sees the pictures come.</summary>
    public static bool IsWhole => !Sprite.KeepsPace || isWhole;

    /// <summary>Makes <see cref="IsWhole"/> wait for the next picture.</summary>
    public static void ExpectNews() => isWhole = false;

    /// <summary>Draws the picture of one frame: every active camera on the canvas, letterboxed to the screen's shape.</summary>
    public static void DrawAll(SKCanvas canvas)
    {
        GraphicsCard.Use(canvas);
        Screen.Fit(canvas.DeviceClipBounds);
        canvas.Clear(SKColors.Black);
        whole = (canvas.Handle, canvas.DeviceClipBounds);
        var all = DrawList.Sorted(now: true);
        var active = Active;
        var missed = Sprite.Missed;
        for (var i = 0; i < active.Count; i++)
        {
            var camera = active[i];
            // The screen of a load, and what a load ends with, is shown whole.
            Sprite.MayBeLate = Sprite.KeepsPace && (App.IsCovered ? camera.Depth < CameraDepths.Loading : playing && !App.Hurries);
            if (camera.Target == null) camera.Draw(painter, canvas, Screen.Area, all, snapshot: false);
            else if (camera.Target.Canvas is { } texture)
                camera.Draw(painter, texture, SKRectI.Create(camera.Target.Width, camera.Target.Height), all, snapshot: false);
        }
        NoteCover(all);
        playing = !App.Hurries;
        Sprite.MayBeLate = false;
        isWhole = Sprite.Missed == missed;
        KeptPicture.Sweep();
        Sprite.PrepareOthers();
        Sprite.Sweep();
    }

    protected override void HandleEnable() => live.Add(this);
    protected override void HandleDisable() => live.Remove(this);

    [BeforeFirstScene(0)]
    static void Reset()
    {
        live.Clear();
        cover.Clear();
        whole = default;
        main = screen = null;
        searched = -1;
        playing = isWhole = false;
        live.Add(Interface);
    }
}
