using Engine.Core;

namespace Engine.Controls;

/// <summary>Calls its actions when Escape or the back key is pressed.</summary>
public sealed class CancelKey : Component
{
    public SceneEvent onPress = new();

    protected override void HandleFrame()
    {
        if (Input.CancelPressed) onPress.Invoke();
    }
}
