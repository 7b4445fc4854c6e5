/*
 * Tests the backend that runs inside the program: its users and sign-ins, preferences, codes,
 * events, leaderboards, bundles, switchable troubles and database file. A call is started first
 * and frames are run afterwards to have it answered; Ask does this for calls of the game's client
 * and Send for hand-made requests. Connect gives the game its user, and Restart with a profile
 * name plays another installation against the same stored data. One test starts this very program
 * a second time as a writer to kill, and there the module initializer at the end does the work
 * instead of the tests.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine.Core;
using Platform;
using QvNet;
using QvNet.Models;
using Vantor.Implementation;

namespace Tests;

public class LocalBackendTests : GameTest
{
    /// <summary>Lets one call be answered, which takes a frame.</summary>
    T Ask<T>(Func<Task<T>> call)
    {
        T? answer = default;
        Wait();
        // The answer must not be there before a frame has run. The check also means that T has to
        // be a reference type, because the default of an int, say, is not null.
        Assert.Null(answer);
        Frames();
        return answer!;

        // An async void leaves no task to wait on, so the caller sees the answer only after a
        // frame has let the rest of this method run.
        async void Wait() => answer = await call();
    }

    /// <summary>Waits while the game connects by itself.</summary>
    string Connect()
    {
        Frames(3);
        return QvNetAPI.User!.UserId!;
    }

    [Fact]
    public void An_installation_stays_the_same_user()
    {
        var user = Connect();
        // A restart without a name keeps the installation, while a new name makes another one.
        Restart();
        Assert.Equal(user, Connect());
        Restart("other");
        Assert.NotEqual(user, Connect());
    }

    /// <summary>
    /// The names in braces are filled in at run time, since attributes take only constants. An
    /// empty string sends the header with nothing in it, and null sends no header.
    /// </summary>
    [Theory]
    [InlineData("{user}:{installation}", 200)]
    [InlineData(":{installation}", 401)]
    [InlineData("{user}:wrong", 401)]
    [InlineData("{user}:", 401)]
    [InlineData("somebody:{installation}", 401)]
    [InlineData("", 401)]
    [InlineData(null, 401)]
    public async Task Preferences_are_given_only_to_their_owner(string? credentials, int status)
    {
        var user = Connect();
        Assert.Equal(status, await Send(LocalBackend.Current, HttpMethod.Get, "/UserPref", credentials?.Replace("{user}", user).Replace("{installation}", QvNetAPI.InstallationId)));
    }

    /// <summary>A request that the game's client did not make.</summary>
    async Task<int> Send(LocalBackend backend, HttpMethod verb, string path, string? credentials, string? body = null)
    {
        using var request = new HttpRequestMessage(verb, "https://x" + path) { Content = body is null ? null : new StringContent(body) };
        if (credentials is not null) request.Headers.Authorization = new("Basic", Convert.ToBase64String(System.Text.Encoding.Latin1.GetBytes(credentials)));
        // The backend still serves the running game, so the invoker must not dispose it.
        using var invoker = new HttpMessageInvoker(backend, disposeHandler: false);
        var answer = invoker.SendAsync(request, TestContext.Current.CancellationToken);
        // The frame has to come between the start and the await. Awaiting first would wait for a
        // frame that nobody runs.
        Frames();
        return (int)(await answer).StatusCode;
    }

    /// <summary>
    /// Each installation starts as a user of its own. Signing in with the account of the first one
    /// makes the second that same user, with the same preferences.
    /// </summary>
    [Fact]
    public void Two_profiles_with_one_account_share_their_preferences()
    {
        Connect();
        Assert.Equal(201, SignIn().StatusCode);
        var user = QvNetAPI.User!.UserId;
        // The version counts saves and not keys, so two keys in one save give version 1.
        Assert.Equal(1, Save(("a", "1"), ("b", "2")).Version);

        Restart("tablet");
        Assert.NotEqual(user, Connect());
        Assert.Equal(["a", "b"], Keys(SignIn));
        Assert.Equal(user, QvNetAPI.User!.UserId);
        // The second save changes b, adds c with no value and leaves a alone, which makes the list
        // "a=1", "b=3", "c=" at version 2.
        var saved = Save(("b", "3"), ("c", null));
        Assert.Equal((2, QvNetAPI.InstallationId), (saved.Version, saved.LastSaveIdentifier));
        Assert.Contains(QvNetAPI.InstallationId, Ask(QvNetAPI.UserPrefController.GetAsync).ResponseObject!.Select(p => p.Value));

        Restart("default");
        Connect();
        SignIn();
        var all = Ask(QvNetAPI.UserPrefController.GetAsync).ResponseObject!;
        Assert.Equal(["a=1", "b=3", "c=", "userPrefVersion=2"], all.Take(4).Select(p => $"{p.Key}={p.Value}"));
        var other = all.Single(p => p.Key == "userPrefLastSaveIdentifier").Value!;
        // The tablet saved last, and this installation learns only that it was another one. The
        // identifier is neither its own nor contains the tablet's, which is half of the
        // credentials that the tablet signs its requests with.
        Assert.True(other.Length > 0 && !other.Contains(saved.LastSaveIdentifier!) && other != QvNetAPI.InstallationId);
        // A key that does not exist does not keep the others from being deleted.
        Ask(() => QvNetAPI.UserPrefController.DeleteAsync(["a", "nothing"]));
        Assert.Equal(["b"], Ask(() => QvNetAPI.UserPrefController.ForKeysAsync(["a", "b"])).ResponseObject!.Select(p => p.Key));

        QvNetResponse<User> SignIn() => Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync("g1", LocalBackend.Current.AccessCodeFor("GooglePlayGames", "g1")));
        UserPrefMetadata Save(params (string Key, string? Value)[] prefs) =>
            Ask(() => QvNetAPI.UserPrefController.SaveAsync([.. prefs.Select(p => new UserPref { Key = p.Key, Value = p.Value })])).ResponseObject!;
        IEnumerable<string?> Keys(Func<QvNetResponse<User>> first)
        {
            first();
            // The test's own keys have one letter, which leaves out the entries that the backend
            // adds, such as "userPrefVersion".
            return Ask(QvNetAPI.UserPrefController.GetAsync).ResponseObject!.Select(p => p.Key).Where(k => k!.Length == 1);
        }
    }

    [Fact]
    public void Who_names_the_version_they_saw_overwrites_no_later_one_of_another_installation()
    {
        SignIn("first");
        // The second save still names version 0 but is accepted, because version 1 came from the
        // same installation.
        Assert.Equal([200, 200], [Save("a", seen: 0), Save("b", seen: 0)]);

        SignIn("second");
        // The data are at version 2 by now and were last saved by the first installation, so a
        // save or a deletion that names 0 or 1 is refused and changes nothing.
        Assert.Equal([409, 409, 409], [Save("c", seen: 0), Save("c", seen: 1), Delete(seen: 1)]);
        Assert.Equal(["a", "b", "userPrefVersion"], Ask(QvNetAPI.UserPrefController.GetAsync).ResponseObject!.Take(3).Select(p => p.Key));
        // After the save that saw version 2, the deletion may name 2 again, as the later version
        // is this installation's own.
        Assert.Equal([200, 200], [Save("c", seen: 2), Delete(seen: 2)]);

        SignIn("first");
        // The first installation is now the one that is behind. A save that names no version is
        // not checked and goes through.
        Assert.Equal([409, 200], [Save("d", seen: 2), Save("d", seen: null)]);

        int Save(string key, int? seen) => Ask(() => QvNetAPI.UserPrefController.SaveAsync([new() { Key = key, Value = "1" }], seen)).StatusCode;
        int Delete(int seen) => Ask(() => QvNetAPI.UserPrefController.DeleteAsync(["a"], seen)).StatusCode;
        void SignIn(string profile)
        {
            Restart(profile);
            Connect();
            Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync("g1", LocalBackend.Current.AccessCodeFor("GooglePlayGames", "g1")));
        }
    }

    [Fact]
    public void A_code_is_confirmed_again_only_for_the_claim_that_struck_it_off()
    {
        LocalBackend.Current.GiveCode(Connect(), "{}");
        var code = Assert.Single(Ask(QvNetAPI.ContentCodeController.GetAsync).ResponseObject!);
        // The first claim uses the code up. Another claim then gets 410 and a request without a
        // claim 404, but repeating the first claim gets 200 again, so a client whose reply was
        // lost can ask once more.
        Assert.Equal([200, 410, 404, 200], new[] { "mine", "yours", null, "mine" }.Select(claim => Ask(() => QvNetAPI.ContentCodeController.RedeemAsync(code.Id, claim)).StatusCode));
    }

    /// <summary>
    /// The account belongs to the first installation's user, and the second installation joins it
    /// as a guest who already has a user. Signing out has to lead back to that guest, even when the
    /// account has been deleted in the meantime.
    /// </summary>
    [Fact]
    public void Who_signs_out_is_the_user_of_before_and_outlives_the_account_that_they_left()
    {
        Restart("first");
        Connect();
        SignIn("ada");
        var ada = QvNetAPI.User!.UserId;

        Restart("second");
        var guest = Connect();
        Assert.Equal(ada, SignIn("ada"));
        // The second sign-out finds nobody signed in and still names the guest.
        Assert.Equal([guest, guest], [SignOut(), SignOut()]);
        Assert.Equal(ada, SignIn("ada"));
        // The text of this ticket is what makes the backend delete the signed-in user, as the
        // check of Deleted below shows.
        Ask(() => QvNetAPI.SupportController.CreateTicketAsync(new() { Message = "\nThis is an automated message sent from the in-game account deletion tool." }));
        Assert.Equal(guest, SignOut());
        Restart("first");
        Connect();
        Assert.True(QvNetAPI.User!.Deleted);
        Restart("second");
        Assert.Equal((guest, false), (Connect(), QvNetAPI.User!.Deleted));

        string? SignIn(string name) => Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync(name, LocalBackend.Current.AccessCodeFor("GooglePlayGames", name))).ResponseObject!.UserId;
        string? SignOut()
        {
            var reply = QvNetAPI.DisconnectGooglePlayGamesAsync("ada", "");
            // Signing out takes more than the one frame that Ask allows, so the frames are run
            // here before the result is read.
            Frames(3);
            return reply.GetAwaiter().GetResult().ResponseObject!.UserId;
        }
    }

    [Fact]
    public void Nobody_signs_in_as_somebody_else()
    {
        var user = Connect();
        var code = LocalBackend.Current.AccessCodeFor("GooglePlayGames", "mine");
        Assert.Equal(401, Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync("yours", code)).StatusCode);
        // The failed attempt with the wrong name has used the code up, so it no longer works for
        // the right name either.
        Assert.Equal(401, Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync("mine", code)).StatusCode);
        Assert.Equal(user, QvNetAPI.User!.UserId);

        Account account = new() { Username = "pim", Password = "kettle" };
        Assert.Equal(200, Ask(() => QvNetAPI.SignUpAccountAsync(account)).StatusCode);
        // A name that is taken cannot be signed up again with another password, and the old
        // password still works afterwards.
        Assert.Equal(403, Ask(() => QvNetAPI.AccountController.SignUpAsync(new() { Username = "pim", Password = "mine now" })).StatusCode);
        Assert.Equal(401, Ask(() => QvNetAPI.AccountController.SignInAsync(new() { Username = "pim", Password = "kettles" })).StatusCode);
        Assert.Equal(user, Ask(() => QvNetAPI.SignInAccountAsync(account)).ResponseObject!.UserId);
    }

    [Fact]
    public void A_game_in_play_gets_its_answers()
    {
        var user = Connect();
        Assert.Equal("Pong", Ask(QvNetAPI.ServerStatusController.PingAsync).ResponseObject);
        Assert.EndsWith("Z", Ask(QvNetAPI.ServerStatusController.TimeAsync).ResponseObject);
        Assert.Equal((201, null), Ask(() => QvNetAPI.AnalyticsController.EventAsync(new() { Name = "a" })) is var a ? (a.StatusCode, a.Error.message) : default);
        Assert.False(Ask(() => QvNetAPI.VersionController.UpdateRequiredAsync("2.0.0")).ResponseObject!.ForceUpdate);
        LocalBackend.Current.OldestVersion = new(2, 1);
        Assert.True(Ask(() => QvNetAPI.VersionController.UpdateRequiredAsync("2.0.0")).ResponseObject!.ForceUpdate);
        // The number sent with a ticket is ignored. The first ticket gets 1, and 1 + 6 is the 7
        // that was sent.
        Assert.Equal(7, Ask(() => QvNetAPI.SupportController.CreateTicketAsync(new() { Message = "Help", Id = 7 })).ResponseObject!.Id + 6);

        LocalBackend.Current.GiveCode(user, """{"shrd_currency_hard":"5"}""");
        var code = Assert.Single(Ask(QvNetAPI.ContentCodeController.GetAsync).ResponseObject!);
        // Without a claim a code works once. The second try gets 404, and the code is gone from
        // the list.
        Assert.Equal([200, 404], new[] { 1, 2 }.Select(_ => Ask(() => QvNetAPI.ContentCodeController.RedeemAsync(code.Id)).StatusCode));
        Assert.Empty(Ask(QvNetAPI.ContentCodeController.GetAsync).ResponseObject!);

        // The key "12" becomes the offer's number, the nested data reach the client as JSON text,
        // and the operator 4 is read as Exists.
        LocalBackend.Current.Offers["12"] = """{"Name":"Tea","Data":{"Platforms":"Android"},"UserSegments":[{"Filters":[{"UserPrefKey":"k","FilterOperator":4}]}]}""";
        var offer = Assert.Single(Ask(QvNetAPI.TargetedOfferController.GetAsync).ResponseObject!, found => found.Name == "Tea");
        Assert.Equal((12, """{"Platforms":"Android"}""", FilterOperator.Exists), (offer.Id, offer.Data, offer.UserSegments![0].Filters![0].FilterOperator));

        var unknown = Ask(QvNetAPI.TeamMemberController.LeaveTeamAsync);
        // A call that gets 404 still yields an empty object and not null, so its members can be
        // read.
        Assert.Equal((404, null), (unknown.StatusCode, unknown.ResponseObject!.UserId));
    }

    /// <summary>
    /// Runs once at the present time and once 70 days on, to show that the plan does not depend on
    /// the day it is asked for.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void Events_take_turns_every_week(int days)
    {
        var plan = LiveEventPlan.Current;
        plan.settings = ["ev-LR_settings", "ev-JS_settings"];
        Connect();
        LocalBackend.Current.TimeShift = TimeSpan.FromDays(days);
        var (now, events) = (LocalBackend.Current.Now, List());
        Assert.InRange(events.Count, 26, 28);
        Assert.Single(events, e => e.StartDate > now);
        // Cutting the name at "_r" takes off the run's suffix. The last two runs must have one of
        // each setting, which shows that they take turns.
        Assert.Equal(["ev-JS_settings", "ev-LR_settings"], events.TakeLast(2).Select(e => e.Name!.Split("_r")[0]).Order());
        Assert.Distinct(events.SelectMany(e => e.Leaderboards!.Select(board => board.Id)));
        // The game has a record for each, and for the run after the next one.
        var records = plan.RunsAround(now, coming: 2).SelectMany(run => plan.settings.Select(id => new EventSettingsData(id, "", "", "", [], [], []).ForRun(run.Suffix).id)).ToList();
        // Each run has one event but a record for both settings, and the records reach one run
        // further: 27 events would go with 28 runs and 56 records.
        Assert.Equal((events.Count + 1) * 2, records.Count);
        Assert.All(events, e =>
        {
            Assert.Contains(e.Name, records);
            Assert.EndsWith($"_r{e.StartDate:yyMMddHH}", e.Name);
            // The client finds the run's start by its schedule.
            Assert.Equal(e.StartDate, Cronos.CronExpression.Parse(e.Schedule!).GetNextOccurrence(e.StartDate!.Value.AddMinutes(-1)));
            Assert.Equal((DayOfWeek.Friday, 72, 2), (e.StartDate.Value.DayOfWeek, e.Duration, e.Leaderboards!.Count));
        });

        // Players find an outing again that they have played, whatever is planned later.
        plan.settings = ["ev-XX_settings"];
        Assert.Equal(events.Select(e => e.Name), List().Select(e => e.Name));

        List<SoloEvent> List() => Ask(QvNetAPI.SoloEventController.GetAsync).ResponseObject!;
    }

    /// <summary>
    /// Follows one board at 12, 36 and 72 hours after the start, and then places the player among
    /// the final scores.
    /// </summary>
    [Fact]
    public void Rivals_climb_as_the_event_goes_on()
    {
        Connect();
        var run = Ask(QvNetAPI.SoloEventController.GetAsync).ResponseObject![^1];
        var (board, expected) = (run.Leaderboards![0].Id, run.Leaderboards[1].Id);
        // Taken before the time is shifted, so that adding hours to it gives the moment that many
        // hours into the run.
        var toStart = run.StartDate!.Value - LocalBackend.Current.Now;
        double[] before = [];
        foreach (var hours in new[] { 12, 36, 72 })
        {
            LocalBackend.Current.TimeShift = toStart + TimeSpan.FromHours(hours);
            var scores = Scores(board);
            Assert.Equal(scores.OrderDescending(), scores);
            // Rivals may join but none may leave, and the best score has to rise from one look to
            // the next. At the first look there is nothing to compare with, and the default 0
            // stands in.
            Assert.True(scores.Length >= before.Length && scores[0] > before.FirstOrDefault());
            before = scores;
        }
        // 199 rivals leave one place for the player on a board of 200.
        Assert.Equal(199, before.Length);
        Assert.InRange(before[^1], 1e12 * 0.99, 3e14);
        Assert.InRange(before[0], 1e15, 5.1e16);
        // About half of the rivals stay below 3e14, so a player with that score should land near
        // place 100.
        Assert.InRange(before.Count(s => s < 3e14), 95, 105);

        var place = Ask(() => QvNetAPI.LeaderboardController.SubmitScoreSoloBucketWithExponentAsync(0, board, 3e14)).ResponseObject;
        // A lower score afterwards must not replace the better one, so the place stays as it was.
        Ask(() => QvNetAPI.LeaderboardController.SubmitScoreSoloBucketWithExponentAsync(0, board, 5));
        var mine = Ask(() => QvNetAPI.LeaderboardController.ResultsSoloBucketAsync(board, null)).ResponseObject!.FindIndex(e => e.User!.UserId == QvNetAPI.User!.UserId);
        // Places count from 1 and the list from 0, hence the difference of one.
        Assert.Equal((place - 1, true), (mine, mine is > 90 and < 110));
        // The other board of the event has the same rivals with the same scores, and the player is
        // not on it because nothing was submitted there. The scores are compared by ratio, since a
        // fixed tolerance would mean little at 1e16.
        Assert.Equal(before, Scores(expected), (a, b) => Math.Abs(a / b - 1) < 1e-6);
        Assert.InRange(Ask(() => QvNetAPI.LeaderboardController.ResultsSoloBucketNumberAsync(board)).ResponseObject!.BucketNumber, 1, 998);
        Assert.Equal(404, Ask(() => QvNetAPI.LeaderboardController.ResultsSoloBucketAsync(9999, null)).StatusCode);

        double[] Scores(int of) => [.. Ask(() => QvNetAPI.LeaderboardController.ResultsSoloBucketAsync(of, null)).ResponseObject!.Select(e => e.ScoreBase)];
    }

    [Fact]
    public void Bundles_come_from_the_program_itself()
    {
        Connect();
        LocalBackend.Current.BundleFolder = Path.Combine(DataFolder, "bundles");
        // There is no bundle folder yet, so there is no manifest to give.
        Assert.Equal(404, Ask(Manifest).StatusCode);
        Directory.CreateDirectory(Path.Combine(DataFolder, "bundles/Android"));
        File.WriteAllText(Path.Combine(DataFolder, "bundles/Android/regatta"), "boats");
        var address = Ask(Manifest).ResponseObject!.FullUrl;
        using var invoker = new HttpMessageInvoker(LocalBackend.Current, disposeHandler: false);
        Assert.Equal("boats", Ask(() => Get("regatta")));
        // An unknown name, an escaped path out of the folder and an escaped absolute path get an
        // empty answer.
        foreach (var wrong in new[] { "jam", "..%2F..%2Fbackend.db", "%2Fetc%2Fpasswd" }) Assert.Equal("", Ask(() => Get(wrong)));

        var backend = LocalBackend.Current;
        backend.Garbled = true;
        // A garbled reply is cut short: two of the five letters of "boats" arrive.
        Assert.Equal("bo", Ask(() => Get("regatta")));
        (backend.Garbled, backend.FailWith) = (false, 503);
        Assert.Contains("Switched to fail", Ask(() => Get("regatta")));
        (backend.FailWith, backend.Delay) = (null, 1);
        // The request is sent as soon as Get is called, so the delay of one second runs over the
        // frames below: 50 are too few, and 65 are enough.
        var slow = Get("regatta");
        Frames(50);
        Assert.False(slow.IsCompleted);
        Frames(15);
        Assert.True(slow.IsCompletedSuccessfully);

        async Task<string> Get(string name)
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, address + name);
            using var answer = await invoker.SendAsync(request, TestContext.Current.CancellationToken);
            using var text = new StreamReader(answer.Content.ReadAsStream(TestContext.Current.CancellationToken));
            return text.ReadToEnd();
        }

        static Task<QvNetResponse<AssetBundlesResponse>> Manifest() => QvNetAPI.AssetBundleController.ManifestCustomWithUrlsAsync("2.0.0", "Android", null);
    }

    [Fact]
    public void Troubles_can_be_switched_on()
    {
        var backend = LocalBackend.Current;
        // Limits the troubles to one address, so that the ping shows other calls going on as
        // before.
        backend.TroubleAt = "/ServerStatus/Time";
        backend.Offline = true;
        // Status 0 means that no reply came at all.
        Assert.Equal([200, 0], [Ask(QvNetAPI.ServerStatusController.PingAsync).StatusCode, Ask(QvNetAPI.ServerStatusController.TimeAsync).StatusCode]);
        (backend.Offline, backend.FailWith) = (false, 503);
        Assert.Equal(503, Ask(QvNetAPI.ServerStatusController.TimeAsync).StatusCode);
        (backend.FailWith, backend.Garbled) = (null, true);
        // The client itself reports 415 for a reply that it cannot read.
        Assert.Equal(415, Ask(QvNetAPI.ServerStatusController.TimeAsync).StatusCode);
        (backend.Garbled, backend.Delay) = (false, 1);
        var answered = false;
        QvNetAPI.ServerStatusController.Time((status, _, _) => answered = status == 200);
        Frames(50);
        Assert.False(answered);
        Frames(12);
        Assert.True(answered);
    }

    [Fact]
    public async Task Unreadable_data_are_kept_and_play_goes_on()
    {
        LoggedErrors.Expect("can't be read");
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "torn")).FullName;
        File.WriteAllText(Path.Combine(folder, "backend.db"), "This is no database, whatever its name says. It is a poem.");
        using var backend = new LocalBackend(folder);
        // The backend starts afresh in place of the poem: the first request makes the
        // installation's user and gets 201, and the second finds it and gets 200.
        Assert.Equal(201, await Send(backend, HttpMethod.Post, "/User/ConnectInstallation", ":a", "\"a\""));
        Assert.Equal(200, await Send(backend, HttpMethod.Post, "/User/ConnectInstallation", ":a", "\"a\""));
        // The old file is set aside with its content and not overwritten, so the data could still
        // be looked at.
        Assert.Contains("poem", File.ReadAllText(Path.Combine(folder, "backend.db.broken")));
        Assert.Single(Warnings, line => line.Contains("backend.db.broken"));
    }

    [Fact]
    [System.Runtime.Versioning.UnsupportedOSPlatform("windows")]
    public async Task Nobody_else_can_read_the_data_not_even_those_of_earlier_versions()
    {
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "shared")).FullName;
        // The second round opens the same folder again, so the installation is already known and
        // the status is 201 - 1 = 200.
        for (var start = 0; start < 2; start++)
        {
            using (var backend = new LocalBackend(folder))
            {
                Assert.Equal(201 - start, await Send(backend, HttpMethod.Post, "/User/ConnectInstallation", ":a", "\"a\""));
                // Looks while the backend is open, because the two files beside the database go
                // away when the last connection closes.
                var files = Directory.GetFiles(folder);
                Assert.Equal(["backend.db", "backend.db-shm", "backend.db-wal"], files.Select(Path.GetFileName).Order());
                Assert.All(files, file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
            }
            // Opens the file to other users, as if left that way by an earlier version. The next
            // round has to take these rights back.
            File.SetUnixFileMode(Path.Combine(folder, "backend.db"), UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
        }
    }

    [Fact]
    public async Task A_damaged_page_behind_the_head_is_set_aside_too()
    {
        LoggedErrors.Expect("backend.db.broken");
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "torn")).FullName;
        for (var start = 0; start < 2; start++)
        {
            // Both rounds expect 201. If the second round still had the user of the first, it
            // would answer 200, so this shows that the damaged data were replaced.
            using (var backend = new LocalBackend(folder))
                Assert.Equal(201, await Send(backend, HttpMethod.Post, "/User/ConnectInstallation", ":a", "\"a\""));
            using var file = File.OpenWrite(Path.Combine(folder, "backend.db"));
            // Byte 16384 is the start of the fifth page of 4096 bytes. The head of the file stays
            // whole, so the damage does not show from the first bytes alone.
            file.Position = 4 * 4096;
            file.Write(Enumerable.Repeat((byte)0xAB, 4096).ToArray());
        }
        Assert.True(File.Exists(Path.Combine(folder, "backend.db.broken")));
    }

    [Fact]
    public void Another_program_that_uses_the_data_holds_up_no_frame()
    {
        Connect();
        // Without pooling, disposing the connection really closes it and lets go of the file.
        using var other = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(App.SharedFolder, "backend.db")};Pooling=False");
        other.Open();
        var status = 0;
        // An open transaction keeps the file locked for writing until the end of this block, so
        // the save has to wait without stopping the frames.
        using (var writing = other.BeginTransaction())
        {
            QvNetAPI.UserPrefController.Save([new() { Key = "a", Value = "b" }], (code, _, _) => status = code);
            // The frames run on, and the question is still open.
            Frames(10);
            Assert.Equal(0, status);
        }
        // The lock is gone, and the save that was waiting finishes by itself without being asked
        // for again.
        Frames(2);
        Assert.Equal(200, status);
    }

    /// <summary>
    /// The bodies have a null in place of an item, half of a surrogate pair, or a name given twice.
    /// They have to be answered with 400 and must not bring down the request. A row without a body
    /// is sent as a GET.
    /// </summary>
    [Theory]
    [InlineData("/UserPref/Save", "[null]", 400)]
    [InlineData("/Configuration/Multiple", "[null]", 400)]
    [InlineData("/UserPref/Save", """[{"Key":"\ud800"}]""", 400)]
    [InlineData("/User/ConnectInstallation", "\"\\ud800\"", 400)]
    [InlineData("/Support/CreateTicket", """{"a":1,"a":2}""", 400)]
    [InlineData("/Analytics/Events", """[{"a":"\ud800"}]""", 400)]
    [InlineData("/bundles/a%00b", null, 404)]
    public async Task Nonsense_is_refused(string path, string? body, int status)
    {
        var credentials = $"{Connect()}:{QvNetAPI.InstallationId}";
        Assert.Equal(status, await Send(LocalBackend.Current, body is null ? HttpMethod.Get : HttpMethod.Post, path, credentials, body));
    }

    [Fact]
    public void After_a_sign_in_whose_reply_is_lost_the_game_finds_its_way_back()
    {
        QvNetResponse<User> SignIn() => Ask(() => QvNetAPI.ConnectGooglePlayGamesAsync("g1", LocalBackend.Current.AccessCodeFor("GooglePlayGames", "g1")));
        var user = Connect();
        SignIn();
        Restart("tablet");
        Connect();
        LocalBackend.Current.Garbled = true;
        // The backend has made the tablet a user of the account, but the client could not read
        // that and still has its old user.
        Assert.False(SignIn().IsSuccessfulStatusCode);
        LocalBackend.Current.Garbled = false;
        // Fifty frames of half a second give the game 25 seconds to connect again by itself, with
        // no new sign-in from the test.
        Frames(50, 0.5);
        Assert.Equal((true, user), (Utils.NetworkConnection.HasQvNetConnection, QvNetAPI.User!.UserId));
        Assert.Equal(200, Ask(QvNetAPI.UserPrefController.GetAsync).StatusCode);
    }

    /// <summary>
    /// Three installations join the same board one after another. The 199 rivals and the first
    /// player fill its 200 places, so each further player costs a rival.
    /// </summary>
    [Fact]
    public void Further_players_push_the_weakest_rivals_off_the_board_and_an_infinite_score_is_refused()
    {
        double[] before = [];
        foreach (var profile in new[] { "a", "b", "c" })
        {
            Restart(profile);
            Connect();
            var run = Ask(QvNetAPI.SoloEventController.GetAsync).ResponseObject![^1];
            var board = run.Leaderboards![0].Id;
            // An hour past the end of a run of 72 hours, so the rivals' scores no longer change
            // between the rounds.
            LocalBackend.Current.TimeShift = run.StartDate!.Value.AddHours(73) - LocalBackend.Current.Now;
            Assert.Equal(400, Submit(double.PositiveInfinity));
            Assert.Equal(200, Submit(5));
            var scores = Ask(() => QvNetAPI.LeaderboardController.ResultsSoloBucketAsync(board, null)).ResponseObject!.ConvertAll(e => e.ScoreBase);
            if (before.Length == 0) before = [.. scores];
            Assert.Equal(200, scores.Count);
            // Only the first 190 are compared, because the players with their 5 points and the
            // rivals who drop out are at the bottom.
            Assert.Equal(before[..190], scores[..190]);

            int Submit(double score) => Ask(() => QvNetAPI.LeaderboardController.SubmitScoreSoloBucketWithExponentAsync(0, board, score)).StatusCode;
        }
    }

    /// <summary>Every save has the same value under all its keys, so half a save would show.</summary>
    [Fact]
    public void A_killed_program_leaves_no_half_save()
    {
        var user = Connect();
        for (var round = 0; round < 3; round++)
        {
            Restart();
            // The writer's folder lies in the shared folder. The writer takes its parent as its
            // own shared folder, so both programs use one database.
            var profile = Directory.CreateDirectory(Path.Combine(App.SharedFolder, "writer")).FullName;
            // With the preferences and the device keys copied, the writer is the same installation
            // and saves for the same user.
            File.Copy(Path.Combine(DataFolder, "preferences.json"), Path.Combine(profile, "preferences.json"), overwrite: true);
            File.Copy(DeviceKeys.File, Path.Combine(Directory.CreateDirectory(profile + ".device").FullName, "keys.json"), overwrite: true);
            using var writer = Process.Start(new ProcessStartInfo(Environment.ProcessPath!) { Environment = { [WriteIn] = profile }, RedirectStandardOutput = true })!;
            // The writer prints a line after each finished save.
            for (var i = 0; i < 20 + 7 * round; i++) Assert.NotNull(writer.StandardOutput.ReadLine());
            writer.Kill();
            writer.WaitForExit();
            Assert.Equal(user, Connect());
            var saved = Ask(QvNetAPI.UserPrefController.GetAsync).ResponseObject!.Where(p => p.Key!.StartsWith("key")).ToList();
            // The 50 keys must all be there and share one value. A save cut in the middle would
            // leave two values.
            Assert.Equal(50, saved.Count);
            Assert.Single(saved.Select(p => p.Value).Distinct());
        }
    }

    /// <summary>
    /// Names the environment variable that tells the two uses of this program apart. Only the
    /// killed copy has it, with its profile folder as the value.
    /// </summary>
    const string WriteIn = "MAKEDO_TEST_WRITE_IN";

    /// <summary>Runs in a copy of this program, which the test starts to kill it.</summary>
    [ModuleInitializer]
    internal static void Write()
    {
        // A module initializer runs before other code of the module, so in a normal start it has
        // to return here at once for the tests to run.
        if (Environment.GetEnvironmentVariable(WriteIn) is not { } profile) return;
        using var host = new Engine.Host(new()
        {
            ContentFolder = Path.Combine(Root, "content"),
            DataFolder = profile,
            SharedFolder = Path.GetDirectoryName(profile),
            Assemblies = [typeof(Utils).Assembly, typeof(LocalBackend).Assembly],
        });
        // The frames let the game connect, because the first save needs a user.
        for (var i = 0; i < 3; i++) host.Frame(Tick);
        // Has no end: the copy never gets to the tests and saves on until it is killed. The
        // round's number is the value under the 50 keys, so two saves never look alike.
        for (var i = 0; ; i++)
        {
            QvNetAPI.UserPrefController.Save([.. Enumerable.Range(0, 50).Select(k => new UserPref { Key = $"key{k}", Value = $"{i}" })], (status, _, _) => Console.WriteLine(status));
            host.Frame(Tick);
        }
    }
}
