using System.Reflection;
using Driving;
using Engine;
using Engine.Controls;
using Engine.Core;
using Vantor.Framework;
using Vantor.IoC;

namespace Tests.Tools;

/// <summary>The developers' screens over the content that ships, played with the mouse.</summary>
sealed class PlainScreens : Driver
{
    public PlainScreens() => Start();

    public IContainer Container => Scenes.Find<MonoContext>()!.container;
    public T Get<T>() where T : class => Container.Resolve<T>();
    public IContent Content => Container.Resolve<IContent>(Get<IUserSavedData>().contentInstanceId)!;
    public long Now => Get<ITimerService>().gameTimestamp;
    public double Balance(string currency) => Get<ICurrencyService>().GetCurrencyAmount(currency);
    public void Gain(string currency, double amount) => Get<ICurrencyService>().AddCurrencyAmount(currency, amount, null);

    protected override HostOptions Options => new()
    {
        ContentFolder = ContentFolder,
        DataFolder = DataFolder,
        Assemblies = [typeof(IAction).Assembly, Assembly.Load("platform"), Assembly.Load("make-do")],
        RecordAssemblies = [Assembly.Load("game")],
        FirstScene = "scenes/reference",
    };

    public override bool IsLoaded => Scenes.Find<Vantor.Tools.CanvasLoadingView>() is null;

    /// <summary>Plays on until a key can be pressed.</summary>
    public void WaitFor(string text, string card = "")
    {
        for (var seconds = 0; !CanClick(text, card); seconds++)
        {
            Assert.True(seconds < 600, $"\"{text}\" {card} never comes. Seen: {string.Join(", ", Keys)}");
            Play(1);
        }
    }

    /// <summary>Presses a key that can be seen, or can be scrolled to.</summary>
    /// <param name="text">The beginning of the key's text.</param>
    /// <param name="card">Part of any text on the same card.</param>
    public void Click(string text, string card = "")
    {
        var button = Find(text, card);
        Assert.True(button is { IsInteractable: true }, $"{(button is null ? "There is no" : "Switched off is the")} key \"{text}\" {card}\nSeen: {string.Join(", ", Keys)}");
        Click(button!);
    }

    /// <summary>Turns the switch beside a text over.</summary>
    public void TurnOver(string text) =>
        Click(Scenes.FindAll<Toggle>().Single(toggle => IsSeen(toggle) && toggle.Object.Parent!.InChildren<Label>().Any(label => label.Text.StartsWith(text, StringComparison.Ordinal))));

    /// <summary>Goes to another content with the tool for it.</summary>
    public void SwitchTo(string content)
    {
        Click("Tools");
        Choose(content, "Go there");
        WaitForLoad();
        Click("Tools");
    }

    /// <summary>Takes one of the options of the list beside a key, then presses the key.</summary>
    /// <param name="newKey">The key's text once that option is taken.</param>
    public void Choose(string option, string key, string? newKey = null)
    {
        var choice = Beside<Dropdown>(key);
        if (choice.Caption!.Text != option)
        {
            Click(choice);
            Click(option);
        }
        Click(newKey ?? key);
    }

    /// <summary>Writes into the field beside a key, letter by letter, in place of what stands there.</summary>
    public void Type(string text, string key) => Type(Beside<TextField>(key), text);

    static T Beside<T>(string key) where T : class => Find(key, "")!.Object.Parent!.InChildren<T>()[0];

    public bool CanClick(string text, string card = "") => Find(text, card) is { IsInteractable: true };

    IEnumerable<string> Keys => Scenes.FindAll<Button>().Where(IsSeen).Select(TextOf);

    static string TextOf(Component control) => control.InChildren<Label>() is [var label, ..] ? label.Text : "";

    /// <summary>Finds a button with that text, if possible one that can be pressed.</summary>
    static Button? Find(string text, string card) => Scenes.FindAll<Button>()
        .Where(button => TextOf(button).StartsWith(text, StringComparison.Ordinal) && IsSeen(button) && (card == "" || IsOnCard(button, card)))
        .OrderByDescending(button => button.IsInteractable).FirstOrDefault();

    static bool IsOnCard(Button button, string text) =>
        button.InParents<Vantor.Tools.CanvasView>() is { } view && view.InChildren<Label>().Any(label => label.Text.Contains(text, StringComparison.Ordinal));

    static bool IsSeen(Component component) => Sight.Shows(component.Object);
}
