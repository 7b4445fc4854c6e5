using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Puts the texts of the plain views on their controls.</summary>
public static class ControlTexts
{
    /// <summary>Writes on the first label at or below a button or slider.</summary>
    public static void SetText(this Component control, string text)
    {
        if (control.InChildren<Label>(inactive: true) is [var label, ..]) label.Text = text;
    }

    /// <summary>Offers other texts, the first of them chosen.</summary>
    public static void SetOptions(this Dropdown dropdown, IEnumerable<string> texts)
    {
        dropdown.options = [.. texts.Select(text => new DropdownOption(text))];
        dropdown.Value = 0;
        dropdown.Refresh();
    }

    /// <summary>Hours, minutes and seconds; whole days are left out.</summary>
    public static string Time(long milliseconds) => $"{TimeSpan.FromMilliseconds(milliseconds):hh\\:mm\\:ss}";

    /// <summary>The same without making a string, for times that run.</summary>
    public static void ShowTime(this Label label, long milliseconds, string format = @"hh\:mm\:ss")
    {
        Span<char> text = stackalloc char[16];
        TimeSpan.FromMilliseconds(milliseconds).TryFormat(text, out var length, format);
        label.SetText(text[..length]);
    }
}
