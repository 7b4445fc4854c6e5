/*
 * Packs small Card records into bundles and checks how bundles are opened, verified, downloaded
 * and cached. Pack writes the loose files, lets the engine add file hashes to each bundle.json and
 * makes a manifest bundle called Desktop; tests that need bundles call it first. Zip turns a
 * bundle folder into an archive, and Fetch runs a BundleRequest against Server, which answers in
 * memory and counts how often it was asked. That count tells a refusal or a cache hit from a real
 * download.
 */
using System.IO.Compression;
using System.Net;
using Engine.Core;

namespace Tests;

public class BundleTests : ContentTest
{
    public class Card : DataAsset { public string title = ""; public Card? next; }

    string Bundles => Path.Combine(ContentFolder, "AssetBundles");

    void Pack()
    {
        // The cards cover three places to look: "first" points to a card in the shared bundle,
        // "third" to a built-in one, and both stand in stage/one, which names only "shared" as a
        // dependency.
        Write(("data/base.Card.json", """{"title":"built in"}"""),
            ("AssetBundles/stage/one/bundle.json", """{"dependencies":["shared"]}"""),
            ("AssetBundles/stage/one/cards/First.Card.json", """{"title":"first","next":"cards/second"}"""),
            ("AssetBundles/stage/one/cards/third.Card.json", """{"title":"third","next":"data/base"}"""),
            ("AssetBundles/shared/bundle.json", "{}"),
            ("AssetBundles/shared/cards/second.Card.json", """{"title":"second"}"""));
        BundleManifest.Pack(Bundles, "Desktop");
    }

    byte[] Zip(string bundle)
    {
        using var zip = new MemoryStream();
        ZipFile.CreateFromDirectory(Path.Combine(Bundles, bundle), zip);
        return zip.ToArray();
    }

    [Fact]
    public void A_bundle_finds_its_own_assets_then_those_it_depends_on_then_the_built_in_ones()
    {
        Pack();
        // Files below AssetBundles can't be loaded as built-in assets by their path.
        Assert.Null(Assets.Load<Card>("AssetBundles/shared/cards/second"));
        var file = Path.Combine(DataFolder, "shared");
        // One bundle is opened from an archive and the other from its folder; both have to work
        // alike and find each other.
        File.WriteAllBytes(file, Zip("shared"));
        var shared = Bundle.Open(file)!;
        var stage = Bundle.Open(Path.Combine(Bundles, "stage/one"))!;
        var first = stage.Load<Card>("first")!;
        Assert.Equal(("stage/one", "first", "second"), (stage.Name, first.title, first.next!.title));
        // Names are matched without regard to case, and both ways lead to the same object, not to
        // a second copy.
        Assert.Same(shared.Load<Card>("SECOND"), first.next);
        Assert.Same(Assets.Load<Card>("data/base"), stage.Load<Card>("cards/third")!.next);
        Assert.Equal(["first", "third"], stage.LoadAll<Card>().Select(c => c.title));
        Assert.Contains(first, Assets.Loaded<Card>());

        // Unloading without objects leaves loaded cards alive. With objects it destroys them, also
        // the one that "first" still points to.
        stage.Unload(withObjects: false);
        Assert.True(first.IsAlive());
        shared.Unload(withObjects: true);
        Assert.False(first.next.IsAlive());
        Assert.Empty(Errors);
        Assert.Empty(ContentCheck.Read(ContentFolder));

        var manifest = Bundle.Open(Path.Combine(Bundles, "Desktop"))!.Load<BundleManifest>("assetbundlemanifest")!;
        Assert.Equal(["shared", "stage/one"], manifest.Names);
        Assert.Equal(["shared"], manifest.AllDependencies("Stage/One"));
    }

