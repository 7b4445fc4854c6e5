/*
 * Tests bundle loading, reference counts, retries and the choice of manifest against a pretend web
 * server. The constructor packs four small bundles, makes the server the handler for requests, and
 * calls Begin, which starts a manager and lets it fetch its manifest. Tests then load through Get
 * and let go through Release, while Frames moves the work along. The bundle cache, the preferences
 * and the loaded bundles outlive a manager, so calling Begin again acts like another start of the
 * program.
 */
using System.Net;
using AssetBundles;
using Engine.Core;
using QvNet;
using static AssetBundles.AssetBundleManager;

namespace Tests.Startup;

/// <summary>Loads from a server whose "top" needs "left" and "right", which both need "base". None of them came with the program.</summary>
public sealed class AssetBundleManagerTests : GameTest
{
    /// <summary>
    /// Answers with the status from Fails if there is one, else with the file of that name from the
    /// folder, else with NotFound.
    /// </summary>
    sealed class Server(string folder) : HttpMessageHandler
    {
        /// <summary>
        /// Names asked for, in order and with repeats, so tests can count attempts. Requests to
        /// hosts outside .test are answered but not noted.
        /// </summary>
        public List<string> Asked { get; } = [];
        public Func<string, HttpStatusCode?> Fails { get; set; } = _ => null;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var name = request.RequestUri!.Segments[^1];
            if (request.RequestUri.Host.EndsWith(".test", StringComparison.Ordinal)) Asked.Add(name);
            // Gives up the thread first, so the sender has to cope with an answer that is not
            // there yet.
            await Task.Yield();
            return Fails(name) is { } status ? new(status)
                : File.Exists(Path.Combine(folder, name)) ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(File.ReadAllBytes(Path.Combine(folder, name))) }
                : new(HttpStatusCode.NotFound);
        }
    }

    static readonly string[] names = ["top", "left", "right", "base"];

    readonly Server server;
    AssetBundleManager manager;

    public AssetBundleManagerTests()
    {
        var (source, served) = (Path.Combine(DataFolder, "source"), Path.Combine(DataFolder, "served"));
        // Matches names by position: top needs left and right, both of those need base, and base
        // needs nothing.
        string[][] needs = [["left", "right"], ["base"], ["base"], []];
        foreach (var name in names)
        {
            Directory.CreateDirectory(Path.Combine(source, name));
            File.WriteAllText(Path.Combine(source, name, "note.txt"), name);
        }
        new BundlePlan { bundles = [.. names.Zip(needs, (name, needed) => new BundlePlan.Entry { name = name, folders = [name], dependencies = needed })] }
            .Pack(source, served, "Android");
        Frames(5);
        // Has to come before Begin, whose manager asks for the manifest straight away.
        QvNetRequestSettings.Handler = server = new(served);
        Begin();
    }

    void Begin()
    {
        // Forgets earlier requests, so that the count covers this start alone.
        server.Asked.Clear();
        manager = new AssetBundleManager(new()).SetBaseUri("https://a.test", "https://b.test/", "https://c.test");
        manager.Initialize(null);
        Frames(20);
    }

    /// <summary>
    /// Makes all requests before a frame passes, so they overlap. An answer is true only if it came
    /// with a bundle, and a callback that never came leaves the list short. The 60 frames make six
    /// seconds, enough for the retries tested here.
    /// </summary>
    List<bool> Get(params string[] wanted)
    {
        List<bool> answers = [];
        server.Asked.Clear();
        foreach (var name in wanted) manager.GetBundle(name, (success, bundle) => answers.Add(success && bundle is not null));
        Frames(60, 0.1);
        return answers;
    }

    /// <summary>
    /// Counts in the order of names: top, left, right, base.
    /// </summary>
    int[] References => Array.ConvertAll(names, manager.GetReferenceCount);
    void Release(string name) => manager.UnloadBundle(name, unloadAllLoadedObjects: false, force: false);

    [Fact]
    public void A_bundle_counts_its_own_requests_and_the_loaded_bundles_that_need_it_directly()
    {
        Assert.Equal([true, true, true], Get("top", "TOP", "left"));
        Assert.Equal(names.Order(), server.Asked.Order());
        // Top was asked for twice, case aside. Left has its own request and top's need, right has
        // top's need, and base is needed by left and right. Top's two requests do not count twice
        // further down.
        Assert.Equal([2, 2, 1, 2], References);
        Release("top");
        Assert.Equal([1, 2, 1, 2], References);
        Release("top");
        // With its second release top goes, and takes its hold on left and right with it. Right
        // falls to 0 and lets go of base, which left still holds.
        Assert.Equal([0, 1, 0, 1], References);
        Release("left");
        Assert.Empty(Bundle.Loaded);
    }

    [Fact]
    public void An_asset_exists_once_however_often_its_bundle_is_opened()
    {
        Get("base");
        var note = manager.GetBundleSynchronously("base")!.Load<TextAsset>("note");
        Release("base");
        Get("base");
        // The second opening is served from what was stored, without the server.
        Assert.Empty(server.Asked);
        // The note loaded before the release is found again, not made anew, and its path within
        // the bundle serves as well as its bare name.
        Assert.Same(note, manager.GetBundleSynchronously("base")!.Load<TextAsset>("base/note"));
    }

    [Fact]
    public void A_failed_dependency_fails_the_bundle_leaves_nothing_behind_and_is_tried_again()
    {
        server.Fails = name => name == "right" ? HttpStatusCode.InternalServerError : null;
        Assert.Equal([false], Get("top"));
        // Left and base did not fail, but must not stay loaded for a top that never came.
        Assert.Empty(Bundle.Loaded);
        server.Fails = _ => null;
        Assert.Equal([true], Get("top"));
        // The other three had been stored during the failed attempt, so just the missing one is
        // fetched.
        Assert.Equal(["right"], server.Asked);
        Assert.Equal([1, 1, 1, 2], References);
    }

    /// <summary>
    /// ServiceUnavailable gets one request and three more. NotFound is final: the bundle is not
    /// looked for at the other two addresses either.
    /// </summary>
    [Theory]
    [InlineData(HttpStatusCode.ServiceUnavailable, 4)]
    [InlineData(HttpStatusCode.NotFound, 1)]
    public void Only_a_busy_server_is_asked_again(HttpStatusCode status, int attempts)
    {
        server.Fails = _ => status;
        Assert.Equal([false], Get("base"));
        Assert.Equal(attempts, server.Asked.Count);
    }

    [Fact]
    public void Who_joins_a_mere_download_gets_the_bundle_all_the_same()
    {
        // No frame passes before Get asks for the same bundle, so the second request meets the
        // first one under way. The final count of 1 shows that the mere download holds no
        // reference.
        manager.GetBundle("base", null, downloadSettings: DownloadSettings.DownloadOnly);
        Assert.Equal([true], Get("base"));
        Assert.Equal([0, 0, 0, 1], References);
    }

    [Fact]
    public void Eight_transfers_run_at_once_and_the_waiting_ones_can_be_skipped()
    {
        var (downloader, answers) = (new AssetBundleDownloader("https://a.test"), new List<bool>());
        server.Asked.Clear();
        // All ten want the same bundle, and still eight requests go out: the downloader itself
        // does not join equal ones.
        for (var i = 0; i < 10; i++) downloader.Handle(new("base", (success, _) => answers.Add(success)) { DownloadOnly = true });
        downloader.SkipAll();
        // The two waiting ones are told at once, before any frame, and the eight under way are
        // left to finish.
        Assert.Equal([false, false], answers);
        Frames(5);
        Assert.Equal((8, 8), (server.Asked.Count, answers.Count(success => success)));
    }

    [Fact]
    public void The_manifest_is_fetched_at_each_start_else_the_last_one_serves_else_the_shipped_one()
    {
        static int Stored() => QvPlayerPrefs.GetInt(Utils.Prefs.ManifestKey);
        Assert.Equal((PrimaryManifestType.Remote, 1), (manager.PrimaryManifest, Stored()));
        Begin();
        // The stored number goes up with each fetched manifest, and the copy of the one before is
        // removed.
        Assert.Equal((PrimaryManifestType.Remote, 2, false), (manager.PrimaryManifest, Stored(), BundleCache.Has("Android", 1)));

        server.Fails = _ => HttpStatusCode.BadGateway;
        Begin();
        // Three failed requests, as many as there are addresses, leave number 2 in use from the
        // cache.
        Assert.Equal((PrimaryManifestType.RemoteCached, 2, 3), (manager.PrimaryManifest, Stored(), server.Asked.Count));

        // Another manifest in that place could have any content played.
        new BundlePlan { bundles = [new() { name = "top", folders = ["base"] }] }.Pack(Path.Combine(DataFolder, "source"), Path.Combine(DataFolder, "forged"), "Android");
        // Swaps the cached copy for a well-formed manifest that packs other content as top. The
        // server still fails, so the start has to turn this copy down and take the shipped one.
        File.Copy(Path.Combine(DataFolder, "forged", "Android"), BundleCache.Find("Android", 2)!, overwrite: true);
        Begin();
        Assert.Equal(PrimaryManifestType.StreamingAssets, manager.PrimaryManifest);

        BundleCache.Clear();
        Begin();
        // With no copy left there is one more request than before, and the stored number stays at
        // 2.
        Assert.Equal((PrimaryManifestType.StreamingAssets, 2, 4), (manager.PrimaryManifest, Stored(), server.Asked.Count));
    }

    [Fact]
    public void Bundles_with_a_hash_in_their_names_are_asked_for_without_it()
    {
        // The hash is part of the packed names and of the dependency, while the calls below say
        // plain "top" and "base".
        new BundlePlan { bundles = [new() { name = "top_a1", folders = ["top"], dependencies = ["base_b2"] }, new() { name = "base_b2", folders = ["base"] }] }
            .Pack(Path.Combine(DataFolder, "source"), Path.Combine(DataFolder, "hashed"), "android");
        // This server is not put in the field, so server.Asked says nothing about this test.
        QvNetRequestSettings.Handler = new Server(Path.Combine(DataFolder, "hashed"));
        manager = new AssetBundleManager(new()).UseLowerCasePlatformName(true).SetBaseUri("https://a.test").AppendHashToBundleNames();
        manager.Initialize(null);
        Frames(20);
        Assert.Equal([true], Get("top"));
        Assert.Equal(("top", 1), (manager.GetUnhashedBundleName(manager.GetBundleSynchronously("top")!.Name), manager.GetReferenceCount("base")));
        Release("top");
        Assert.Empty(Bundle.Loaded);
    }

    [Fact]
    public void Without_a_server_an_old_manifest_whose_bundles_are_gone_gives_way_to_the_shipped_one()
    {
        // The constructor's start left a stored manifest but fetched no bundles. Without an
        // address they cannot be had, so that manifest is of no use.
        manager = new AssetBundleManager(new()).SetBaseUri(null);
        manager.Initialize("Android", getFreshManifest: false, null);
        Frames(5);
        Assert.Equal(PrimaryManifestType.StreamingAssets, manager.PrimaryManifest);
    }
}
