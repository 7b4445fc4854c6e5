using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Makes the window of a scrolling text as high as the text, up to a limit. Stands on the text.</summary>
[Unused]
public class TextWindow : Component
{
    public LayoutElement window;
    public float greatestHeight = 900;

    protected override void HandleRectChange() => window.Preferred = new(0, Math.Min(RectTransform.Size.Y, greatestHeight));
}
