/*
 * Shows a menu in its contexts and, each time it is shown, places it against an edge of its parent
 * control by setting its own pivot and position.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public enum VerticalMenuDirection { Up, Down }

[Unused]
public enum HorizontalMenuDirection { Left, Right }

/// <summary>Opens above or below the control that it belongs to, and reaches from that one's far edge in its direction.</summary>
[Unused]
public class MenuContextReceiver : ContextReceiver
{
    const float MARGIN = 5;

    [Data] VerticalMenuDirection _verticalDirection;
    [Data] HorizontalMenuDirection _horizontalDirection;
    [Data] RectTransform _parent;

    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        if (!active) return;
        var (left, up) = (_horizontalDirection == HorizontalMenuDirection.Left, _verticalDirection == VerticalMenuDirection.Up);
        var corner = new Vector2(left ? 1 : 0, up ? 1 : 0);
        // For Right and Up, corner is (0, 1). A parent of 100 by 40 with its pivot in the middle
        // gives (-50, 20) + (-5, 5) = (-55, 25), and the menu's pivot becomes its lower left
        // corner.
        var offset = _parent.Size * (corner - _parent.Pivot) + MARGIN * (2 * corner - Vector2.One);
        RectTransform.Pivot = new(corner.X, 1 - corner.Y);
        // The offset is in the canvas's own units, so it is scaled before it is added to the
        // position.
        Transform.Position = new(_parent.Position.AsVector2() + offset * InParents<Canvas>()!.ScaleFactor, 0);
    }
}
