namespace Engine.Core;

/// <summary>A scene or prototype as written, ready to be made any number of times.</summary>
sealed class SceneFile
{
    readonly AssetFile file;
    readonly int slots;
    SceneObject? prototype;

    SceneFile(AssetFile file)
    {
        this.file = file;
        Roots = SceneReader.Read(file);
        foreach (var root in Roots)
            slots = Number(root, slots);
    }

    internal List<NodePlan> Roots { get; }

    /// <summary>How many objects and components it makes.</summary>
    internal int Size => slots;

    internal AssetFile Source => file;

    /// <summary>Whether another file starts from this one, and may set what it leaves open.</summary>
    internal bool IsIncluded { get; set; }

    static int Number(NodePlan node, int next, int depth = 0)
    {
        if (depth > SceneReader.Deepest) throw new InvalidDataException(SceneReader.TooDeep);
        node.Slot = next++;
        foreach (var component in node.Components)
            component.Slot = next++;
        return node.Children.Aggregate(next, (n, child) => Number(child, n, depth + 1));
    }

    internal static SceneFile Read(AssetFile file) => new(file);

    /// <summary>A path in the content, or the name of a file anywhere, as a preview has it. Null, with an error in the log, when there is none.</summary>
    internal static SceneBuild? Open(string path)
    {
        if (path.EndsWith(".xml", StringComparison.Ordinal) && File.Exists(path))
            return Assets.ReadScene(path)?.Build();
        if (new[] { path, "scenes/" + path }.FirstOrDefault(p => Assets.BuiltIn.Has(typeof(SceneFile), p)) is { } known)
            return Assets.Load<SceneFile>(known)?.Build();
        Log.Error($"no scene \"{path}\"{Assets.BuiltIn.Suggest(typeof(SceneFile), path)}");
        return null;
    }

    internal SceneBuild Build() => new(Roots, slots);

    /// <summary>The root node as an object outside every scene, to be searched and cloned.</summary>
    internal SceneObject? Prototype
    {
        get
        {
            if (prototype.IsAlive())
                return prototype;
            if (Roots.Count != 1)
            {
                file.Report(0, 0, $"a prototype has one root node, not {Roots.Count}");
                return null;
            }
            var build = Build();
            while (!build.HasObjects)
                build.Step();
            // The prototype is known before its fields are set, as they may lead back to it.
            prototype = build.Roots[0];
            while (build.Step())
            {
            }
            foreach (var source in build.Made.OfType<TermSource>())
                Terms.Add(source);
            return prototype;
        }
    }

    internal bool HasPrototype(object root) => ReferenceEquals(prototype, root);

    /// <summary>Makes its objects once, so that values which a component refuses are reported.</summary>
    /// <param name="whole">True when nothing else will set what the file leaves open.</param>
    internal void Try(bool whole)
    {
        var build = Build();
        while (build.Step())
        {
        }
        if (whole)
            SceneRules.CheckComponents(Roots, build.Made);
        foreach (var root in build.Roots)
            EngineObject.DestroyNow(root);
    }

    internal void End()
    {
        if (prototype.IsAlive())
            EngineObject.DestroyNow(prototype);
    }
}

/// <summary>A scene while its objects are made, outside every scene, in steps as small as one object.</summary>
sealed class SceneBuild
{
    readonly List<(NodePlan Node, int Parent)> nodes = [];
    readonly List<(ComponentPlan Component, int Slot)> components = [];
    readonly EngineObject[] made;
    readonly List<SceneObject> roots = [];
    int done;

    internal SceneBuild(List<NodePlan> plans, int slots)
    {
        made = new EngineObject[slots];
        foreach (var plan in plans)
            Add(plan, -1);
        void Add(NodePlan node, int parent)
        {
            nodes.Add((node, parent));
            foreach (var component in node.Components)
                if (component.Fields.Count > 0)
                    components.Add((component, component.Slot));
            foreach (var child in node.Children)
                Add(child, node.Slot);
        }
    }

    public IReadOnlyList<SceneObject> Roots => roots;
    public IReadOnlyList<EngineObject> Made => made;
    public float Progress => done / (float)Math.Max(1, nodes.Count + components.Count);

    /// <summary>Whether all objects and components are there; their fields may still wait.</summary>
    public bool HasObjects => done >= nodes.Count;

    /// <summary>Makes one more object, or sets the fields of one more component; false when all is done.</summary>
    public bool Step()
    {
        if (done < nodes.Count)
            MakeObject(nodes[done].Node, nodes[done].Parent);
        else if (done < nodes.Count + components.Count)
            foreach (var field in components[done - nodes.Count].Component.Fields)
                field.Apply(made[components[done - nodes.Count].Slot], made);
        return ++done < nodes.Count + components.Count;
    }

    void MakeObject(NodePlan node, int parentSlot)
    {
        var parent = parentSlot < 0 ? null : (SceneObject)made[parentSlot];
        var o = SceneObject.Outside(node.Name);
        made[node.Slot] = o;
        o.Active = node.Active;
        o.Layer = node.Layer ?? parent?.Layer ?? 0;
        var rect = o.RectTransform;
        rect.AnchorMin = node.AnchorMin;
        rect.AnchorMax = node.AnchorMax;
        rect.Pivot = node.Pivot;
        rect.AnchoredPosition = node.Position;
        rect.SizeDelta = node.Size;
        rect.LocalAngles = node.Angles;
        rect.LocalScale = node.Scale;
        rect.Depth = node.Depth;
        foreach (var plan in node.Components)
        {
            var component = o.Add(plan.Type);
            component.On = plan.On;
            made[plan.Slot] = component;
        }
        if (parent is null)
            roots.Add(o);
        else
            o.Enter(parent, null, null);
    }
}
