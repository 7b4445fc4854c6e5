/*
 * Finds by reflection which callbacks a component class overrides, and keeps the answer as bits.
 * Of searches a type once and then hands out the same entry. Component and the callback lists ask
 * Has before they call or enter a component.
 */
using System.Reflection;

namespace Engine.Core;

/// <summary>
/// Each single name is that of a Component method without "Handle": Motion stands for HandleMotion.
/// Rename both together, or the override is no longer found.
/// </summary>
[Flags]
enum Callback
{
    Wake = 1,
    Enable = 2,
    Disable = 4,
    FirstFrame = 8,
    Frame = 16,
    LateFrame = 32,
    FixedStep = 64,
    Focus = 128,
    Pause = 256,
    Quit = 512,
    RectChange = 1024,
    ParentChange = 2048,
    Destroy = 4096,
    ChildrenChange = 8192,
    Motion = 16384,

    AnyFrame = FirstFrame | Frame | LateFrame | FixedStep,
}

/// <summary>Facts about a class of components: the callbacks it overrides, and its order.</summary>
sealed class ComponentClass
{
    static readonly Dictionary<Type, ComponentClass> known = [];
    static readonly Callback[] single = [.. Enum.GetValues<Callback>().Where(c => c != Callback.AnyFrame)];

    readonly Callback callbacks;
    readonly Type type;

    internal int Order { get; }

    ComponentClass(Type type)
    {
        this.type = type;
        foreach (var callback in single)
            if (Overrides(type, $"Handle{callback}"))
                callbacks |= callback;
        Order = type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0;
    }

    /// <summary>
    /// One shared bit is enough: AnyFrame is 8 + 16 + 32 + 64 = 120, so a class with only FixedStep
    /// (64) has it.
    /// </summary>
    internal bool Has(Callback callback) => (callbacks & callback) != 0;

    internal Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    internal static ComponentClass Of(Type type)
    {
        if (known.TryGetValue(type, out var found)) return found;
        if (type.IsAbstract || !type.IsSubclassOf(typeof(Component)))
            throw new ArgumentException($"{type.Name} is no component that can be made.");
        return known[type] = new ComponentClass(type);
    }

    /// <summary>
    /// An override inherited from a class below Component counts too; a method that merely shares
    /// the name does not, as its base definition lies elsewhere. The walk up ends only at
    /// Component, so the type must derive from it.
    /// </summary>
    static bool Overrides(Type type, string name)
    {
        for (var t = type; t != typeof(Component); t = t.BaseType!)
            foreach (var member in t.GetMember(name, MemberTypes.Method,
                         BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly))
                if (((MethodInfo)member).GetBaseDefinition().DeclaringType == typeof(Component))
                    return true;
        return false;
    }
}
