/*
 * Tests how a web request retries, times out, is aborted and ends, and how the connection check
 * moves on to another address. A scripted message handler takes the place of the program's own one
 * after ten frames, and each test then runs frames until the scripted replies have fallen due. The
 * count of hosts asked so far also picks the next reply, so a script needs an entry for each
 * attempt at the root path.
 */
using System.Net;
using Corvelle.Core;
using Engine.Core;
using QvNet;

namespace Tests.Analytics;

public class WebRequestTests : GameTest
{
    /// <summary>Answers the attempts in turn: "200@4" is that status after four seconds.</summary>
    sealed class Site(string replies) : HttpMessageHandler
    {
        public List<string> Asked { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            if (request.RequestUri!.AbsolutePath != "/") return new(HttpStatusCode.OK);
            // The count is read before the host is added, so the first attempt takes entry 0. With
            // "201@4 200@9" the second takes "200@9".
            var reply = replies.Split(' ')[Asked.Count].Split('@');
            Asked.Add(request.RequestUri.Host);
            // Waits by the game's clock and does not look at the cancellation token, so a reply
            // can still come after a further attempt has begun.
            for (var due = Clock.RealNow + double.Parse(reply.ElementAtOrDefault(1) ?? "0"); Clock.RealNow < due;)
                await System.Threading.Tasks.Task.Yield();
            return new((HttpStatusCode)int.Parse(reply[0]));
        }
    }

    Site Open(string replies)
    {
        // The program's own first calls are answered by its backend.
        Frames(10);
        var site = new Site(replies);
        QvNetRequestSettings.Handler = site;
        return site;
    }

    /// <summary>
    /// In "201@4 200@9" the second attempt is already under way when the first one's reply comes at
    /// four seconds, and that late 201 still ends the request.
    /// </summary>
    [Theory]
    [InlineData("200", 200, 1, 0)]
    [InlineData("500 404 204", 204, 3, 1)]
    [InlineData("500 500 503", 503, 3, 1)]
    [InlineData("201@4 200@9", 201, 2, 4)]
    [InlineData("200@99 200@99 200@99", -1, 3, 10)]
    [InlineData("202 202 200", 200, 3, 0)]
    public void A_request_ends_once_with_the_first_good_reply_or_its_last_attempt(string replies, int code, int attempts, double seconds)
    {
        var site = Open(replies);
        List<double> ends = [];
        var (start, retries) = (Clock.RealNow, 0);
        using var request = new KRVWebRequest(new("https://site.invalid/", "GET", 2, 0, 3.9f));
        request.Send(_ => ends.Add(Clock.RealNow - start), _ => retries++, attempt => attempt.responseCode == 202);
        Frames(720);
        Assert.Equal((code, attempts, code == -1), (request.responseCode, site.Asked.Count, request.didTimeOut));
        // The last callback given to Send picks out 202, which is asked again without counting as
        // a retry: "202 202 200" has three attempts and no retry, "500 404 204" has two.
        Assert.Equal(replies.StartsWith("202", StringComparison.Ordinal) ? 0 : attempts - 1, retries);
        Assert.InRange(Assert.Single(ends), seconds - 0.01, seconds + 0.2);
        Assert.False(request.Abort());
        Assert.Throws<InvalidOperationException>(() => request.Send());
    }

    [Fact]
    public void An_aborted_request_ends_once_and_tries_no_more()
    {
        var (site, ends) = (Open("500 200"), 0);
        using var request = new KRVWebRequest(new("https://site.invalid/", "GET", 2, 0, 3));
        request.Send(_ => ends++);
        Assert.True(request.Abort());
        Frames(120);
        Assert.Equal((1, 1), (ends, site.Asked.Count));
    }

    [Fact]
    public void After_a_failed_check_the_next_address_is_asked_and_forced_checks_share_one()
    {
        Preferences.SetInt("ENDPOINT INDEX", 7);
        // The good reply comes fourth, so the third caller can hear true only after three
        // failures.
        var site = Open("500 500 500 200");
        List<bool> told = [];
        ConnectionTester.ForceConnectionTest(told.Add);
        ConnectionTester.ForceConnectionTest(told.Add);
        Frames(120);
        ConnectionTester.ForceConnectionTest(told.Add);
        Frames(5);
        Assert.Equal([false, false, true], told);
        Assert.Equal((2, 0), (site.Asked.Distinct().Count(), Preferences.GetInt("ENDPOINT INDEX")));
    }
}
