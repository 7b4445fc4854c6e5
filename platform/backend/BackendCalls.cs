/*
 * Answers the game's backend calls inside the program. BackendCalls.Answer matches a Question by
 * verb, path and user, and the chosen arm returns a status with a body. What players own lies in
 * BackendStore, authored content comes from LocalBackend, and LiveEvents handles events and their
 * boards. An installation speaks for one user at a time: Connect finds or makes that user, while
 * Link, Leave and SignIn can move the installation to another. Changes that take several
 * statements mostly run in store.Together, which must not be nested.
 */
using System.Collections;
using System.Collections.Specialized;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;
using Engine.Core;

namespace Platform;

/// <summary>A request to the backend. It has a user unless the program is not connected yet.</summary>
sealed record Question(string Verb, Uri Address, string Body, string? User, string Installation)
{
    /// <summary>
    /// Empty parts are dropped, so "/User/SignUp/" and "/User/SignUp" match the same arm.
    /// </summary>
    internal string[] Path { get; } = Address.AbsolutePath.Split('/', StringSplitOptions.RemoveEmptyEntries);
    internal NameValueCollection Query { get; } = HttpUtility.ParseQueryString(Address.Query);

    internal T Read<T>()
    {
        // Called for its checks alone: the typed read below would not make them.
        Tree();
        var read = WebJson.Read<T>(Body) ?? throw new FormatException("There is no body.");
        // Callers may use the entries of a list without asking for null: ["a", null] is refused
        // here.
        return read is IList list && list.Contains(null) ? throw new FormatException("An entry is missing.") : read;
    }

    /// <summary>Refuses a key that comes twice and half a character, which would otherwise fail only where they are used.</summary>
    internal JsonNode? Tree()
    {
        try
        {
            var tree = JsonNode.Parse(Body, documentOptions: new() { AllowDuplicateProperties = false });
            tree?.ToJsonString();
            return tree;
        }
        catch (Exception e) when (e is InvalidOperationException or ArgumentException)
        {
            throw new FormatException(e.Message, e);
        }
    }
}

/// <summary>The calls that a game in play makes. What is no such call does not exist.</summary>
sealed class BackendCalls(LocalBackend backend, BackendStore store)
{
    /// <summary>
    /// Preferences makes these three from the row in saves. Save passes over them, so a game that
    /// sends back all it has read doesn't store them as ordinary preferences.
    /// </summary>
    const string VersionKey = "userPrefVersion", IdentifierKey = "userPrefLastSaveIdentifier", DateKey = "userPrefLastSaveDate";
    /// <summary>The first words of the ticket with which the game asks for its player's deletion.</summary>
    const string DeletionRequest = "\nThis is an automated message sent from the in-game account deletion tool.";

    /// <summary>The key under which the game keeps the user that it was told last.</summary>
    const string LastUserKey = "QvNetUserId";
    const string CloudSaves = "CloudSavesLive";

    /// <summary>
    /// The clock is handed over as a function, so that each use asks for the present time, not that
    /// of construction.
    /// </summary>
    readonly LiveEvents events = new(store, () => backend.Now);

    sealed record Preference(string Key, string? Value);
    sealed record Credentials(string Username, string Password, string? RecoveryEmail);

