using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Lets the layout around a nested one follow its size at once.</summary>
[Unused]
public class NestedContentSizeFitter : Component
{
    SizeFitter? contentSizeFitter;

    protected override void HandleWake() => HandleParentChange();
    protected override void HandleParentChange() => contentSizeFitter = Object.Parent?.InParents<SizeFitter>();

    protected override void HandleRectChange()
    {
        if (contentSizeFitter != null) Layout.Now(contentSizeFitter.RectTransform);
    }
}
