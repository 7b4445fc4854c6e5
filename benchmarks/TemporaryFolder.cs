namespace Benchmarks;

static class TemporaryFolder
{
    /// <summary>An empty folder that goes when the program ends.</summary>
    internal static string Create()
    {
        var folder = Directory.CreateTempSubdirectory("benchmark-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }
}
