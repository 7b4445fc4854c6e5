/*
 * Puts damaged, mixed and linked files into a save folder and checks what SimpleJsonSerializer and
 * the host make of them. Each test works in its own temporary folder, with the saves one level
 * below it, so that a write outside the saves would show. The state is read back through Purse
 * with a newly made store, which has to take it from the disk.
 */
using System.Security.Cryptography;
using System.Text;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>A save folder is copied, mixed with others and given away. Whatever lies in it harms nobody, and the newest state holds.</summary>
public sealed class ForeignSaveTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("foreign-").FullName;
    readonly TimerService clock = new();

    string Saves => Path.Combine(folder, "saves");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The first line is the SHA-256 of the rest in hex. With a matching sum, a journal can be
    /// refused only for what its body says.
    /// </summary>
    static void WriteJournal(string file, string body) =>
        File.WriteAllText(file, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(body))) + "\n" + body);

    /// <summary>
    /// These bodies are computed, and attribute arguments must be constants, so they come through
    /// MemberData. The second name has 100 characters but takes 200 bytes in UTF-8.
    /// </summary>
    public static TheoryData<string> Boundless =>
    [
        $"2 .json\n+purse\t{{\"_amount\":9}}\n+{new string('x', 300)}\t{{}}",
        $"2 .json\n+purse\t{{\"_amount\":9}}\n+{new string('ж', 100)}\t{{}}",
        "2 .json\n+purse\t{\"_amount\":9}" + string.Concat(Enumerable.Range(0, 20_000).Select(number => $"\n+{number}\t{{}}")),
    ];

    [Theory]
    [MemberData(nameof(Boundless))]
    [InlineData("2 .sh\n+purse\t{\"_amount\":9}")]
    [InlineData("2 \n+../outside.json\t{\"_amount\":9}")]
    [InlineData("2 .json\n+purse\t{\"_amount\":9}\n+../outside\t{}")]
    [InlineData("2 .json\n+purse\t{\"_amount\":9}\n-../outside")]
    [InlineData("1 .json\n+purse\t{\"_amount\":9}")]
    [InlineData("-2 .json\n+purse\t{\"_amount\":9}")]
    [InlineData("two\n+purse\t{\"_amount\":9}")]
    [InlineData("")]
    public void A_journal_that_this_game_can_not_have_written_counts_as_damaged(string body)
    {
        Directory.CreateDirectory(Saves);
        File.WriteAllText(Path.Combine(folder, "outside.json"), "mine");
        File.WriteAllText(Path.Combine(Saves, "purse.json"), """{"_amount":1}""");
        WriteJournal(Path.Combine(Saves, "journal.0"), body);
        var store = new SimpleJsonSerializer(Saves);
        // The 1 comes from purse.json. A 9 would mean that the journal was used, and one bad line
        // is enough to refuse all of it, even where the purse line is well formed.
        Assert.Equal(1, Purse.Load(store, clock).Amount);
        Assert.Equal(["outside.json"], Directory.GetFiles(folder).Select(Path.GetFileName));
        Assert.Equal("mine", File.ReadAllText(Path.Combine(folder, "outside.json")));
        // The refused journal is kept under another name instead of being deleted.
        Assert.Equal(["journal.0.unused", "journal.1", "purse.json", "records.list"], Directory.GetFiles(Saves).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Settings_that_make_no_sense_cost_nothing_else()
    {
        LoggedErrors.Expect("invalid start of a value");
        Directory.CreateDirectory(Saves);
        // The line with the star is no valid JSON. It is logged as an error, but the purse line
        // after it still counts.
        WriteJournal(Path.Combine(Saves, "journal.0"), "2 .json\n*?\n+purse\t{\"_amount\":9}");
        Assert.Equal(9, Purse.Load(new SimpleJsonSerializer(Saves), clock).Amount);
    }

    Engine.Host Launch() => new(new() { ContentFolder = Directory.CreateDirectory(Path.Combine(folder, "content")).FullName, DataFolder = Saves });

    [Fact]
    public void Nothing_is_written_through_a_link()
    {
        Directory.CreateDirectory(Saves);
        var outside = Path.Combine(folder, "outside");
        File.WriteAllText(outside, "mine");
        // Each name that the host or the store may write to leads to the outside file, so a write
        // that follows a link would change "mine".
        foreach (var name in new[] { "log.txt", "preferences.json.new", "journal.0", "journal.1", "purse.json", "purse.json.new" })
            File.CreateSymbolicLink(Path.Combine(Saves, name), outside);
        // This link leads to a file that does not exist, which a write through it would create.
        File.CreateSymbolicLink(Path.Combine(Saves, "purse.json.old"), Path.Combine(folder, "nothing"));
        using (Launch())
        {
            var store = new SimpleJsonSerializer(Saves);
            for (var pass = 0; pass < 3; pass++)
            {
                Preferences.SetInt("pass", pass);
                Purse.Load(store, clock).Amount++;
                store.SerializeDirty();
                // Waits for the write to end, so that each pass meets the files which the one
                // before it left.
                store.WaitForWrites();
            }
        }
        // The purse starts at its default of 5, and three passes add one each, which makes 8.
        Assert.Equal(("mine", 8), (File.ReadAllText(outside), Purse.Load(new SimpleJsonSerializer(Saves), clock).Amount));

        Directory.CreateSymbolicLink(Path.Combine(Saves, "_gamesave"), folder);
        // A linked folder is not replaced as the linked files are: the start fails with a message
        // that names it.
        Assert.Contains("_gamesave", Assert.Throws<IOException>(Launch).Message);
    }

    /// <summary>A save with so many jobs done, at that time.</summary>
    string Play(string name, int passes, int jobs, long time)
    {
        var saves = Path.Combine(folder, name);
        var store = new SimpleJsonSerializer(saves);
        for (var pass = 1; pass <= passes; pass++)
        {
            // Counts up so that the last pass lands on the given time and jobs. With 4 passes, 10
            // jobs and time 1000 the stamps run from 997 to 1000 and the amounts from 7 to 10.
            clock.SetGameTimestamp(time - passes + pass);
            Purse.Load(store, clock).Amount = jobs - passes + pass;
            store.SerializeDirty();
            store.WaitForWrites();
        }
        return saves;
    }

    static void Copy(string from, string to, string pattern)
    {
        // Files of the same name are overwritten, so the target ends up with a mixture of both
        // saves.
        foreach (var file in Directory.GetFiles(from, pattern)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
    }

    /// <summary>
    /// The older save has more, fewer or as many passes as the newer one, so the number of writes
    /// can not tell which is newer.
    /// </summary>
    [Theory]
    [InlineData("*.json", 4, 4)]
    [InlineData("*", 4, 3)]
    [InlineData("*", 3, 4)]
    [InlineData("*", 3, 6)]
    [InlineData("*", 6, 3)]
    public void Of_two_saves_in_one_folder_the_newer_one_holds_and_the_other_is_kept(string copied, int olderPasses, int newerPasses)
    {
        foreach (var newerIsCopied in new[] { true, false })
        {
            var older = Play($"older {newerIsCopied}", olderPasses, 10, 1000);
            var newer = Play($"newer {newerIsCopied}", newerPasses, 17, 2000);
            var (from, to) = newerIsCopied ? (newer, older) : (older, newer);
            Copy(from, to, copied);
            // The second start reads what the first one left behind and must come to the same
            // result.
            for (var start = 0; start < 2; start++) Assert.Equal(17, Purse.Load(new SimpleJsonSerializer(to), clock).Amount);
            // The older state, with its amount of 10, must survive in a file that was set aside.
            Assert.Contains(Directory.GetFiles(to, "*.unused"), file => File.ReadAllText(file).Contains("\"_amount\":10"));
        }
    }
}
