/*
 * Wraps the result enum of a step, so that generic code can ask whether it is a failure and which
 * reason for disabling saves belongs to it. Each subclass maps its own enum to a reason, and
 * IsFailure is derived from that mapping alone. CloudExtensions.Hold picks the subclass, and
 * CloudStep keeps one holder per run.
 */
using static Nerith.DisableCloudSaveReason;

namespace Nerith;

/// <summary>The result of one run of a step. The first failure sticks.</summary>
public abstract class CloudResultValue<T> where T : struct, Enum
{
    protected T _resultValue;

    public static implicit operator T(CloudResultValue<T> holder) => holder._resultValue;

    public bool IsFailure() => GetDisableCloudSaveReason() != None;
    public abstract DisableCloudSaveReason GetDisableCloudSaveReason();

    public void SetResult(T value)
    {
        // CloudLoader relies on this: after VantorLoadError, its later PlayerPrefLoad and Success
        // change nothing, and the run still reports VantorLoadError.
        if (!IsFailure()) _resultValue = value;
    }
}

public class CloudRetrieverResultValue : CloudResultValue<CloudRetrieverResult>
{
    public override DisableCloudSaveReason GetDisableCloudSaveReason() => _resultValue switch
    {
        CloudRetrieverResult.DisabledError => Disabled,
        CloudRetrieverResult.UnknownError => Unknown,
        CloudRetrieverResult.UnauthorizedError => AuthenticationFailed,
        CloudRetrieverResult.NotFoundError => NotFound,
        _ => None,
    };
}

public class CloudSaveResultValue : CloudResultValue<CloudSaveResult>
{
    /// <summary>
    /// SaveInProgress falls through to None, so it blocks no later save, though the save routine
    /// stops there without settling.
    /// </summary>
    public override DisableCloudSaveReason GetDisableCloudSaveReason() => _resultValue switch
    {
        CloudSaveResult.DisabledError => Disabled,
        CloudSaveResult.UnknownError => Unknown,
        CloudSaveResult.UnauthorizedError => AuthenticationFailed,
        CloudSaveResult.ConflictError => MoreThanOneDevice,
        _ => None,
    };
}

public class CloudDeleteResultValue : CloudResultValue<CloudDeleteResult>
{
    /// <summary>
    /// A new failure value needs an arm here, or it counts as no failure and a later result can
    /// overwrite it.
    /// </summary>
    public override DisableCloudSaveReason GetDisableCloudSaveReason() => _resultValue switch
    {
        CloudDeleteResult.DisabledError => Disabled,
        CloudDeleteResult.UnknownError => Unknown,
        CloudDeleteResult.UnauthorizedError => AuthenticationFailed,
        CloudDeleteResult.ConflictError => MoreThanOneDevice,
        _ => None,
    };
}

public class CloudLoadResultValue : CloudResultValue<CloudLoadResult>
{
    public override DisableCloudSaveReason GetDisableCloudSaveReason() => _resultValue switch
    {
        CloudLoadResult.DisabledError => Disabled,
        CloudLoadResult.VantorLoadError => Unknown,
        _ => None,
    };
}
