using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Implementation;

/// <summary>The whole save at the end of one pass, in one file that shows whether it is whole.</summary>
/// <param name="Records">The text of every record.</param>
/// <param name="Deleted">Records that are gone, while their files may not be.</param>
/// <param name="Preferences">The changes of the settings that came with the pass.</param>
sealed record SaveJournal(long Number, string PostFix, Dictionary<string, string> Records, List<string> Deleted, string? Preferences)
{
    /// <summary>Stands for a line break inside a record. JSON never holds it.</summary>
    const char Break = '\u0001';

    /// <summary>One line for each thing, after one with the sum of all others.</summary>
    public string Write(out string sum)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{Number} {PostFix}\n");
        if (Preferences is not null) text.Append('*').Append(Preferences).Append('\n');
        foreach (var id in Deleted) text.Append('-').Append(id).Append('\n');
        foreach (var (id, json) in Records) text.Append('+').Append(id).Append('\t').Append(json.Replace('\n', Break)).Append('\n');
        var body = text.ToString();
        sum = Sum(body);
        return sum + "\n" + body;
    }

    /// <summary>Null for a journal that was cut off or damaged.</summary>
    public static SaveJournal? Read(string text, out string sum)
    {
        (sum, var body) = Split(text, '\n');
        if (Sum(body) != sum) return null;
        var lines = body.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var (number, postFix) = Split(lines[0], ' ');
        var journal = new SaveJournal(long.Parse(number, CultureInfo.InvariantCulture), postFix, [], [], null);
        foreach (var line in lines[1..])
        {
            var (id, json) = Split(line[1..], '\t');
            if (line[0] == '+') journal.Records[id] = json.Replace(Break, '\n');
            else if (line[0] == '-') journal.Deleted.Add(id);
            else if (line[0] == '*') journal = journal with { Preferences = line[1..] };
        }
        return journal;
    }

    static (string, string) Split(string line, char at)
    {
        var parts = line.Split(at, 2);
        return (parts[0], parts.Length > 1 ? parts[1] : "");
    }

    static string Sum(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
