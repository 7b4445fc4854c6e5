/*
 * Applies a clip to one object and the nodes below it, and calls methods of that object's
 * components at the clip's event times. Animator and ClipPlayer keep one binding per clip and call
 * Begin whenever it starts, before Pose, because the targets are unknown until then. Pose samples
 * each track and hands the value to Set; Call makes the events of a span of time. Get and Set must
 * agree with the vector layout that Clip reads, or fades would mix unlike values.
 */
using System.Numerics;
using System.Reflection;
using Engine.Core;

namespace Engine.Motion;

/// <summary>The tracks and calls of one clip, tied to the object that they move.</summary>
sealed class ClipBinding
{
    sealed class Line(ClipTrack track)
    {
        internal readonly ClipTrack Track = track;
        /// <summary>
        /// Null when the target was not found; Pose and Begin then pass the line over.
        /// </summary>
        internal SceneObject? Node;
        /// <summary>
        /// What the channel acts on: an alpha group, a visual, or the node itself for placing and
        /// switching.
        /// </summary>
        internal object? Visual;
        internal Asset?[]? Pictures;
        /// <summary>
        /// The value at the last Begin, from which a fade starts.
        /// </summary>
        internal Vector4 From;
    }

    readonly SceneObject owner;
    readonly Line[] lines;
    /// <summary>
    /// Parallel to the clip's events; an entry is null until its event first comes due.
    /// </summary>
    readonly Action?[] calls;

    internal Clip Clip { get; }

    internal ClipBinding(Clip clip, SceneObject owner)
    {
        Clip = clip;
        this.owner = owner;
        lines = Array.ConvertAll(clip.Tracks, t => new Line(t));
        calls = new Action?[clip.Events.Length];
    }

    /// <summary>Finds what has come or gone since, and keeps the present values to lead over from.</summary>
    internal void Begin()
    {
        foreach (var line in lines)
        {
            // Living targets are kept, so a restart searches only for lines whose target is
            // missing or gone.
            if (!line.Node.IsAlive() || !line.Visual.IsAlive()) Find(line);
            if (line.Node is not null) line.From = Get(line);
        }
    }

    void Find(Line line)
    {
        line.Node = Find(owner, line.Track.Node);
        // Alpha prefers a group over a visual on the same node, and Get and Set test for the group
        // in the same order.
        line.Visual = line.Track.Channel switch
        {
            Channel.Alpha => (object?)line.Node?.Get<IAlphaGroup>() ?? line.Node?.Get<IVisual>(),
            Channel.Saturation => line.Node?.Get<IAlphaGroup>(),
            Channel.Colour or Channel.Sprite or Channel.Fill => line.Node?.Get<IVisual>(),
            _ => line.Node,
        };
        if (line.Visual is null)
        {
            Log.Warning(line.Node is null ? $"Clip \"{Clip.Name}\" of {Clip.Path} finds no node \"{line.Track.Node}\" below {owner.PathInScene}."
                : $"Clip \"{Clip.Name}\" of {Clip.Path} finds nothing to give {line.Track.Channel} on {line.Node.PathInScene}.");
            // Comes after the warning, which still needs the node. Clearing it lets the other
            // methods cast Visual without a null check.
            line.Node = null;
        }
        // Loaded once and kept, even when the node is searched for again.
        if (line.Track.Channel == Channel.Sprite) line.Pictures ??= Array.ConvertAll(line.Track.Names, name => line.Track.File!.Load<Asset>(name));
    }

    static SceneObject? Find(SceneObject node, string path)
    {
        // For "a/b/c", a child "a" is searched for "b/c"; if that fails, the loop goes on and a
        // sibling named "a/b" can still lead to "c".
        if (path.Length == 0) return node;
        // Names may hold a slash of their own.
        foreach (var child in node.ChildList)
            if (path.StartsWith(child.Name, StringComparison.Ordinal))
                if (path.Length == child.Name.Length) return child;
                else if (path[child.Name.Length] == '/' && Find(child, path[(child.Name.Length + 1)..]) is { } found) return found;
        return null;
    }

    /// <param name="share">How far the clip has taken over from what was there when it began.</param>
    internal void Pose(float time, float share = 1)
    {
        foreach (var line in lines)
        {
            if (line.Node is null || line.Node.IsDestroyed) continue;
            var track = line.Track;
            if (line.Pictures is { } pictures)
            {
                ((IVisual)line.Visual!).Picture = pictures[track.KeyAt(time)];
                continue;
            }
            var value = track.At(time);
            // From 0 towards 8 at a share of 0.25 writes 2. Stepped values cannot be mixed and
            // apply at once.
            Set(line, share < 1 && !track.IsStepped ? Vector4.Lerp(line.From, value, share) : value);
        }
    }

