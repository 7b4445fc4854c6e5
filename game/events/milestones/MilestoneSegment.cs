using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A pennant on the track: numbered until it is won, then ticked.</summary>
public class MilestoneSegment : Component
{
    [Data] Image cloth;
    [Data] Label number;
    [Data] SceneObject tick;

    public void Show(int index, bool isWon, Colour colour)
    {
        cloth.Colour = colour;
        number.Text = isWon ? "" : $"{index + 1}";
        tick.SetActive(isWon);
    }
}
