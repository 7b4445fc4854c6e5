/*
 * Packs a changed copy of the game's content into a folder served by the local backend, and checks
 * that a returning player gets to play it. Release builds the bundles, LaunchAsReturningPlayer
 * points the new backend to them, and AssertPlaysTheRelease looks for the changed word and the
 * added record. Release has to come before the launch, and the backend is set up again after every
 * launch. The tests spoil the download, the cache, the release or the installation in between.
 */
using System.IO.Compression;
using AssetBundles;
using Engine.Core;
using Platform;

namespace Tests.Startup;

/// <summary>The backend has newer bundles than the program: with another word in its texts, and one more file among its records.</summary>
public sealed class NewReleaseTests : PlayTest
{
    const string TryAgain = "UI/GenericButtonText/TryAgain", Term = "UI/QuitPanel/Stay", NewWord = "One more cup";

    string Served => Path.Combine(Game.SharedFolder, "served");
    string Records => Path.Combine(Served, "Android/records");

    void Release(Action<string>? edit = null)
    {
        var content = Path.Combine(Game.SharedFolder, "release");
        var plan = BundlePlan.Of(Game.ContentFolder)!;
        // Only the folders named in the plan are copied, each under its relative path, so that the
        // plan finds them again when it packs the copy.
        foreach (var folder in plan.bundles.SelectMany(bundle => bundle.folders).Select(folder => Path.Combine(Game.ContentFolder, folder)))
            foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(content, Path.GetRelativePath(Game.ContentFolder, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                // Overwriting lets a test call Release twice. As the copying comes before the
                // edit, the second call also brings back a file that the first one deleted.
                File.Copy(file, copy, overwrite: true);
            }
        var texts = Path.Combine(content, "texts/panels.terms.csv");
        File.WriteAllText(texts, File.ReadAllText(texts).Replace("Stay up", NewWord));
        File.WriteAllText(Path.Combine(content, "records/news.txt"), "new");
        // The edit sees the finished content and runs before the packing, so whatever it removes
        // is missing from the bundles.
        edit?.Invoke(content);
        plan.Pack(content, Path.Combine(Served, "Android"), "Android");
    }

    void LaunchAsReturningPlayer()
    {
        Game.SkipsStories = true;
        Game.Launch();
        QvPlayerPrefs.SetBool(Utils.Prefs.PrivacyTosKey, true);
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 1);
        LocalBackend.Current.BundleFolder = Served;
    }

    void AssertPlaysTheRelease()
    {
        Game.WaitUntil(() => Game.IsLoaded, 30);
        Assert.Equal(NewWord, Terms.Translate(Term));
        // The word comes from the texts and this file from the records, so both changes must have
        // arrived.
        Assert.Equal("new", AssetLoadingController.Instance!.LoadAsset<TextAsset>("records", "records/news")!.Text);
    }

    /// <summary>
    /// The cache has one folder for each bundle. The names are sorted because the order in which
    /// the file system lists them is not fixed.
    /// </summary>
    static string[] Cached => [.. Directory.GetDirectories(BundleCache.Folder).Select(folder => Path.GetFileName(folder)).Order()];

    [Fact]
    public void What_has_changed_is_downloaded_once_and_then_comes_from_the_cache()
    {
        Release();
        LaunchAsReturningPlayer();
        Game.WaitUntil(() => Game.Texts.Any(text => text.EndsWith(" / 5", StringComparison.Ordinal)));
        Game.Picture("downloading");
        AssertPlaysTheRelease();
        // Exactly these three may be in the cache; a further name would mean that an unchanged
        // bundle was downloaded too.
        Assert.Equal(["android", "bundledresources+resources", "records"], Cached);

        Game.Close();
        LaunchAsReturningPlayer();
        (LocalBackend.Current.TroubleAt, LocalBackend.Current.Offline) = ("/bundles", true);
        // With the bundles out of reach, the new word can only come from the cache, which the
        // manifest type below confirms.
        AssertPlaysTheRelease();
        Assert.Equal(AssetBundleManager.PrimaryManifestType.RemoteCached, AssetLoadingController.Instance!.assetBundleManager.PrimaryManifest);
    }

