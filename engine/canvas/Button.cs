using Engine.Core;

namespace Engine.Controls;

public class Button : Selectable, IPointerClick
{
    /// <summary>May be replaced, and shared with another button.</summary>
    public SceneEvent onClick = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable) onClick.Invoke();
    }
}
