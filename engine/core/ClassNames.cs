/*
 * Keeps an index from plain class names to types, which Find searches for the one class that fits
 * both the name and the wanted kind. Use sets the assemblies to search and drops the index, and
 * the next Find builds it anew through Read.
 */
using System.Reflection;

namespace Engine.Core;

/// <summary>Finds the classes that content names: components in scenes, records by their ending.</summary>
static class ClassNames
{
    static Assembly[] assemblies = [typeof(ClassNames).Assembly];
    static Dictionary<string, List<Type>>? known;

    internal static void Use(IEnumerable<Assembly> with)
    {
        // This assembly comes first and is taken out of the given ones, since its types listed
        // twice would make each of their names ambiguous.
        assemblies = [typeof(ClassNames).Assembly, .. with.Except([typeof(ClassNames).Assembly])];
        known = null;
    }

    /// <summary>By the plain name, or with the namespace before it. Null, with the reason, when it is not exactly one.</summary>
    internal static Type? Find(string name, Type kind, out string problem)
    {
        known ??= Read();
        var dot = name.LastIndexOf('.');
        // The index knows only the last part: "Engine.Controls.Toggle" looks up "Toggle", then
        // compares the full name. Nested classes are written with a dot instead of '+'.
        var found = known.GetValueOrDefault(name[(dot + 1)..])?
            .FindAll(t => kind.IsAssignableFrom(t) && (dot < 0 || t.FullName!.Replace('+', '.') == name)) ?? [];
        problem = found.Count switch
        {
            0 => $"no {Describe(kind)} \"{name}\"" + ContentProblem.Suggest(name, known.Where(k => k.Value.Exists(kind.IsAssignableFrom)).Select(k => k.Key)),
            1 => "",
            _ => $"\"{name}\" may be {string.Join(" or ", found.Select(t => t.FullName!.Replace('+', '.')))}: write it with its namespace",
        };
        return found.Count == 1 ? found[0] : null;
    }

    static string Describe(Type kind) => kind == typeof(Component) ? "component" : kind == typeof(Asset) ? "record class" : kind.Name;

    static Dictionary<string, List<Type>> Read()
    {
        var names = new Dictionary<string, List<Type>>();
        foreach (var type in assemblies.SelectMany(a => a.GetTypes()))
            if (type is { IsClass: true, IsAbstract: false, IsGenericTypeDefinition: false } && type.Name[0] != '<')
            {
                if (!names.TryGetValue(type.Name, out var same))
                    names[type.Name] = same = [];
                // Classes of the same name share a list, so that Find can report the clash.
                same.Add(type);
            }
        return names;
    }
}
