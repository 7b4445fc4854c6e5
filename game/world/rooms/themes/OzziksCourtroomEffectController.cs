/*
 * SwapSprites plays a flash and starts a routine that changes the picture shortly after. The
 * routine asks DrawRare for a rare entry, and without one turns to the other usual sprite. Show
 * sets sprite and scale together, so a rare picture's scale ends with it.
 */
using System.Collections;
using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>In a flash one thing becomes another, and back; once in a long while it becomes something rare.</summary>
public class OzziksCourtroomEffectController : RoomEffect
{
    const float defaultScale = 0.15f, swapDelay = 0.15f;

    [Data] ParticleSystem OzzikFlash;
    /// <summary>The two usual pictures.</summary>
    [Data] Sprite[] swapableSprites = [];
    [Data] SpriteRenderer spriteRenderer;
    [Data] List<OzzikSwapObject> ozzikSwapObjects = [];

    /// <summary>
    /// Is 0 or 1, and stays as it is during a rare picture.
    /// </summary>
    int currentIndex;

    public void SwapSprites()
    {
        OzzikFlash.Play();
        StartRoutine(Swap());
    }

    IEnumerator Swap()
    {
        yield return Wait.Seconds(swapDelay);
        if (DrawRare() is { } rare) Show(rare.swapableSprites[RandomSource.Range(0, rare.swapableSprites.Length)], rare.scale);
        else Show(swapableSprites[currentIndex = 1 - currentIndex], defaultScale);
    }

    /// <summary>
    /// Both bounds are exclusive. With chances 100 and 300, rolls 1 to 99 give the first entry, 101
    /// to 399 the second, and the rest null.
    /// </summary>
    OzzikSwapObject? DrawRare()
    {
        var (roll, lower) = (RandomSource.Range(0, 100_001), 0);
        foreach (var entry in ozzikSwapObjects)
        {
            if (lower < roll && roll < lower + entry.chanceOfHappeningOutOf100000) return entry;
            // The last chance alone, not their sum.
            lower = entry.chanceOfHappeningOutOf100000;
        }
        return null;
    }

    void Show(Sprite sprite, float scale)
    {
        spriteRenderer.Sprite = sprite;
        spriteRenderer.Transform.LocalScale = new Vector3(scale);
    }
}

public class OzzikSwapObject
{
    public Sprite[] swapableSprites = [];
    public float scale = 1;
    public int chanceOfHappeningOutOf100000;
}
