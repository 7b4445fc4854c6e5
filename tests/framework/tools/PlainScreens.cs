using System.Numerics;
using System.Reflection;
using Engine;
using Engine.Controls;
using Engine.Core;
using SkiaSharp;
using Vantor.Framework;
using Vantor.IoC;

namespace Tests.Tools;

/// <summary>The developers' screens over the content that ships, played with the mouse.</summary>
sealed class PlainScreens : IDisposable
{
    const double Tick = 1 / 60.0;
    const string ServerTimeFile = "server-time.txt";

    readonly string folder = Directory.CreateTempSubdirectory("plain-").FullName;
    Host host;

    public PlainScreens() => Start();

    public IContainer Container => Scenes.Find<MonoContext>()!.container;
    public T Get<T>() where T : class => Container.Resolve<T>();
    public IContent Content => Container.Resolve<IContent>(Get<IUserSavedData>().contentInstanceId)!;
    public long Now => Get<ITimerService>().gameTimestamp;
    public double Balance(string currency) => Get<ICurrencyService>().GetCurrencyAmount(currency);
    public void Gain(string currency, double amount) => Get<ICurrencyService>().AddCurrencyAmount(currency, amount, null);

    void Start()
    {
        host = new Host(new HostOptions
        {
            ContentFolder = Path.Combine(FindRoot(AppContext.BaseDirectory), "content"),
            DataFolder = folder,
            Assemblies = [typeof(IAction).Assembly, Assembly.Load("platform"), Assembly.Load("make-do")],
            FirstScene = "scenes/reference",
        });
        WaitForLoad();
    }

