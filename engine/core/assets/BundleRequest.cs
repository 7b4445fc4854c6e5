using System.Net;

namespace Engine.Core;

public enum BundleOutcome { Running, Success, HttpError, ConnectionError, DataError }

/// <summary>Fetches one bundle, unless it was downloaded before. Only a bundle that is whole and unchanged is kept or handed out.</summary>
public sealed class BundleRequest : IWait
{
    /// <summary>A connection that brings nothing for so long counts as lost.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    byte[]? packed;

    /// <param name="handler">Speaks with the server. The caller goes on owning it.</param>
    /// <param name="hash">The hash that the bundle must have, or its version. The cache keeps it under that number; 0 keeps nothing.</param>
    /// <param name="useCache">False neither asks the cache nor fills it.</param>
    public BundleRequest(HttpMessageHandler handler, string address, string name, UInt128 hash = default, bool useCache = true)
    {
        Name = name;
        _ = Run(handler, address, hash, useCache && hash != 0);
    }

    public string Name { get; }
    public bool Done => Outcome != BundleOutcome.Running;
    public BundleOutcome Outcome { get; private set; }
    /// <summary>0 when no server answered.</summary>
    public HttpStatusCode Status { get; private set; }
    public string? Error { get; private set; }

    /// <summary>The bundle that was fetched.</summary>
    public Bundle? Open() => Outcome == BundleOutcome.Success ? Bundle.Open(packed!) : null;

    async Task Run(HttpMessageHandler handler, string address, UInt128 hash, bool cached)
    {
        try
        {
            if (!Bundle.IsSafe(Name)) throw new InvalidDataException($"\"{Name}\" is no name of a bundle");
            packed = cached ? BundleCache.Read(Name, hash) : null;
            if (packed is null)
            {
                packed = await Download(handler, address);
                Bundle.Verify(packed, hash);
                if (cached) BundleCache.Store(Name, hash, packed);
            }
            Outcome = BundleOutcome.Success;
        }
        catch (Exception e)
        {
            Error = e.Message;
            Outcome = e switch
            {
                HttpRequestException { StatusCode: not null } => BundleOutcome.HttpError,
                HttpRequestException or OperationCanceledException or HttpIOException
                    or IOException { InnerException: System.Net.Sockets.SocketException } => BundleOutcome.ConnectionError,
                _ => BundleOutcome.DataError,
            };
        }
    }

    async Task<byte[]> Download(HttpMessageHandler handler, string address)
    {
        // Without encryption, anybody on the way from another computer could exchange the bundle.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != "https" && !(uri.Scheme == "http" && uri.IsLoopback))
            throw new HttpRequestException($"\"{address}\" is no safe web address");
        // Not a client: that one would answer by way of another thread.
        using var invoker = new HttpMessageInvoker(handler, disposeHandler: false);
        using var stall = new CancellationTokenSource(patience);
        using var request = new HttpRequestMessage(HttpMethod.Get, uri);
        using var answer = await invoker.SendAsync(request, stall.Token);
        Status = answer.StatusCode;
        answer.EnsureSuccessStatusCode();
        await using var body = await answer.Content.ReadAsStreamAsync(stall.Token);
        using var received = new MemoryStream();
        var piece = new byte[65536];
        while (await body.ReadAsync(piece, stall.Token) is > 0 and var count)
        {
            if (received.Length + count > Bundle.Largest) throw new InvalidDataException("it is far too large");
            received.Write(piece, 0, count);
            stall.CancelAfter(patience);
        }
        return received.ToArray();
    }
}
