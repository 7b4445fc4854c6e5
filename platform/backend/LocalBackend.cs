using System.Diagnostics;
using System.IO.Compression;
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine.Core;
using Microsoft.Data.Sqlite;

namespace Platform;

/// <summary>The game's backend, in the same process and without a network. Every answer comes one frame later.</summary>
public sealed class LocalBackend(string folder) : HttpMessageHandler
{
    internal const string BundleAddress = "/bundles/";
    /// <summary>Larger replies are packed.</summary>
    const int PackFrom = 1024;
    const string Connecting = "/User/ConnectInstallation";
    /// <summary>Seconds for which another program may hold the data.</summary>
    const double Patience = 5;
    /// <summary>Bytes. With less the data can't even be opened.</summary>
    const long LeastSpace = 200_000;

    readonly Dictionary<string, (string Service, string Player)> accessCodes = [];
    readonly Lock opening = new();
    /// <summary>Set when the data are open, can't be opened, or are held by another program.</summary>
    readonly ManualResetEventSlim tried = new();
    BackendStore? store;
    BackendCalls? calls;
    bool isClosed, wasConnected;
    volatile bool isPrepared;
    (string? User, string Installation) lastKnown;
    Task? preparation;

    /// <summary>The backend of the running program.</summary>
    public static LocalBackend Current { get; private set; } = null!;

    // Troubles and settings that tests and the debug panel can switch.

    /// <summary>Whether no request arrives.</summary>
    public bool Offline { get; set; }
    /// <summary>Seconds by which every answer is late.</summary>
    public double Delay { get; set; }
    /// <summary>The status that every request gets.</summary>
    public int? FailWith { get; set; }
    /// <summary>Whether replies break off in the middle.</summary>
    public bool Garbled { get; set; }
    /// <summary>The four above concern only paths that begin so.</summary>
    public string TroubleAt { get; set; } = "/";
    /// <summary>Sets the backend's clock on, or back.</summary>
    public TimeSpan TimeShift { get; set; }
    /// <summary>Programs older than this must be updated.</summary>
    public Version OldestVersion { get; set; } = new(0, 0);

    // The content that the backend hands out, by name. Changes last until the program ends.

    public Dictionary<string, string> Configurations { get; } = Load("configurations");
    public Dictionary<string, string> Tests { get; } = Load("tests");
    public Dictionary<string, string> Offers { get; } = Load("offers");
    /// <summary>Gift codes of which every player gets one.</summary>
    public Dictionary<string, string> Codes { get; } = Load("codes");
    /// <summary>Holds a folder of packed bundles for each platform: at first those that came with the program.</summary>
    public string BundleFolder { get; set; } = BundlePlan.FolderIn(App.ShippedFolder);

    /// <summary>Whether no trouble is switched on and all files come from the program's own folder: whatever doesn't come is missing there.</summary>
    public bool ServesOwnFiles => !Offline && FailWith is null && !Garbled && Delay == 0 && BundleFolder == BundlePlan.FolderIn(App.ShippedFolder);

    /// <summary>The newest events that the game reported, oldest first.</summary>
    public NewestReports<string> Reported { get; } = new();

    /// <summary>Why the data are not used in this run: the backend then serves the game all that it can without them. Decided by the time that the game is connected.</summary>
    public BackendRest? Rest { get; private set; }

    public DateTime Now => ServerTime.Current.Now + TimeShift;

    string DataFile => Path.Combine(folder, "backend.db");

    BackendStore Store
    {
        get
        {
            lock (opening)
            {
                ObjectDisposedException.ThrowIf(isClosed, this);
                return store ??= new(DataFile);
            }
        }
    }

    /// <summary>Opens the data beside the start of the game, which must not wait for them. A program that asks nothing needs none.</summary>
    void Prepare()
    {
        var began = Stopwatch.GetTimestamp();
        while (!TryOpen() && Stopwatch.GetElapsedTime(began).TotalSeconds < Patience)
        {
            tried.Set();
#pragma warning disable RS0030 // Only this worker waits.
            Thread.Sleep(50);
#pragma warning restore RS0030
        }
        isPrepared = true;
        tried.Set();
        LiveEvents.WarmUp();
    }

    /// <returns>False while another program holds the data.</returns>
    bool TryOpen()
    {
        try
        {
            _ = Store;
        }
        catch (Exception e) when (IsOfData(e) || e is ObjectDisposedException)
        {
            // The first request tries again, and tells.
            return !BackendStore.IsBusy(e);
        }
        return true;
    }

    static bool IsOfData(Exception failure) => failure is SqliteException or IOException or UnauthorizedAccessException;

