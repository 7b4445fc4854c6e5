/*
 * Checks that preferences survive restarts, damaged files, locked files and changes that were not
 * yet saved. `Preferences` is static, so each test opens it on a temporary folder of its own, and
 * calling `Open` again on that folder plays the part of a restart. What was set but not flushed is
 * lost by that, and the tests build on it.
 */
using Engine.Core;

namespace Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public PreferencesTests() => Preferences.Open(folder);

    public void Dispose()
    {
        // The static store is turned away from the folder first, since the folder is about to
        // vanish.
        Preferences.Open(null);
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("1", 1, 1f)]
    [InlineData("2.0", 2, 2f)]
    [InlineData("2.5", -1, 2.5f)]
    [InlineData("much", -1, -1f)]
    public void A_text_reads_as_a_number_also_after_a_restart(string text, int whole, float number)
    {
        Preferences.SetText("key", text);
        Preferences.Flush();
        // Not flushed, so `Open` has to bring back the earlier text. A text that is no whole
        // number, such as "2.5", gives `GetInt` its fallback of -1.
        Preferences.SetText("key", "lost with the process");
        Preferences.Open(folder);
        Assert.Equal((whole, number, text), (Preferences.GetInt("key", -1), Preferences.GetFloat("key", -1), Preferences.GetText("key")));
    }

    [Fact]
    public void Numbers_read_as_text()
    {
        Preferences.SetInt("a", 42);
        Preferences.SetFloat("b", 0.1f);
        Preferences.SetFloat("c", float.NaN);
        Preferences.Flush();
        Preferences.Open(folder);
        Assert.Equal(("42", "0.1", "NaN", "none"), (Preferences.GetText("a"), Preferences.GetText("b"), Preferences.GetText("c"), Preferences.GetText("d", "none")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{\"a\":\"\\ud800\"}")]
    [InlineData("[]")]
    [InlineData("a gigabyte")]
    public void One_damaged_copy_costs_nothing_and_is_mended(string damage)
    {
        LoggedErrors.Expect("can't be read");
        Preferences.SetInt("a", 1);
        Preferences.Flush();
        Preferences.SetInt("a", 2);
        Preferences.Flush();
        // The order proves the mending. The first round needs the copy to hold 2 already; the
        // second damages the copy, so the main file must have been mended; the third needs the
        // mended copy.
        foreach (var copy in new[] { "preferences.json", "preferences.json.copy", "preferences.json" })
        {
            File.WriteAllText(Path.Combine(folder, copy), damage);
            // This case is about size: the file is stretched to 1 << 30 bytes.
            if (damage == "a gigabyte")
                using (var stream = File.OpenWrite(Path.Combine(folder, copy))) stream.SetLength(1 << 30);
            Preferences.Open(folder);
            Assert.Equal(2, Preferences.GetInt("a"));
            Preferences.Flush();
        }
    }

    [Fact]
    public void Settings_that_can_not_be_read_are_not_replaced()
    {
        LoggedErrors.Expect("can't be read");
        Preferences.SetInt("a", 1);
        Preferences.Flush();
        var file = Path.Combine(folder, "preferences.json");
        // `FileShare.None` shuts out both files while the test holds them. The 2 set meanwhile
        // must not reach the disk, so 1 is read after the release, without another `Open`.
        using (File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None))
        using (File.Open(file + ".copy", FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Preferences.Open(folder);
            Preferences.SetInt("a", 2);
            Preferences.Flush();
            Assert.Equal(file, Preferences.FindUnreadable());
        }
        Assert.Equal((null, 1), (Preferences.FindUnreadable(), Preferences.GetInt("a")));
    }

    [Theory]
    [InlineData(false, "2  3")]
    [InlineData(true, "9  3")]
    public void Changes_that_never_reached_the_file_are_done_again(bool wereWritten, string expected)
    {
        Preferences.SetInt("gone", 1);
        Preferences.Flush();
        Preferences.SetInt("set", 2);
        Preferences.SetInt("set again at the start", 2);
        Preferences.Delete("gone");
        var changes = Preferences.TakeChanges()!;
        // If the changes were written under the name "pass", `Redo` must see that and leave the
        // later 9 alone. If not, it sets 2 and deletes "gone" again, whose blank leaves the two
        // spaces in the expected text. The 3 set since the start wins both times.
        if (wereWritten)
        {
            changes.Write("pass");
            Preferences.SetInt("set", 9);
            Preferences.Flush();
        }
        Preferences.Open(folder);
        Preferences.SetInt("set again at the start", 3);
        Preferences.Redo(changes.Text, "pass");
        Assert.Equal(expected, $"{Preferences.GetText("set")} {Preferences.GetText("gone")} {Preferences.GetText("set again at the start")}");
    }
}