    [Fact]
    public void Changed_files_and_paths_that_leave_the_bundle_are_refused()
    {
        Pack();
        var folder = Path.Combine(Bundles, "stage/one");
        // Written after packing, so the file no longer fits the hash in bundle.json.
        File.WriteAllText(Path.Combine(folder, "cards/third.Card.json"), """{"title":"forged"}""");
        var list = Path.Combine(folder, "bundle.json");
        // A hash that fits must not help a path that leads out.
        var hash = Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(Path.Combine(ContentFolder, "data/base.Card.json"))));
        File.WriteAllText(list, File.ReadAllText(list).Replace("\"files\": {", $"\"files\": {{ \"../../../data/base.Card.json\": \"{hash}\","));
        var bundle = Bundle.Open(folder)!;
        // The forged card and the one outside are refused one by one; the rest of the bundle stays
        // usable, as "first" shows.
        Assert.Null(bundle.Load<Card>("third"));
        Assert.Null(bundle.Load<Card>("base"));
        Assert.NotNull(bundle.Load<Card>("first"));
        Assert.Contains(Errors, e => e.Contains("../../../data/base.Card.json"));
        Assert.Contains(Errors, e => e.StartsWith("cards/third.Card.json: ", StringComparison.Ordinal));
    }

    [Fact]
    public void Packing_writes_only_what_has_changed_and_files_keep_their_paths()
    {
        Write(("cards/first.Card.json", """{"title":"first"}"""), ("notes/a.txt", "a"),
            ("bundles.BundlePlan.json", """{"bundles":[{"name":"deck/one","folders":["cards"]},{"name":"notes","folders":["notes"]}]}"""));
        // Gives the number of bundles written. The first run writes the two of the plan and the
        // manifest, the second nothing.
        int PackPlan() => BundlePlan.Of(ContentFolder)!.Pack(ContentFolder, Bundles, "Desktop");
        Assert.Equal((3, 0), (PackPlan(), PackPlan()));
        File.WriteAllText(Path.Combine(ContentFolder, "cards/first.Card.json"), """{"title":"edited"}""");
        // One edited card means its own bundle and the manifest; "notes" is left alone.
        Assert.Equal(2, PackPlan());

        var manifest = Bundle.Open(Path.Combine(Bundles, "Desktop"))!.Load<BundleManifest>(BundleManifest.AssetName)!;
        var deck = Path.Combine(Bundles, "deck/one");
        // Cards packed by a plan keep the path they have in the content folder.
        Assert.Equal("edited", Bundle.Open(deck, manifest.Hash("deck/one"))!.Load<Card>("cards/first")!.title);
        // The hash of another bundle doesn't fit, so the deck isn't opened at all.
        Assert.Null(Bundle.Open(deck, manifest.Hash("notes")));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/etc/passwd")]
    [InlineData("a\\b")]
    public void A_name_that_leads_out_of_the_cache_is_not_even_asked_for(string name)
    {
        // The server would answer OK, so a count of 0 shows that the name was refused before any
        // request.
        var server = new Server(_ => new(HttpStatusCode.OK));
        Assert.Equal((BundleOutcome.DataError, 0), (Fetch(server, name, 5).Outcome, server.Asked));
    }

    [Theory]
    [InlineData("http://bundles.test/shared", 0)]
    [InlineData("http://127.0.0.1/shared", 1)]
    [InlineData("https://bundles.test/shared", 1)]
    public void Content_comes_by_a_safe_way_or_from_this_computer(string address, int asked)
    {
        // The answer doesn't matter here, only whether a request went out: plain http is allowed
        // to this computer alone.
        var server = new Server(_ => new(HttpStatusCode.NotFound));
        var request = new BundleRequest(server, address, "shared");
        Assert.True(SpinWait.SpinUntil(() => request.Done, 10_000));
        Assert.Equal(asked, server.Asked);
    }

    [Fact]
    public void An_archive_that_unpacks_to_more_than_memory_holds_is_refused_unread()
    {
        Pack();
        // 300 << 20 is 300 MiB. Zeros compress to very little, so the archive itself is small.
        using (var zeros = File.Create(Path.Combine(Bundles, "shared/zeros.txt"))) zeros.SetLength(300 << 20);
        var bomb = Zip("shared");
        var server = new Server(_ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(bomb) });
        // Taken after the archive is made, so only the download counts. This total grows with each
        // allocation and never falls, so unpacking 300 MiB in memory would exceed the limit of 100
        // MiB even if it were freed at once.
        var before = GC.GetTotalAllocatedBytes();
        var request = Fetch(server, "shared");
        Assert.Equal((BundleOutcome.DataError, "it is far too large"), (request.Outcome, request.Error));
        Assert.True(GC.GetTotalAllocatedBytes() - before < 100 << 20);
    }

    sealed class Server(Func<string, HttpResponseMessage> answer) : HttpMessageHandler
    {
        public int Asked { get; private set; }
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Counted before the answer is made, so a request that ends in an exception counts
            // too.
            Asked++;
            return Task.FromResult(answer(request.RequestUri!.AbsolutePath));
        }
    }

    BundleRequest Fetch(Server server, string name, UInt128 hash = default)
    {
        var request = new BundleRequest(server, "https://bundles.test/" + name, name, hash);
        // The request finishes on its own time; waiting here lets callers read its outcome at
        // once, and ten seconds without an end fail the test.
        Assert.True(SpinWait.SpinUntil(() => request.Done, 10_000));
        return request;
    }

    [Fact]
    public void A_downloaded_bundle_is_kept_by_name_and_hash()
    {
        Pack();
        var manifest = Bundle.Open(Path.Combine(Bundles, "Desktop"))!.Load<BundleManifest>("assetbundlemanifest")!;
        // Two paths fail in different ways, without a connection and with status 503; any other
        // path, less its slash, names the bundle to send.
        var server = new Server(path => path switch
        {
            "/gone" => throw new HttpRequestException("no route"),
            "/busy" => new(HttpStatusCode.ServiceUnavailable),
            _ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(Zip(path[1..])) },
        });
        Assert.Equal((BundleOutcome.ConnectionError, 0), (Fetch(server, "gone").Outcome, (int)Fetch(server, "gone").Status));
        Assert.Equal((BundleOutcome.HttpError, 503), (Fetch(server, "busy").Outcome, (int)Fetch(server, "busy").Status));
        // The archive is whole, but the hash asked for belongs to another bundle. It must not be
        // kept under either name.
        Assert.Equal(BundleOutcome.DataError, Fetch(server, "shared", manifest.Hash("stage/one")).Outcome);

        var asked = server.Asked;
        var hash = manifest.Hash("shared");
        Assert.Equal("second", Fetch(server, "shared", hash).Open()!.Load<Card>("second")!.title);
        Assert.Equal("shared", Fetch(server, "shared", hash).Open()!.Name);
        // Two fetches with the same name and hash cost one request; the second came from the
        // cache.
        Assert.Equal(asked + 1, server.Asked);

        // The manifest itself is kept by a version.
        Fetch(server, "Desktop", 4);
        Fetch(server, "Desktop", 5);
        // Drops the other versions of this name only: version 4 goes, and "shared" stays. The
        // cache ignores case as well.
        BundleCache.KeepOnly("Desktop", 5);
        Assert.Equal((false, true, true), (BundleCache.Has("Desktop", 4), BundleCache.Has("desktop", 5), BundleCache.Has("shared", hash)));
        Assert.True(BundleCache.Clear());
        Assert.False(BundleCache.Has("shared", hash));
    }
}
