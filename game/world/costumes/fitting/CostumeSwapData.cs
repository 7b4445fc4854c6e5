using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How the fitting room looks, and how long a change of clothes takes.</summary>
public class CostumeSwapData : DataAsset
{
    public Sprite? Background, BackgroundMask;
    /// <summary>Seconds.</summary>
    public float fadeInTime = 1, fadeOutTime = 1;
}
