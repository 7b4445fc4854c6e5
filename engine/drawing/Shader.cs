using Engine.Core;

namespace Engine.Drawing;

/// <summary>Names a way of drawing. There is one for all: materials differ by their values.</summary>
public sealed class Shader : Asset
{
}
