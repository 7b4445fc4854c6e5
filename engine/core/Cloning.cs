/*
 * Clones a scene object with its children and components in two passes. Build first makes the
 * whole tree outside any scene and notes each source with its twin; only then are the components'
 * data copied, with that complete map at hand. The finished tree enters its scene last. Assets
 * take a path of their own and copy themselves.
 */
namespace Engine.Core;

/// <summary>Copies objects with their current data; all else in the copy starts fresh.</summary>
static class Cloning
{
    internal static EngineObject Copy(EngineObject source, SceneObject? parent, bool keepWorld)
    {
        if (source == null) throw new ArgumentNullException(nameof(source), "What is missing or destroyed has no clone.");
        switch (source)
        {
            case SceneObject o:
                return Copy(o, parent, keepWorld);
            case Component c:
                var copy = Copy(c.Object, parent, keepWorld);
                // A component is cloned with its whole object. Its twin is found by index, so
                // Build must add components in the source's order.
                return copy.ComponentList[c.Object.ComponentList.IndexOf(c)];
            default:
                return ((Asset)source).Copy();
        }
    }

    static SceneObject Copy(SceneObject source, SceneObject? parent, bool keepWorld)
    {
        var copies = new Dictionary<EngineObject, EngineObject>();
        var copy = Build(source, copies);
        // Transforms are left out because Build has already carried them over with Take.
        foreach (var (from, to) in copies)
            if (from is Component and not Core.Transform)
                DataFields.Copy(from, to, copies);
        copy.Enter(parent, parent != null ? parent.Scene : Scenes.Active, keepWorld ? source.RectTransform.World : null);
        return copy;
    }

    static SceneObject Build(SceneObject source, Dictionary<EngineObject, EngineObject> copies)
    {
        var copy = SceneObject.Outside(source.Name);
        copies.Add(source, copy);
        copies.Add(source.RectTransform, copy.RectTransform);
        copy.Active = source.Active;
        copy.Layer = source.Layer;
        copy.RectTransform.Take(source.RectTransform);
        foreach (var component in source.ComponentList)
        {
            // The copy already has its transform, noted above; adding another would also shift the
            // indices.
            if (component is Transform) continue;
            var twin = copy.Add(component.GetType());
            twin.On = component.On;
            copies.Add(component, twin);
        }
        foreach (var child in source.ChildList) Build(child, copies).Enter(copy, null, null);
        return copy;
    }
}
