using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Vantor.Implementation;

/// <summary>The whole save at the end of one pass, in one file that shows whether it is whole.</summary>
/// <param name="Records">The text of every record.</param>
/// <param name="Deleted">Records that are gone, while their files may not be.</param>
/// <param name="Preferences">The changes of the settings that came with the pass.</param>
/// <param name="Replaced">The sum of what a record's file held before the pass: an earlier state, not a file that somebody has put there.</param>
sealed partial record SaveJournal(long Number, string PostFix, Dictionary<string, string> Records, List<string> Deleted, string? Preferences,
    Dictionary<string, string> Replaced)
{
    /// <summary>Stands for a line break inside a record. JSON never holds it.</summary>
    const char Break = '\u0001';

    /// <summary>The sum that <see cref="Write"/> gave with the text from which this journal was read.</summary>
    public string Sum { get; private init; } = "";

    /// <summary>Game time of the last change to any record.</summary>
    public long Time => Records.Values.Select(TimeOf).Append(0).Max();

    /// <summary>Game time of the last change to a record; 0 when its text doesn't tell.</summary>
    public static long TimeOf(string? record) =>
        ToNumber(TimeModified().Match(record ?? "").Value) is var time && TimerUtil.IsTimestamp(time) ? time : 0;

    [GeneratedRegex("""(?<="_timeModified":)\d+""")]
    private static partial Regex TimeModified();

    /// <summary>Gives a line for each entry, after one with the sum of all others.</summary>
    public string Write(out string sum)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{Number} {PostFix}\n");
        if (Preferences is not null) text.Append('*').Append(Preferences).Append('\n');
        foreach (var (id, replaced) in Replaced) text.Append('=').Append(id).Append('\t').Append(replaced).Append('\n');
        foreach (var id in Deleted) text.Append('-').Append(id).Append('\n');
        foreach (var (id, json) in Records) text.Append('+').Append(id).Append('\t').Append(json.Replace('\n', Break)).Append('\n');
        var body = text.ToString();
        sum = SumOf(body);
        return sum + "\n" + body;
    }

    /// <summary>Null for a journal that was cut off or damaged. A whole one may still come from anybody, and name any file.</summary>
    public static SaveJournal? Read(string text)
    {
        var (sum, body) = Split(text, '\n');
        if (SumOf(body) != sum) return null;
        var lines = body.Split('\n');
        var (number, postFix) = Split(lines[0], ' ');
        var journal = new SaveJournal(ToNumber(number), postFix, [], [], null, []) { Sum = sum };
        foreach (var line in lines[1..].Where(line => line != ""))
        {
            var (id, json) = Split(line[1..], '\t');
            if (line[0] == '+') journal.Records[id] = json.Replace(Break, '\n');
            else if (line[0] == '-') journal.Deleted.Add(id);
            else if (line[0] == '*') journal = journal with { Preferences = line[1..] };
            else if (line[0] == '=') journal.Replaced[id] = json;
        }
        return journal;
    }

    static long ToNumber(string text) => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static (string, string) Split(string line, char at)
    {
        var parts = line.Split(at, 2);
        return (parts[0], parts.Length > 1 ? parts[1] : "");
    }

    public static string SumOf(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
