using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A player in the list of the main game.</summary>
[Unused]
public class LeaderboardStandardView : Component
{
    public Colour playerColour = Colour.White;
    public Image background;
    public Image? avatar;
    public Label? playerText;
    public TermParameters? episodeParameters;

    protected override void HandleFirstFrame() => background.Colour = playerColour;
}
