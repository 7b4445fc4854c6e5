/*
 * Drives the QvNet client against a scripted Server handler and checks what callers are told. A
 * test sets how the server answers, then Ask makes a call, lets frames pass and returns the one
 * answer that came. On this rest the checks of decoding, error texts, logging, the time limit and
 * which replies change QvNetAPI.User. Other tests restart the game to see where the installation
 * id is kept, or join addresses without any request.
 */
using System.Net;
using Engine.Core;
using Platform;
using QvNet;
using QvNet.Models;

namespace Tests;

public class RequestTests : GameTest
{
    readonly Server server = new();

    public RequestTests()
    {
        // The game connects by itself first.
        Frames(3);
        QvNetRequestSettings.Handler = server;
    }

    (int Status, User? User, ServerError Error) Ask(Action<RequestCompleteDelegate<User>>? call = null, int frames = 1)
    {
        // A list rather than one variable, so that a callback that runs twice fails the test.
        List<(int, User?, ServerError)> answers = [];
        (call ?? (c => QvNetAPI.UserController.Get("a", c)))((status, user, error) => answers.Add((status, user, error)));
        // The callback must not run inside the call itself; it comes with a later frame.
        Assert.Empty(answers);
        Frames(frames);
        return Assert.Single(answers);
    }

    /// <summary>
    /// A star in the expected error stands for the parser's own words and marks the rows whose body
    /// can't be decoded. An undecodable 200 is told as 415, while an undecodable 404 keeps its
    /// status. A 500 with a readable body still yields the user beside the error.
    /// </summary>
    [Theory]
    [InlineData(200, "", 200, false, "")]
    [InlineData(200, """{"userid":"a","new":1}""", 200, true, "")]
    [InlineData(200, "no json", 415, false, "Deserialization Error: *; Original responseCode: 200")]
    [InlineData(404, "not found", 404, false, "Deserialization Error: *; Request error: HTTP 404 Not Found")]
    [InlineData(500, """{"UserId":"a"}""", 500, true, "HTTP 500 Internal Server Error")]
    public void A_reply_becomes(int status, string body, int told, bool decoded, string error)
    {
        server.Answer = _ => Server.Reply(body, (HttpStatusCode)status);
        var answer = Ask();
        Assert.Equal((told, decoded ? "a" : null), (answer.Status, answer.User?.UserId));
        // Without a star there is one part, checked as both start and end. With "Deserialization
        // Error: *; Request error: HTTP 404 Not Found" the texts on either side are checked, and
        // detailedMessage must hold the raw body.
        var parts = error.Split('*');
        Assert.StartsWith(parts[0], answer.Error.message ?? "");
        Assert.EndsWith(parts[^1], answer.Error.message ?? "");
        Assert.Equal(parts.Length > 1 ? body : null, answer.Error.detailedMessage);
    }

