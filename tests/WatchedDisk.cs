/*
 * Wraps the real SaveStorage so that a test can step in, or throw, just before a file changes.
 * Write, Replace, Move and Delete go through Change, which calls beforeChange and only then does
 * the work. Flush and Wait do nothing; the other calls reach the disk without that word.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Tests;

/// <summary>The real disk, with a word before each change. A file that is written is half there by then.</summary>
public sealed class WatchedDisk(Action<string> beforeChange) : ISaveStorage
{
    readonly SaveStorage disk = new();

    public Action<string>? BeforeRead { get; init; }

    public void Write(string path, string text)
    {
        // Half the text is on the disk before beforeChange hears of it, so a callback that throws
        // leaves a torn file: "abcde" stays as "ab".
        disk.Write(path, text[..(text.Length / 2)]);
        Change(path, () => disk.Write(path, text));
    }

    public string? Read(string path)
    {
        BeforeRead?.Invoke(path);
        return disk.Read(path);
    }

    public void Replace(string path, string target, string backup) => Change(path, () => disk.Replace(path, target, backup));
    public void Move(string path, string target) => Change(path, () => disk.Move(path, target));
    public void Delete(string path) => Change(path, () => disk.Delete(path));

    void Change(string path, Action change)
    {
        beforeChange(path);
        change();
    }

    public string[] List(string path) => disk.List(path);
    public bool Exists(string path) => disk.Exists(path);
    public void Flush(string path) { }
    public void CreateFolder(string path) => disk.CreateFolder(path);
    public void DeleteFolder(string path) => disk.DeleteFolder(path);
    public void Wait(int milliseconds) { }
    public Preferences.Changes? TakePreferences() => disk.TakePreferences();
    public void RedoPreferences(string changes, string stamp) => disk.RedoPreferences(changes, stamp);
}
