using System.Collections;

namespace Nerith;

public static class CloudExtensions
{
    /// <summary>Starts a step, and gives its result frame by frame: undetermined until the last.</summary>
    public static IEnumerator<T> CloudResponse_IE<T>(this IResponseProvided<T> step) where T : struct, Enum
    {
        T result = default;
        void Record(T given) => result = given;

        step.Complete += Record;
        try
        {
            step.StartResponse();
            while (IsUndetermined(result)) yield return result;
        }
        finally
        {
            step.Complete -= Record;
        }
        yield return result;
    }

    /// <summary>Lets a routine wait for a step. The routine goes on in the frame of the result, before another run can replace what the step fetched.</summary>
    public static IEnumerator Await<T>(this IResponseProvided<T> step, Action<T> onResult) where T : struct, Enum
    {
        using var response = step.CloudResponse_IE();
        while (response.MoveNext() && IsUndetermined(response.Current)) yield return null;
        onResult(response.Current);
    }

    static bool IsUndetermined<T>(T result) where T : struct, Enum => result.Equals(default(T));

    public static bool IsFailure<T>(T result) where T : struct, Enum => Hold(result).IsFailure();

    public static void HandleFailedResult<T>(T result, CloudDisabler disabler) where T : struct, Enum
    {
        if (IsFailure(result)) disabler.DisableSavesForSession(Hold(result).GetDisableCloudSaveReason());
    }

    public static CloudResultValue<T> Hold<T>(T result) where T : struct, Enum
    {
        var holder = (CloudResultValue<T>)(object)(result switch
        {
            CloudRetrieverResult => new CloudRetrieverResultValue(),
            CloudSaveResult => new CloudSaveResultValue(),
            CloudDeleteResult => new CloudDeleteResultValue(),
            CloudLoadResult => new CloudLoadResultValue(),
            _ => throw new ArgumentException($"{typeof(T).Name} is no result of a cloud step."),
        });
        holder.SetResult(result);
        return holder;
    }
}
