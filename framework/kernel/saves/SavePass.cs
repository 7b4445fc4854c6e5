using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Implementation;

/// <summary>All that one save pass changes, as texts.</summary>
sealed class SavePass
{
    public string PostFix = "";
    public Dictionary<string, string> Texts = [];
    public List<string> Deleted = [];
    /// <summary>Settings that are progress; null for one that is not there.</summary>
    public Dictionary<string, int?> Preferences = [];

    /// <summary>Registered again when the pass fails.</summary>
    public KeyValuePair<string, ISavedData>[] Records = [];
    public readonly List<Exception> Failures = [];

    /// <summary>Of the journal it was read from.</summary>
    public long Number { get; private init; }

    /// <summary>One line for each thing, after one with the sum of all others.</summary>
    public string ToJournal(long number)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{number} {PostFix}\n");
        foreach (var (key, value) in Preferences) text.Append(CultureInfo.InvariantCulture, $"={key}\t{value}\n");
        foreach (var id in Deleted) text.Append('-').Append(id).Append('\n');
        foreach (var (id, json) in Texts) text.Append('+').Append(id).Append('\t').Append(json).Append('\n');
        var body = text.ToString();
        return Sum(body) + "\n" + body;
    }

    /// <summary>Null for a journal that was cut off or damaged.</summary>
    public static SavePass? FromJournal(string journal)
    {
        var end = journal.IndexOf('\n', StringComparison.Ordinal);
        if (end < 0 || Sum(journal[(end + 1)..]) != journal[..end]) return null;
        var lines = journal[(end + 1)..].Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var (number, postFix) = Split(lines[0], ' ');
        var pass = new SavePass { Number = long.Parse(number, CultureInfo.InvariantCulture), PostFix = postFix };
        foreach (var line in lines[1..])
        {
            var (key, value) = Split(line[1..], '\t');
            if (line[0] == '+') pass.Texts[key] = value;
            else if (line[0] == '-') pass.Deleted.Add(key);
            else pass.Preferences[key] = value == "" ? null : int.Parse(value, CultureInfo.InvariantCulture);
        }
        return pass;
    }

    /// <summary>Adds what an earlier pass did and this one did not do again.</summary>
    public void Follow(SavePass earlier)
    {
        foreach (var (id, text) in earlier.Texts)
            if (!Deleted.Contains(id)) Texts.TryAdd(id, text);
        Deleted.AddRange(earlier.Deleted.Where(id => !Texts.ContainsKey(id) && !Deleted.Contains(id)));
    }

    static (string, string) Split(string line, char at)
    {
        var parts = line.Split(at, 2);
        return (parts[0], parts.Length > 1 ? parts[1] : "");
    }

    static string Sum(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
