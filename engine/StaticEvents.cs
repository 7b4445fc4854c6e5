using System.Reflection;

namespace Engine;

/// <summary>Takes all listeners from static events when a host ends, so that no class has to think of it.</summary>
/// <remarks>Public static fields that hold an action count as events. Properties do not: they are settings.</remarks>
static class StaticEvents
{
    const BindingFlags Declared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Assembly, FieldInfo[]> known = [];

    internal static IEnumerable<FieldInfo> In(IEnumerable<Assembly> assemblies) => assemblies.Distinct().SelectMany(In);

    static FieldInfo[] In(Assembly assembly) => known.GetValueOrDefault(assembly) ?? (known[assembly] =
    [
        .. from type in assembly.GetTypes()
           where !type.ContainsGenericParameters && !type.Name.StartsWith('<')
           from field in type.GetFields(Declared)
           where !field.IsInitOnly && field.FieldType.IsSubclassOf(typeof(Delegate))
           where type.GetEvent(field.Name, Declared) is not null || field.IsPublic && field.FieldType.GetMethod("Invoke")!.ReturnType == typeof(void)
           select field,
    ]);
}
