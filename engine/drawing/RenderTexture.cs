namespace Engine.Drawing;

/// <summary>A picture that cameras draw into. Released by hand.</summary>
public sealed class RenderTexture(int width, int height) : Texture
{
    public override int Width { get; } = width;
    public override int Height { get; } = height;

    public void Release() => throw new NotImplementedException();
}
