using Engine.Drawing;

namespace Driving;

// Mouse and keys. What may be named, and how, is told at Sight.Find.
public abstract partial class Driver
{
    /// <summary>Seconds that a control may take to appear and come to rest.</summary>
    const double Patience = 3;
    const int KeptSteps = 15;

    readonly Queue<string> steps = [];

    public int Clicks { get; private set; }
    public IEnumerable<string> Steps => steps;

    public string[] Texts => Sight.Texts;

    public bool Sees(string what, SceneObject? within = null) => Sight.Find(what, within).Count > 0;

    /// <summary>Whether a click would reach the control at once, without scrolling.</summary>
    public bool CanClick(string what, SceneObject? within = null) => Sight.Find(what, within).Any(CanClick);
    public bool CanClick(Component control) => CanClick(control.Object);
    public bool CanClick(SceneObject control) => Sight.Obstacle(control) is null;

    /// <summary>Plays on until the text or control shows.</summary>
    public SceneObject WaitFor(string what, double seconds = 10, SceneObject? within = null)
    {
        WaitUntil(() => Sees(what, within), seconds, $"\"{what}\"");
        return Sight.Find(what, within)[0];
    }

    /// <summary>Plays on until a component of this class shows, as a rule a panel.</summary>
    public T WaitFor<T>(double seconds = 10) where T : Component
    {
        WaitUntil(() => Showing<T>() is not null, seconds, typeof(T).Name);
        return Showing<T>()!;
    }

    public T? Showing<T>() where T : Component => Array.Find(Scenes.FindAll<T>(), component => Sight.Shows(component.Object));

    /// <summary>Clicks the middle of a control, after scrolling to it. Fails when it stays hidden, off, outside the screen or covered.</summary>
    public void Click(string what, SceneObject? within = null, double seconds = Patience)
    {
        SceneObject? Best() => Sight.Find(what, within).OrderBy(o => Sight.IsOff(Sight.ControlOf(o))).ThenBy(o => !CanClick(o)).FirstOrDefault();

        if (!TryWait(() => Best() is { } found && !Sight.IsOff(Sight.ControlOf(found)), seconds))
            throw Stuck($"\"{what}\" {(Best() is null ? "is nowhere to be seen" : "is switched off")}.");
        Click(Best()!, seconds);
    }

    public void Click(Component control, double seconds = Patience) => Click(control.Object, seconds);

    public void Click(SceneObject control, double seconds = Patience)
    {
        var path = control.PathInScene;
        if (!TryClick(control, seconds)) throw Stuck($"{path} {Sight.Obstacle(control)}.");
    }

    public bool TryClick(SceneObject control, double seconds = 0)
    {
        // A control that has just opened gets its place in the next frame.
        Frames();
        if (!TryWait(() => Reach(control), seconds)) return false;
        if (Look(() => control.IsAlive() ? Sight.Middle(Sight.ControlOf(control)) : default) && !TryWait(() => Reach(control), seconds)) return false;
        Note(string.Join('/', Sight.ControlOf(control).PathInScene.Split('/').TakeLast(3)));
        Press(Sight.Middle(Sight.ControlOf(control)));
        return true;
    }

    /// <summary>Clicks a point of the screen, whatever lies there; 0, 0 is at the lower left.</summary>
    public void ClickAt(Vector2 point)
    {
        Look(() => point);
        ClickBlindly(point);
    }

    /// <summary>The same at once, as somebody does who hasn't seen what lies there now.</summary>
    public void ClickBlindly(Vector2 point)
    {
        Note($"{point.X:0} {point.Y:0}");
        Press(point);
    }

    /// <summary>Plays on for as long as a click would come too soon to count.</summary>
    /// <returns>Whether any time has passed.</returns>
    bool Look(Func<Vector2> place)
    {
        var before = Clock.Frame;
        TryWait(() => Pointer.WouldHeed(place()), Patience);
        return Clock.Frame != before;
    }

