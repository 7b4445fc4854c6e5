using Engine.Core;

namespace Vantor.Implementation;

/// <summary>All that the store of records asks of the computer, one operation at a time, so that a test can stop or fail each.</summary>
public interface ISaveStorage
{
    /// <summary>The paths of the files in a folder.</summary>
    string[] List(string path);
    /// <summary>Null when there is no such file, and empty for one far too long to be ours; every other trouble is an exception.</summary>
    string? Read(string path);
    bool Exists(string path);
    /// <summary>A power cut may take the text again until <see cref="Flush"/>.</summary>
    void Write(string path, string text);
    void Flush(string path);
    /// <summary>Puts a file in the place of another, which is kept as the backup.</summary>
    void Replace(string path, string target, string backup);
    void Move(string path, string target);
    void Delete(string path);
    void CreateFolder(string path);
    /// <summary>With all it holds, or not at all.</summary>
    void DeleteFolder(string path);
    void Wait(int milliseconds);

    /// <summary>See <see cref="Preferences.TakeChanges"/>.</summary>
    Preferences.Changes? TakePreferences();
    /// <summary>See <see cref="Preferences.Redo"/>.</summary>
    void RedoPreferences(string changes, string stamp);
}

public sealed class SaveStorage : ISaveStorage
{
    /// <summary>Bytes.</summary>
    const int Longest = 32 << 20;

    public string[] List(string path) => Directory.Exists(path) ? Directory.GetFiles(path) : [];

    public string? Read(string path)
    {
        try
        {
            return new FileInfo(path).Length > Longest ? "" : File.ReadAllText(path);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public bool Exists(string path) => File.Exists(path);
    public void Write(string path, string text) => File.WriteAllText(path, text);

    public void Flush(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Write);
        file.Flush(flushToDisk: true);
    }

    public void Replace(string path, string target, string backup) => File.Replace(path, target, backup);
    public void Move(string path, string target) => File.Move(path, target, overwrite: true);
    public void Delete(string path) => File.Delete(path);
    public void CreateFolder(string path) => Directory.CreateDirectory(path);

    public void DeleteFolder(string path)
    {
        // Under another name first: half a folder of records would be a mixture.
        var doomed = path.TrimEnd(Path.DirectorySeparatorChar) + ".deleted";
        if (Directory.Exists(doomed)) Directory.Delete(doomed, recursive: true);
        if (!Directory.Exists(path)) return;
        Directory.Move(path, doomed);
        Directory.Delete(doomed, recursive: true);
    }

    public void Wait(int milliseconds) => Thread.CurrentThread.Join(milliseconds);

    public Preferences.Changes? TakePreferences() => Preferences.TakeChanges();
    public void RedoPreferences(string changes, string stamp) => Preferences.Redo(changes, stamp);
}
