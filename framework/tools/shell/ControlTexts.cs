using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>What the plain views write on their controls.</summary>
public static class ControlTexts
{
    /// <summary>Writes on the first label at or below a button or slider.</summary>
    public static void SetText(this Component control, string text)
    {
        if (control.InChildren<Label>(inactive: true) is [var label, ..]) label.Text = text;
    }

    /// <summary>Hours, minutes and seconds; whole days are left out.</summary>
    public static string Time(long milliseconds) => $"{TimeSpan.FromMilliseconds(milliseconds):hh\\:mm\\:ss}";
}
