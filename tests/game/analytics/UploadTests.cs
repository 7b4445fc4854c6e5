/*
 * Tests how analytics events are cached, signed and uploaded, against a local backend whose
 * failures, delays and lost connection the test controls. Send queues events with unique names,
 * Play moves the clock until uploads are due, and Received shows what the publisher accepted, in
 * order. SetUp connects client, receiver and backend, and must run again after each restart.
 */
using Corvelle.Services.Ostrel;
using Engine.Core;
using Platform;

namespace Tests.Analytics;

public class UploadTests : GameTest
{
    const string Uploads = "/api/events/";

    /// <summary>
    /// Clock times of the accepted batches. The list belongs to the test, so it outlives a restart
    /// of the host.
    /// </summary>
    readonly List<double> arrivals = [];

    public UploadTests() => SetUp();

    static LocalBackend Backend => LocalBackend.Current;
    static IEnumerable<string> Received => PublisherReceiver.Current.Events.Select(sent => sent["name"]);
    string CacheFile => Path.Combine(DataFolder, "eventCache.dat");

    void SetUp()
    {
        OstrelAnalyticsModule.SetUpClient();
        PublisherReceiver.Current.Batches.Added += _ => arrivals.Add(Clock.RealNow);
        Backend.TroubleAt = Uploads;
    }

    /// <summary>
    /// The names hold an accent and marks that need escaping, so they match at the other end only
    /// if encoding and signature agree. The other values cover null, very large and infinite
    /// numbers and nested quotes. Use from to keep the names of a later call distinct.
    /// </summary>
    static string[] Send(int count, int from = 0)
    {
        string[] names = [.. Enumerable.Range(from, count).Select(number => $"né ~*({number})")];
        foreach (var name in names)
            Ostrel.Instance.SendEvent(new GenericOstrelEvent("action",
                new() { ["name"] = name, ["flag"] = true, ["none"] = null, ["share"] = 0.1, ["whole"] = 5d, ["far"] = 1e21, ["endless"] = double.PositiveInfinity },
                [new() { ["amount"] = 2.5, ["source"] = "a&b=\"c\"" }]));
        return names;
    }

    void Play(double seconds)
    {
        for (var end = Clock.RealNow + seconds; Clock.RealNow < end;)
        {
            Frames(1, 0.05);
            // Background work is finished after each small step, so that an arrival time depends
            // on the game's clock and not on the speed of threads.
            Workers.WaitForAll(TimeSpan.FromSeconds(10));
        }
    }

    /// <summary>The next run finds the file as it is now.</summary>
    void Kill()
    {
        // Closing the program properly may still change the file. So its bytes are kept from
        // before and put back ahead of SetUp, as if the program had stopped dead. The file must
        // exist by then.
        var left = File.ReadAllBytes(CacheFile);
        Restart();
        File.WriteAllBytes(CacheFile, left);
        SetUp();
    }

