/*
 * Times a frame of the engine against one of Raylib with the same content. Ours builds a scene
 * once and then moves its sprites; Peer draws from a thread of its own, with which it takes turns
 * through two semaphores. Both take their places from the functions PlaceOf, PlaceOfText and
 * PlaceOfPanel, and both advance their time by 0.1 a frame, so a change to only one side would
 * make the comparison unfair.
 */
using System.Numerics;
using Engine;
using Engine.Controls;
using Engine.Core;
using Engine.Desktop;
using Engine.Drawing;
using Raylib_cs;
using SDL;
using SkiaSharp;
using static Raylib_cs.Raylib;
using Image = Engine.Controls.Image;
using Rectangle = Raylib_cs.Rectangle;
using Transform = Engine.Core.Transform;

namespace Benchmarks;

/// <summary>Draws the same picture in a window with both: 800 moving sprites, 60 texts and 12 panels.</summary>
public static unsafe class Frame
{
    /// <summary>
    /// Width and Height are pixels of the window, while SpriteSize belongs to the layout of 1080 x
    /// 1920. Peer therefore halves places and sizes: a sprite of 56 is 28 pixels wide.
    /// </summary>
    const int Width = 540, Height = 960, Sprites = 800, Texts = 60, Panels = 12, SpriteSize = 56;
    /// <summary>From the top to the foot of a line, which is how Raylib measures a size of 40.</summary>
    const int TextHeight = 27;

    static readonly string content = Path.Combine(OnScreen.Root, "content");
    static readonly string[] icons = ["glint", "nut", "drop", "rooms", "crew", "store", "parcel", "trophy", "settings", "key"];

    // Screen points of 1080 x 1920, from the upper left.
    static Vector2 PlaceOf(int sprite, float time) =>
        new(40 + sprite % 25 * 41.5f + 8 * MathF.Sin(time + sprite), 60 + sprite / 25 * 57 + 8 * MathF.Cos(time + sprite));
    /// <summary>
    /// Three columns and twenty rows, by whole-number division: text 59 stands in column 2 and row
    /// 19, at 740, 1762.
    /// </summary>
    static Vector2 PlaceOfText(int text) => new(60 + text % 3 * 340, 90 + text / 3 * 88);
    /// <summary>
    /// The upper left corner. Panel 11 begins at 720, 1440 and with its 330 x 440 ends at 1050,
    /// 1880, still inside the layout.
    /// </summary>
    static Vector2 PlaceOfPanel(int panel) => new(30 + panel % 3 * 345, 60 + panel / 3 * 460);
    static string TextOf(int text) => $"Level {text}: 12.{text}K";

    public static void Run()
    {
        if (!OnScreen.Ready("frame")) return;
        using var ours = new Ours();
        using var theirs = new Peer();
        // A frame runs through much code, which takes longer than usual to be compiled for good.
        for (var i = 0; i < 500; i++) ours.Draw();
        Measure.Compare("frame", ours.Draw, "Raylib-cs", theirs.Draw);
    }

    sealed class Ours : IDisposable
    {
        readonly Host host;
        readonly CardDisplay display;
        /// <summary>
        /// Kept from the building of the scene, so that Draw needn't search for what it moves.
        /// </summary>
        readonly Transform[] sprites = new Transform[Sprites];
        float time;

        internal Ours()
        {
            host = new Host(new HostOptions { ContentFolder = content, DataFolder = TemporaryFolder.Create() });
            display = OnScreen.Window(Width, Height);
            // Without this a frame could wait for the screen's refresh, and the wait would be
            // measured. It acts on the current OpenGL context, so the window has to come first.
            SDL3.SDL_GL_SetSwapInterval(0);

            var canvas = new SceneObject("Canvas");
            canvas.Add<Canvas>();
            // Panels, sprites and texts are added in the order in which Peer draws them. Place
            // wants the middle, hence half of the panel's size on top of its corner.
            for (var i = 0; i < Panels; i++) Place<Image>(canvas, PlaceOfPanel(i) + new Vector2(165, 220), new(330, 440), image =>
            {
                image.Sprite = Assets.Load<Sprite>("art/ui/panel");
                image.Type = ImageType.Sliced;
            });
            // Eighty sprites in a row share an icon: 79 * 10 / 800 is 0, and sprite 80 is the
            // first with icon 1.
            for (var i = 0; i < Sprites; i++)
                sprites[i] = Place<Image>(canvas, PlaceOf(i, 0), new(SpriteSize), image => image.Sprite = Assets.Load<Sprite>($"art/icons/icon-{icons[i * icons.Length / Sprites]}"));
            for (var i = 0; i < Texts; i++)
                Place<Label>(canvas, PlaceOfText(i) + new Vector2(160, 20), new(320, 40), label =>
                {
                    label.Text = TextOf(i);
                    label.Size = 40;
                    label.Align = TextAlign.Left;
                });
        }

