using Engine.Core;
using static Nerith.JsonFolderHelper;

namespace Nerith;

/// <summary>Exchanges the save files for those of a cloud copy. Each step is noted on the disk first, so that a swap that stops can be undone.</summary>
/// <remarks>Until <see cref="Status.FINAL_CLEANUP"/> is noted the old save holds, and from then on the new one. No content may be loaded meanwhile.</remarks>
public class CloudFileWriter(CloudContext? context, IFileSerializer serializer) : CloudBehaviour(context)
{
    public const string LOCAL_POSTFIX = ".local", REMOTE_POSTFIX = ".remote", JSON_POSTFIX = ".json";

    const string LocalJson = LOCAL_POSTFIX + JSON_POSTFIX, RemoteJson = REMOTE_POSTFIX + JSON_POSTFIX;
    const string StepKey = Utils.Prefs.CurrentCloudSaveFileWritingStatus;

    public enum Status { COPYING_LOCAL_SAVES, WRITING_CLOUD_SAVES_INTO_LOCAL, DELETING_INITIAL_LOCAL_SAVES, REMOVING_REMOTE_POSTFIX, FINAL_CLEANUP, SUCCESS }

    public static Status RecordedStatus => (Status)QvPlayerPrefs.GetInt(StepKey, (int)Status.SUCCESS);
    public static bool IsSwapUnfinished => RecordedStatus != Status.SUCCESS;

    /// <summary>The last swap got so far that the new save holds, whether or not it could clear up.</summary>
    public bool HasReplacedSave { get; private set; }

    public override void Initialize() { }

    /// <summary>Runs before any record is read: nobody plays on half a save.</summary>
    public static void RepairAtStart(IFileSerializer serializer)
    {
        if (IsSwapUnfinished && new CloudFileWriter(null, serializer).AttemptCleanUpFolderFromPreviousOperation()) Record(Status.SUCCESS);
    }

    /// <param name="cloudFiles">Texts by file name, without the ending.</param>
    /// <param name="changePreferences">What this action changes reaches the disk in one write with the step that makes the new save hold, or is taken back.</param>
    public bool AttemptSafelyOverwriteLocalSaveWithCloudSave(IReadOnlyDictionary<string, string> cloudFiles, Action? changePreferences = null)
    {
        HasReplacedSave = false;
        (string Name, Func<bool> Attempt)[] steps =
        [
            (nameof(AttemptCleanUpFolderFromPreviousOperation), AttemptCleanUpFolderFromPreviousOperation),
            (nameof(AttemptDuplicateOriginalFilesWithLocalPostfix), AttemptDuplicateOriginalFilesWithLocalPostfix),
            (nameof(AttemptWriteRemoteFilesIntoLocalFolder), () => AttemptWriteRemoteFilesIntoLocalFolder(cloudFiles)),
            (nameof(AttemptDeleteOriginalFiles), AttemptDeleteOriginalFiles),
            (nameof(AttemptRemoveRemotePostfixFromRemoteFiles), AttemptRemoveRemotePostfixFromRemoteFiles),
            (nameof(AttemptDeleteLocalFiles), () => AttemptDeleteLocalFiles(changePreferences)),
        ];
        foreach (var step in steps)
        {
            if (step.Attempt()) continue;
            NerithLog.LogError($"The {step.Name} method failed to complete successfully within the {nameof(AttemptSafelyOverwriteLocalSaveWithCloudSave)} method.",
                logToExternalCrashAnalytics: true);
            return false;
        }
        Record(Status.SUCCESS);
        return true;
    }

    public bool AttemptCleanUpFolderFromPreviousOperation() => AttemptCleanUpSaveDataBasedOnFileWritingStatus(RecordedStatus);

    public bool AttemptCleanUpSaveDataBasedOnFileWritingStatus(Status step) => step switch
    {
        Status.COPYING_LOCAL_SAVES or Status.WRITING_CLOUD_SAVES_INTO_LOCAL or Status.FINAL_CLEANUP => AttemptCleanTempFiles(),
        Status.DELETING_INITIAL_LOCAL_SAVES or Status.REMOVING_REMOTE_POSTFIX => AttemptRestoreLocalDataFromTempFiles() && AttemptCleanTempFiles(),
        _ => true,
    };

    public bool AttemptCleanTempFiles() => DeleteFilesWithPostFix(LocalJson) && DeleteFilesWithPostFix(RemoteJson);

    /// <remarks>The noted step goes back before the copies are deleted: a save restored once more from half of them would lose the rest.</remarks>
    public bool AttemptRestoreLocalDataFromTempFiles() =>
        UseOrClose(LocalJson) && DeleteFiles(GetOriginalJsonFiles()) && CopyFilesToPostFix(LocalJson, JSON_POSTFIX)
        && Record(Status.WRITING_CLOUD_SAVES_INTO_LOCAL) && UseOrClose(JSON_POSTFIX);

    /// <remarks>The files must have caught up with the store's journal, and no stray copy may pass for a part of this save.</remarks>
    public bool AttemptDuplicateOriginalFilesWithLocalPostfix() =>
        Record(Status.COPYING_LOCAL_SAVES) && Attempt(serializer.SerializeDirty) && Attempt(serializer.WaitForWrites)
        && AttemptCleanTempFiles() && CopyFilesToPostFix(JSON_POSTFIX, LocalJson);

    public bool AttemptWriteRemoteFilesIntoLocalFolder(IReadOnlyDictionary<string, string> cloudFiles) =>
        Record(Status.WRITING_CLOUD_SAVES_INTO_LOCAL) && CreateFilesFromJsonStrings(cloudFiles, RemoteJson);

    public bool AttemptDeleteOriginalFiles()
    {
        if (!Record(Status.DELETING_INITIAL_LOCAL_SAVES)) return false;
        if (Use(LocalJson)) return DeleteFiles(GetOriginalJsonFiles());
        // The game goes on with the originals, so the next start must not put the copies in their place.
        Record(Status.WRITING_CLOUD_SAVES_INTO_LOCAL);
        return false;
    }

    public bool AttemptRemoveRemotePostfixFromRemoteFiles() => Record(Status.REMOVING_REMOTE_POSTFIX) && ReplaceFilesToPostFix(RemoteJson, JSON_POSTFIX);

    public bool AttemptDeleteLocalFiles(Action? changePreferences = null)
    {
        HasReplacedSave = Record(Status.FINAL_CLEANUP, changePreferences);
        return HasReplacedSave && UseOrClose(JSON_POSTFIX) && DeleteFilesWithPostFix(LocalJson);
    }

    /// <summary>The folder is read only when the caller walks through the list, so that a failure reaches the caller.</summary>
    public static IEnumerable<string> GetOriginalJsonFiles()
    {
        foreach (var file in GetFilesWithPostFix(JSON_POSTFIX))
            if (!IsTemporary(GetFileNameWithoutJsonPostfix(GetFileNameFromPath(file)))) yield return file;
    }

    /// <param name="name">Without the ending.</param>
    public static bool IsTemporary(string name) => Path.GetExtension(name) is LOCAL_POSTFIX or REMOTE_POSTFIX;

    bool Use(string postFix) => Attempt(() => serializer.SetSaveFilePostFix(postFix));

    /// <summary>A store that stays with the wrong files must not write to them.</summary>
    bool UseOrClose(string postFix)
    {
        if (Use(postFix)) return true;
        serializer.Close();
        return false;
    }

    static bool Record(Status step, Action? changePreferences = null) => Preferences.ChangeOnDisk(() =>
    {
        changePreferences?.Invoke();
        QvPlayerPrefs.SetInt(StepKey, (int)step);
    });
}
