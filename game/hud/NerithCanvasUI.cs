using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The standard interface: header, goals and footer.</summary>
public class NerithCanvasUI : Component
{
    [Data] CanvasGroup standardUiCanvasGroup;

    public void ShowCanvasGroup(float alpha, bool interactable)
    {
        standardUiCanvasGroup.Alpha = alpha;
        standardUiCanvasGroup.Interactable = standardUiCanvasGroup.BlocksInput = interactable;
    }

    public void HideCanvasGroup() => ShowCanvasGroup(0, false);
}