    /// <summary>
    /// The first arm that fits wins, so the order carries rules. Arms above the 401 work without a
    /// user; those below may rely on one. The 503 comes before the checks for deletion, which ask
    /// the store. A deleted user gets an empty list of codes where the other listed calls give 404.
    /// An arm for a new kind of player data belongs below these guards, and its first path part in
    /// their lists. A score comes as a number and a power of ten: 1.5 with exponent 12 is 1.5e12,
    /// and without an exponent the factor is 1.
    /// </summary>
    internal Answer Answer(Question asked) => (asked.Verb, asked.Path, asked.User) switch
    {
        ("GET", ["ServerStatus", "Ping"], _) => new(200, "Pong"),
        ("GET", ["ServerStatus", "Time"], _) => new(200, backend.Now),
        ("POST", ["User", "ConnectInstallation"], _) => Connect(asked),
        ("POST", ["Version", "UpdateRequired", var version], _) => Check(version),
        (_, _, null) => new(401, "Connect first."),
        // Calls about data that are kept for good: in this run they would be lost, or seem to be.
        (_, ["User" or "Account" or "UserPref" or "Support" or "Leaderboard" or "ContentCode", ..] or ["ABTest", "ConfirmParticipant"], _)
            when backend.Rest is not null => new(503, "The backend's data can't be used in this run."),
        ("GET", ["ContentCode", "Get"], _) when store.IsDeleted(asked.User) => new(200, Array.Empty<object>()),
        (_, ["User" or "Account" or "UserPref" or "Support" or "Leaderboard", ..] or ["ABTest", "ConfirmParticipant"], _)
            when store.IsDeleted(asked.User) => new(404, "That account was deleted."),
        ("POST", ["User", "ConnectGooglePlayGames"], _) => Link(asked, "GooglePlayGames", asked.Query["googlePlayGamesUserId"]),
        ("POST", ["User", "DisconnectGooglePlayGames"], _) => store.Together(() => Leave(asked)),
        ("POST", ["User", "ConnectFacebook"], _) => Link(asked, "Facebook", asked.Query["facebookUserId"]),
        ("POST", ["Account", "SignUp"], _) => store.Together(() => SignUp(asked.Read<Credentials>(), asked.User)),
        ("POST", ["Account", "SignIn"], _) => SignIn(asked.Read<Credentials>(), asked),
        ("GET", ["Configuration"], _) => Configured(asked.Query["configKey"]) is { } configuration ? new(200, configuration) : new(404, "No such configuration."),
        ("POST", ["Configuration", "Multiple"], _) => new(200, asked.Read<List<string>>().Select(Configured).Where(c => c is not null)),
        ("GET", ["ABTest"], _) => new(200, backend.Tests.Select((test, i) => new { Id = i + 1, Name = test.Key, Json = test.Value })),
        ("PUT", ["ABTest", "ConfirmParticipant"], _) => new(200, store.Run("INSERT OR IGNORE INTO participants VALUES ($0, $1)", asked.Read<int>(), asked.User)),
        ("GET", ["UserPref"], _) => new(200, Preferences(asked.User, asked.Installation)),
        ("GET", ["UserPref", "ForKeys"], _) => new(200, Preferences(asked.User, asked.Installation).Where(p => asked.Query.GetValues("keys")?.Contains(p.Key) == true)),
        ("POST", ["UserPref", "Save"], _) => Save(asked, asked.Read<List<Preference>>()),
        ("DELETE", ["UserPref", "Delete"], _) => Delete(asked, asked.Read<List<string>>()),
        ("POST", ["Support", "CreateTicket"], _) => store.Together(() => Open(asked.Tree() as JsonObject ?? throw new FormatException("No ticket."), asked.User)),
        ("GET", ["ContentCode", "Get"], _) => OpenCodes(asked.User),
        ("PUT", ["ContentCode", "Redeem"], _) => store.Together(() => RedeemCode(asked.Read<string>(), asked.User, asked.Query["claim"])),
        ("POST", ["Analytics", "Event"], _) => Report([asked.Tree()]),
        ("POST", ["Analytics", "Events"], _) => Report(asked.Tree() as JsonArray ?? []),
        ("GET", ["SoloEvent"], _) => new(200, events.List()),
        ("POST", ["Leaderboard", "SubmitScore", "Solo", "BucketWithExponent", var board], _) => events.Submit(Id(board), asked.User,
            asked.Read<double>() * Math.Pow(10, double.Parse(asked.Query["scoreExponent"] ?? "0", CultureInfo.InvariantCulture))),
        ("GET", ["Leaderboard", "Results", "Solo", "Bucket", var board], _) => events.Results(Id(board), asked.User),
        ("GET", ["Leaderboard", "Results", "Solo", "BucketNumber", var board], _) => events.Bucket(Id(board)),
        ("GET", ["TargetedOffer"], _) => new(200, backend.Offers.Select(Offer)),
        ("GET", ["AssetBundle", "ManifestCustomWithUrls", var version, var platform], _) => Manifest(asked, version, platform),
        _ => new(404, "There is no such call."),
    };

