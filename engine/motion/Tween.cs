namespace Engine.Motion;

public static class Tween
{
    internal static void Step() { }
    internal static void Clear() { }
}
