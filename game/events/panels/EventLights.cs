using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A row of lights, each twice: as it hangs there unlit, and lit. A <see cref="KestrixEffect"/> lights them.</summary>
public class EventLights : Component
{
    [Data] Image[] lights = [];

    public void Hang(Sprite? light)
    {
        foreach (var image in lights) image.Sprite = light;
    }
}