    /// <summary>
    /// Throws a FormatException for what is no whole number and an OverflowException for one beyond
    /// the range of int.
    /// </summary>
    static int Id(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    Answer Connect(Question asked)
    {
        // The body must repeat the installation that the question carries.
        if (asked.Read<string>() != asked.Installation) return new(401, "That is another installation.");
        var known = store.UserOf(asked.Installation);
        // Comes before Welcome, which then reports Deleted. The installation's row survives the
        // deletion, so the same user is found again and told. It can't move into store.Together,
        // because it opens a transaction of its own and runs VACUUM, which SQLite refuses inside
        // one.
        store.CarryOutDeletion(known);
        // While Rest is set, an unknown installation takes up the user id that the game kept last,
        // so the game doesn't seem to have changed players. Without a kept id it gets a new one.
        var user = known ?? NewUser(backend.Rest is null ? null : Engine.Core.Preferences.GetText(LastUserKey));
        if (known is null) Move(asked.Installation, user);
        return Welcome(user, isNew: known is null);
    }

    /// <param name="id">Null makes a new one.</param>
    string NewUser(string? id = null)
    {
        var user = string.IsNullOrEmpty(id) ? Guid.NewGuid().ToString("N") : id;
        store.Run("INSERT INTO users VALUES ($0, NULL)", user);
        return user;
    }

    /// <summary>From now on the installation speaks for that user.</summary>
    void Move(string installation, string user) => store.Run("INSERT OR REPLACE INTO installations VALUES ($0, $1)", installation, user);

    /// <remarks>Says nothing of the player's other installations: their ids are passwords.</remarks>
    Answer Welcome(string user, bool isNew)
    {
        // Read before the update, or the answer would name this login as the last. It is null at a
        // user's first.
        var before = store.Text("SELECT last_login FROM users WHERE id = $0", user);
        store.Run("UPDATE users SET last_login = $1 WHERE id = $0", user, BackendStore.Stamp(backend.Now));
        return new(isNew ? 201 : 200, new { UserId = user, LastLogin = before, Deleted = store.IsDeleted(user), Linked = backend.Rest is not null || store.IsLinked(user) });
    }

    /// <summary>A player who is known brings the installation over to the user of before.</summary>
    Answer Link(Question asked, string service, string? player)
    {
        var code = asked.Read<string>();
        if (player is null || !backend.Accepts(code, service, player))
        {
            backend.Redeem(code);
            return new(401, "The sign-in service does not know of this.");
        }
        // Asked anew at each call, because the deletion below may take the identity away. Known
        // then gives null, and Join treats the player as new.
        string? Known() => store.Text("SELECT user FROM identities WHERE service = $0 AND id = $1", service, player);

        // Nobody is brought into an account that is about to go.
        if (Known() != asked.User) store.CarryOutDeletion(Known());
        return store.Together(() =>
        {
            // Redeemed only once the transaction has begun. If another program is writing,
            // Together fails before this, and the caller can try again with a code that is not yet
            // redeemed.
            backend.Redeem(code);
            return Join(asked, service, player, Known());
        });
    }

    Answer Join(Question asked, string service, string player, string? user)
    {
        // Noted before user is filled in. It tells that the identity is new, not the user: a guest
        // who signs in for the first time keeps their user and still gets 201.
        var isNew = user is null;
        if (user is null)
        {
            // Somebody else of that service plays here already.
            var taken = store.Text("SELECT id FROM identities WHERE service = $0 AND user = $1", service, asked.User) is not null;
            // If user A has no player of this service yet, A becomes the account and keeps all
            // progress. If A already belongs to player P, a second player Q gets a new user, so
            // that the two don't share one.
            user = taken ? NewUser() : asked.User!;
            store.Run("INSERT INTO identities VALUES ($0, $1, $2)", service, player, user);
        }
        // Must come before Move: it remembers the user being left, to whom Leave can return the
        // installation.
        if (user != asked.User) store.NoteGuest(asked.Installation, asked.User!, user);
        Move(asked.Installation, user);
        return Welcome(user, isNew);
    }

    /// <summary>The installation speaks for the user of before its player signed in. All that lies under the player's name stays there.</summary>
    Answer Leave(Question asked)
    {
        // Without a name or an account nothing moves, and the answer is still 200. It names no
        // user: the next ConnectInstallation tells the game for whom it speaks.
        if (store.IsLinked(asked.User!)) Move(asked.Installation, store.TakeGuest(asked.Installation) ?? NewUser());
        return new(200, new { });
    }

    Answer SignUp(Credentials given, string user)
    {
        if (string.IsNullOrWhiteSpace(given.Username) || string.IsNullOrEmpty(given.Password)) return new(400, "A name and a password are needed.");
        // A salt for each account makes equal passwords scramble to different bytes.
        var salt = Guid.NewGuid().ToByteArray();
        // The insert is also the test for a taken name: it changes 0 rows when the name exists.
        // The account leads to the present user, so the installation needs no move.
        return store.Run("INSERT OR IGNORE INTO accounts VALUES ($0, $1, $2, $3, $4)", given.Username, salt, BackendStore.Scramble(given.Password, salt), given.RecoveryEmail, user) == 0
            ? new(403, "That name is taken.") : Welcome(user, isNew: false);
    }

    Answer SignIn(Credentials given, Question asked)
    {
        var account = store.Read(r => (Salt: r.GetFieldValue<byte[]>(0), Password: r.GetFieldValue<byte[]>(1), User: r.GetString(2)),
            "SELECT salt, password, user FROM accounts WHERE name = $0", given.Username);
        // The name is the primary key, so there is one row or none. An unknown name and a wrong
        // password get the same answer, which doesn't reveal which names exist.
        if (account is not [var found] || !found.Password.AsSpan().SequenceEqual(BackendStore.Scramble(given.Password ?? "", found.Salt))) return new(401, "Wrong name or password.");
        Move(asked.Installation, found.User);
        return Welcome(found.User, isNew: false);
    }

    Answer Check(string version)
    {
        // Parts are compared as numbers: with 1.9 as the oldest, 1.10 may run and 1.8.5 must
        // update. A text that is no version counts as too old.
        var tooOld = !Version.TryParse(version, out var running) || running < backend.OldestVersion;
        return new(200, new { Name = tooOld ? $"{backend.OldestVersion}" : version, ForceUpdate = tooOld, CreatedAt = backend.Now });
    }

    /// <summary>
    /// Null for an unknown key: the single call makes a 404 of it, the multiple one leaves it out.
    /// While Rest is set, cloud saves are reported as disabled, since the calls for them would get
    /// 503.
    /// </summary>
    object? Configured(string? key) => key is not null && backend.Configurations.TryGetValue(key, out var text)
        ? new { ConfigVersion = 1, Config = key == CloudSaves && backend.Rest is not null ? """{ "Enabled": false }""" : text, AppVersion = App.Version, ConfigKey = key } : null;

    /// <summary>The player's own, and three about the last save.</summary>
    IEnumerable<Preference> Preferences(string user, string installation) =>
    [
        .. store.Read(r => new Preference(r.GetString(0), r.IsDBNull(1) ? null : r.GetString(1)), "SELECT key, value FROM preferences WHERE user = $0 ORDER BY key", user),
        .. store.Read(r => new[] { new Preference(VersionKey, r.GetString(0)), new(DateKey, r.GetString(1)), new(IdentifierKey, Shown(r.GetString(2), installation)) },
            "SELECT CAST(version AS TEXT), date, installation FROM saves WHERE user = $0", user).SelectMany(p => p),
    ];

    /// <summary>The id of another installation is its password: the caller learns only that it is another.</summary>
    static string Shown(string installation, string caller) =>
        installation == caller ? installation : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(installation)));

    /// <summary>
    /// A missing key throws halfway, and the transaction in Change takes back the entries before
    /// it. An empty list still raises the version.
    /// </summary>
    Answer Save(Question asked, List<Preference> preferences) => Change(asked, () =>
    {
        foreach (var (key, value) in preferences)
            if (key is not (VersionKey or IdentifierKey or DateKey))
                store.Run("INSERT OR REPLACE INTO preferences VALUES ($0, $1, $2)", asked.User, key ?? throw new FormatException("An entry has no key."), value);
    });

    /// <summary>
    /// A key that isn't there is no error, and the version rises all the same.
    /// </summary>
    Answer Delete(Question asked, List<string> keys) =>
        Change(asked, () => keys.ForEach(key => store.Run("DELETE FROM preferences WHERE user = $0 AND key = $1", asked.User, key)));

    /// <summary>A caller who names the version that they have seen is refused where another installation has saved since.</summary>
    Answer Change(Question asked, Action change) => store.Together(() =>
    {
        // Suppose B has saved version 4. A, who has seen 3, gets 409; having seen 4, A may save.
        // If A made version 4 but never got the answer, 3 is accepted, since the last save is A's
        // own. With no save yet, or no seenVersion, nothing is refused.
        if (asked.Query["seenVersion"] is { } seen
            && store.Text("SELECT user FROM saves WHERE user = $0 AND installation <> $1 AND version <> $2", asked.User, asked.Installation, Id(seen)) is not null)
            return new(409, "Another installation has saved meanwhile.");
        change();
        return Stamp(asked);
    });

    Answer Stamp(Question asked)
    {
        var now = backend.Now;
        // The first save makes version 1, each later one adds 1. Run inside the transaction of
        // Change, so the version read back below is the one made here.
        store.Run("INSERT INTO saves VALUES ($0, 1, $1, $2) ON CONFLICT (user) DO UPDATE SET version = version + 1, date = $1, installation = $2", asked.User, BackendStore.Stamp(now), asked.Installation);
        return new(200, new { Version = int.Parse(store.Text("SELECT CAST(version AS TEXT) FROM saves WHERE user = $0", asked.User)!, CultureInfo.InvariantCulture), LastSaveDate = now, LastSaveIdentifier = asked.Installation });
    }

    Answer Open(JsonObject ticket, string user)
    {
        store.Run("INSERT INTO tickets (user, date, ticket) VALUES ($0, $1, $2)", user, BackendStore.Stamp(backend.Now), ticket.ToJsonString());
        // Must be read before the next insert, which would change the last row id. The stored text
        // was written earlier and lacks this Id; only the answer has it.
        ticket["Id"] = Id(store.Text("SELECT CAST(last_insert_rowid() AS TEXT)")!);
        // The deletion is carried out at the next start. Whatever ids the text names, only the player who asks is deleted.
        if ($"{ticket["Message"]}".StartsWith(DeletionRequest, StringComparison.Ordinal)) store.Run("INSERT OR IGNORE INTO deletions VALUES ($0, 0)", user);
        return new(200, ticket);
    }

    Answer OpenCodes(string user)
    {
        // Each user gets a row of their own for each authored code, "gift-u1" for code "gift" and
        // user "u1". Rows that exist are left alone, so a redeemed code stays redeemed and keeps
        // its first text and date.
        foreach (var (name, json) in backend.Codes)
            store.Run("INSERT OR IGNORE INTO codes VALUES ($0, $1, $2, $3, NULL)", $"{name}-{user}", user, json, BackendStore.Stamp(backend.Now));
        return new(200, Codes("user = $0 AND redeemed IS NULL", user));
    }

    /// <summary>
    /// The condition becomes part of the SQL itself, so it must be fixed text; whatever a caller
    /// sends goes into values.
    /// </summary>
    IEnumerable<object> Codes(string which, params object?[] values) =>
        store.Read(r => new { Id = r.GetString(0), Json = r.GetString(1), Uses = 1, IsActive = true, CreatedAt = r.GetString(2), UserId = r.GetString(3) },
            $"SELECT id, json, date, user FROM codes WHERE {which} ORDER BY date", values);

    /// <param name="claim">Proves who had the code struck off: with the same claim the same answer is given again and again.</param>
    Answer RedeemCode(string id, string user, string? claim)
    {
        // One row changes only if the code is this user's and still open, so it can be struck off
        // once.
        var isStruckOff = store.Run("UPDATE codes SET redeemed = $2 WHERE id = $0 AND user = $1 AND redeemed IS NULL", id, user, BackendStore.Stamp(backend.Now)) == 1;
        if (isStruckOff && claim is not null) store.Run("INSERT INTO claims VALUES ($0, $1, $2)", id, user, claim);
        // If the answer to claim "c1" is lost, asking again with "c1" finds its row and gives 200,
        // while "c2" gets 410. A null claim matches no row, as nothing equals NULL in SQL.
        if (isStruckOff || store.Text("SELECT code FROM claims WHERE code = $0 AND claim = $1", id, claim) is not null) return new(200, Codes("id = $0", id).Single());
        return claim is null ? new(404, "There is no such code.") : new(410, "That code is not to be had with this claim.");
    }

    /// <summary>
    /// A single event comes as a list of one. A body for several that is no array counts as an
    /// empty list and still gets 201.
    /// </summary>
    Answer Report(IEnumerable<JsonNode?> reports)
    {
        foreach (var report in reports) backend.Reported.Add(report?.ToJsonString() ?? "");
        return new(201);
    }

    /// <summary>Named by its number. Authors write its data as an object; the game gets a text.</summary>
    static JsonNode Offer(KeyValuePair<string, string> authored)
    {
        // Parsed anew for each answer, so the changes below don't touch the authored text.
        var offer = JsonNode.Parse(authored.Value)!;
        offer["Id"] = Id(authored.Key);
        // An object {"a":1} becomes the text "{\"a\":1}". Without data the entry is null.
        offer["Data"] = offer["Data"]?.ToJsonString();
        return offer;
    }

    Answer Manifest(Question asked, string version, string platform)
    {
        if (!Directory.Exists(Path.Combine(backend.BundleFolder, platform))) return new(404, "There are no bundles for that platform.");
        // Built on the host and port that the game has just used, so the bundles are fetched from
        // where this call was answered.
        var address = $"{asked.Address.GetLeftPart(UriPartial.Authority)}{LocalBackend.BundleAddress}";
        return new(200, new
        {
            BaseUrl = address,
            FullUrl = $"{address}{platform}/",
            BundleManifest = new { AppVersionString = version, BundleVersion = 1, BundleVersionString = "1", Platform = platform, IsActive = true },
        });
    }
}
