using Engine.Core;

namespace Engine.Drawing;

// All art together is several times what anybody sees in an hour, and what was made once is quickly read from the art cache.
partial class Sprite
{
    /// <summary>Sprites may hold the pixels of so many screens.</summary>
    internal const int Screens = 40;
    /// <summary>Seconds. What was drawn so lately stays, however much it is.</summary>
    const double Lately = 10, BetweenSweeps = 2;

    static readonly List<Sprite> holders = [];
    static double swept;

    double drawn = double.NegativeInfinity;
    bool holds;

    /// <summary>Those on a page of the graphics card are small, and stay.</summary>
    internal long PixelCount => (image is null ? 0 : (long)image.Width * image.Height)
        + (making is { Done: true } ready ? (long)(Size.X * Size.Y * ready.Wanted * ready.Wanted) : 0);

    void Hold()
    {
        if (!holds) holders.Add(this);
        holds = true;
    }

    static void ForgetHolders()
    {
        holders.Clear();
        swept = 0;
    }

    /// <summary>When there are too many pixels, lets go of those that were not drawn for longest.</summary>
    internal static void Sweep()
    {
        if (Clock.RealNow - swept < BetweenSweeps) return;
        swept = Clock.RealNow;
        holders.RemoveAll(static sprite => sprite.IsDestroyed);
        if (!ArtCache.IsOpen) return;
        NativeHeap.TrimNowAndThen();
        var excess = holders.Sum(static sprite => sprite.PixelCount) - (long)(Screens * Screen.Width * Screen.Height * Screen.Scale * Screen.Scale);
        if (excess <= 0) return;
        foreach (var sprite in holders.OrderBy(static sprite => sprite.drawn).ThenByDescending(static sprite => sprite.PixelCount))
        {
            if (excess <= 0 || Clock.RealNow - sprite.drawn < Lately) return;
            if (sprite.making is { IsIdle: false } || sprite.page is not null) continue;
            excess -= sprite.PixelCount;
            sprite.making?.Drop();
            sprite.making = null;
            sprite.Release();
        }
    }
}
