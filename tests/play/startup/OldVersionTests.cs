/*
 * Puts preferences in the form of an older version into a running game, restarts it and checks
 * what became of them. UpdateFromOldVersion stores each object, whole or cut short, and Kept reads
 * them back. The indices in the assertions follow the order of the lines in old-objects.txt.
 */
namespace Tests.Startup;

/// <summary>Versions before 1.12.3 kept some preferences as whole objects, in a binary form.</summary>
public sealed class OldVersionTests : PlayTest
{
    /// <summary>Each with its name, as those versions wrote it.</summary>
    static readonly string[][] objects = [.. File.ReadLines(Path.Combine(Driver.Root, "tests/play/startup/old-objects.txt")).Select(line => line.Split(' '))];

    void UpdateFromOldVersion(Func<string, string> damage)
    {
        Game.StartAt("mg_stage001");
        // A last played version below 1.12.3 makes the restart count as an update from the old
        // form.
        QvPlayerPrefs.SetString(PatchingManager.LastPlayedVersionKey, "1.12.0");
        foreach (var stored in objects) QvPlayerPrefs.SetString(stored[0], damage(stored[1]));
        Game.SkipsStories = false;
        Game.Restart();
    }

    /// <summary>
    /// Read anew at each use, so the tests take one copy after the restart.
    /// </summary>
    string[] Kept => [.. objects.Select(stored => QvPlayerPrefs.GetString(stored[0]))];

    [Fact]
    public void What_an_old_version_kept_as_objects_goes_on_in_the_new_one()
    {
        UpdateFromOldVersion(text => text);
        var kept = Kept;
        Assert.Equal("""{"pets":"cats"}""", kept[0]);
        Assert.Contains("\"Store\":true", kept[1]);
        Assert.Contains("\"Goal1\":false", kept[1]);
        Assert.Equal("", kept[2]);
        Assert.Contains("""{"UniqueStageId":"mg_stage002","ActiveCurrencies":[{"currencyId":"mg_card_generator01","purchaseCount":2}]}""", kept[3]);
        Assert.Contains("""{"qvNetEventID":7,"eventID":"ev-LR",""", kept[4]);
        // The parked purchase was one of Drops.
        Game.WaitFor(NerithPurchaseManager.PENDING_CONTENT_SPECIFIC_PURCHASE_CONFIRMATION_BODY_LOCALISATION_KEY);
    }

    [Fact]
    public void Objects_that_end_too_early_begin_anew_and_paid_ones_are_put_aside()
    {
        LoggedErrors.Expect("Unable to migrate FTUProgress", "Failed to obtain pending event purchase dictionary");
        // Keeps about half, rounded down to a multiple of four: of 100 letters, 100 / 8 * 4 gives
        // 48. A base64 text cut there can still be decoded, and only its content ends too early.
        UpdateFromOldVersion(text => text[..(text.Length / 8 * 4)]);
        var kept = Kept;
        Assert.Equal(["{}", "", "{}"], [kept[0], kept[2], kept[4]]);
        Assert.DoesNotContain("true", kept[1]);
        Assert.DoesNotContain("\"purchaseCount\":2", kept[3]);
        // Purchases that were paid for are not dropped: their stored text stays under a second
        // key.
        Assert.StartsWith("AAEAAAD", QvPlayerPrefs.GetString(NerithPurchaseManager.PendingPurchasesKey + "_unreadable"));
    }
}
