/*
 * Turns an animator document into the states, transitions, triggers and bools that an Animator
 * steps through. Read takes the clips first and the transitions last, because states name clips,
 * and transitions name states, triggers and bools. The result holds no playback: the present
 * state, the bools that were set and the waiting triggers live in the Animator. Copies share the
 * authored collections and keep their own table of replaced clips, which ClipOf consults when an
 * Animator binds a state.
 */
using Engine.Core;

namespace Engine.Motion;

/// <summary>
/// Animators compare states by reference and key their behaviour copies by them, so two states with
/// equal contents stay distinct.
/// </summary>
sealed class AnimatorState
{
    internal required string Name { get; init; }
    internal Clip? Clip { get; init; }
    /// <summary>
    /// Templates: an Animator makes its own copies when it first needs them and calls those
    /// instead.
    /// </summary>
    internal StateBehaviour[] Behaviours { get; init; } = [];
}

/// <param name="From">Null leads from any state.</param>
/// <param name="When">Bools, those that must be false, and triggers.</param>
/// <param name="Mix">Seconds to lead over.</param>
sealed record Transition(AnimatorState? From, AnimatorState To, (string Name, bool Wanted)[] When, bool AfterEnd, float Mix);

/// <summary>States, each with a clip, and the ways between them. Shared by all animators that name it.</summary>
public sealed class AnimatorController : AssetSet
{
    /// <summary>
    /// Keyed by the authored clip's name, not by a state's, so one entry changes every state that
    /// uses the clip.
    /// </summary>
    readonly Dictionary<string, Clip> replaced = [];

    /// <summary>
    /// An Animator starts in the first one.
    /// </summary>
    internal List<AnimatorState> States { get; private init; } = [];
    /// <summary>
    /// Tried in this order at each update; the first open one is taken.
    /// </summary>
    internal List<Transition> Transitions { get; private init; } = [];
    internal HashSet<string> Triggers { get; private init; } = [];
    /// <summary>
    /// The value is the initial one, which holds until an Animator sets its own.
    /// </summary>
    internal Dictionary<string, bool> Bools { get; private init; } = [];

    /// <summary>As authored, in file order.</summary>
    public IReadOnlyList<Clip> Clips { get; private init; } = [];

    /// <summary>The clip that plays where the authored one has that name.</summary>
    public Clip? this[string baseName]
    {
        get => replaced.GetValueOrDefault(baseName) ?? Clips.FirstOrDefault(c => c.Name == baseName);
        set
        {
            if (value is null) replaced.Remove(baseName);
            else replaced[baseName] = value;
        }
    }

    internal override Asset? Member(string name) => Clips.FirstOrDefault(c => c.Name == name);

    /// <summary>
    /// Replacement goes one step: with "walk" replaced by a clip named "run", an entry for "run" is
    /// not looked at. A state without a clip gives null whatever is replaced. Animator asks again
    /// at each advance, so a new replacement shows while the state plays.
    /// </summary>
    internal Clip? ClipOf(AnimatorState state) =>
        state.Clip is { } clip ? replaced.Count == 0 ? clip : replaced.GetValueOrDefault(clip.Name, clip) : null;

    /// <summary>A copy has its own replacements; states and ways stay shared.</summary>
    internal override Asset Copy()
    {
        var copy = new AnimatorController { Name = Name, States = States, Transitions = Transitions, Triggers = Triggers, Bools = Bools, Clips = Clips };
        foreach (var (name, clip) in replaced) copy.replaced[name] = clip;
        return copy;
    }

    internal static AnimatorController Read(AssetFile file)
    {
        var controller = new AnimatorController();
        if (ContentElement.Read(file, "animator") is not { } root) return controller;
        List<Clip> clips = [.. root.Children.Where(c => c.Name == "clip").Select(Clip.Read)];
        foreach (var clip in clips) clip.Path = $"{file.Path}#{clip.Name}";
        foreach (var picture in clips.SelectMany(c => c.Pictures)) file.CheckPicture(picture);
        var read = new AnimatorController { Clips = clips };
        foreach (var element in root.Children)
            switch (element.Name)
            {
                case "clip" or "to": break;
                case "trigger": read.Triggers.Add(element.Text("name") ?? ""); break;
                case "bool": read.Bools[element.Text("name") ?? ""] = element.Flag("value"); break;
                case "state": read.States.Add(ReadState(element, clips)); break;
                default: element.Report($"an animator has no such element{ContentProblem.Suggest(element.Name, ["trigger", "bool", "state", "to", "clip"])}"); break;
            }
        foreach (var element in root.Children.Where(c => c.Name == "to"))
            if (read.ReadTransition(element) is { } transition)
                read.Transitions.Add(transition);
        return read;
    }

    static AnimatorState ReadState(ContentElement element, List<Clip> clips)
    {
        // An unknown clip is reported, yet the state is kept without one, so that transitions
        // naming it still resolve.
        foreach (var (name, value) in element.Attributes("name", "clip"))
            if (name == "clip" && !clips.Exists(c => c.Name == value))
                element.Report($"no clip \"{value}\"{ContentProblem.Suggest(value, clips.Select(c => c.Name))}");
        return new AnimatorState
        {
            Name = element.Text("name") ?? "",
            Clip = clips.Find(c => c.Name == element.Text("clip")),
            Behaviours = [.. element.Children.Select(c => c.Make<StateBehaviour>()).OfType<StateBehaviour>()],
        };
    }

    Transition? ReadTransition(ContentElement element)
    {
        AnimatorState? from = null, to = null;
        (string, bool)[] when = [];
        foreach (var (name, value) in element.Attributes("state", "from", "when", "after", "mix"))
            switch (name)
            {
                case "state" or "from":
                    var state = States.Find(s => s.Name == value);
                    if (state is null)
                    {
                        element.Report($"no state \"{value}\"{ContentProblem.Suggest(value, States.Select(s => s.Name))}");
                        return null;
                    }
                    if (name == "from") from = state;
                    else to = state;
                    break;
                case "when":
                    // "open !dead" becomes (open, true) and (dead, false). Empty pieces are
                    // dropped first, so w[0] exists.
                    when = [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(w => (w.TrimStart('!'), w[0] != '!'))];
                    // A bool may be wanted either way, a trigger only as set: "!jump" is refused
                    // when jump is just a trigger.
                    foreach (var (condition, wanted) in when)
                        if (!Bools.ContainsKey(condition) && !(wanted && Triggers.Contains(condition)))
                        {
                            element.Report($"no trigger or bool \"{condition}\"{ContentProblem.Suggest(condition, Triggers.Concat(Bools.Keys))}");
                            return null;
                        }
                    break;
                case "after" when value != "end": element.Report("after takes only \"end\""); break;
            }
        if (to is null)
        {
            element.Report("it leads to no state");
            return null;
        }
        return new Transition(from, to, when, element.Text("after") == "end", element.Number("mix") ?? 0);
    }
}

/// <summary>Something that acts while an animator is in a state. Each animator has its own.</summary>
public abstract class StateBehaviour
{
    /// <summary>
    /// Runs after the clip's calls at time 0, and is left out when one of them has already moved
    /// the animator to another state.
    /// </summary>
    public virtual void OnEnter(Animator animator) { }
    /// <summary>
    /// Follows the advance of the clip, also in the update that entered the state.
    /// </summary>
    public virtual void OnUpdate(Animator animator) { }
    /// <summary>
    /// Runs while State still names the state being left, also when Play begins that same state
    /// again. A restart drops the state without this call.
    /// </summary>
    public virtual void OnExit(Animator animator) { }
}
