using Engine.Controls;
using Engine.Core;

namespace Platform;

/// <summary>The Harbour Office's question, in front of the whole game: choose a name, write one, or cancel.</summary>
[Order(-100)]
public sealed class SignInSheet : Component
{
    [Data] TextField nameField;
    /// <summary>Shown while there is a name to choose.</summary>
    [Data] SceneObject knownNames;
    /// <summary>A row for each name that can be chosen; its key calls <see cref="Choose"/>.</summary>
    [Data] SceneObject[] slots = [];
    /// <summary>Greys the key out while no name is written.</summary>
    [Data] CanvasGroup signInKey;

    List<string> offered = [];
    Action<string?>? answer;

    string Written => string.Join(' ', nameField.Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <param name="onAnswer">Gets null when the player cancels.</param>
    internal void Ask(List<string> known, string lastName, Action<string?> onAnswer)
    {
        offered = known;
        answer = onAnswer;
        Object.SetActive(true);
        Pointer.TellOfNew(Object);
        knownNames.SetActive(known.Count > 0);
        foreach (var (index, slot) in slots.Index())
        {
            slot.SetActive(index < known.Count);
            if (index < known.Count) slot.InChildren<Label>(inactive: true)[0].Text = known[index];
        }
        Write(lastName);
    }

    public void Choose(int slot) => Write(offered[slot]);

    public void SignIn()
    {
        if (Written.Length > 0) Answer(Written);
    }

    public void Cancel() => Answer(null);

    void Write(string name)
    {
        nameField.Text = name;
        TextField.Focus(nameField);
        nameField.CaretPosition = name.Length;
    }

    /// <summary>Ahead of the panels, which would take Escape for themselves.</summary>
    protected override void HandleFrame()
    {
        signInKey.Interactable = Written.Length > 0;
        if (Input.TakeCancel()) Cancel();
        else if (Input.Strokes.Any(stroke => stroke.Key == Key.Enter)) SignIn();
    }

    void Answer(string? name)
    {
        var waiting = answer;
        answer = null;
        Object.SetActive(false);
        waiting?.Invoke(name);
    }
}
