/*
 * Applies the frame rate once, on the component's first frame.
 */
using Engine.Core;

namespace Nerith;

public class ApplicationSettings : Component
{
    public int targetFrameRate = 30;

    protected override void HandleFirstFrame() => App.FrameRate = targetFrameRate;
}
