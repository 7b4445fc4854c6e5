using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How the meters of a tapping game look at one moment. What is left out stays as it is.</summary>
public class MiniGameUI : DataAsset
{
    /// <summary>No real colour has this alpha.</summary>
    public static readonly Colour defaultColour = new(0, 0, 0, 255);

    [Data] Sprite? timerCircleEmpty, timerCircleFilled, progressBar, tapSideBar, tapWord;
    [Data] Colour timeTextColor = defaultColour;

    public Sprite? TimerCircleEmpty => timerCircleEmpty;
    public Sprite? TimerCircleFilled => timerCircleFilled;
    public Sprite? ProgressBar => progressBar;
    public Sprite? TapSideBar => tapSideBar;
    public Sprite? TapWord => tapWord;
    public Colour TimerTextColor => timeTextColor;
}
