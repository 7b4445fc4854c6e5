/*
 * Turns scene XML into NodePlan trees that SceneBuild later makes into objects; no scene object is
 * made here. One forward-only XmlReader is shared by the methods, so each must start on its
 * element and leave the reader at that element's end. ReadScene goes down through ReadNode,
 * ReadComponent and ReadFields, and Convert turns text into value plans. References and calls are
 * queued in waiting, and Resolve runs them once the ids are known. Fill uses the same field
 * reading for an object that already exists.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml;

namespace Engine.Core;

/// <summary>Turns one scene file into plans. A mistake is reported and left out, and reading goes on.</summary>
sealed partial class SceneReader
{
    /// <summary>
    /// Serves the messages: a name listed here had a bad value, any other is unknown. A new case in
    /// ReadNodeAttribute needs its name here too.
    /// </summary>
    static readonly string[] nodeAttributes =
        ["name", "id", "from", "active", "layer", "pos", "rot", "scale", "anchors", "pivot", "size", "inset"];

    /// <summary>Levels of nodes. Everything that walks through a scene calls itself for each step down; no screen comes near so many.</summary>
    internal const int Deepest = 100;
    /// <summary>Files that each include another one many times would fill any memory.</summary>
    const int MostIncluded = 200_000;
    /// <summary>
    /// SceneFile.Number throws it as well: files that each keep the limit can still be too deep
    /// once one is laid into another.
    /// </summary>
    internal const string TooDeep = "it is nested too deeply";

    readonly AssetFile file;
    readonly XmlReader xml;
    /// <summary>
    /// The sum of the sizes of what this file includes. A size already counts what the included
    /// file took in itself.
    /// </summary>
    int included;
    /// <summary>
    /// Ids written in this file. Those of an included file stay in the Inner of the node that began
    /// from it.
    /// </summary>
    readonly Dictionary<string, NodePlan> ids = [];
    // References may name what stands further down, so they wait for the end of the file.
    readonly List<Action> waiting = [];

    SceneReader(AssetFile file, XmlReader xml)
    {
        this.file = file;
        this.xml = xml;
    }

    internal static List<NodePlan> Read(AssetFile file)
    {
        using var stream = file.Open();
        // Malformed XML throws out of here, unlike mistakes in the content, which are reported and
        // passed over.
        using var xml = XmlReader.Create(stream, new() { IgnoreComments = true, IgnoreProcessingInstructions = true, IgnoreWhitespace = true });
        return new SceneReader(file, xml).ReadScene();
    }

    /// <summary>Gives an object the fields that stand in an element of another kind of file.</summary>
    internal static void Fill(object target, XmlReader element, AssetFile file)
    {
        var reader = new SceneReader(file, element);
        var fields = new List<FieldPlan>();
        reader.ReadFields(target.GetType(), fields);
        reader.Resolve();
        // The array can be empty because no node was read: ids is empty too, so a "#" reference is
        // reported, keeps a null target and gives Missing before any slot is looked up.
        foreach (var field in fields)
            field.Apply(target, []);
    }

    List<NodePlan> ReadScene()
    {
        var roots = new List<NodePlan>();
        xml.MoveToContent();
        // A wrong root element is reported, but its children are still read.
        if (xml.Name != "scene")
            Here(xml.Name).Report("a scene file begins with <scene>");
        EachChild(element =>
        {
            if (element == "node")
                ReadNode(roots);
            else
                Refuse(element, "only nodes stand here");
        });
        // Must come before the root's Inner is replaced below. Until then a path through the root
        // still leads into the file it began from, and ids holds just what this file names.
        Resolve();
        if (roots is [var root])
        {
            // A file that begins from another one passes on what could be named there.
            foreach (var (id, node) in root.Inner ?? [])
                ids.TryAdd(id, node);
            // Ids of this file win over inherited ones. If this root began from a file with the id
            // "ok", a third file that includes this one as "b" can write "#b/ok".
            root.Inner = ids;
        }
        return roots;
    }

    void Resolve()
    {
        // Arguments of calls may add to the list.
        for (var i = 0; i < waiting.Count; i++)
            waiting[i]();
    }

    /// <param name="parent">Null for a root.</param>
    /// <param name="included">The node above that began from an included file, if the parent came with it.</param>
    void ReadNode(List<NodePlan> siblings, NodePlan? parent = null, NodePlan? included = null)
    {
        Interlude.Allow();
        var name = xml.GetAttribute("name");
        var from = xml.GetAttribute("from");
        // A node written with the name of an inherited sibling changes that one. The mark is
        // cleared below, so with one inherited "row", a first "row" written here changes it and a
        // second is added as new.
        var known = name is null ? null : siblings.Find(n => n.IsInherited && n.Name == name);
        if (known is not null && from is not null)
            Here("node").Report($"\"{name}\" is there already; what begins from another file can't be laid over it");
        var node = from is null ? known : Include(from);
        // A known node is in the list already. What was included, or is new, is added at the end,
        // even when its name was just reported as taken.
        if (node is null || node != known)
            siblings.Add(node ??= new NodePlan());
        // The root of an included copy arrives marked as inherited. Clearing it keeps a later
        // sibling of the same name from being laid over it; its children keep their marks.
        node.IsInherited = false;
        if (SceneRules.AreChecked && known is null && from is null && included is not null)
        {
            // The check waits because the node's attributes and components are not read yet. The
            // parent is not null here, as included is handed down only together with it.
            var place = Here("node");
            waiting.Add(() => SceneRules.CheckAdded(node, parent!, included, place));
        }

        // Kept until the other attributes are read, because the inset is worked out from the
        // pivot, which may be written after it.
        string? inset = null;
        while (xml.MoveToNextAttribute())
            if (xml.Name == "inset")
                inset = xml.Value;
            else
                ReadNodeAttribute(node, xml.Name, xml.Value);
        // Back from the last attribute to the element: EachChild asks for depth and emptiness, and
        // an attribute lies one level deeper and never counts as empty.
        xml.MoveToElement();
        if (inset is not null)
            Fill(node, inset);

        EachChild(element =>
        {
            // Children of a node that began from a file have that node as their included one. A
            // node laid over passes on what it was given, and a new node passes null, since
            // nothing below it was included.
            if (element == "node")
                ReadNode(node.Children, node, from is not null ? node : known is not null ? included : null);
            else if (char.IsUpper(element[0]) || element.Contains('.'))
                ReadComponent(node, element);
            else
                Refuse(element, "a node holds nodes and components, and these begin with a capital letter");
        });
    }

    void ReadNodeAttribute(NodePlan node, string name, string text)
    {
        var n = DataType.Numbers(text);
        var known = true;
        // Both the name and the count of numbers choose the case. Text that fits none is reported,
        // and the node keeps its value, be it the default or an inherited one.
        switch (name, n)
        {
            // ReadNode has dealt with it; the case keeps it from being reported.
            case ("from", _): break;
            case ("name", _): node.Name = text; break;
            case ("id", _) when IdPattern().IsMatch(text):
                // The first node keeps the id. The second is still made, but can't be named by it.
                if (!ids.TryAdd(text, node))
                    Here("node").Report($"the id \"{text}\" is taken");
                break;
            case ("active", _) when bool.TryParse(text, out var active): node.Active = active; break;
            // The pattern checks the range and TryParse the whole number: "2.5" passes the first
            // and fails the second, so it is reported.
            case ("layer", [>= 0 and < 32]) when int.TryParse(text, out var layer): node.Layer = layer; break;
            case ("pos", [var x, var y]): node.Position = new(x, y); break;
            case ("pos", [var x, var y, var z]): (node.Position, node.Depth) = (new(x, y), z); break;
            case ("rot", [var z]): node.Angles = new(0, 0, z); break;
            case ("rot", [var x, var y, var z]): node.Angles = new(x, y, z); break;
            // One number scales depth too: "2" gives (2, 2, 2), while "2 2" gives (2, 2, 1).
            case ("scale", [var all]): node.Scale = new(all); break;
            case ("scale", [var x, var y]): node.Scale = new(x, y, 1); break;
            case ("scale", [var x, var y, var z]): node.Scale = new(x, y, z); break;
            case ("anchors", [var x, var y]): node.AnchorMin = node.AnchorMax = new(x, y); break;
            case ("anchors", [var x, var y, var right, var top]): (node.AnchorMin, node.AnchorMax) = (new(x, y), new(right, top)); break;
            case ("pivot", [var x, var y]): node.Pivot = new(x, y); break;
            case ("size", [var w, var h]): node.Size = new(w, h); break;
            default: known = false; break;
        }
        if (!known)
            Here("node").Report(nodeAttributes.Contains(name)
                ? $"\"{text}\" is no {name}" : $"a node has no \"{name}\"{ContentProblem.Suggest(name, nodeAttributes)}");
    }

    void Fill(NodePlan node, string inset)
    {
        // Replaces anchors, size and position, whatever the same node wrote for them. A refused
        // inset changes none of them.
        var n = DataType.Numbers(inset);
        if (n is [var all])
            n = [all, all, all, all];
        if (n is not [var left, var bottom, var right, var top])
        {
            Here("node").Report($"\"{inset}\" is no inset: it takes one number, or left, bottom, right and top");
            return;
        }
        (node.AnchorMin, node.AnchorMax) = (Vector2.Zero, Vector2.One);
        // With "10 20 30 40" and the pivot in the middle, the size is (-40, -60) and the position
        // (10, 20) + (-20, -30) = (-10, -10).
        node.Size = -new Vector2(left + right, bottom + top);
        node.Position = new Vector2(left, bottom) + node.Size * node.Pivot;
    }

    NodePlan Include(string path)
    {
        var scene = file.Load<SceneFile>(path);
        if (scene is { Roots: [var root] })
        {
            scene.IsIncluded = true;
            Interlude.Allow();
            // Counted before the copy is made, so the limit stops the reading before the memory is
            // used. The exception ends this file, unlike a reported mistake.
            if ((included += scene.Size) > MostIncluded) throw new InvalidDataException("it includes too much");
            // A copy, because this file writes over the nodes, and the included SceneFile goes on
            // using its own plans. Copy also sets the inherited marks that laying over looks for.
            return root.Copy();
        }
        Here("node").Report(scene is not null ? $"\"{path}\" has {scene.Roots.Count} root nodes, so nothing can start from it"
            : file.Has(typeof(SceneFile), path) ? $"\"{path}\" can't be read, or includes this file in its turn"
            : $"no scene file \"{path}\"{file.Suggest(typeof(SceneFile), path)}");
        // An empty node stands in, so that the attributes and children written here are still read
        // and checked.
        return new NodePlan();
    }

    void ReadComponent(NodePlan node, string element)
    {
        var type = ClassNames.Find(element, typeof(Component), out var problem);
        if (type is null || typeof(Transform).IsAssignableFrom(type))
        {
            Refuse(element, type is null ? problem : "every node has its place already; write pos, size and the like on the node");
            return;
        }
        // The same type is tried before related ones, so a subclass can't take the place of an
        // exact match. The mark is cleared below, so two elements of one type match two inherited
        // components in turn.
        var component = node.Components.Find(c => c.IsInherited && c.Type == type)
            // A subclass takes over, with the fields and all references to it; the name of a base class finds the subclass.
            ?? node.Components.Find(c => c.IsInherited && (type.IsSubclassOf(c.Type) || c.Type.IsSubclassOf(type)));
        if (component is null)
            node.Components.Add(component = new ComponentPlan(type));
        else if (type.IsSubclassOf(component.Type))
            TakeOver(component, type);
        component.IsInherited = false;
        component.Place = Here(element);
        // A type with a field of its own called "on" gets the value through ReadFields instead.
        if (xml.GetAttribute("on") is { } on && DataFields.Find(type, "on") is null)
        {
            if (bool.TryParse(on, out var isOn))
                component.On = isOn;
            else
                Here(element).Report($"\"{on}\" is not true or false");
        }
        // Takes the component's type, not the one written: when a base class was named, the
        // component stays the subclass and its fields can be set.
        ReadFields(component.Type, component.Fields, "on");
    }

    static void TakeOver(ComponentPlan component, Type subclass)
    {
        // Base classes come first in both lists. Each class has field objects of its own, and laying over compares them.
        var former = DataFields.Of(component.Type).ToList();
        var fields = DataFields.Of(subclass);
        // A field keeps its index: the third field of the base class is the third of the subclass.
        // With the old field objects, Put would find no match and add a second plan for the same
        // field.
        component.Fields = component.Fields.ConvertAll(f => f with { Field = fields[former.IndexOf(f.Field)] });
        // Changed in place, since pointers hold this very plan as their target.
        component.Type = subclass;
    }

    /// <summary>Attributes, then elements: each is a field.</summary>
    /// <param name="apart">An attribute that has another meaning, unless there is such a field.</param>
    void ReadFields(Type owner, List<FieldPlan> fields, string? apart = null)
    {
        // Taken now, because Name gives the attribute's name once the reader moves to one.
        var element = xml.Name;
        while (xml.MoveToNextAttribute())
            if (DataFields.Find(owner, xml.Name) is { } field)
                Put(fields, field, Convert(xml.Value, field.DataType, Here(element)), Here(element));
            else if (xml.Name != apart)
                Here(element).Report(Unknown(owner, xml.Name));
        xml.MoveToElement();
        EachChild(name =>
        {
            // Taken before the value is read, which moves the reader on. The value so far goes
            // along, so that a record is changed field by field; an element also replaces an
            // attribute for the same field.
            var place = Here(element);
            if (DataFields.Find(owner, name) is { } field)
                Put(fields, field, ReadValue(field.DataType, fields.Find(f => f.Field == field)?.Value), place);
            else
                Refuse(element, Unknown(owner, name));
        });
    }

    static string Unknown(Type owner, string name) =>
        $"{owner.Name} has no field \"{name}\"{ContentProblem.Suggest(name, DataFields.Of(owner).Select(f => f.Name))}";

    static void Put(List<FieldPlan> fields, DataField field, ValuePlan? value, Place place)
    {
        // A refused value leaves the earlier plan, such as an inherited one, in force.
        if (value is null)
            return;
        // One plan for each field: a later value takes the earlier one's position, so the order in
        // which fields are applied stays.
        var at = fields.FindIndex(f => f.Field == field);
        var plan = new FieldPlan(field, value, place);
        if (at < 0)
            fields.Add(plan);
        else
            fields[at] = plan;
    }

    /// <summary>The value that the present element holds. Null when it was refused.</summary>
    ValuePlan? ReadValue(DataType type, ValuePlan? inherited = null)
    {
        var place = Here(xml.Name);
        switch (type.Kind)
        {
            case DataKind.Record:
                // Adding to the inherited record is possible because Copy gave it a field list of
                // its own. Lists and maps are not laid over; they start anew.
                var record = inherited as RecordPlan ?? new RecordPlan(type, []);
                // A record may be an item of a map, where "key" belongs to the map and is not an
                // unknown field.
                ReadFields(type.Type, record.Fields, "key");
                return record;
            case DataKind.List or DataKind.Map:
                var items = new List<(string Key, ValuePlan Value)>();
                var words = EachChild(name =>
                {
                    // Read before ReadValue moves the reader on. Lists drop the key; in a map, a
                    // later item with the same key replaces the earlier one.
                    var key = xml.GetAttribute("key") ?? "";
                    if (name != "item")
                        Refuse(name, "a list holds <item> elements");
                    else if (ReadValue(type.Element) is { } value)
                        items.Add((key, value));
                });
                // Text straight inside a list is read as in an attribute, so simple values need no
                // item elements.
                return type.Kind == DataKind.Map ? new MapPlan(type, items)
                    : words.Length > 0 ? Convert(words, type, place)
                    : new ListPlan(type, items.ConvertAll(i => i.Value));
            default:
                var written = xml.GetAttribute("value");
                // Runs even when the value attribute decides, since it brings the reader to the
                // element's end.
                var text = EachChild(name => Refuse(name, $"{type.Describe()} holds no elements"));
                return Convert(written ?? text, type, place);
        }
    }

    ValuePlan? Convert(string text, DataType type, Place place)
    {
        switch (type.Kind)
        {
            // Text that can't be parsed fails this guard and falls to the last case, which reports
            // it.
            case DataKind.Value or DataKind.Text when type.Parse!(text) is { } value:
                if (SceneRules.AreChecked && type.Kind == DataKind.Text) SceneRules.CheckIfTerm(text, place);
                return new ConstantPlan(value);
            case DataKind.Reference when text.Length == 0:
                // A plan that holds null clears the field; returning null would leave it as it is.
                // This case also has to come before the look at the first character.
                return new ConstantPlan(null);
            case DataKind.Reference when text[0] == '#':
                var pointer = new PointerPlan();
                // The pointer is returned without a target, and Aim fills in the same object
                // later.
                waiting.Add(() => Aim(pointer, text, type.Type, place));
                return pointer;
            case DataKind.Reference when file.Has(type.Type, text):
                // Just the path is checked now; the asset is loaded when the plan makes its value.
                return new AssetPlan(type.Type, text, file);
            case DataKind.Reference:
                place.Report($"no {type.Type.Name} \"{text}\"{file.Suggest(type.Type, text)}");
                return null;
            case DataKind.Event:
                return ConvertCalls(text, place);
            case DataKind.List when type.Element.Kind is DataKind.Value or DataKind.Reference:
                // Words are grouped by how many one element takes: with two, "1 2 3 4" gives "1 2"
                // and "3 4". Lists of text are left to the next case, as blanks could not part
                // them. A refused element is dropped and the others stay.
                var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Chunk(type.Element.Words);
                var elements = words.Select(w => Convert(string.Join(' ', w), type.Element, place)).ToList();
                return new ListPlan(type, elements.FindAll(e => e is not null)!);
            case DataKind.List or DataKind.Map or DataKind.Record:
                place.Report($"{type.Describe()} can't stand in an attribute: write an element{(type.Kind == DataKind.Record ? "" : " with an <item> for each")}");
                return null;
            default:
                var choices = Nullable.GetUnderlyingType(type.Type) ?? type.Type;
                place.Report($"\"{text}\" is not {type.Describe()}{(choices.IsEnum ? ContentProblem.Suggest(text, Enum.GetNames(choices)) : "")}");
                return null;
        }
    }

    ValuePlan ConvertCalls(string text, Place place)
    {
        var calls = new List<(PointerPlan, MethodInfo, ValuePlan[])>();
        foreach (Match call in CallPattern().Matches(text))
            if (call.Groups["target"] is { Success: true, Value: var target })
                waiting.Add(() => AddCall(calls, target, call.Groups["method"].Value, call.Groups["argument"], place));
            else
                place.Report($"\"{call.Value}\" is no call: write \"#id.Method\" or \"#id.Method(argument)\"");
        // The plan holds this list while it is still empty; AddCall fills it during Resolve, in
        // the order of the text.
        return new EventPlan(calls);
    }

    void AddCall(List<(PointerPlan, MethodInfo, ValuePlan[])> calls, string target, string name, Group argument, Place place)
    {
        if (FindNode(target, place, out var only) is not { } node)
            return;
        // Empty brackets count as no argument. Otherwise all between them is one argument, commas
        // included.
        var given = argument.Success && argument.Length > 0 ? 1 : 0;
        // Components come first in their order and the object itself last, and the first with a
        // fitting method gets the call. A type after the colon narrows the components, not the
        // object.
        var owners = node.Components.Where(c => only is null || only.IsAssignableFrom(c.Type)).Select(c => ((object)c, c.Type)).Append((node, typeof(SceneObject)));
        foreach (var (owner, type) in owners)
            if (FindMethod(type, name, given) is { } method)
            {
                // The text goes to the first parameter and defaults fill the rest: M(int a, int b
                // = 3) with "(5)" is called with 5 and 3. An argument that is refused drops the
                // whole call.
                var arguments = new List<ValuePlan>();
                foreach (var parameter in method.GetParameters())
                    if (arguments.Count >= given)
                        arguments.Add(new ConstantPlan(parameter.DefaultValue));
                    else if (DataType.Of(parameter.ParameterType) is { } wanted && Convert(argument.Value, wanted, place) is { } value)
                        arguments.Add(value);
                    else
                        return;
                calls.Add((new PointerPlan { Target = owner }, method, [.. arguments]));
                return;
            }
        // For the suggestion: public methods from subclasses of Component, without property
        // accessors.
        var known = owners.SelectMany(o => o.Item2.GetMethods()).Where(m => m.DeclaringType!.IsSubclassOf(typeof(Component)) && !m.IsSpecialName).Select(m => m.Name);
        place.Report($"\"{target}\" has no method {name} with {(given == 0 ? "no argument" : "one argument")}{ContentProblem.Suggest(name, known)}");
    }

    static MethodInfo? FindMethod(Type? type, string name, int given)
    {
        // Goes up class by class, because reflection on a subclass leaves out the private methods
        // of its bases. The nearest class wins.
        for (; type is not null && type != typeof(object); type = type.BaseType)
            foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.Name == name && !method.IsGenericMethod && method.GetParameters() is var parameters
                    && parameters.Length >= given && parameters.Count(p => !p.HasDefaultValue) <= given)
                    return method;
        return null;
    }

    /// <summary>Finds what a reference such as "#ok/label:Type" names.</summary>
    void Aim(PointerPlan pointer, string text, Type wanted, Place place)
    {
        if (FindNode(text, place, out var given) is not { } node)
            return;
        // A type after the colon takes the place of the field's type in the search; a component
        // must then suit both.
        var type = given ?? wanted;
        if (type.IsAssignableFrom(typeof(SceneObject)))
            pointer.Target = node;
        else if (type.IsAssignableFrom(typeof(RectTransform)) && !type.IsInterface && type != typeof(Component))
        {
            // A transform has no plan or slot of its own, so the pointer names the node and the
            // flag makes it hand over the node's transform.
            pointer.Target = node;
            pointer.WantsTransform = true;
        }
        else
            pointer.Target = node.Components.Find(c => type.IsAssignableFrom(c.Type) && wanted.IsAssignableFrom(c.Type));
        // The target stays null, which makes the value Missing, so the field keeps what it has.
        if (pointer.Target is null)
            place.Report($"\"{text}\" has no {type.Name}" + (given is null || wanted.IsAssignableFrom(given) ? "" : $" that is a {wanted.Name}"));
    }

    NodePlan? FindNode(string text, Place place, out Type? type)
    {
        // Expects text that begins with "#", which is cut off below.
        var colon = text.IndexOf(':');
        type = null;
        if (colon > 0 && (type = ClassNames.Find(text[(colon + 1)..], typeof(Component), out var problem)) is null)
        {
            place.Report(problem);
            return null;
        }
        NodePlan? node = null;
        var scope = ids;
        // In "#ok/label", "ok" is looked up among this file's ids and "label" in the Inner of the
        // node found. A node that didn't begin from a file has no Inner, so a further step fails.
        foreach (var id in (colon > 0 ? text[1..colon] : text[1..]).Split('/'))
        {
            if (scope is null || !scope.TryGetValue(id, out node))
            {
                place.Report($"no id \"{id}\"" + (scope == ids ? "" : " in the included file") + ContentProblem.Suggest(id, scope?.Keys.ToArray() ?? []));
                return null;
            }
            scope = node.Inner;
        }
        return node;
    }

    /// <summary>
    /// Gives where the reader stands at this moment, so it must be called before reading on.
    /// </summary>
    Place Here(string element) => xml is IXmlLineInfo line ? new(file, line.LineNumber, line.LinePosition, element) : new(file, 0, 0, element);

    void Refuse(string element, string problem)
    {
        Here(element).Report(problem);
        // Reads past the refused content; otherwise the caller's loop would take the elements
        // inside for its own.
        EachChild(_ => Skip());
    }

    void Skip() => EachChild(_ => Skip());

    /// <summary>Hands over each element inside the present one, and gives the text between them.</summary>
    string EachChild(Action<string> read)
    {
        var text = "";
        // An empty element has no end tag: reading on would step onto the next sibling and lose
        // it.
        if (xml.IsEmptyElement)
            return text;
        var depth = xml.Depth;
        if (depth > Deepest) throw new InvalidDataException(TooDeep);
        // Stops on the element's own end tag, so the caller's next Read finds the sibling. The
        // callback has to use up what is inside its element, or this loop hands it over as if it
        // stood one level higher.
        while (xml.Read() && xml.Depth > depth)
            if (xml.NodeType == XmlNodeType.Element)
                read(xml.Name);
            else if (xml.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                text += xml.Value;
        return text.Trim();
    }

    /// <summary>
    /// Leaves out "/", ":" and ".", which part the pieces of a reference or call.
    /// </summary>
    [GeneratedRegex(@"^[\w-]+$")]
    private static partial Regex IdPattern();

    /// <summary>
    /// A call must end at a blank or the end of the text; the last alternative catches any other
    /// word, without a target, so that it is reported. Brackets may hold blanks: "#ok.Show(two
    /// words)" is one call.
    /// </summary>
    [GeneratedRegex(@"(?<target>#[\w/:-]+)\.(?<method>\w+)(\((?<argument>[^)]*)\))?(?=\s|$)|\S+")]
    private static partial Regex CallPattern();
}
