/*
 * Swaps the image's sprite whenever the control state changes, and lowers the face, with whatever
 * stands on it, while the button is pressed.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Vantor.Tools;

/// <summary>A button that shows its state by sprites. What stands on it moves down with it.</summary>
public class KeyButton : Button
{
    const float Depth = 7;

    public Sprite? pressedSprite, disabledSprite;
    public RectTransform? face;
    /// <summary>
    /// Read from the image once, before the first swap, so a state without its own sprite can go
    /// back to it.
    /// </summary>
    Sprite? _sprite;
    bool _isDown;

    public KeyButton() => Colours.pressed = Colours.disabled = Colour.White;

    protected override void DoStateTransition(ControlState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        if (TargetGraphic is not Image image) return;
        _sprite ??= image.Sprite;
        image.Sprite = state switch { ControlState.Pressed => pressedSprite, ControlState.Disabled => disabledSprite, _ => null } ?? _sprite;
        var isDown = state == ControlState.Pressed;
        // Moves only when pressed changes, so two pressed transitions in a row lower the face by
        // 7, not 14.
        if (face is not null && isDown != _isDown) face.AnchoredPosition += new Vector2(0, isDown ? -Depth : Depth);
        _isDown = isDown;
    }
}
