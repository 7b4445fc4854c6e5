using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>Names a way of drawing. There is one for all: materials differ by their values.</summary>
public sealed class Shader(string name) : Asset
{
    public override string Name { get; set; } = name;
}

public enum Blend { Normal, Add }

/// <summary>Named values that change how a picture is drawn. Whatever is at rest costs nothing.</summary>
public sealed class Material : Asset
{
    public Shader? Shader { get; set; }
    public Blend Blend { get; set; }

    public bool Has(string name) => throw new NotImplementedException();
    public float GetFloat(string name) => throw new NotImplementedException();
    public void SetFloat(string name, float value) => throw new NotImplementedException();
    public Colour GetColour(string name) => throw new NotImplementedException();
    public void SetColour(string name, Colour value) => throw new NotImplementedException();
    public Vector4 GetVector(string name) => throw new NotImplementedException();
    public void SetVector(string name, Vector4 value) => throw new NotImplementedException();
    public Texture? GetTexture(string name) => throw new NotImplementedException();
    public void SetTexture(string name, Texture? value) => throw new NotImplementedException();

    /// <summary>Grows with each change of a value.</summary>
    public int Version => throw new NotImplementedException();
}
