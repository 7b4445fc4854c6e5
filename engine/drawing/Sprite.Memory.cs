using Engine.Core;

namespace Engine.Drawing;

// All art together is several times what anybody sees in an hour, and what was made once is quickly read from the art cache.
partial class Sprite
{
    /// <summary>Sprites may hold the pixels of so many screens.</summary>
    internal const int Screens = 30;
    /// <summary>Seconds: sprites drawn so lately stay, however many they are; and the time between two sweeps.</summary>
    const double Lately = 10, BetweenSweeps = 2;

    static readonly List<Sprite> holders = [];
    static double swept;
    // For a moment, a making needs several times the memory of its picture.
    static int makingsSinceSweep;

    double drawn = double.NegativeInfinity;
    bool holds;

    internal long PixelCount => ShownPixels + (making is { Done: true } ready ? (long)(Size.X * Size.Y * ready.Wanted * ready.Wanted) : 0);

    long ShownPixels
    {
        get
        {
            if (page is not null) return place.Width * place.Height;
            return image is null ? 0 : (long)image.Width * image.Height;
        }
    }

    /// <summary>Pixels of all sprites together.</summary>
    internal static long AllPixels => holders.Sum(static sprite => sprite.PixelCount);

    /// <summary>Keeps the pixels of a sprite in a kept picture, which may be drawn anew at any moment.</summary>
    internal void Keep()
    {
        drawn = Clock.RealNow;
        small?.Keep();
    }

    void Hold()
    {
        if (!holds) holders.Add(this);
        holds = true;
        makingsSinceSweep++;
    }

    static void ForgetHolders()
    {
        holders.Clear();
        swept = 0;
    }

    /// <summary>Lets go of the pixels that were not drawn for longest, when there are too many.</summary>
    internal static void Sweep()
    {
        if (Clock.RealNow - swept < BetweenSweeps) return;
        swept = Clock.RealNow;
        holders.RemoveAll(static sprite => sprite.IsDestroyed);
        if (!ArtCache.IsOpen) return;
        if (!App.IsCovered) ArtCache.TidyIfDue();
        var wasOver = LetGoOfExcess();
        NativeHeap.TrimNowAndThen(now: wasOver || makingsSinceSweep > 0);
        makingsSinceSweep = 0;
        GraphicsCard.FreeUnused();
        ManagedHeap.CollectIfDue();
    }

    /// <returns>Whether any pixels went.</returns>
    static bool LetGoOfExcess()
    {
        var excess = AllPixels - (long)(Screens * Screen.Width * Screen.Height * Screen.Scale * Screen.Scale);
        if (excess <= 0) return false;
        var atFirst = excess;
        foreach (var sprite in holders.OrderBy(static sprite => sprite.drawn).ThenByDescending(static sprite => sprite.PixelCount))
        {
            if (excess <= 0 || Clock.RealNow - sprite.drawn < Lately) break;
            if (sprite.making is { IsIdle: false }) continue;
            excess -= sprite.PixelCount;
            sprite.making?.Drop();
            sprite.making = null;
            sprite.Release();
        }
        return excess < atFirst;
    }
}