    void Press(Vector2 point)
    {
        Clicks++;
        Devices.MoveTo(point.X, point.Y);
        Devices.Button(true);
        Devices.Button(false);
        Frames(3);
    }

    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3)
    {
        Note("drag");
        Devices.MoveTo(from.X, from.Y);
        Devices.Button(true);
        Frames();
        var count = Math.Max(1, (int)(seconds / Tick));
        for (var i = 1; i <= count; i++)
        {
            var point = Vector2.Lerp(from, to, i / (float)count);
            Devices.MoveTo(point.X, point.Y);
            Frames();
        }
        Devices.Button(false);
        Frames(2);
    }

    /// <param name="notches">Upwards, or to the right.</param>
    public void Scroll(Vector2 at, float notches, bool sideways = false)
    {
        Devices.MoveTo(at.X, at.Y);
        Devices.Scroll(sideways ? notches : 0, sideways ? 0 : notches);
        Frames(2);
    }

    /// <summary>Writes into a field, in place of what stands there.</summary>
    public void Type(TextField field, string text)
    {
        Click(field);
        Devices.Press(Key.SelectAll);
        Frames();
        Devices.Type(text);
        Frames();
    }

    /// <summary>Whether Escape would count now, and not come too soon for what has just come into sight.</summary>
    protected virtual bool WouldHeedEscape => true;

    public void Escape()
    {
        TryWait(() => WouldHeedEscape, Patience);
        EscapeBlindly();
    }

    /// <summary>The same at once, as somebody does who hasn't seen what is open now.</summary>
    public void EscapeBlindly()
    {
        Note("Escape");
        Devices.Cancel();
        Frames(2);
    }

    void Note(string step)
    {
        if (steps.Count == KeptSteps) steps.Dequeue();
        steps.Enqueue(step);
    }

    /// <summary>Turns the wheel until a control is in the open; tells whether it can be clicked then.</summary>
    public bool Reach(SceneObject control)
    {
        if (CanClick(control)) return true;
        if (!control.IsAlive() || !Sight.Shows(control) || Sight.IsOff(Sight.ControlOf(control))) return false;
        BringIntoView(control);
        return CanClick(control);
    }

    /// <summary>Scrolls the lists around a thing, or the world that it stands in, until it is well inside.</summary>
    public void BringIntoView(SceneObject thing)
    {
        const float edge = 40, belowJobs = 480, aboveFooter = 320;
        if (thing.Parent?.InParents<ScrollView>() is { } list)
        {
            BringIntoView(list.Object);
            var (low, high, middle) = Sight.Box(list.Viewport.Object);
            // The pointer turns the wheel at the edge, where no list inside this one takes it; a footer may lie over the list's end.
            if (list.Vertical) WheelTo(thing, new(low.X + 8, middle.Y), float.Lerp(low.Y, middle.Y, 0.4f), float.Lerp(high.Y, middle.Y, 0.4f), false);
            else WheelTo(thing, middle, low.X + edge, high.X - edge, true);
        }
        else if (thing.InParents<Canvas>() is not { Camera.ScreenSpace: true })
            WheelTo(thing, Screen.Size / 2, aboveFooter, Screen.Height - belowJobs, false);
    }

    void WheelTo(SceneObject thing, Vector2 at, float low, float high, bool sideways)
    {
        float Place() => !thing.IsAlive() ? low : Sight.Middle(thing)[sideways ? 0 : 1];

        var turns = 0;
        for (float before = float.NaN, now = Place(); (now < low || now > high) && !(Math.Abs(now - before) < 1) && turns < 200; (before, now) = (now, Place()))
        {
            Scroll(at, now > high ? 1 : -1, sideways);
            turns++;
        }
        // The list needs some frames to come to rest.
        for (var (i, before) = (0, float.NaN); turns > 0 && i < 60 && !(Math.Abs(Place() - before) < 0.5f); i++)
        {
            before = Place();
            Frames();
        }
    }
}