    /// <summary>Makes the calls after one time up to another, until one of them ends the animation or begins another.</summary>
    /// <param name="playing">The binding that the caller plays, which may change meanwhile.</param>
    internal void Call(double after, double until, Component caller, ref readonly ClipBinding? playing)
    {
        // The start is excluded and the end included, so the spans 0 to 0.5 and 0.5 to 1 call an
        // event at 0.5 once. Callers pass -1 as the start to include events at 0.
        for (var i = 0; i < calls.Length; i++)
        {
            var at = Clip.Events[i].At;
            if (at <= after || at > until) continue;
            // Asked before each call because the previous one may have switched the caller off or
            // started another clip. As playing refers to the caller's own field, such a change is
            // seen here at once.
            if (!caller.IsActive || !ReferenceEquals(playing, this)) return;
            calls[i] ??= FindCall(Clip.Events[i].Method);
            try
            {
                calls[i]!();
            }
            catch (Exception failure)
            {
                Log.Exception(failure, $"{Clip.Events[i].Method} in clip \"{Clip.Name}\" on {owner.PathInScene}");
            }
        }
    }

    Action FindCall(string name)
    {
        // The first component with a parameterless method of that name wins. Walking the base
        // types one by one also reaches their private methods, which a lookup on the derived type
        // would not return; Component itself is left out.
        foreach (var component in owner.ComponentList)
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                if (type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly, []) is { } method)
                    return method.ReturnType == typeof(void) ? method.CreateDelegate<Action>(component) : () => method.Invoke(component, null);
        Log.Warning($"Clip \"{Clip.Name}\" of {Clip.Path} calls {name}, which no component of {owner.PathInScene} has.");
        // The caller stores this empty action, so the warning comes once per event and binding.
        return static () => { };
    }

    static Vector4 Get(Line line)
    {
        var place = line.Node!.RectTransform;
        switch (line.Track.Channel)
        {
            case Channel.Pos: return new(place.AnchoredPosition, place.LocalPosition.Z, 0);
            case Channel.Rot:
                var angles = place.LocalAngles;
                // The shorter way from where it is to where the clip begins.
                var first = line.Track.Values[0];
                // A single number turns about Z but is stored in X, as Set expects.
                return line.Track.Width == 1 ? new(Near(angles.Z, first.X), 0, 0, 0)
                    : new(Near(angles.X, first.X), Near(angles.Y, first.Y), Near(angles.Z, first.Z), 0);
            case Channel.Scale: return new(place.LocalScale, 0);
            case Channel.Size: return new(place.SizeDelta, 0, 0);
            case Channel.Colour:
                var colour = ((IVisual)line.Visual!).Colour;
                return new(colour.R, colour.G, colour.B, colour.A);
            case Channel.Alpha: return new(line.Visual is IAlphaGroup group ? group.Alpha : ((IVisual)line.Visual!).Alpha, 0, 0, 0);
            case Channel.Saturation: return new(((IAlphaGroup)line.Visual!).Saturation, 0, 0, 0);
            case Channel.Fill: return new(((IVisual)line.Visual!).Fill, 0, 0, 0);
            default: return default;
        }
    }

    /// <summary>
    /// Adds whole turns until the angle is within half a turn of the goal: 350 towards 10 becomes
    /// -10, so the fade covers 20 degrees instead of 340.
    /// </summary>
    internal static float Near(float angle, float goal) => angle + MathF.Round((goal - angle) / 360) * 360;

    static void Set(Line line, Vector4 value)
    {
        var place = line.Node!.RectTransform;
        switch (line.Track.Channel)
        {
            case Channel.Pos:
                place.AnchoredPosition = new(value.X, value.Y);
                // Only keys with three numbers move the depth; otherwise the node keeps its own,
                // as it does with the Z of its scale.
                if (line.Track.Width == 3) place.Depth = value.Z;
                break;
            case Channel.Rot:
                place.LocalAngles = line.Track.Width == 1 ? new(0, 0, value.X) : new(value.X, value.Y, value.Z);
                break;
            case Channel.Scale:
                place.LocalScale = new(value.X, value.Y, line.Track.Width == 3 ? value.Z : place.LocalScale.Z);
                break;
            case Channel.Size: place.SizeDelta = new(value.X, value.Y); break;
            case Channel.Colour: ((IVisual)line.Visual!).Colour = new(value.X, value.Y, value.Z, value.W); break;
            case Channel.Alpha when line.Visual is IAlphaGroup group: group.Alpha = value.X; break;
            case Channel.Alpha: ((IVisual)line.Visual!).Alpha = value.X; break;
            case Channel.Saturation: ((IAlphaGroup)line.Visual!).Saturation = value.X; break;
            case Channel.Fill: ((IVisual)line.Visual!).Fill = value.X; break;
            // Tracks are sorted by channel, so a node has its place, colour and picture before it
            // is switched on.
            case Channel.Active: line.Node.SetActive(value.X > 0.5f); break;
        }
    }
}
