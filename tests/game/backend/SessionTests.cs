/*
 * Checks when an analytics session begins, ends and is numbered, by reading the events that
 * LocalBackend received. Reported turns each event into a short line for comparing, and Rest plays
 * a pause of the minimised game.
 */
using System.Text.Json;
using Platform;
using QvNet;

namespace Tests;

public class SessionTests : GameTest
{
    /// <summary>Name, session number, versions played and length of each event that the backend got.</summary>
    static string[] Reported => [.. LocalBackend.Current.Reported.Select(report =>
    {
        using var sent = JsonDocument.Parse(report);
        // Data is JSON held as text inside the JSON, so it needs a second parse.
        using var data = JsonDocument.Parse(sent.RootElement.GetProperty("Data").GetString()!);
        var player = data.RootElement.GetProperty("plyr");
        // Checked on each read, so Reported needs a connected user once there are events.
        Assert.Equal(QvNetAPI.User!.UserId, player.GetProperty("id").GetString());
        Assert.Equal("Android", data.RootElement.GetProperty("app").GetProperty("plat").GetString());
        var length = data.RootElement.TryGetProperty("ticks", out var ticks) ? $" {ticks}" : "";
        return $"{sent.RootElement.GetProperty("Name")} {player.GetProperty("sNo")} {player.GetProperty("vNo")}{length}";
    })];

    void Rest(double seconds)
    {
        Host.Devices.Minimise(true);
        // One frame passes minimised before the long one, which carries the whole pause.
        Host.Frame(Tick);
        Host.Frame(seconds);
        Host.Devices.Minimise(false);
        Frames(3);
    }

    [Fact]
    public void Only_a_long_pause_begins_a_new_session()
    {
        Frames(3);
        var first = QvNetAnalytics.QvNetSession!.SessionId;
        Frames(25, 0.1);
        Rest(3);
        Assert.Equal(first, QvNetAnalytics.QvNetSession.SessionId);
        Rest(6);
        Assert.NotEqual(first, QvNetAnalytics.QvNetSession.SessionId);
        // Both pauses end and restart the session, but only the one of 6 seconds raises its
        // number. The lengths leave out the pause: 25 frames of 0.1 are reported as 3, the three
        // frames between the pauses as 0.
        Assert.Equal(["session_start 1 1", "session_end 1 1 3", "session_start 1 1", "session_end 1 1 0", "session_start 2 1"], Reported);
        Restart();
        Frames(3);
        // A quick restart goes on with number 2.
        Assert.Equal(["session_start 2 1"], Reported);
    }

    [Fact]
    public void Without_a_connection_the_session_begins_without_a_player()
    {
        Restart("new");
        // Must follow Restart and precede the first frames, or the player could connect.
        LocalBackend.Current.Offline = true;
        var started = 0;
        QvNetAnalytics.QvNetSession!.OnSessionLoaded += () => started++;
        Frames();
        Assert.Equal(1, started);
        Assert.Null(QvNetAPI.User);
        // The session's first event asked for the player, and so connected again.
        LocalBackend.Current.Offline = false;
        Frames(3);
        Assert.Equal(2, started);
        Assert.NotNull(QvNetAPI.User);
    }
}
