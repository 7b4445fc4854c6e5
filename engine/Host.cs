using System.Reflection;
using SkiaSharp;

namespace Engine;

public sealed class HostOptions
{
    public required string ContentFolder { get; init; }
    public required string DataFolder { get; init; }
    /// <summary>Those that hold components and records, beside the engine's own.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];
    /// <summary>Path of a scene file; null starts with an empty scene.</summary>
    public string? FirstScene { get; init; }
    /// <summary>Writes information lines too.</summary>
    public bool Debug { get; init; }
}

/// <summary>The running program. Only one lives at a time.</summary>
public sealed class Host : IDisposable
{
    public Host(HostOptions options) => throw new NotImplementedException();

    /// <summary>Moves everything on by one frame; without a canvas it is laid out but not drawn.</summary>
    public void Frame(double seconds, SKCanvas? canvas = null) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