    /// <summary>Ids of installations are passwords.</summary>
    [Fact]
    public void What_a_good_reply_holds_is_never_written_down()
    {
        QvNetSettings.Instance!.qvNetLoggingMode = LoggingMode.Verbose;
        // The JSON breaks off after the id, so decoding fails. The caller gets the id back in
        // detailedMessage, but the warning about the 415 must leave it out.
        server.Answer = _ => Server.Reply($"[{{\"Value\":\"{QvNetAPI.InstallationId}\"");
        Assert.Contains(QvNetAPI.InstallationId, Ask().Error.detailedMessage);
        Assert.Contains(Warnings, line => line.Contains("statusCode: 415"));
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains(QvNetAPI.InstallationId));
    }

    [Fact]
    public void Packed_replies_are_known_by_their_first_bytes()
    {
        var packed = CompressionUtils.Compress("""{"UserId":"a"}""");
        // This reply carries no Content-Encoding header, so only its bytes can tell that it is
        // packed.
        server.Answer = _ => Server.Reply(packed);
        Assert.Equal("a", Ask().User?.UserId);
        // Twelve bytes keep the beginning but lose the rest, which must end as a 415 like
        // unreadable text.
        server.Answer = _ => Server.Reply(packed[..12]);
        Assert.Equal(415, Ask().Status);
    }

    [Fact]
    public void Silence_ends_after_ten_seconds_of_real_time()
    {
        // With game time standing still, a limit counted in scaled time would never run out.
        Clock.Scale = 0;
        server.Silent = true;
        var answers = 0;
        // The right answer adds 1 and a wrong one 100, so a total of 1 means one callback, with
        // status 0 and no text.
        QvNetAPI.ServerStatusController.Ping((status, text, _) => answers += status == 0 && text is null ? 1 : 100);
        // 99 frames of 0.1 make 9.9 seconds, just short of the limit; three more make 10.2.
        Frames(99, 0.1);
        Assert.Equal(0, answers);
        Frames(3, 0.1);
        Assert.Equal(1, answers);
        server.Silent = false;
        server.Answer = _ => throw new HttpRequestException("The cable is out.");
        Assert.Equal((0, "The cable is out."), (Ask().Status, Ask().Error.message));
    }

    [Fact]
    public void An_installation_keeps_its_password()
    {
        var id = QvNetAPI.InstallationId;
        // Eleven characters with eleven distinct letters or digits: no other sign and no repeat.
        Assert.Equal((11, 11), (id.Length, id.Where(char.IsAsciiLetterOrDigit).Distinct().Count()));
        // The id is written at once: the program may be killed.
        Assert.Contains(id, File.ReadAllText(DeviceKeys.File));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DeviceKeys.File));
        Restart();
        Assert.Equal(id, QvNetAPI.InstallationId);
        // A blank id counts as none, so the next start must make a new one.
        DeviceKeys.Set("QvNetInstallationId", "  ");
        Restart();
        Assert.NotEqual(id, QvNetAPI.InstallationId);
    }

    [Fact]
    public void A_password_from_the_preferences_moves_out_of_the_folder_that_players_copy()
    {
        Restart("ada");
        Preferences.DeleteAll();
        Preferences.SetText("QvNetInstallationId", "F2HLYogiN58");
        Restart();
        Assert.Equal("F2HLYogiN58", QvNetAPI.InstallationId);
        // Quit and run one more frame before searching, so that files written on the way out are
        // searched too.
        App.Quit();
        Host.Frame(Tick);
        Assert.DoesNotContain(Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories), file => File.ReadAllText(file).Contains("F2HLYogiN58"));
        Restart();
        Assert.Equal("F2HLYogiN58", QvNetAPI.InstallationId);
    }

    /// <summary>Before each of these calls the player is connected as "first".</summary>
    [Theory]
    [InlineData("connect", 200, "second", "second")]
    [InlineData("connect", 500, "second", null)]
    [InlineData("connect", 200, "", null)]
    [InlineData("sign in", 401, "second", null)]
    [InlineData("social", 200, "second", "second")]
    [InlineData("social", 401, "second", "first")]
    [InlineData("social", 0, "", "first")]
    public void Only_a_good_reply_brings_a_user(string call, int status, string replied, string? user)
    {
        // Connect and sign in drop the old user when they fail, even if the failed reply names a
        // readable one. A failed social call leaves "first" in place.
        server.Answer = _ => Server.Reply("""{"UserId":"first"}""");
        Ask(QvNetAPI.Connect);
        // Status 0 means no reply at all: the handler throws, as a broken network would.
        server.Answer = _ => status == 0 ? throw new HttpRequestException() : Server.Reply($$"""{"UserId":"{{replied}}"}""", (HttpStatusCode)status);
        Ask(call switch
        {
            "connect" => QvNetAPI.Connect,
            "sign in" => c => QvNetAPI.SignInAccount(new() { Username = "a" }, c),
            _ => c => QvNetAPI.ConnectGooglePlayGames("a", "token", c),
        });
        Assert.Equal(user, QvNetAPI.User?.UserId);
    }

    [Theory]
    [InlineData("https://a/", "/b", "https://a/b")]
    [InlineData("https://a", "b", "https://a/b")]
    [InlineData("https://a", "/b", "https://a/b")]
    [InlineData("", "/b", "/b")]
    public void Server_and_path_are_joined_by_one_slash(string address, string path, string joined)
    {
        QvNetSettings.Instance!.server.production = address;
        Assert.Equal(joined, path.GetCompleteUrl());
    }
}
