using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine.Core;

/// <summary>Finds the classes that content names: components in scenes, records by their ending.</summary>
static class ClassNames
{
    /// <summary>A class that is loaded once its name is asked for: there are thousands, and a scene needs a few.</summary>
    sealed class Candidate(Module module, int token)
    {
        Type? type;
        public Type Type => type ??= module.ResolveType(token);
        public string FullName => Type.FullName!.Replace('+', '.');
    }

    static Assembly[] assemblies = [typeof(ClassNames).Assembly];
    static Dictionary<string, List<Candidate>>? known;

    internal static void Use(IEnumerable<Assembly> with)
    {
        Assembly[] wanted = [.. with.Prepend(typeof(ClassNames).Assembly).Distinct()];
        if (!wanted.SequenceEqual(assemblies))
        {
            assemblies = wanted;
            known = null;
        }
    }

    /// <summary>By the plain name, or with the namespace before it. Null, with the reason, when it is not exactly one.</summary>
    internal static Type? Find(string name, Type kind, out string problem)
    {
        known ??= Read();
        var dot = name.LastIndexOf('.');
        var found = known.GetValueOrDefault(name[(dot + 1)..])?
            .FindAll(c => kind.IsAssignableFrom(c.Type) && (dot < 0 || c.FullName == name)) ?? [];
        problem = found.Count switch
        {
            0 => $"no {Describe(kind)} \"{name}\"{ContentProblem.Suggest(name, known.Where(k => k.Value.Exists(c => kind.IsAssignableFrom(c.Type))).Select(k => k.Key))}",
            1 => "",
            _ => $"\"{name}\" may be {string.Join(" or ", found.Select(c => c.FullName))}: write it with its namespace",
        };
        return found.Count == 1 ? found[0].Type : null;
    }

    static string Describe(Type kind) => kind == typeof(Component) ? "component" : kind == typeof(Asset) ? "record class" : kind.Name;

    static unsafe Dictionary<string, List<Candidate>> Read()
    {
        var names = new Dictionary<string, List<Candidate>>();
        foreach (var assembly in assemblies)
        {
            if (!assembly.TryGetRawMetadata(out var blob, out var length))
                continue;
            var reader = new MetadataReader(blob, length);
            foreach (var handle in reader.TypeDefinitions)
            {
                var type = reader.GetTypeDefinition(handle);
                if ((type.Attributes & (TypeAttributes.Abstract | TypeAttributes.Interface)) != 0 || type.GetGenericParameters().Count > 0)
                    continue;
                var name = reader.GetString(type.Name);
                // Made by the compiler.
                if (name[0] == '<')
                    continue;
                if (!names.TryGetValue(name, out var same))
                    names[name] = same = [];
                same.Add(new Candidate(assembly.ManifestModule, MetadataTokens.GetToken(handle)));
            }
        }
        return names;
    }
}