    static string FindRoot(string folder) => File.Exists(Path.Combine(folder, "makedo.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    /// <summary>Closes the window, and opens it again when that much time has passed.</summary>
    public void Leave(TimeSpan away)
    {
        Close();
        var file = Path.Combine(folder, ServerTimeFile);
        var (latest, ahead) = File.ReadAllText(file).Split(' ') is [var first, var second] ? (long.Parse(first), long.Parse(second)) : default;
        File.WriteAllText(file, $"{latest + away.Ticks} {ahead + away.Ticks}");
        Start();
    }

    public void Frames(int count = 1, double seconds = Tick)
    {
        for (var i = 0; i < count; i++) host.Frame(seconds);
    }

    public void Play(double seconds)
    {
        const double step = 0.1;
        Frames((int)(seconds / step), step);
    }

    /// <summary>Plays on until a key can be pressed.</summary>
    public void WaitFor(string text, string card = "")
    {
        for (var seconds = 0; !CanClick(text, card); seconds++)
        {
            Assert.True(seconds < 600, $"\"{text}\" {card} never comes. Seen: {string.Join(", ", Keys)}");
            Play(1);
        }
    }

    public void WaitForLoad()
    {
        Frames(3);
        for (var i = 0; Scenes.Find<Vantor.Tools.CanvasLoadingView>() is not null; i++)
        {
            Assert.True(i < 300, "The loading view stays: " + string.Join('\n', Log.Lines.TakeLast(5).Select(line => line.Text)));
            Frames();
        }
        Frames(2);
    }

    /// <summary>Presses a key that can be seen, or can be scrolled to.</summary>
    /// <param name="text">Beginning of what stands on it.</param>
    /// <param name="card">Part of any text on the same card.</param>
    public void Click(string text, string card = "")
    {
        var button = Find(text, card);
        Assert.True(button is { IsInteractable: true }, $"{(button is null ? "There is no" : "Switched off is the")} key \"{text}\" {card}\nSeen: {string.Join(", ", Keys)}");
        Press(button!.RectTransform);
    }

    void Press(RectTransform control)
    {
        // What has just opened gets its place in the next frame.
        Frames();
        Reach(control);
        var point = Middle(control);
        var hit = Engine.Controls.Pointer.ObjectAt(point);
        Assert.True(hit is not null && hit.InParents<Selectable>()?.RectTransform == control, $"{TextOf(control)} is covered by {hit?.Name}.");
        host.Devices.MoveTo(point.X, point.Y);
        host.Devices.Button(true);
        host.Devices.Button(false);
        Frames(3);
    }

    /// <summary>Turns the switch beside a text over.</summary>
    public void TurnOver(string text) =>
        Press(Scenes.FindAll<Toggle>().Single(toggle => IsSeen(toggle) && toggle.Object.Parent!.InChildren<Label>().Any(label => label.Text.StartsWith(text, StringComparison.Ordinal))).RectTransform);

    /// <summary>Goes to another content with the tool for it.</summary>
    public void SwitchTo(string content)
    {
        Click("Tools");
        Choose(content, "Go there");
        WaitForLoad();
        Click("Tools");
    }

    /// <summary>Takes one of the options of the list beside a key, then presses the key.</summary>
    /// <param name="newKey">What the key says once that option is taken.</param>
    public void Choose(string option, string key, string? newKey = null)
    {
        var choice = Beside<Dropdown>(key);
        if (choice.Caption!.Text != option)
        {
            Press(choice.RectTransform);
            Click(option);
        }
        Click(newKey ?? key);
    }

    /// <summary>Writes into the field beside a key, letter by letter, in place of what stands there.</summary>
    public void Type(string text, string key)
    {
        Press(Beside<TextField>(key).RectTransform);
        host.Devices.Press(Key.SelectAll);
        Frames();
        host.Devices.Type(text);
        Frames();
    }

    static T Beside<T>(string key) where T : class => Find(key, "")!.Object.Parent!.InChildren<T>()[0];

    public bool CanClick(string text, string card = "") => Find(text, card) is { IsInteractable: true };

    /// <summary>All that can be read at the moment, in any page.</summary>
    public string[] Texts => [.. Scenes.FindAll<Label>().Where(IsSeen).Select(label => label.Text).Where(text => text != "")];

    IEnumerable<string> Keys => Scenes.FindAll<Button>().Where(IsSeen).Select(TextOf);

    static string TextOf(Component control) => control.InChildren<Label>() is [var label, ..] ? label.Text : "";

    /// <summary>One that is switched on, if there is any.</summary>
    static Button? Find(string text, string card) => Scenes.FindAll<Button>()
        .Where(button => TextOf(button).StartsWith(text, StringComparison.Ordinal) && IsSeen(button) && (card == "" || IsOnCard(button, card)))
        .OrderByDescending(button => button.IsInteractable).FirstOrDefault();

    static bool IsOnCard(Button button, string text) =>
        button.InParents<Vantor.Tools.CanvasView>() is { } view && view.InChildren<Label>().Any(label => label.Text.Contains(text, StringComparison.Ordinal));

    static bool IsSeen(Component component)
    {
        for (var o = component.Object; o is not null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Alpha: 0 }) return false;
        return true;
    }

    /// <summary>Turns the wheel over each list around a control until the control is in it.</summary>
    void Reach(RectTransform target)
    {
        if (target.Object.Parent?.InParents<ScrollView>() is not { } list) return;
        Reach(list.RectTransform);
        for (var i = 0; i < 200; i++)
        {
            var (low, high, at) = (list.Viewport.Corners[0], list.Viewport.Corners[2], Middle(target));
            var way = list.Vertical ? Way(at.Y, low.Y, high.Y) : Way(at.X, low.X, high.X);
            if (way == 0) break;
            // At the edge, where no list inside this one takes the wheel.
            host.Devices.MoveTo(low.X + 8, Middle(list.Viewport).Y);
            host.Devices.Scroll(list.Vertical ? 0 : way, list.Vertical ? way : 0);
            Frames(2);
        }
        Frames(20);
    }

    static int Way(float at, float low, float high) => at > high - 40 ? 1 : at < low + 40 ? -1 : 0;

    static Vector2 Middle(RectTransform rect)
    {
        var corners = rect.Corners;
        var middle = (corners[0] + corners[2]) / 2;
        return new(middle.X, middle.Y);
    }

    /// <summary>Writes a picture, for whoever wants to look.</summary>
    public void Shoot(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is not { } pictures) return;
        using var surface = SKSurface.Create(new SKImageInfo(540, 960, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        for (var i = 0; i < 3; i++) host.Frame(Tick, surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(pictures, name + ".png"), png.ToArray());
    }

    void Close()
    {
        host.Devices.Close();
        Frames();
        host.Dispose();
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(folder, recursive: true);
    }
}
