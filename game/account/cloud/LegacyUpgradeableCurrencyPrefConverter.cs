/*
 * Waits for the game to finish loading, then fetches the whole cloud copy in a routine and moves
 * its legacy entries over. Each one found is marked as viewed through the current setter, deleted
 * from the local preferences and finally deleted from the cloud. A stored flag then ends the
 * matter for good. If the fetch fails or the copy holds another computer's news, the flag stays
 * unset and the next completed load tries again.
 */
using System.Collections;
using Engine.Core;
using QvNet.Models;

namespace Nerith.CloudSaves;

/// <summary>Older versions kept one preference for each room and character that was looked at. Once, those in the cloud copy are put into the lists.</summary>
public class LegacyUpgradeableCurrencyPrefConverter : ICloudSaveUtility
{
    ICloudSaveService _cloudSaveService;
    ActionListeners? listeners;
    Routine? conversion;

    static bool HasConvertedLegacyPrefs => QvPlayerPrefs.GetBool(Utils.Prefs.HasConvertedLegacyPrefs);
    /// <summary>
    /// A missing Disabler counts as no, which keeps the conversion from starting after the
    /// service's clean-up.
    /// </summary>
    bool ShouldConvertLegacyPrefs => CloudSyncState.MayWriteToCloud && _cloudSaveService.Disabler is { SavesDisabledForSession: false } && !HasConvertedLegacyPrefs;

    public void Inject(IResolver resolver)
    {
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        // Without this, a second injection would leave two listeners answering the same load.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(_ => AttemptLegacyPrefConversion(), resolver.Resolve<IStartup>());
    }

    public void Cleanup()
    {
        listeners?.Stop();
        conversion?.Stop();
    }

    void AttemptLegacyPrefConversion()
    {
        // The pattern reads as "null or done", so a second load can't start another conversion
        // while one is running.
        if (ShouldConvertLegacyPrefs && conversion is null or { Done: true }) conversion = CoroutineHelper.Instance!.StartRoutine(ConvertLegacyPrefs_IE());
    }

    IEnumerator ConvertLegacyPrefs_IE()
    {
        var request = _cloudSaveService.Retriever!.FullRetriever;
        return request.Await(result =>
        {
            // A deletion counts as a save: another computer's news would pass for our own afterwards.
            if (!CloudExtensions.IsFailure(result) && !CloudSyncState.IsNews(request.UserPrefs)) ConvertLegacyPrefs(request.UserPrefs ?? []);
        });
    }

    void ConvertLegacyPrefs(List<UserPref> copy)
    {
        // The filter also does the converting. The single bar tries both markers on each entry,
        // where a double one would skip the character marker after a generator match.
        var legacyPrefs = copy.FindAll(entry =>
            TryConvertLegacyPref(entry, Utils.Prefs.GeneratorKeyPrefix, Utils.Prefs.SetGeneratorAcquisitionViewed)
            | TryConvertLegacyPref(entry, Utils.Prefs.CharacterKeyPrefix, Utils.Prefs.SetCharacterAcquisitionViewed));
        if (legacyPrefs.Count > 0 && _cloudSaveService.Deleter is { } deleter)
        {
            deleter.SeenVersion = CloudSyncState.VersionOf(copy);
            deleter.DeleteUserPrefs(legacyPrefs);
        }
        // Also set when nothing was found, so an empty copy is not fetched again at each load.
        QvPlayerPrefs.SetBool(Utils.Prefs.HasConvertedLegacyPrefs, true);
    }

    static bool TryConvertLegacyPref(UserPref entry, string marker, Action<string> convert)
    {
        if (!IsUserPrefLegacyEntityKey(entry, marker)) return false;
        // What is left of the key is the entity's identifier: the marker followed by 12 gives
        // "12". The key can't be null here, since the check above refuses such entries.
        convert(entry.Key!.Replace(marker, ""));
        DeleteLegacyPrefLocally(entry);
        return true;
    }

    static bool IsUserPrefLegacyEntityKey(UserPref entry, string marker) => entry.Key?.Contains(marker) == true;
    static void DeleteLegacyPrefLocally(UserPref entry) => QvPlayerPrefs.DeleteKey(entry.Key!);
}
