namespace Engine.Desktop;

/// <summary>The window, its devices and the main loop.</summary>
public sealed class Window
{
}
