namespace QvNet;

/// <summary>The outcome of a call.</summary>
public sealed class QvNetResponse<T>(T? responseObject, int statusCode, ServerError error)
{
    public T? ResponseObject { get; } = responseObject;
    /// <summary>0 when no reply came, 415 when a good one could not be read.</summary>
    public int StatusCode { get; } = statusCode;
    public ServerError Error { get; } = error;
    public bool IsSuccessfulStatusCode => StatusCode is >= 200 and <= 299;
}

/// <param name="detailedMessage">The reply itself when it could not be read.</param>
public readonly record struct ServerError(string? message, string? detailedMessage);

public delegate void RequestCompleteDelegate<T>(int statusCode, T? responseObject, ServerError error);

/// <summary>The reply of calls whose reply carries nothing.</summary>
public sealed class Empty
{
    public static Empty? Response => null;
}
