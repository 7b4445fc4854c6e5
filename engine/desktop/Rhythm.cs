namespace Engine.Desktop;

/// <summary>Tells how long to wait for the time of the next picture. Either the screen does that or we do: waited for twice, each picture could miss its turn.</summary>
sealed class Rhythm
{
    const ulong Second = 1_000_000_000;
    /// <summary>Nanoseconds. Not worth a wait, which would end a little late.</summary>
    const ulong Near = 1_000_000;
    /// <summary>A screen that shows so many pictures in a row too soon doesn't wait, whatever it says.</summary>
    const int MostHurried = 10;

    ulong due, last;
    int hurried;

    /// <summary>Whether showing a picture takes until the screen has its turn.</summary>
    internal bool ScreenWaits { get; set; }

    /// <param name="now">Nanoseconds at which the last picture was shown.</param>
    /// <param name="rate">Pictures wanted in a second.</param>
    /// <returns>Nanoseconds to wait before the next picture is begun.</returns>
    internal ulong AfterPicture(ulong now, int rate)
    {
        var period = Second / (ulong)Math.Clamp(rate, 1, 1000);
        hurried = now - last < period * 11 / 20 ? hurried + 1 : 0;
        last = now;
        if (ScreenWaits)
        {
            if (hurried < MostHurried) return 0;
            ScreenWaits = false;
            due = now;
        }
        due += period;
        if (due > now + Near) return due - now;
        // A late picture is not made up for, nor is one that came a little early.
        due = now;
        return 0;
    }
}
