/*
 * Clones in a fixed order: Build makes the whole tree and pairs each source with its twin, then
 * data is copied, then the cloned hooks run, and last the copy enters a scene. Data waits for
 * Build so that the map already has the twins of the whole tree, whichever of them a field refers
 * to. An asset copies itself instead.
 */
namespace Engine.Core;

/// <summary>Copies objects with their current data; all else in the copy starts fresh.</summary>
static class Cloning
{
    internal static EngineObject Copy(EngineObject source, SceneObject? parent, bool keepWorld)
    {
        if (source == null) throw new ArgumentNullException(nameof(source), "What is missing or destroyed has no clone.");
        if (source is Asset asset) return asset.Copy();
        if (!parent.IsAlive()) parent = null;

        // A component is cloned with its whole object; the component's twin is what returns at the
        // end.
        var root = source as SceneObject ?? ((Component)source).Object;
        var copies = new Dictionary<EngineObject, EngineObject>();
        var copy = Build(root, copies);
        // Transforms are left out, as Build has already given them their values.
        foreach (var (from, to) in copies)
            if (from is Component and not Core.Transform)
                DataFields.Copy(from, to, copies);
        foreach (var (from, to) in copies)
            (to as Component)?.HandleCloned((Component)from);
        copy.Enter(parent, parent is null ? Scenes.Active : parent.Scene, keepWorld ? root.RectTransform.World : null);
        return copies[source];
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
            // The new object came with its transform, paired above.
            if (component is Transform) continue;
            var twin = copy.Add(component.GetType());
            twin.On = component.On;
            copies.Add(component, twin);
        }
        foreach (var child in source.ChildList) Build(child, copies).Enter(copy, null, null);
        return copy;
    }
}
