using Engine.Core;

namespace MakeDo;

/// <summary>The folder with one player's saves, held by one running program at a time.</summary>
public sealed class Profile : IDisposable
{
    readonly FileStream? held;
    readonly bool passing;

    /// <param name="name">Null gives an empty folder that goes when the program ends.</param>
    public Profile(string? name)
    {
        passing = name is null;
        if (passing)
        {
            Folder = SharedFolder = Directory.CreateTempSubdirectory("make-do-").FullName;
            return;
        }
        // ~/.local/share or XDG_DATA_HOME, %LOCALAPPDATA%, ~/Library/Application Support.
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        SharedFolder = Path.Combine(home, "make-do");
        Folder = Path.Combine(SharedFolder, name!);
        Directory.CreateDirectory(Folder);
        try
        {
            held = new FileStream(Path.Combine(Folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            // Two programs would overwrite each other's saves.
            throw new IOException($"the profile \"{name}\" is being played already");
        }
    }

    public string Folder { get; }
    internal string SharedFolder { get; }
    /// <summary>See <see cref="App.DeviceFolder"/>.</summary>
    internal string DeviceFolder => Directory.CreateDirectory(Folder + ".device").FullName;

    public void Dispose()
    {
        held?.Dispose();
        if (!passing) return;
        // The backend may still be making its files there.
        Workers.WaitForAll(TimeSpan.FromSeconds(5));
        try
        {
            Directory.Delete(Folder, recursive: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Folder} stays behind: {failure.Message}");
        }
    }
}
