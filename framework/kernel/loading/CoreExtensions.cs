using Engine.Core;

namespace Vantor.Implementation;

public static class CoreExtensions
{
    /// <summary>The type's interfaces, then its base classes from the nearest upwards, without object.</summary>
    public static Type[] GetDerivedFrom(Type type)
    {
        var types = new List<Type>(type.GetInterfaces());
        for (var parent = type.BaseType; parent is not null && parent != typeof(object); parent = parent.BaseType) types.Add(parent);
        return [.. types];
    }

    /// <summary>Injects every component at and below an object, active or not.</summary>
    public static void InjectRecursive(SceneObject root, IResolver resolver)
    {
        var injectables = new List<IInjectable>();
        GetInjectables(root, injectables);
        foreach (var injectable in injectables) injectable.Inject(resolver);
    }

    public static void GetInjectables(SceneObject node, List<IInjectable> injectables)
    {
        injectables.AddRange(node.GetAll<IInjectable>());
        foreach (var child in node.Children) GetInjectables(child, injectables);
    }
}
