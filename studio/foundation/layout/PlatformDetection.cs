/*
 * Sets the static IsTVInput on waking, by whether the device's model contains "aft" in upper or
 * lower case.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>Knows a television by its model.</summary>
[Unused]
public class PlatformDetection : Component
{
    public static bool IsKeyboardInput { get; set; }
    public static bool IsTVInput { get; set; }

    protected override void HandleWake() => IsTVInput = Device.Model.Contains("aft", StringComparison.OrdinalIgnoreCase);
}
