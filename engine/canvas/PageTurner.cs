using Engine.Core;

namespace Engine.Controls;

/// <summary>Stands on a key that only leads on, such as a story's.</summary>
/// <remarks>People press such keys again and again without looking. So these presses always count, and what comes to lie there afterwards waits longer.</remarks>
public sealed class PageTurner : Component;
