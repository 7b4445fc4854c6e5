using System.Globalization;
using System.Net;

namespace QvNet;

/// <summary>Makes and sends the request of one typed call.</summary>
static class Call
{
    internal static Task<QvNetResponse<T>> Get<T>(string path) => QvNetRequest<T>.GET(path.GetCompleteUrl()).TrySendAsync();
    internal static Task<QvNetResponse<T>> Put<T>(string path, object? body = null) => QvNetRequest<T>.PUT(path.GetCompleteUrl(), body).TrySendAsync();
    internal static Task<QvNetResponse<T>> Post<T>(string path, object? body = null) => QvNetRequest<T>.POST(path.GetCompleteUrl(), body).TrySendAsync();
    internal static Task<QvNetResponse<T>> Delete<T>(string path, object? body = null) => QvNetRequest<T>.DELETE(path.GetCompleteUrl(), body).TrySendAsync();

    /// <summary>Leaves out what is null. A list gives its key once for each element.</summary>
    internal static string With(this string path, params ReadOnlySpan<(string Key, object? Value)> query)
    {
        var separator = '?';
        foreach (var (key, value) in query)
            foreach (var one in value is System.Collections.IEnumerable list and not string ? list : new[] { value })
                if (one is not null)
                {
                    path += $"{separator}{key}={Format(one)}";
                    separator = '&';
                }
        return path;
    }

    static string? Format(object value) => value switch
    {
        string text => WebUtility.UrlEncode(text),
        DateTime time => time.ToStringQS(),
        Enum => $"{value:d}",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    /// <summary>Turns the awaited form of a call into the one with a completion.</summary>
    internal static async void Then<T>(this Task<QvNetResponse<T>> call, RequestCompleteDelegate<T>? completion)
    {
        var response = await call;
        completion?.Invoke(response.StatusCode, response.ResponseObject, response.Error);
    }
}
