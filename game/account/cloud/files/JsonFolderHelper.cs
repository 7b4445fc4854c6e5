using System.Diagnostics.CodeAnalysis;
using Engine.Core;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>The save folder as plain files. A postfix is the end of a file's name, never a piece of its path.</summary>
/// <remarks>What changes files stops at the first failure, logs it and gives false. What it has written by then is on the disk.</remarks>
public static class JsonFolderHelper
{
    const string Json = CloudFileWriter.JSON_POSTFIX;

    public static string path => VnMonoInstaller.SAVE_FOLDER_PREFIX;

    /// <summary>Tests put a storage here that stops or fails.</summary>
    public static ISaveStorage Storage { get; set; } = new SaveStorage();

    [BeforeFirstScene(0)]
    static void Reset() => Storage = new SaveStorage();

    public static string[] GetFilesWithPostFix(string postFix) => GetFilesWithPostFix(path, postFix);

    public static string[] GetFilesWithPostFix(string folder, string postFix) =>
        [.. Storage.List(folder).Where(file => file.EndsWith(postFix, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

    public static string GetFileNameFromPath(string file) => Path.GetFileName(file);
    public static string GetFileNameWithoutJsonPostfix(string name) => name.EndsWith(Json, StringComparison.Ordinal) ? name[..^Json.Length] : name;

    public static bool IsTextStartAndEndValidJsonData([NotNullWhen(true)] string? text) => text is ['{', .., '}'] or ['[', .., ']'];

    /// <summary>The text of each save file by its name. Throws what the disk throws.</summary>
    public static Dictionary<string, string> ConvertFolderToJsonStrings()
    {
        Dictionary<string, string> texts = [];
        foreach (var file in GetFilesWithPostFix(Json))
        {
            var text = Storage.Read(file);
            if (IsTextStartAndEndValidJsonData(text)) texts[NameOf(file)] = text;
            else if (text is not null) NerithLog.LogError($"{file} is blank or damaged, and is left out of the cloud save.", LogLevel.Warning);
        }
        return texts;
    }

    /// <summary>The names of all save files, also of damaged ones and of those that the store has put aside as damaged. Throws what the disk throws.</summary>
    public static IEnumerable<string> GetSaveFileNames() =>
        GetFilesWithPostFix(Json).Concat(GetFilesWithPostFix(Json + ".bad").Select(file => Path.ChangeExtension(file, null))).Select(NameOf);

    static string NameOf(string file) => GetFileNameWithoutJsonPostfix(GetFileNameFromPath(file));

    public static bool CreateFilesFromJsonStrings(IReadOnlyDictionary<string, string> texts, string postFix) => Attempt(() =>
    {
        Storage.CreateFolder(path);
        foreach (var (name, text) in texts)
        {
            // The names come from outside.
            if (name is "" or "." or ".." || name.AsSpan().IndexOfAny("/\\:\0") >= 0) throw new IOException($"\"{name}\" is no plain file name.");
            Write(Path.Combine(path, name + postFix), text);
        }
    });

    public static bool DeleteFiles(IEnumerable<string> files) => Attempt(() =>
    {
        foreach (var file in files) Storage.Delete(file);
    });

    public static bool DeleteFilesWithPostFix(string postFix) => Attempt(() => Array.ForEach(GetFilesWithPostFix(postFix), Storage.Delete));

    public static bool CopyFilesToPostFix(string currentPostFix, string newPostFix) =>
        ForEachFile(currentPostFix, newPostFix, (file, target) => Write(target, Read(file)));

    public static bool ReplaceFilesToPostFix(string currentPostFix, string newPostFix) => ForEachFile(currentPostFix, newPostFix, (file, target) =>
    {
        var backup = file + SimpleJsonSerializer.OLD_POSTFIX;
        // Only a file that exists can be replaced.
        Storage.Write(target, Read(file));
        Storage.Replace(file, target, backup);
        Storage.Delete(backup);
    });

    static bool ForEachFile(string currentPostFix, string newPostFix, Action<string, string> handle) => Attempt(() =>
    {
        foreach (var file in GetFilesWithPostFix(currentPostFix)) handle(file, file[..^currentPostFix.Length] + newPostFix);
    });

    static string Read(string file) => Storage.Read(file) ?? throw new FileNotFoundException(null, file);

    static void Write(string file, string text)
    {
        Storage.Write(file, text);
        Storage.Flush(file);
    }

    public static bool Attempt(Action operation)
    {
        try
        {
            operation();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            VantorLog.LogException(failure);
            return false;
        }
    }
}
