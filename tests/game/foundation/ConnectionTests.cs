/*
 * Puts a scripted HTTP handler under the game's network requests and runs frames to see what the
 * game makes of the answers. The constructor plugs the handler in by way of a restart; after that
 * a test sets the next statuses, lets seconds pass and reads the told changes, the count of
 * requests or the answer to a callback. The last test needs no network and checks the bounds of
 * the rank groups.
 */
using System.Net;
using QvNet;

namespace Tests;

public sealed class ConnectionTests : GameTest
{
    /// <summary>A backend that answers as the test wants; 0 is a cut line.</summary>
    class Backend : HttpMessageHandler
    {
        /// <summary>
        /// Each status here serves one request; once the queue is empty, Otherwise answers all that
        /// follow.
        /// </summary>
        public readonly Queue<int> Next = [];
        public int Otherwise = 200, Asked;
        public string Text = "";

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // Other requests of the game do not count.
            if (!request.RequestUri!.AbsolutePath.StartsWith("/ServerStatus/")) return Task.FromResult(new HttpResponseMessage(HttpStatusCode.NotFound));
            Asked++;
            var status = Next.Count > 0 ? Next.Dequeue() : Otherwise;
            // The text is put in quotes because the body is to be a JSON string.
            return status == 0 ? throw new HttpRequestException("cut")
                : Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent($"\"{Text}\"") });
        }
    }

    readonly Backend backend = new();
    readonly List<bool> told = [];

    public ConnectionTests()
    {
        // PlugIn runs during the restart, so the field must be set before it. It is cleared
        // afterwards so that a later start does not get this handler. The listener is added last,
        // to the restarted game.
        plugged = backend;
        Restart();
        plugged = null;
        Utils.NetworkConnection.ConnectionStatusChanged += told.Add;
    }

    /// <summary>
    /// Static because PlugIn is, and so cannot reach the backend of an instance.
    /// </summary>
    static Backend? plugged;

    [Engine.Core.BeforeFirstScene(50)]
    static void PlugIn() => QvNetRequestSettings.Handler = plugged;

    void Seconds(int count) => Frames(count * 10, 0.1);

    [Fact]
    public void A_lost_connection_counts_after_the_second_failure_and_a_found_one_at_once()
    {
        Seconds(1);
        Assert.Equal([true], told);
        // One cut line in these ten seconds changes nothing. The 503 in the next ten is the second
        // failure in a row and is told; a single 204 then restores the connection.
        backend.Next.Enqueue(0);
        Seconds(10);
        Assert.Equal([true], told);
        // The earlier failure still counts.
        backend.Otherwise = 503;
        Seconds(10);
        Assert.Equal([true, false], told);
        backend.Otherwise = 204;
        Seconds(10);
        Assert.Equal([true, false, true], told);
        Assert.True(Utils.NetworkConnection.HasQvNetConnection);
    }

    [Fact]
    public void It_is_asked_every_ten_seconds_also_while_time_stands_still()
    {
        Engine.Core.Clock.Scale = 0;
        Seconds(35);
        // The first request comes at the start, then one after each ten seconds: four within 35.
        Assert.Equal(4, backend.Asked);
        Utils.NetworkConnection.StopPingingServer();
        Seconds(20);
        Assert.Equal(4, backend.Asked);
    }

    [Theory]
    [InlineData("2026-05-01T12:00:00Z", 200, "2026-05-01 12:00:00Z")]
    [InlineData("2026-05-01T14:00:00+02:00", 200, "2026-05-01 12:00:00Z")]
    [InlineData("half past tea", 200, "")]
    [InlineData("2026-05-01T12:00:00Z", 500, "")]
    public void The_servers_time_is_universal_or_missing(string text, int status, string expected)
    {
        (backend.Text, backend.Otherwise) = (text, status);
        // A value that no answer produces, so an empty result proves that the callback came with
        // no time. A null time formats as empty text.
        var answer = "none yet";
        Utils.QvNet.NetworkTime.GetServerTime(time => answer = $"{time:u}");
        Seconds(1);
        Assert.Equal(expected, answer);
    }

    /// <summary>
    /// The last bounded group includes 170, so 171 is the first rank of the open one.
    /// </summary>
    [Theory]
    [InlineData(1, "1")]
    [InlineData(4, "3-4")]
    [InlineData(21, "21-50")]
    [InlineData(170, "101-170")]
    [InlineData(171, "170+")]
    [InlineData(5000, "170+")]
    public void A_rank_has_its_group(int rank, string group) =>
        Assert.Equal(group, Utils.QvNet.Leaderboard.ResultsRangesStrings[Utils.QvNet.Leaderboard.GetRangeIndex(rank)]);
}
