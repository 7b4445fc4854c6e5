using Engine.Core;

namespace MakeDo;

/// <summary>The folder with one player's saves, held by one running program at a time.</summary>
public sealed class Profile : IDisposable
{
    /// <summary>The engine's folder for drawn pictures, which it may empty: no profile may have that name.</summary>
    const string Art = "art";

    /// <summary>A game that was just closed has no window any more, and may still have something to send.</summary>
    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(3);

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
        // Some systems take no notice of capitals.
        if (Art.Equals(name, StringComparison.OrdinalIgnoreCase)) throw NameInUse(name);
        // ~/.local/share or XDG_DATA_HOME, %LOCALAPPDATA%, ~/Library/Application Support.
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        SharedFolder = Path.Combine(home, "make-do");
        Folder = Path.Combine(SharedFolder, name!);
        try
        {
            Directory.CreateDirectory(Folder);
            Directory.CreateDirectory(DeviceFolder);
            var mark = new FileInfo(Path.Combine(Folder, "in-use"));
            if (mark.LinkTarget is not null) mark.Delete();
            held = Hold(mark.FullName);
        }
        catch (IOException failure) when (IsHeld(failure))
        {
            // Two programs would overwrite each other's saves.
            throw StartFailure.InUse(name!);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw StartFailure.NotWritable(Directory.Exists(DeviceFolder) ? Folder : SharedFolder, failure);
        }
        DeleteRemains();
    }

    static FileStream Hold(string mark)
    {
        FileStream? held = null;
        SpinWait.SpinUntil(() => !IsHeldByAnother(), longestFarewell);
        return held ?? Open();

        FileStream Open() => new(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);

        bool IsHeldByAnother()
        {
            try
            {
                held = Open();
                return false;
            }
            catch (IOException failure) when (IsHeld(failure))
            {
                return true;
            }
        }
    }

    /// <summary>Whether another program holds the file, in the numbers of Linux, macOS and Windows.</summary>
    static bool IsHeld(IOException failure) => failure.HResult is 11 or 35 or unchecked((int)0x80070020) or unchecked((int)0x80070021);

    /// <summary>Earlier versions kept among the saves what now lies in the <see cref="DeviceFolder"/>, and comes again by itself.</summary>
    void DeleteRemains()
    {
        try
        {
            foreach (var file in Directory.GetFiles(Folder, "start.code*")) File.Delete(file);
            // One time for all players, until each had their own.
            foreach (var file in Directory.GetFiles(SharedFolder, "server-time.txt*")) File.Delete(file);
            if (Directory.Exists(Path.Combine(Folder, "bundles"))) Directory.Delete(Path.Combine(Folder, "bundles"), recursive: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Files that can't be deleted may stay: nobody reads them.
        }
    }

    internal static ArgumentException NameInUse(string name) => new($"The program itself uses the name \"{name}\". Choose another one for the profile.");

    public string Folder { get; }
    internal string SharedFolder { get; }
    /// <summary>See <see cref="App.DeviceFolder"/>.</summary>
    internal string DeviceFolder => Folder + ".device";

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
