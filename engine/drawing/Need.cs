namespace Engine.Drawing;

/// <summary>How much a picture would miss a sprite whose pixels are late.</summary>
enum Need
{
    Plain,
    /// <summary>The sprite is only beginning to fade in.</summary>
    Faint,
    /// <summary>Without the sprite the whole screen would flash.</summary>
    Backdrop,
}
