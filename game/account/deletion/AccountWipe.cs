using Engine.Core;
using Platform;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Removes from this computer all that tells of a deleted account. What was paid for and never delivered stays with the shop.</summary>
static class AccountWipe
{
    /// <summary>Files that are written until the program's last moment, so they go at the next start.</summary>
    static readonly string[] leftovers = ["eventCache.*", "publisher.key", "log-previous.txt", "server-time.txt*"];

    static string Reminder => Path.Combine(App.DataFolder, "account-deleted");

    /// <summary>The preferences go last, and only when the records have gone: until then the next start asks for the wipe again.</summary>
    public static void Run()
    {
        NotificationCentre.Current.Close();
        VnMonoInstaller.ResetUser();
        if (Directory.Exists(VnMonoInstaller.SAVE_FOLDER_PREFIX)) return;
        JsonFolderHelper.Attempt(() => File.WriteAllText(Reminder, ""));
        JsonFolderHelper.Attempt(DeviceKeys.DeleteAll);
        QvPlayerPrefs.ClearPrefs();
        Preferences.StopWriting();
    }

    [BeforeFirstScene(-20)]
    static void Finish() => JsonFolderHelper.Attempt(() =>
    {
        if (!File.Exists(Reminder)) return;
        foreach (var file in leftovers.SelectMany(pattern => Directory.GetFiles(App.DataFolder, pattern))) File.Delete(file);
        File.Delete(Reminder);
    });
}