    static Dictionary<string, string> Load(string folder) =>
        Assets.LoadAll<TextAsset>($"backend/{folder}").ToDictionary(text => Path.GetFileName(text.Path), text => text.Text);

    /// <summary>The code by which a sign-in service proves a player to the backend. Good for one sign-in.</summary>
    /// <param name="service">As the backend's addresses name it, such as "GooglePlayGames".</param>
    public string AccessCodeFor(string service, string player)
    {
        var code = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        accessCodes[code] = (service, player);
        return code;
    }

    internal bool Accepts(string accessCode, string service, string player) => accessCodes.GetValueOrDefault(accessCode) == (service, player);

    internal void Redeem(string accessCode) => accessCodes.Remove(accessCode);

    /// <summary>Players of a sign-in service who have played on this computer, the latest first. None while the data can't be read.</summary>
    public List<string> PlayersOf(string service)
    {
        try
        {
            return Store.Read(row => row.GetString(0),
                "SELECT identities.id FROM identities JOIN users ON users.id = user WHERE service = $0 ORDER BY last_login DESC", service);
        }
        catch (Exception e) when (IsOfData(e))
        {
            Log.Exception(e, nameof(LocalBackend));
            return [];
        }
    }

    /// <summary>Sends a player a content code, as customer support does.</summary>
    /// <param name="json">The popup's texts, and amounts under the ids of their currencies.</param>
    public void GiveCode(string user, string json) =>
        Store.Run("INSERT INTO codes VALUES ($0, $1, $2, $3, NULL)", Guid.NewGuid().ToString("N"), user, json, BackendStore.Stamp(Now));

