using Engine;
using Engine.Core;
using Xunit.Sdk;
using Xunit.v3;

// Only one host can live at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Tests;

/// <summary>A running engine with an empty scene; the test moves its time on.</summary>
public abstract class HostTest : IDisposable
{
    protected const double Tick = 1 / 60.0;

    protected string DataFolder { get; } = Directory.CreateTempSubdirectory("makedo-").FullName;
    protected Host Host { get; }

    protected HostTest() => Host = new Host(new HostOptions
    {
        ContentFolder = ContentFolder,
        DataFolder = DataFolder,
        Assemblies = [GetType().Assembly],
    });

    /// <summary>The folder with the scenes and assets of this class of tests.</summary>
    protected virtual string ContentFolder => DataFolder;

    protected void Frames(int count, double seconds = Tick)
    {
        for (var i = 0; i < count; i++) Host.Frame(seconds);
    }

    /// <summary>A test that looks at them answers for them: they no longer fail it.</summary>
    protected static string[] Errors
    {
        get
        {
            LoggedErrors.Take();
            return [.. Log.Lines.Where(l => l.Level == LogLevel.Error).Select(l => l.Text)];
        }
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(DataFolder, recursive: true);
        GC.SuppressFinalize(this);
        LoggedErrors.Check();
    }
}
