using System.Reflection;

namespace Engine.Core;

/// <summary>Finds every mistake in a folder of content before a player does.</summary>
public static class ContentCheck
{
    /// <summary>Reads all scene files, records and other assets. Works with and without a running host.</summary>
    /// <param name="with">Assemblies whose classes the content names; none keeps those of the host.</param>
    public static IReadOnlyList<ContentProblem> Read(string folder, params Assembly[] with)
    {
        if (with.Length > 0)
            ClassNames.Use(with);
        var content = AssetStore.OfFolder(folder);
        var problems = ContentProblem.Gather(content.ReadAll);
        content.End();
        return problems;
    }
}