    [Theory]
    [InlineData("tampered")]
    [InlineData("broken off")]
    [InlineData("missing")]
    public void A_bad_download_is_refused_and_tried_again(string fault)
    {
        Release();
        // The sound bytes are kept to mend the served file later.
        var sound = File.ReadAllBytes(Records);
        if (fault == "missing") File.Delete(Records);
        else if (fault == "broken off") File.WriteAllBytes(Records, sound[..^100]);
        else
        {
            // The archive stays readable, and the new text is as long as the one it replaces,
            // three bytes, so only a check of the content can tell. Both objects are disposed at
            // the end of this block, which writes the archive before the game starts.
            using var archive = ZipFile.Open(Records, ZipArchiveMode.Update);
            using var entry = archive.GetEntry("records/news.txt")!.Open();
            entry.Write("old"u8);
        }
        LaunchAsReturningPlayer();
        Game.WaitFor("UI/GenericPopupPanel/AssetDownload/NoNetworkBody");
        // A refused bundle must not leave a folder in the cache, where a later start could take it
        // for a good one.
        Assert.DoesNotContain("records", Cached);

        File.WriteAllBytes(Records, sound);
        Game.Click(TryAgain);
        AssertPlaysTheRelease();
    }

    [Fact]
    public void A_bundle_that_was_damaged_in_the_cache_is_fetched_anew()
    {
        Release();
        LaunchAsReturningPlayer();
        AssertPlaysTheRelease();
        // Single also checks that the cache keeps one file for this bundle. The served release
        // stays whole, so the next start can recover by fetching it again.
        File.WriteAllText(Directory.GetFiles(Path.Combine(BundleCache.Folder, "records")).Single(), "rubbish");
        Game.Close();
        LaunchAsReturningPlayer();
        AssertPlaysTheRelease();
    }

    [Fact]
    public void A_release_without_its_catalogue_ends_in_a_prompt_and_a_mended_one_is_played()
    {
        LoggedErrors.Expect("Failed to load Asset records/catalogue");
        Release(content => File.Delete(Path.Combine(content, "records/catalogue.EntitiesDatabasesAsset.json")));
        LaunchAsReturningPlayer();
        Game.WaitFor("UI/GenericPopupPanel/AssetDownload/NoNetworkBody");
        // The prompt has to outlast this time, as its button is clicked below.
        Game.Play(70);
        Game.Picture("no-catalogue");
        // Packs the release again without the edit, which puts the catalogue back.
        Release();
        Game.Click(TryAgain);
        AssertPlaysTheRelease();
    }

    [Fact]
    public void An_incomplete_installation_is_not_taken_for_a_lost_connection()
    {
        // A file lies where the folder of the bundles should be.
        var content = Directory.CreateDirectory(Path.Combine(Game.SharedFolder, "content")).FullName;
        // Builds a second installation out of links to the real one, so that only the entry for
        // the bundles differs and the real content stays untouched.
        foreach (var part in Directory.GetFileSystemEntries(Game.ContentFolder))
        {
            var link = Path.Combine(content, Path.GetFileName(part));
            if (Path.GetFileName(part) == "AssetBundles") File.WriteAllText(link, "");
            else File.CreateSymbolicLink(link, part);
        }
        // A game of its own is needed, as the shared one uses the real content folder.
        using var game = new Game { ContentFolder = content };
        game.Launch();
        QvPlayerPrefs.SetBool(Utils.Prefs.PrivacyTosKey, true);
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 1);
        game.WaitFor("UI/GenericPopupPanel/AssetDownload/DamagedBody");
        // The player is told which folder is damaged.
        Assert.Contains(game.Texts, text => text.Contains(content));
    }
}
