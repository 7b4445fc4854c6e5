using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Engine.Core;

/// <summary>The place of something in a content file, for messages.</summary>
readonly record struct Place(AssetFile File, int Line, int Column, string Element)
{
    public void Report(string text) => File.Report(Line, Column, $"<{Element}>: {text}");
}

/// <summary>How to make one object of a scene file. Included files are already laid into it.</summary>
sealed class NodePlan
{
    public string Name = "";
    public bool Active = true;
    public int? Layer;
    public Vector2 AnchorMin = new(0.5f), AnchorMax = new(0.5f), Pivot = new(0.5f), Position, Size;
    public float Depth;
    public Vector3 Angles, Scale = Vector3.One;
    public List<ComponentPlan> Components = [];
    public List<NodePlan> Children = [];

    /// <summary>Whether the node comes from an included file, so that what is written here may be laid over it.</summary>
    public bool IsInherited;
    /// <summary>By id, the nodes of the included file from which this one began: references may name them.</summary>
    public Dictionary<string, NodePlan>? Inner;

    /// <summary>The object's number among all that a build makes.</summary>
    public int Slot;

    public NodePlan Copy()
    {
        var copies = new Dictionary<object, object>();
        var copy = CopyTree(copies);
        foreach (var made in copies.Values)
            if (made is ComponentPlan component)
                component.Fields = component.Fields.ConvertAll(f => f with { Value = f.Value.Copy(copies) });
            else if (made is NodePlan { Inner: { } inner } node)
                node.Inner = inner.ToDictionary(i => i.Key, i => (NodePlan)copies[i.Value]);
        return copy;
    }

    NodePlan CopyTree(Dictionary<object, object> copies)
    {
        var copy = (NodePlan)MemberwiseClone();
        copies[this] = copy;
        copy.IsInherited = true;
        copy.Children = Children.ConvertAll(c => c.CopyTree(copies));
        copy.Components = Components.ConvertAll(c =>
        {
            var component = new ComponentPlan(c.Type) { On = c.On, Fields = c.Fields, IsInherited = true, Place = c.Place };
            copies[c] = component;
            return component;
        });
        return copy;
    }
}

sealed class ComponentPlan(Type type)
{
    /// <summary>An including file may put a subclass in its place.</summary>
    public Type Type = type;
    public bool On = true;
    public List<FieldPlan> Fields = [];
    public bool IsInherited;
    public int Slot;
    /// <summary>The last place that wrote of the component, for messages.</summary>
    public Place Place;
}

sealed record FieldPlan(DataField Field, ValuePlan Value, Place Place)
{
    /// <summary>A value that the field refuses is left out; the rest of the object goes on.</summary>
    public void Apply(object owner, EngineObject[] made)
    {
        try
        {
            var value = Value.Make(made, Value.LaysOver ? Field.Get(owner) : null);
            if (value != ValuePlan.Missing)
                Field.Set(owner, value);
        }
        catch (Exception e)
        {
            var cause = e is TargetInvocationException { InnerException: { } inner } ? inner : e;
            Place.Report($"{Field.Name} can't be set: {cause.Message}");
        }
    }
}

/// <summary>How to make the value of a field, each time anew.</summary>
abstract class ValuePlan
{
    /// <summary>Stands for what could not be had: the field keeps what it has.</summary>
    public static readonly object Missing = new();

    /// <summary>Whether the value that is there is changed instead of replaced.</summary>
    public virtual bool LaysOver => false;
    /// <param name="made">All objects and components of the build, by slot.</param>
    public abstract object? Make(EngineObject[] made, object? present);
    public virtual ValuePlan Copy(Dictionary<object, object> copies) => this;
}

sealed class ConstantPlan(object? value) : ValuePlan
{
    public override object? Make(EngineObject[] made, object? present) => value;
}

/// <summary>Something else in the scene; its target is known once the whole file is read.</summary>
sealed class PointerPlan : ValuePlan
{
    /// <summary>A node or component plan.</summary>
    public object? Target;
    public bool WantsTransform;

    public override object? Make(EngineObject[] made, object? present) => Target switch
    {
        NodePlan node when WantsTransform => ((SceneObject)made[node.Slot]).RectTransform,
        NodePlan node => made[node.Slot],
        ComponentPlan component => made[component.Slot],
        _ => Missing,
    };

    // A reference out of the copied tree keeps its target.
    public override ValuePlan Copy(Dictionary<object, object> copies) =>
        new PointerPlan { Target = Target is null ? null : copies.GetValueOrDefault(Target, Target), WantsTransform = WantsTransform };
}

sealed class AssetPlan(Type type, string path, AssetFile file) : ValuePlan
{
    public override object? Make(EngineObject[] made, object? present) => file.Load(type, path) ?? Missing;
}

sealed class ListPlan(DataType type, List<ValuePlan> elements) : ValuePlan
{
    public override object? Make(EngineObject[] made, object? present) =>
        type.ListOf(elements.ConvertAll(e => e.Make(made, null)).FindAll(e => e != Missing));

    public override ValuePlan Copy(Dictionary<object, object> copies) => new ListPlan(type, elements.ConvertAll(e => e.Copy(copies)));
}

sealed class MapPlan(DataType type, List<(string Key, ValuePlan Value)> entries) : ValuePlan
{
    public override object? Make(EngineObject[] made, object? present)
    {
        var map = (IDictionary)type.Create();
        foreach (var (key, value) in entries)
            if (value.Make(made, null) is var made1 && made1 != Missing)
                map[key] = made1;
        return map;
    }

    public override ValuePlan Copy(Dictionary<object, object> copies) => new MapPlan(type, entries.ConvertAll(e => (e.Key, e.Value.Copy(copies))));
}

sealed class RecordPlan(DataType type, List<FieldPlan> fields) : ValuePlan
{
    public List<FieldPlan> Fields => fields;
    public override bool LaysOver => true;

    public override object? Make(EngineObject[] made, object? present)
    {
        var record = present ?? type.Create();
        foreach (var field in fields)
            field.Apply(record, made);
        return record;
    }

    public override ValuePlan Copy(Dictionary<object, object> copies) =>
        new RecordPlan(type, fields.ConvertAll(f => f with { Value = f.Value.Copy(copies) }));
}

sealed class EventPlan(List<(PointerPlan Target, MethodInfo Method, ValuePlan[] Arguments)> calls) : ValuePlan
{
    public override bool LaysOver => true;

    public override object? Make(EngineObject[] made, object? present)
    {
        var happening = (SceneEvent?)present ?? new SceneEvent();
        foreach (var (target, method, arguments) in calls)
            if (target.Make(made, null) is EngineObject owner)
                happening.AddCall(owner, method, Array.ConvertAll(arguments, a => a.Make(made, null) is var value && value == Missing ? null : value));
        return happening;
    }

    public override ValuePlan Copy(Dictionary<object, object> copies) =>
        new EventPlan(calls.ConvertAll(c => ((PointerPlan)c.Target.Copy(copies), c.Method, Array.ConvertAll(c.Arguments, a => a.Copy(copies)))));
}