    /// <summary>The tickets that a player has sent to customer support, oldest first, as JSON.</summary>
    public IReadOnlyList<string> TicketsOf(string user) => [.. Store.Read(r => r.GetString(0), "SELECT ticket FROM tickets WHERE user = $0 ORDER BY id", user)];

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        // No file can have that in its name.
        if (request.RequestUri!.AbsolutePath.Contains("%00")) return new(HttpStatusCode.NotFound);
        var path = request.RequestUri.AbsolutePath;
        preparation ??= Workers.Run(Prepare);
        var body = request.Content is { } content ? await content.ReadAsByteArrayAsync(cancellationToken) : [];
        var sent = Clock.RealNow;
        bool troubled;
        do
        {
            await Task.Yield();
            cancellationToken.ThrowIfCancellationRequested();
            // The switches also hold for what is on its way.
            troubled = path.StartsWith(TroubleAt, StringComparison.Ordinal);
        }
        while (troubled && Clock.RealNow < sent + Delay);
        if (troubled && Offline) throw Unreachable();
        if (troubled && FailWith is { } status) return Reply(new(status, "Switched to fail."));
        // Files are for everybody.
        if (path.StartsWith(BundleAddress, StringComparison.Ordinal)) return FileAt(path[BundleAddress.Length..], troubled && Garbled);
        // The backend also answers for others outside: the publisher, and the sites that tell whether there is a connection.
        if (path == PublisherReceiver.Address) return Reply(await PublisherReceiver.Current.Receive(body), troubled && Garbled);
        if (path == "/") return Reply(new(200));
        var answer = await Answer(request, body, cancellationToken);
        Interlude.Allow();
        return Reply(answer, troubled && Garbled);
    }

    static HttpRequestException Unreachable() => new("The backend can't be reached.");

    /// <summary>Waits for other programs from frame to frame: no frame waits for them.</summary>
    async Task<Answer> Answer(HttpRequestMessage request, byte[] body, CancellationToken cancellationToken)
    {
        var began = Clock.RealNow;
        // By itself the opening takes no time worth a frame.
        tried.Wait(cancellationToken);
        while (!isPrepared) await NextFrame(cancellationToken);
        while (true)
        {
            try
            {
                var answer = Answer(request, body);
                wasConnected |= request.RequestUri!.AbsolutePath == Connecting;
                return answer;
            }
            catch (Exception e) when (BackendStore.IsBusy(e) && Clock.RealNow < began + Patience)
            {
                // Tried again below.
            }
            catch (Exception e) when (IsOfData(e))
            {
                if (wasConnected)
                {
                    Log.Exception(e, nameof(LocalBackend));
                    return new(500, "The backend's data can't be reached.");
                }
                GoWithoutData(e);
            }
            await NextFrame(cancellationToken);
        }
    }

    static async Task NextFrame(CancellationToken cancellationToken)
    {
        await Task.Yield();
        cancellationToken.ThrowIfCancellationRequested();
    }

    /// <summary>Goes without the data for this run: what the backend is told now would not fit what the file holds.</summary>
    void GoWithoutData(Exception reason)
    {
        var isFull = Disk.FreeSpace(folder) < LeastSpace;
        Log.Warning($"This run goes without {DataFile}: {reason.Message}");
        lock (opening)
        {
            store?.Dispose();
            store = new(BackendStore.Memory);
        }
        Rest = new(isFull ? folder : DataFile, isFull);
        wasConnected = true;
        calls = null;
    }

    Answer Answer(HttpRequestMessage request, byte[] body)
    {
        try
        {
            if (Credentials(request) is not var (user, installation)) return new(401, "Who is asking?");
            // Connecting is how a program finds out whose installation it is by now.
            if (request.RequestUri!.AbsolutePath == Connecting) user = null;
            // Reports come several times a second and change nothing: one who was known a moment ago is not looked up for them.
            var isKnown = request.RequestUri.AbsolutePath.StartsWith("/Analytics/", StringComparison.Ordinal) && lastKnown == (user, installation);
            if (!isKnown && user is not null && user != Store.UserOf(installation)) return new(401, "Nobody known.");
            lastKnown = (user, installation);
            if (request.Content?.Headers.ContentEncoding.Contains("gzip") == true) body = Unpack(body);
            calls ??= new(this, Store);
            return calls.Answer(new(request.Method.Method, request.RequestUri!, Encoding.UTF8.GetString(body), user, installation));
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException or InvalidDataException)
        {
            return new(400, "That can't be understood.");
        }
    }

    /// <summary>Null where they are missing or none. A program that is not connected yet has no user.</summary>
    static (string? User, string Installation)? Credentials(HttpRequestMessage request)
    {
        if (!AuthenticationHeaderValue.TryParse($"{request.Headers.NonValidated.GetValueOrDefault("Authorization")}", out var given) || given.Scheme != "Basic") return null;
        var bytes = new byte[given.Parameter?.Length ?? 0];
        if (!Convert.TryFromBase64String(given.Parameter ?? "", bytes, out var length)) return null;
        return Encoding.Latin1.GetString(bytes, 0, length).Split(':') is [var user, { Length: > 0 } installation] ? (user.Length > 0 ? user : null, installation) : null;
    }

    static HttpResponseMessage Reply(Answer answer, bool garbled = false)
    {
        var text = answer switch
        {
            { Body: null } => "",
            { Status: >= 300 } => WebJson.Write(new { Message = answer.Body }),
            _ => WebJson.Write(answer.Body),
        };
        var body = Encoding.UTF8.GetBytes(garbled ? text[..(text.Length / 2)] + "\u0000" : text);
        var packed = body.Length >= PackFrom;
        var reply = new HttpResponseMessage((HttpStatusCode)answer.Status) { Content = new ByteArrayContent(packed ? Pack(body) : body) };
        reply.Content.Headers.ContentType = new("application/json");
        if (packed) reply.Content.Headers.ContentEncoding.Add("gzip");
        return reply;
    }

    static byte[] Pack(byte[] bytes)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest)) gzip.Write(bytes);
        return packed.ToArray();
    }

    static byte[] Unpack(byte[] packed)
    {
        using var bytes = new MemoryStream();
        using (var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress)) gzip.CopyTo(bytes);
        return bytes.ToArray();
    }

    HttpResponseMessage FileAt(string name, bool garbled)
    {
        var root = Path.GetFullPath(BundleFolder);
        var file = Path.GetFullPath(Path.Combine(root, Uri.UnescapeDataString(name)));
        if (!file.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) || !File.Exists(file)) return new(HttpStatusCode.NotFound);
        var bytes = File.ReadAllBytes(file);
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(garbled ? bytes[..(bytes.Length / 2)] : bytes) };
    }

    protected override void Dispose(bool disposing)
    {
        lock (opening)
        {
            isClosed = true;
            store?.Dispose();
        }
        base.Dispose(disposing);
    }

    /// <summary>Lets go of the data when the program ends.</summary>
    sealed class Closer : Component
    {
        LocalBackend? mine;

        [BeforeFirstScene(0)]
        static void Open()
        {
            Current = new(App.SharedFolder);
            var node = new SceneObject(nameof(LocalBackend));
            Scenes.Keep(node);
            node.Add<Closer>().mine = Current;
        }

        protected override void HandleDestroy() => mine?.Dispose();
    }
}

/// <param name="Path">The file that can't be used, or the folder on a full disk.</param>
public sealed record BackendRest(string Path, bool IsDiskFull);

/// <param name="Body">An object, or what went wrong.</param>
readonly record struct Answer(int Status, object? Body = null);
