using System.Reflection;

namespace Tests;

/// <summary>Stands in for a large contract of which a test needs a few properties.</summary>
class Fake : DispatchProxy
{
    readonly Dictionary<string, object?> values = [];

    public static T Of<T>(params (string Name, object? Value)[] values) where T : class
    {
        var made = Create<T, Fake>();
        foreach (var (name, value) in values) ((Fake)(object)made).values[name] = value;
        return made;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments) =>
        values.TryGetValue(method!.Name.Replace("get_", ""), out var value) ? value
        : method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
}
