/*
 * Answers through its conversion to bool, afresh each time, from the session's state, the noted
 * file swap and the fetched identifier of the last saver. A null object gives false.
 */
using QvNet;

namespace Nerith;

/// <summary>Whether the cloud copy may be the newer save.</summary>
public class ValidCloudLoadConditions(CloudContext context)
{
    CloudContext? _cloudContext = context;

    public static implicit operator bool(ValidCloudLoadConditions? conditions) => conditions?.ShouldAttemptCloudLoad() ?? false;

    /// <summary>
    /// A missing context counts as disabled, so after Cleanup the answer is no and
    /// UserPlayedOnADifferentDevice is not reached.
    /// </summary>
    bool CloudSavesDisabled => _cloudContext is not { Disabler.SavesDisabledForSession: false };
    static bool PriorCloudLoadFileWritingUnsuccessful => CloudFileWriter.IsSwapUnfinished;

    public bool ShouldAttemptCloudLoad() => !CloudSavesDisabled && (PriorCloudLoadFileWritingUnsuccessful || UserPlayedOnADifferentDevice());

    bool UserPlayedOnADifferentDevice()
    {
        if (_cloudContext!.Retriever.LastSaveIdentifier.UserPref?.Value is { } lastSaver) return lastSaver != QvNetAPI.InstallationId;
        NerithLog.LogError("[ValidCloudLoadConditions] Unable to check conditions, cloud load cloud dependant user prefs have not been retrieved.");
        return false;
    }

    public void Cleanup() => _cloudContext = null;
}
