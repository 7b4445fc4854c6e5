using System.Diagnostics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

// Workers turn sprites into pixels, if possible before anybody draws them.
partial class Sprite
{
    /// <summary>How long is spent after a picture on the sprites of later ones.</summary>
    static readonly TimeSpan foresight = TimeSpan.FromMilliseconds(2);

    /// <summary>Milliseconds after which a frame waits for nothing more: the rest of the picture takes its time, too.</summary>
    const double LongestFrame = 16;

    /// <summary>Pixels for one of the window's, on each side, of a backdrop that is late: they take no time.</summary>
    const float Soft = 1 / 8f;

    // Beginnings of sprites that may be seen some day, for the time after the next picture.
    static readonly Queue<Action> later = [];
    static TimeSpan waited;
    static long frameBegan;

    /// <summary>Whether no worker is making pixels: the next picture then has all that the last one asked for.</summary>
    public static bool AreAllMade => Making.AreAllDone;

    internal static bool Prepares { get; set; } = true;

    /// <summary>Whether somebody watches in real time. Art that was never drawn takes several frames, and the game must not stand still for them.</summary>
    internal static bool KeepsPace { get; set; }

    /// <summary>Whether a picture goes without a sprite that isn't made in time.</summary>
    internal static bool MayBeLate { get; set; }

    /// <summary>Grows whenever a sprite is left out for being late.</summary>
    internal static int Missed { get; private set; }

    /// <summary>Lets a worker begin with the sprite, so that it is there when first drawn.</summary>
    /// <param name="user">The object that will show the sprite. While it is switched off, others go first.</param>
    public void Prepare(SceneObject? user = null)
    {
        if (!Prepares || Ready || failed || IsDestroyed) return;
        for (; user is not null; user = user.Parent)
            if (!user.Active)
            {
                Later(() => Prepare());
                return;
            }
        // The first picture asks for all sizes before any pixels.
        if (art is null) Making.ReadSoon(this);
        Make(Screen.Scale);
    }

    /// <summary>For a sprite that may be drawn at any moment, and must be there then. To be called in each frame.</summary>
    public void Expect()
    {
        Prepare();
        Keep();
    }

    internal static void BeginFrame() => frameBegan = Stopwatch.GetTimestamp();

    internal static void Later(Action prepare)
    {
        if (Prepares) later.Enqueue(prepare);
    }

    /// <summary>Called after each picture.</summary>
    internal static void PrepareOthers()
    {
        waited = default;
        var start = Stopwatch.GetTimestamp();
        while ((!KeepsPace || Stopwatch.GetElapsedTime(start) < foresight) && later.TryDequeue(out var prepare)) prepare();
    }

    /// <summary>How long one picture waits for all the pixels that it lacks. That must not make a frame long that has had much to do already.</summary>
    static TimeSpan PatienceFor(Need need)
    {
        var left = LongestFrame - Stopwatch.GetElapsedTime(frameBegan).TotalMilliseconds + waited.TotalMilliseconds;
        return TimeSpan.FromMilliseconds(need switch
        {
            _ when App.IsCovered => 0,
            Need.Faint => 0,
            Need.Backdrop => Math.Clamp(left, 5, LongestFrame),
            _ => Math.Clamp(left, 1, 5),
        });
    }

    /// <summary>Waits a little for better pixels than there are. They may also come with a later picture.</summary>
    bool IsSoonMade(Need need)
    {
        if (!MayBeLate) return false;
        var start = Stopwatch.GetTimestamp();
        var inTime = making!.Hurry(PatienceFor(need) - waited);
        waited += Stopwatch.GetElapsedTime(start);
        return inTime;
    }

    /// <summary>Gets the pixels that are being made, or coarser ones that were made before. False when they are late.</summary>
    bool Await(Need need)
    {
        var inTime = !MayBeLate || IsSoonMade(need);
        if (inTime) Take();
        else if (making!.Other is { Done: true } other && other.HandOver() is { } coarse) Adopt(coarse, other.Pads);
        // Soft for a moment, it still hides what must not be seen behind it.
        else if (need == Need.Backdrop && !App.IsCovered && Art.Draw(file, Screen.Scale * Soft, without, keep: false) is { } soft) Adopt(soft, pads: false);
        else Missed++;
        return inTime || Ready;
    }

    /// <summary>The work of turning a sprite into pixels, done by a worker or by the thread that needs them sooner.</summary>
    /// <param name="keep">True when other runs will want the pixels in this size, too.</param>
    /// <param name="other">Earlier work that this one takes over from; a worker may still be busy with it.</param>
    sealed class Making(Sprite sprite, float scale, bool keep, bool pads, Making? other)
    {
        static readonly DrawingThreads workers = new();

        readonly Lock gate = new();
        // A wait that spins would hand the frame's core to a worker.
        readonly ManualResetEventSlim ended = new(false, spinCount: 0);
        (SKImage Image, float Scale)? result;
        volatile bool unwanted;
        bool hurried;

        internal static bool AreAllDone => workers.AreIdle;

        internal float Wanted => scale;
        internal bool Pads => pads;
        internal bool Done => ended.IsSet;
        internal Making? Other => other;

        /// <summary>Whether no worker is busy with this work, nor with any that it took over from.</summary>
        internal bool IsIdle => Done && other?.IsIdle != false;

        internal static void ReadSoon(Sprite sprite) => workers.Add(() =>
        {
            if (!sprite.IsDestroyed) _ = sprite.Art;
        }, urgent: true);

        internal void Start()
        {
            if (other is not null) other.unwanted = true;
            workers.Add(FinishUnlessBusy, urgent: false);
        }

        /// <summary>Puts this work before all that is only being prepared, and waits. False when it takes longer.</summary>
        internal bool Hurry(TimeSpan longest)
        {
            if (Done) return true;
            if (!hurried) workers.Add(FinishUnlessBusy, urgent: true);
            hurried = true;
            return longest > TimeSpan.Zero && ended.Wait(longest);
        }

        void FinishUnlessBusy()
        {
            if (!gate.TryEnter()) return;
            try
            {
                Finish();
            }
            finally
            {
                gate.Exit();
            }
        }

        void Finish()
        {
            try
            {
                // A worker may begin when nobody wants the pixels any more, and the sprite's file is gone.
                if (Done || unwanted || sprite.IsDestroyed) return;
                result = sprite.Art.Draw(sprite.file, scale, sprite.without, keep);
                if (pads && result is { } made) result = (Padded(made.Image), made.Scale);
            }
            finally
            {
                ended.Set();
            }
        }

        /// <summary>Makes the pixels unless a worker has, and leaves them to the caller.</summary>
        internal (SKImage Image, float Scale)? HandOver()
        {
            lock (gate)
            {
                Finish();
                var made = result;
                result = null;
                return made;
            }
        }

        static SKImage Padded(SKImage bare)
        {
            using (bare)
            using (var surface = SKSurface.Create(new SKImageInfo(bare.Width + 2, bare.Height + 2, bare.ColorType, bare.AlphaType)))
            {
                surface.Canvas.DrawImage(bare, 1, 1, SKSamplingOptions.Default);
                return surface.Snapshot();
            }
        }

        /// <summary>Afterwards no worker touches the file any more: its folder may be gone.</summary>
        internal void Drop()
        {
            other?.Drop();
            unwanted = true;
            // The pixels may have been prepared, but never drawn.
            HandOver()?.Image.Dispose();
        }
    }
}
