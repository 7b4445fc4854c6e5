using System.Numerics;

namespace Engine.Core;

/// <summary>Takes what the window or a test reports, and hands it to the game frame by frame.</summary>
/// <remarks>Points are screen points, 0, 0 at the lower left. Main thread only.</remarks>
public sealed class Devices
{
    enum Kind { Move, Button, Scroll, Cancel, Debug, Key, Text }

    readonly record struct Event(Kind Kind, Vector2 Point = default, bool Down = false, Key Key = default, string Text = "");

    readonly Queue<Event> events = new();
    readonly Queue<Action> window = new();
    bool releasing;

    public bool Minimised { get; private set; }
    internal bool InFront { get; private set; } = true;

    public void MoveTo(float x, float y) => events.Enqueue(new(Kind.Move, new(x, y)));

    /// <summary>The left button went down or came up where the mouse is.</summary>
    public void Button(bool down) => events.Enqueue(new(Kind.Button, Down: down));

    public void Scroll(float x, float y) => events.Enqueue(new(Kind.Scroll, new(x, y)));
    public void Cancel() => events.Enqueue(new(Kind.Cancel));
    public void Debug() => events.Enqueue(new(Kind.Debug));
    public void Press(Key key) => events.Enqueue(new(Kind.Key, Key: key));
    public void Type(string text) => events.Enqueue(new(Kind.Text, Text: text));

    public void Focus(bool focused) => window.Enqueue(() => InFront = focused);
    public void Minimise(bool minimised) => window.Enqueue(() => Minimised = minimised);
    public void Close() => window.Enqueue(App.Quit);

    /// <summary>Applies the next change of the window; false when there is none.</summary>
    internal bool NextWindowChange()
    {
        if (!window.TryDequeue(out var change)) return false;
        change();
        return true;
    }

    /// <summary>Fills <see cref="Input"/> for this frame.</summary>
    internal void Read()
    {
        Input.BeginFrame();
        var from = Input.MousePosition;
        if (releasing)
        {
            releasing = false;
            Input.MouseHeld = false;
            Input.SetTouch(from, cancelled: true);
            return;
        }
        var changed = false;
        // After a press or a release, further events of the mouse wait for the next frame, so that no quick tap is lost.
        while (events.TryPeek(out var next) && !(changed && next.Kind is Kind.Move or Kind.Button or Kind.Scroll))
        {
            events.Dequeue();
            switch (next.Kind)
            {
                case Kind.Move: Input.MousePosition = next.Point; break;
                case Kind.Scroll: Input.Scroll += next.Point; break;
                case Kind.Cancel: Input.CancelPressed = true; break;
                case Kind.Debug: Input.DebugPressed = true; break;
                case Kind.Key: Input.Type(new Stroke("", next.Key)); break;
                case Kind.Text: Input.Type(new Stroke(next.Text)); break;
                case Kind.Button when next.Down != Input.MouseHeld:
                    changed = true;
                    Input.MouseHeld = next.Down;
                    Input.MouseDown = next.Down;
                    Input.MouseUp = !next.Down;
                    break;
            }
        }
        Input.SetTouch(from);
    }

    /// <summary>Forgets what waits. A release while the window is away is never told, so the next frame cancels the touch.</summary>
    internal void Release()
    {
        events.Clear();
        releasing = Input.MouseHeld;
    }
}
