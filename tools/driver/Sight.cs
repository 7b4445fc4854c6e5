using Engine.Drawing;

namespace Driving;

/// <summary>Tells what somebody in front of the screen can see and press.</summary>
public static class Sight
{
    const float Faint = 0.05f;

    /// <summary>All texts that show at the moment, covered or not.</summary>
    public static string[] Texts => [.. Labels.Select(label => label.Text)];

    public static IEnumerable<Label> Labels => Scenes.FindAll<Label>().Where(label => label.Text != "" && label.Alpha > Faint && Shows(label.Object));

    /// <summary>All controls that would answer a click at the moment.</summary>
    public static IEnumerable<Selectable> Keys => Scenes.FindAll<Selectable>().Where(key => Obstacle(key.Object) is null);

    /// <summary>All objects in sight that are meant. Of the ways to name them, the first that fits anything counts.</summary>
    /// <param name="what">
    /// Names from a path, the last being the thing's own ("Footer/Rooms"; a component's class counts as a name of its node);
    /// a term; a whole text; a part of a text.
    /// </param>
    public static IReadOnlyList<SceneObject> Find(string what, SceneObject? within = null)
    {
        var showing = (within is null ? Scenes.FindAll<Transform>() : within.InChildren<Transform>()).Select(place => place.Object).ToList();
        var names = what.Split('/');
        Func<SceneObject, bool>[] ways =
        [
            o => IsNamed(o, names[^1]) && LiesBelow(o, names[..^1]),
            o => o.Get<LocalisedText>()?.Term == what,
            o => o.Get<Label>()?.Text == what,
            o => o.Get<Label>()?.Text.Contains(what, StringComparison.Ordinal) == true,
        ];
        return ways.Select(fits => showing.FindAll(o => fits(o) && Shows(o))).FirstOrDefault(found => found.Count > 0) ?? [];
    }

    static bool IsNamed(SceneObject o, string name) => o.Name == name || o.Components.Any(component => component.GetType().Name == name);

    static bool LiesBelow(SceneObject o, string[] names)
    {
        var left = names.Length;
        for (var above = o.Parent; above is not null && left > 0; above = above.Parent)
            if (IsNamed(above, names[left - 1])) left--;
        return left == 0;
    }

    /// <summary>Whether the object is switched on, not faded out, and in front of a camera. It may still lie beyond the edge.</summary>
    public static bool Shows(SceneObject o)
    {
        if (!o.ActiveInScene || o.InParents<Canvas>() is { } canvas && (!canvas.IsActive || !Camera.Active.Contains(canvas.Camera))) return false;
        var alpha = 1f;
        for (var above = o; above is not null; above = above.Parent)
        {
            if (above.Transform.LocalScale is { X: 0 } or { Y: 0 }) return false;
            if (above.Get<CanvasGroup>() is not { IsActive: true } group) continue;
            alpha *= group.Alpha;
            if (group.IgnoreParents) break;
        }
        return alpha > Faint;
    }

    /// <summary>The middle of an object on the screen, with 0, 0 at the lower left.</summary>
    public static Vector2 Middle(SceneObject o) => Box(o).Middle;

    public static (Vector2 Low, Vector2 High, Vector2 Middle) Box(SceneObject o)
    {
        var camera = o.InParents<Canvas>()?.Camera ?? Camera.Main ?? Camera.Interface;
        var corners = o.RectTransform.Corners.Select(camera.WorldToScreen).Select(corner => new Vector2(corner.X, corner.Y)).ToArray();
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        return (low, high, (low + high) / 2);
    }

    public static bool IsOnScreen(Vector2 point) => point is { X: > 0 and < Screen.Width, Y: > 0 and < Screen.Height };

    /// <summary>The control that a thing is part of; the thing itself when there is none.</summary>
    public static SceneObject ControlOf(SceneObject o) =>
        o.InParents<Selectable>()?.Object ?? Pointer.HandlerAt<IPointerClick>(o) ?? Pointer.HandlerAt<IPointerDown>(o) ?? o;

    /// <summary>Why a click on its middle would not reach it, or null.</summary>
    public static string? Obstacle(SceneObject thing)
    {
        if (!thing.IsAlive() || !Shows(thing)) return "is hidden";
        var control = ControlOf(thing);
        if (IsOff(control)) return "is switched off";
        var point = Middle(control);
        if (!IsOnScreen(point)) return $"lies outside the screen, at {point.X:0} {point.Y:0}";
        return Pointer.ObjectAt(point) is not { } hit ? "takes no input"
            : ControlOf(hit) == control || IsStandIn(ControlOf(hit), control) ? null
            : $"is covered by {hit.PathInScene}";
    }

    public static bool IsOff(SceneObject control) => control.Get<Selectable>() switch
    {
        Bellhaven.PushButton key => !key.IsInteractable || Bellhaven.PushButton.IsButtonLocked(key),
        var other => other is { IsInteractable: false },
    };

    /// <summary>The tutorial lays a copy of a key over the dimmed screen, which does what the key does.</summary>
    static bool IsStandIn(SceneObject hit, SceneObject control) =>
        hit.Get<Bellhaven.PushButton>() is { } copy && control.Get<Bellhaven.PushButton>() is { } key && copy.onClickActions == key.onClickActions;

    /// <summary>Lists the keys and texts in sight, for the message of a failure.</summary>
    public static string Describe() =>
        $"Keys: {string.Join(", ", Keys.Select(key => string.Join('/', key.Object.PathInScene.Split('/').TakeLast(3))))}\nTexts: {string.Join(" | ", Texts)}";
}
