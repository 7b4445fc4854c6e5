using Engine.Core;

namespace Engine.Controls;

// Hold the places of the real ones until they are here; then this file goes.
static class Pointer
{
    internal static void Step() { }
}

static class Layout
{
    internal static void Step() => RectTransform.TellChanges();
}
