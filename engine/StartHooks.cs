/*
 * Builds the list of hooks by scanning each assembly's custom attribute table, and returns it
 * sorted by Order; invoking the delegates is left to the caller. Only a row that passes the check
 * by name costs a resolved method. What an assembly yields is kept, so later calls skip its scan.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Engine.Core;

namespace Engine;

/// <summary>Finds and runs the methods marked with <see cref="BeforeFirstSceneAttribute"/>.</summary>
/// <remarks>The metadata is read directly: asking each of some thousand classes would delay the first frame.</remarks>
static class StartHooks
{
    static readonly Dictionary<Assembly, (int Order, Action Run)[]> known = [];

    /// <summary>
    /// Distinct keeps a hook from being listed twice when its assembly is. The sort is stable:
    /// equal orders stay in the sequence of assemblies, then of metadata rows.
    /// </summary>
    internal static (int Order, Action Run)[] In(IEnumerable<Assembly> assemblies) =>
        [.. assemblies.Distinct().SelectMany(In).OrderBy(h => h.Order)];

    static unsafe (int Order, Action Run)[] In(Assembly assembly)
    {
        if (known.TryGetValue(assembly, out var hooks)) return hooks;
        List<(int, Action)> found = [];
        if (assembly.TryGetRawMetadata(out var blob, out var length))
        {
            var reader = new MetadataReader(blob, length);
            foreach (var handle in reader.CustomAttributes)
            {
                var mark = reader.GetCustomAttribute(handle);
                if (mark.Parent.Kind != HandleKind.MethodDefinition || !IsMark(reader, mark)) continue;
                var method = (MethodInfo)assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(mark.Parent))!;
                // Throws unless the method is static, without parameters and void, as it must fit
                // Action.
                found.Add((method.GetCustomAttribute<BeforeFirstSceneAttribute>()!.Order, method.CreateDelegate<Action>()));
            }
        }
        // An assembly without hooks or raw metadata is remembered too, with an empty array.
        return known[assembly] = [.. found];
    }

    static bool IsMark(MetadataReader reader, CustomAttribute mark)
    {
        // The constructor is a member reference when the attribute comes from another assembly, a
        // definition when it's declared in this one.
        var type = mark.Constructor.Kind == HandleKind.MemberReference
            ? reader.GetMemberReference((MemberReferenceHandle)mark.Constructor).Parent
            : reader.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).GetDeclaringType();
        var name = type.Kind switch
        {
            HandleKind.TypeReference => reader.GetTypeReference((TypeReferenceHandle)type).Name,
            HandleKind.TypeDefinition => reader.GetTypeDefinition((TypeDefinitionHandle)type).Name,
            _ => default,
        };
        return !name.IsNil && reader.StringComparer.Equals(name, nameof(BeforeFirstSceneAttribute));
    }
}
