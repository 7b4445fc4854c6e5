using System.Reflection;

namespace Vantor.Tools;

/// <summary>Finds a class of the program by its name.</summary>
[Unused]
public static class AssemblyUtil
{
    /// <summary>Beginnings of names that are not the program's own: of the runtime, the engine, libraries and test tools.</summary>
    static readonly string[] Foreign =
    [
        "System", "Microsoft", "mscorlib", "netstandard", "WindowsBase", "engine", "desktop", "SDL3", "SkiaSharp", "HarfBuzzSharp", "Svg", "ShimSkiaSharp", "ExCSS",
        "NVorbis", "SQLitePCLRaw", "Cronos", "xunit"
    ];

    static readonly Predicate<string> _standardFilter = name => !Array.Exists(Foreign, prefix => name.StartsWith(prefix, StringComparison.Ordinal));
    static Predicate<string> _filter = _standardFilter;
    static Type[] _allTypes = [];

    public static Type[] AllTypes => _allTypes.Length > 0 ? _allTypes : _allTypes =
        [.. AppDomain.CurrentDomain.GetAssemblies().Where(assembly => _filter(assembly.FullName ?? "")).SelectMany(TypesOf)];

    /// <param name="assembliesToInclude">Gets the full name of an assembly.</param>
    public static void SetFilter(Predicate<string>? assembliesToInclude)
    {
        if (assembliesToInclude is null)
        {
            VantorLog.LogException(new NullReferenceException("Passed in null assembliesToInclude."));
            return;
        }
        _filter = assembliesToInclude;
        _allTypes = [];
    }

    public static void ResetFilter() => SetFilter(_standardFilter);

    /// <param name="refresh">Looks also at assemblies that were loaded since the last look.</param>
    public static Type? GetTypeFullName(string fullName, bool refresh = false) => Find(type => type.FullName == fullName, refresh);
    public static Type? GetTypeName(string name, bool refresh = false) => Find(type => type.Name == name, refresh);

    static Type? Find(Predicate<Type> isMeant, bool refresh)
    {
        if (refresh) _allTypes = [];
        return Array.Find(AllTypes, isMeant);
    }

    static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException e)
        {
            // A missing library must not hide the rest.
            return e.Types.OfType<Type>();
        }
    }
}
