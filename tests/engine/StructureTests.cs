/*
 * Keeps the layers of the repository apart by reading its sources and project files as text. Root
 * is found by climbing from the folder the tests run in, and other tests use it too. Each theory
 * row names a folder or project and all it may use; whatever else is found is listed in the
 * failure.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Tests;

/// <summary>Lower layers know nothing of those above them.</summary>
public partial class StructureTests
{
    internal static readonly string Root = FindRoot(AppContext.BaseDirectory);

    /// <summary>
    /// Climbs until a folder holds makedo.slnx. Where none does, the path ends up null and
    /// Path.Combine throws, so the tests fail at once.
    /// </summary>
    static string FindRoot(string folder) =>
        File.Exists(Path.Combine(folder, "makedo.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    /// <summary>
    /// Group 1 is the name that is used, also behind "static" or an alias. Other names, such as
    /// System, don't match and are thus free to all layers.
    /// </summary>
    [GeneratedRegex(@"^using (?:static )?(?:\w+ = )?(Engine[\w.]*|SkiaSharp|SDL)\b", RegexOptions.Multiline)]
    private static partial Regex Using();

    [Theory]
    [InlineData("core", "")]
    [InlineData("motion", "Engine.Core")]
    [InlineData("drawing", "Engine.Core Engine.Motion SkiaSharp")]
    [InlineData("canvas", "Engine.Core Engine.Motion Engine.Drawing SkiaSharp")]
    [InlineData("sound", "Engine.Core")]
    public void Engine_folders_use_only_what_lies_below_them(string folder, string allowed)
    {
        var path = Path.Combine(Root, "engine", folder);
        // A layer without a folder has nothing to check.
        if (!Directory.Exists(path)) return;
        var wrong =
            from file in Directory.EnumerateFiles(path, "*.cs", SearchOption.AllDirectories)
            from Match line in Using().Matches(File.ReadAllText(file))
            where !allowed.Split(' ').Contains(line.Groups[1].Value)
            select $"{Path.GetRelativePath(Root, file)}: {line.Value}";
        Assert.Empty(wrong);
    }

    [Theory]
    [InlineData("engine/engine.csproj", "")]
    [InlineData("engine/desktop/desktop.csproj", "engine")]
    [InlineData("framework/framework.csproj", "engine")]
    [InlineData("platform/platform.csproj", "engine")]
    [InlineData("game/game.csproj", "engine framework platform")]
    public void Projects_refer_only_to_what_lies_below_them(string project, string allowed)
    {
        var text = File.ReadAllText(Path.Combine(Root, project));
        // Takes the bare project name from the path: "..\engine\engine.csproj" gives "engine". An
        // allowed project that is not referred to is no error.
        var referred = Regex.Matches(text, @"<ProjectReference Include=""[^""]*?([\w.]+)\.csproj""").Select(m => m.Groups[1].Value);
        Assert.Empty(referred.Except(allowed.Split(' ')));
    }

    [Fact]
    public void Only_the_desktop_knows_the_window_library() =>
        Assert.DoesNotContain(typeof(Host).Assembly.GetReferencedAssemblies(), a => a.Name!.Contains("SDL", StringComparison.Ordinal));
}
