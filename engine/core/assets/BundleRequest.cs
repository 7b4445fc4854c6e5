using System.Net;

namespace Engine.Core;

public enum BundleOutcome { Running, Success, HttpError, ConnectionError, DataError }

/// <summary>Fetches one bundle, unless it was downloaded before.</summary>
public sealed class BundleRequest : IWait
{
    /// <summary>A connection that brings nothing for so long counts as lost.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly Task fetching;
    byte[]? packed;

    /// <param name="handler">What speaks with the server. It stays the caller's.</param>
    /// <param name="hash">Kept under this hash or version; 0 keeps nothing.</param>
    public BundleRequest(HttpMessageHandler handler, string address, string name, UInt128 hash = default)
    {
        Name = name;
        fetching = Task.Run(async () =>
        {
            try
            {
                Outcome = await Fetch(handler, address, hash);
            }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException { InnerException: System.Net.Sockets.SocketException } or HttpIOException)
            {
                (Outcome, Error) = (BundleOutcome.ConnectionError, e.Message);
            }
            catch (Exception e)
            {
                (Outcome, Error) = (BundleOutcome.DataError, e.Message);
            }
        });
    }

    public string Name { get; }
    public bool Done => fetching.IsCompleted;
    public BundleOutcome Outcome { get; private set; }
    /// <summary>0 when no server answered.</summary>
    public HttpStatusCode Status { get; private set; }
    public string? Error { get; private set; }

    /// <summary>The bundle that was fetched. Throws when it is none.</summary>
    public Bundle? Open() => Done && packed is not null ? Bundle.Open(packed) : null;

    async Task<BundleOutcome> Fetch(HttpMessageHandler handler, string address, UInt128 hash)
    {
        if (hash != 0 && BundleCache.Find(Name, hash) is { } known)
        {
            packed = await File.ReadAllBytesAsync(known);
            return BundleOutcome.Success;
        }
        using var client = new HttpClient(handler, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };
        using var stall = new CancellationTokenSource(patience);
        using var answer = await client.GetAsync(new Uri(address), HttpCompletionOption.ResponseHeadersRead, stall.Token);
        Status = answer.StatusCode;
        if (!answer.IsSuccessStatusCode)
        {
            Error = $"{(int)Status} {answer.ReasonPhrase}";
            return BundleOutcome.HttpError;
        }
        await using var body = await answer.Content.ReadAsStreamAsync(stall.Token);
        using var received = new MemoryStream();
        var piece = new byte[65536];
        while (await body.ReadAsync(piece, stall.Token) is > 0 and var count)
        {
            received.Write(piece, 0, count);
            stall.CancelAfter(patience);
        }
        packed = received.ToArray();
        if (hash > uint.MaxValue && Bundle.HashOf(packed) != hash)
        {
            packed = null;
            throw new InvalidDataException($"{address} is not the bundle that the manifest lists");
        }
        if (hash != 0)
            BundleCache.Store(Name, hash, packed);
        return BundleOutcome.Success;
    }
}
