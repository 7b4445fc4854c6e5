using System.Numerics;

namespace Engine.Core;

/// <summary>The engine's shared generator.</summary>
public static class RandomSource
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>Both ends included.</summary>
    public static float Range(float min, float max) => (float)(min + ((double)max - min) * (random.Next(1 << 24) / (double)((1 << 24) - 1)));

    /// <summary>Without the upper end; with two equal ends, that number.</summary>
    public static int Range(int min, int max) => min <= max ? random.Next(min, max) : random.Next(max, min) + 1;

    public static Vector2 InUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cos, sin) * MathF.Sqrt(Range(0f, 1f));
        }
    }
}
