using System.Numerics;

namespace Engine.Core;

/// <summary>The engine's shared generator.</summary>
public static class RandomSource
{
    public static void Seed(int seed) => throw new NotImplementedException();
    /// <summary>Both ends included.</summary>
    public static float Range(float min, float max) => throw new NotImplementedException();
    /// <summary>Without the upper end.</summary>
    public static int Range(int min, int max) => throw new NotImplementedException();
    public static Vector2 InUnitCircle => throw new NotImplementedException();
}
