using System.Reflection;
using Engine;
using Engine.Core;
using Platform;
using Xunit.Sdk;
using Xunit.v3;

// Only one host can live at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Tests;

/// <summary>The game's classes in a running engine; the test moves its time on.</summary>
public abstract class GameTest : IDisposable
{
    protected const double Tick = 1 / 60.0;
    const string BackendSettings = "QvNet_Settings.QvNetSettings.json";

    readonly string folder = Directory.CreateTempSubdirectory("makedo-").FullName;

    protected string DataFolder { get; private set; }
    protected Host Host { get; private set; }

    protected GameTest()
    {
        DataFolder = folder;
        // The backend's client starts with every program.
        if (ContentFolder != ContentOfGame) File.Copy(Path.Combine(ContentOfGame, BackendSettings), Path.Combine(Directory.CreateDirectory(ContentFolder).FullName, BackendSettings));
        Host = Start();
    }

    /// <summary>The content that ships, unless a class of tests writes its own.</summary>
    protected virtual string ContentFolder => ContentOfGame;

    internal static string ContentOfGame => Path.Combine(Root, "content");
    internal static string Root { get; } = FindRoot(AppContext.BaseDirectory);

    static string FindRoot(string folder) => File.Exists(Path.Combine(folder, "makedo.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    /// <summary>The assemblies whose classes content may name, beside those of the game and the framework.</summary>
    protected virtual Assembly[] Assemblies => [GetType().Assembly];

    Host Start() => new(new HostOptions
    {
        PreparesArt = false,
        ContentFolder = ContentFolder,
        DataFolder = DataFolder,
        SharedFolder = folder,
        Assemblies = [typeof(Utils).Assembly, typeof(IAction).Assembly, typeof(LocalBackend).Assembly, .. Assemblies],
    });

    /// <summary>Closes the program and starts it again on the same data.</summary>
    /// <param name="profile">Another player of the same computer.</param>
    protected void Restart(string? profile = null)
    {
        App.Quit();
        Host.Frame(Tick);
        Host.Dispose();
        DataFolder = profile is null ? DataFolder : Path.Combine(folder, profile);
        Host = Start();
    }

    protected void Frames(int count = 1, double seconds = Tick)
    {
        for (var i = 0; i < count; i++) Host.Frame(seconds);
    }

    protected static string[] Warnings => [.. Log.Lines.Where(l => l.Level > Engine.Core.LogLevel.Info).Select(l => l.Text)];

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
        LoggedErrors.Check();
    }
}