    [Fact]
    public void Events_go_out_signed_a_hundred_at_a_time_and_leave_no_file()
    {
        var sent = Send(250);
        Play(18);
        Assert.Equal([100, 100, 50], PublisherReceiver.Current.Batches);
        Assert.Equal(sent, Received);
        // Prepending 0 measures the first wait from the start of the clock. Batches are thus due
        // at about 5, 10 and 15 seconds, all within the 18 played.
        Assert.All(arrivals.Zip(arrivals.Prepend(0), (time, before) => time - before), wait => Assert.InRange(wait, 5, 5.5));
        Assert.False(File.Exists(CacheFile));
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains(PublisherReceiver.Current.Secret, StringComparison.Ordinal));
    }

    /// <summary>
    /// With 3 failures, tries at 5, 15 and 35 seconds fail and the one at 75 succeeds. The wait
    /// stops growing at 5 &lt;&lt; 6 = 320.
    /// </summary>
    [Theory]
    [InlineData(1, 5 + 10)]
    [InlineData(3, 5 + 10 + 20 + 40)]
    [InlineData(8, 5 + 10 + 20 + 40 + 80 + 160 + 3 * 320)]
    public void Each_failure_doubles_the_wait_up_to_a_limit_and_a_success_ends_that(int failures, double arrival)
    {
        var sent = Send(101);
        Backend.FailWith = 500;
        // Stops about 3 seconds after the last failure: 75 - 40 + 3 = 38. The backend recovers
        // then, and the second Play covers the last wait and the usual 5 seconds to the batch with
        // event 101.
        Play(arrival - (5 << Math.Min(failures, 6)) + 3);
        Backend.FailWith = null;
        Play((5 << Math.Min(failures, 6)) + 6);
        Assert.Equal(sent, Received);
        Assert.InRange(arrivals[0], arrival, arrival + 3);
        Assert.InRange(arrivals[1] - arrivals[0], 5, 5.5);
    }

    /// <summary>
    /// "on their way" and "timed out" use the same delay of 100 and differ only in how long the
    /// test plays before the kill.
    /// </summary>
    [Theory]
    [InlineData("on their way", 7)]
    [InlineData("timed out", 40)]
    [InlineData("failed", 7)]
    [InlineData("offline", 60)]
    public void A_kill_loses_none_and_the_old_ones_come_first(string how, double seconds)
    {
        // "/" widens the trouble from the upload address to all of them.
        if (how == "offline") (Backend.Offline, Backend.TroubleAt) = (true, "/");
        else if (how == "failed") Backend.FailWith = 503;
        else Backend.Delay = 100;
        var sent = Send(120);
        Play(seconds);
        Assert.Empty(Received);
        Kill();
        // The 121 events need two batches, and 12 seconds leave time for both.
        sent = [.. sent, .. Send(1, from: 120)];
        Play(12);
        Assert.Equal(sent, Received);
    }

    /// <summary>
    /// The new logger takes over either after a proper quit or while the old one is still in place.
    /// SetUp then runs twice, and still each event may arrive only once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_comes_at_the_last_moment_reaches_the_next_logger_once(bool quits)
    {
        var sent = Send(2);
        if (quits) Restart();
        SetUp();
        // These events come before the file has been read.
        sent = [.. sent, .. Send(1, from: 2)];
        SetUp();
        Play(12);
        Assert.Equal(sent, Received);
    }

    /// <summary>
    /// The texts are JSON that breaks off, a list whose entry is no table, and an escaped half of a
    /// surrogate pair.
    /// </summary>
    [Theory]
    [InlineData("[{\"event\":")]
    [InlineData("[1]")]
    [InlineData("[{\"a\":\"\\ud800\"}]")]
    public void A_damaged_file_costs_only_itself(string text)
    {
        // The file is written between the restart and SetUp, so quitting can't replace it and the
        // new client finds it.
        Restart();
        File.WriteAllText(CacheFile, text);
        SetUp();
        var sent = Send(1);
        Play(7);
        Assert.Equal(sent, Received);
        Assert.Contains("Failed to deserialize", Assert.Single(LoggedErrors.Take()), StringComparison.Ordinal);
    }

    [Fact]
    public void A_batch_with_a_wrong_signature_is_refused_and_not_sent_again()
    {
        Ostrel.Instance.config!.appSecret = "wrong";
        Send(3);
        Play(7);
        Ostrel.Instance.config.appSecret = PublisherReceiver.Current.Secret;
        // Only this event arrives, though the secret is right again. The three refused ones were
        // dropped and not kept for another try.
        var sent = Send(1, from: 3);
        Play(7);
        Assert.Equal(sent, Received);
    }

    [Fact]
    public void Beyond_its_limit_the_cache_drops_the_oldest()
    {
        Ostrel.Instance.config!.maxSavedCachedEvents = 50;
        var sent = Send(250);
        Play(18);
        // Events 100 to 149 are missing: the first batch and the newest hundred survive.
        Assert.Equal([.. sent[..100], .. sent[150..]], Received);
    }

    [Fact]
    public void A_table_is_signed_in_the_form_that_the_publisher_expects()
    {
        // Keys are sorted by character code, so "C" comes before "a". True becomes 1, a space
        // becomes a plus, and null leaves its key with an empty value.
        Assert.Equal("C=x+y&a=1&b=a+b%7E%2A%28%29%C3%A9&k=", QueryWriter.WriteData(new() { ["b"] = "a b~*()é", ["a"] = true, ["C"] = "x y", ["k"] = null }));
        Assert.Equal("ZdRY5tGz4h+Bwm7wyJvgfOSWoRs=", HMACAuthenticator.CreateSignature(new() { ["a"] = 1 }, "key"));
    }

    [Fact]
    public void Events_cut_their_texts_and_a_session_knows_its_length()
    {
        Dictionary<string, object?> DataOf(OstrelEvent sent)
        {
            Ostrel.Instance.SendEvent(sent);
            return sent.GetEventData();
        }

        Assert.Equal(new string('x', 64), DataOf(new ActionEvent(null, new('x', 65)))["source"]);
        Assert.Equal("questFail", DataOf(new QuestEndEvent("q", "c", 1, 2, success: false))["event"]);
        Assert.Equal("Pinch", DataOf(new PurchaseEvent("GBP", 1.99f, "t", "drops", "", "Pinch", 1, 80))["itemDisplayName"]);
        Assert.Equal("", DataOf(new SocialPushEvent((SocialPushEvent.SocialPushType)7, "", ""))["type"]);
        // Without a session begun the length is 0. Once one has begun, moving its start back by 90
        // gives at least 90, with 5 to spare for a slow run.
        Assert.Equal(0L, DataOf(new SessionEndEvent("", "", ""))["duration"]);
        DataOf(new SessionBeginEvent());
        Ostrel.Instance.sessionStartTime -= 90;
        Assert.InRange((long)DataOf(new SessionEndEvent("", "", ""))["duration"]!, 90, 95);
    }
}
