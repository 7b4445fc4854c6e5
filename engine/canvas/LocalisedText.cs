using System.Text;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Writes a term in the player's language into the label on the same object.</summary>
public sealed class LocalisedText : Component, INamesTerm
{
    static int depth;

    // The language of the text that came with a clone. It can't be written anew here: the hooks stayed with the original.
    string? takenOver;

    [Data]
    public string Term
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            takenOver = null;
            if (IsAwake) Localise();
        }
    } = "";

    /// <summary>Kept for the scenes that name one, and without effect.</summary>
    [Data] public string SecondaryTerm { get; set; } = "";

    /// <summary>Runs before the text is shown, and may edit <see cref="Terms.Current"/>.</summary>
    public SceneEvent onModify = new();

    /// <summary>Writes the text anew. A term without a text leaves the label as it is.</summary>
    public void Localise()
    {
        takenOver = null;
        if (Term.Length == 0 || Get<Label>() is not { } label || Terms.Translate(Term) is not { } text) return;
        // A hook may make another text localise itself, which must not take this one's place.
        var outer = Terms.Current;
        Terms.Current = Get<TermParameters>() is { } parameters ? Fill(text, parameters) : text;
        depth++;
        onModify.Invoke();
        label.Text = Terms.Current;
        if (--depth > 0) Terms.Current = outer;
    }

    /// <summary>Writes a text that is out of date: now, or when it is seen again.</summary>
    internal void Renew()
    {
        takenOver = null;
        if (Object.ActiveInScene) Localise();
    }

    internal override void HandleCloned(Component source) => takenOver = source.IsActive ? Terms.Language : ((LocalisedText)source).takenOver;

    /// <summary>Unknown names stay in the text, for the hook.</summary>
    static string Fill(string text, TermParameters parameters)
    {
        StringBuilder? filled = null;
        var done = 0;
        for (int open = text.IndexOf('{'), close; open >= 0 && (close = text.IndexOf('}', open)) > 0; open = text.IndexOf('{', open + 1))
            if (parameters[text[(open + 1)..close]] is { } value)
            {
                (filled ??= new()).Append(text, done, open - done).Append(value);
                done = close + 1;
            }
        return filled is null ? text : filled.Append(text, done, text.Length - done).ToString();
    }

    protected override void HandleEnable()
    {
        Terms.LanguageChanged += Localise;
        if (takenOver != Terms.Language) Localise();
    }

    protected override void HandleDisable() => Terms.LanguageChanged -= Localise;
}
