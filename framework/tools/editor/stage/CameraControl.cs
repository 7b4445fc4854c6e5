/*
 * Reads where the pan container is, shifts that by a fixed step and stores the result in the
 * current frame.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Pans the frame on show sideways. The place is the frame's own from then on.</summary>
[Unused]
public class CameraControl : Component
{
    [Data] Vector3 _delta = new(800, 0, 0);
    [Data] EditorPlotPointController _controller;
    [Data] Button _leftButton, _rightButton;

    protected override void HandleWake()
    {
        _leftButton.onClick.Add(HandleLeftClick);
        _rightButton.onClick.Add(HandleRightClick);
    }

    /// <summary>
    /// Looking left moves the content right, hence the plus: with the default step, x goes from 0
    /// to 800.
    /// </summary>
    void HandleLeftClick() => UpdatePosition(_controller.panContainer.LocalPosition + _delta);
    void HandleRightClick() => UpdatePosition(_controller.panContainer.LocalPosition - _delta);

    void UpdatePosition(Vector3 position)
    {
        _controller.frames[_controller.currentFrameIndex].SetPanPosition(position.AsVector2());
        // Sets the same index again, so that the controller takes up the frame's changed position.
        _controller.SetFrameIndex(_controller.currentFrameIndex);
    }
}
