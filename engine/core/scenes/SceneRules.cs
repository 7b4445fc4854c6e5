using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine.Core;

/// <summary>Shows nothing on a node without a size.</summary>
interface INeedsRoom;

/// <summary>Gives its node, or the nodes below it, their size.</summary>
interface IGivesRoom;

/// <summary>Shows the text of a term, if it names one.</summary>
interface INamesTerm
{
    string Term { get; }
}

/// <summary>Finds what a scene file can say without an error, though its author can't have meant it.</summary>
static partial class SceneRules
{
    /// <summary>True during a content check: a running game has no time for these rules.</summary>
    public static bool AreChecked { get; set; }

    /// <summary>Reports a new node among included ones that was probably meant to lie over one of them.</summary>
    public static void CheckAdded(NodePlan node, NodePlan parent, NodePlan included, Place place)
    {
        var untouched = Below(included).Where(n => n.Node.IsInherited && !Below(node).Any(own => own.Node == n.Node)).ToList();
        var near = ContentProblem.Suggest(node.Name, parent.Children.Where(n => n.IsInherited && !IsNumberedLike(n.Name, node.Name)).Select(n => n.Name));
        if (HasNoPlace(node, parent) && untouched.Find(n => n.Node.Name == node.Name).Path is { } path)
            place.Report($"\"{node.Name}\" lies over nothing here; the included file has it at \"{path}\"");
        else if (HasNoPlace(node, parent) && (near != "" || ShowsNothing(node)))
            place.Report($"\"{node.Name}\" lies over nothing, and has no size of its own{near}");
        else if (untouched.Find(n => n.Node.Name == node.Name && Below(parent).Any(inner => inner.Node == n.Node)).Path is { } deeper)
            place.Report($"\"{node.Name}\" lies over nothing here; the included file has it at \"{deeper}\". A new node needs another name");
    }

    static bool IsNumberedLike(string one, string other) => Digits().Replace(one, "") == Digits().Replace(other, "");

    static bool HasNoPlace(NodePlan node, NodePlan parent) =>
        node.Size == Vector2.Zero && node.AnchorMin == node.AnchorMax && !Has<IGivesRoom>(parent) && !Has<IGivesRoom>(node);

    /// <summary>Whether a node shows nothing: a picture or text without room, or a node that only switches or names what it takes for granted.</summary>
    static bool ShowsNothing(NodePlan node) =>
        Has<INeedsRoom>(node) || Has<INamesTerm>(node) || (node is { Components: [], Children: [], Active: false } && node.Position == Vector2.Zero);

    static bool Has<T>(NodePlan node) => node.Components.Exists(c => typeof(T).IsAssignableFrom(c.Type));

    static IEnumerable<(NodePlan Node, string Path)> Below(NodePlan node) =>
        node.Children.SelectMany(child => Below(child).Select(inner => (inner.Node, $"{child.Name}/{inner.Path}")).Prepend((child, child.Name)));

    /// <summary>Reports a text that begins like the terms of a table but is none, whatever field it stands in.</summary>
    public static void CheckIfTerm(string text, Place place)
    {
        // A text with which other terms begin is completed by code.
        if (TermPattern().Match(text) is { Success: true } term && Terms.InCategory(term.Groups[1].Value) is [_, ..] known
            && Terms.Translate(text) is null && !known.Any(other => other.StartsWith(text, StringComparison.Ordinal) && IsCut(other, text.Length)))
            ReportTerm(text, known, place);
    }

    static bool IsCut(string term, int at) => at < term.Length && !(char.IsAsciiLetterLower(term[at]) && char.IsAsciiLetter(term[at - 1]));

    static void ReportTerm(string term, IEnumerable<string> known, Place place) =>
        place.Report($"no table has the term \"{term}\"{ContentProblem.Suggest(term, known)}");

    /// <param name="made">All objects and components of the build, by slot.</param>
    public static void CheckComponents(List<NodePlan> roots, IReadOnlyList<EngineObject> made)
    {
        foreach (var plan in roots.SelectMany(root => Below(root).Select(inner => inner.Node).Prepend(root)).SelectMany(node => node.Components))
        {
            // A reference that is written but wrong has been reported at its own place.
            foreach (var name in Unset(made[plan.Slot]).Where(name => !plan.Fields.Exists(f => f.Field.Name == name && f.Value is not ConstantPlan)))
                plan.Place.Report($"{name} is never set; a reference that may stay empty is declared with \"?\"");
            if (made[plan.Slot] is INamesTerm { Term: not "" and var term } && Terms.Translate(term) is null)
                ReportTerm(term, Terms.InCategory(term.Split('/')[0]), plan.Fields.Find(f => f.Field.Name == nameof(INamesTerm.Term))?.Place ?? plan.Place);
        }
    }

    static IEnumerable<string> Unset(object owner)
    {
        foreach (var field in DataFields.Of(owner.GetType()))
            if (field.DataType.Kind == DataKind.Reference && !field.MayBeNull && field.Get(owner) is null)
                yield return field.Name;
            else if (field.DataType is { Kind: DataKind.List, Element.Kind: DataKind.Record } && field.Get(owner) is IList records)
                foreach (var name in records.OfType<object>().SelectMany(Unset))
                    yield return $"{field.Name}.{name}";
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    [GeneratedRegex(@"^([A-Z]\w*)/[\w/-]+$")]
    private static partial Regex TermPattern();
}