        static RectTransform Place<T>(SceneObject parent, Vector2 middle, Vector2 size, Action<T> fill) where T : Component, new()
        {
            var o = new SceneObject("", parent);
            o.RectTransform.SizeDelta = size;
            o.RectTransform.AnchoredPosition = Flip(middle);
            fill(o.Add<T>());
            return o.RectTransform;
        }

        /// <summary>
        /// From the upper left with y downwards to the middle with y upwards: 0, 0 becomes -540,
        /// 960, and 540, 960 becomes 0, 0.
        /// </summary>
        static Vector2 Flip(Vector2 point) => new(point.X - 540, 960 - point.Y);

        internal void Draw()
        {
            time += 0.1f;
            for (var i = 0; i < Sprites; i++) sprites[i].LocalPosition = new(Flip(PlaceOf(i, time)), 0);
            host.Frame(1 / 60.0, display.Begin());
            display.Show();
        }

        public void Dispose() => host.Dispose();
    }

    /// <summary>On a thread of its own, as OpenGL ties a window to one.</summary>
    internal sealed class Peer : IDisposable
    {
        /// <summary>
        /// The caller releases asked and waits for done, and Serve does the reverse, so only one of
        /// the two works at a time. This also orders the accesses to ending, which is written
        /// before asked is released and read after the wait for it.
        /// </summary>
        readonly SemaphoreSlim asked = new(0), done = new(0);
        bool ending;

        internal Peer()
        {
            // A background thread doesn't keep the program alive if nobody disposes of the peer.
            new Thread(Serve) { IsBackground = true }.Start();
            // Returns once the window is open and the textures and font are loaded, which keeps
            // the loading out of the measurement.
            done.Wait();
        }

        internal void Draw()
        {
            asked.Release();
            done.Wait();
        }

        void Serve()
        {
            SetTraceLogLevel(TraceLogLevel.Warning);
            InitWindow(Width, Height, "Raylib-cs");
            // Loading has to follow InitWindow, as textures need its OpenGL context.
            var textures = icons.Select(icon => Load($"art/icons/icon-{icon}", SpriteSize / 2)).ToArray();
            var panel = Load("art/ui/panel", 80);
            var font = LoadFontEx(Path.Combine(content, "fonts/Nunito_700Bold.ttf"), TextHeight, null, 0);
            var cut = new NPatchInfo { Source = new(0, 0, panel.Width, panel.Height), Left = 30, Top = 30, Right = 30, Bottom = 38, Layout = NPatchLayout.NinePatch };
            // Made once, as the labels of the other side are, so that no frame pays for building
            // strings.
            var texts = Enumerable.Range(0, Texts).Select(TextOf).ToArray();
            var time = 0f;
            done.Release();
            while (true)
            {
                asked.Wait();
                // Leaves before drawing. The window is then closed on the thread that opened it,
                // and the last release of done lets Dispose return.
                if (ending) break;
                time += 0.1f;
                BeginDrawing();
                ClearBackground(Raylib_cs.Color.Black);
                for (var i = 0; i < Panels; i++) DrawTextureNPatch(panel, cut, new Rectangle(PlaceOfPanel(i) / 2, 165, 220), Vector2.Zero, 0, Raylib_cs.Color.White);
                // PlaceOf gives a sprite's middle but Raylib draws from the corner, so half of the
                // 28 pixels, 14, is taken off.
                for (var i = 0; i < Sprites; i++)
                    DrawTextureV(textures[i * icons.Length / Sprites], PlaceOf(i, time) / 2 - new Vector2(SpriteSize / 4), Raylib_cs.Color.White);
                for (var i = 0; i < Texts; i++) DrawTextEx(font, texts[i], PlaceOfText(i) / 2, TextHeight, 0, Raylib_cs.Color.White);
                EndDrawing();
                done.Release();
            }
            CloseWindow();
            done.Release();
        }

        /// <summary>The same pixels as ours.</summary>
        static Texture2D Load(string sprite, int width)
        {
            using var svg = new Svg.Skia.SKSvg();
            svg.Load(Path.Combine(content, sprite + ".svg"));
            // One scale for both directions keeps the proportions: a drawing 56 wide that is
            // wanted at 28 gets 0.5.
            var scale = width / svg.Picture!.CullRect.Width;
            using var png = new MemoryStream();
            svg.Save(png, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
            var image = LoadImageFromMemory(".png", png.ToArray());
            var texture = LoadTextureFromImage(image);
            // The texture has its own copy in graphics memory by now.
            UnloadImage(image);
            SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }

        public void Dispose()
        {
            // Set before Draw, which here only wakes Serve and waits until the window is closed. A
            // later Draw would wait forever, as no thread answers it any more.
            ending = true;
            Draw();
        }
    }
}
