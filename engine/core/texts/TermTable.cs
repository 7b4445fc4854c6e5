/*
 * Holds the texts of one table, either built in memory by Of or read from a ".terms.csv" asset.
 * Read takes its rows from Cells, makes the first one the heading and reports mistakes to the
 * asset file while it goes on. Terms then finds its language among the Columns and picks that cell
 * from each of the Rows.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Engine.Core;

/// <summary>Texts by term: the columns are Term, Description and one for each language.</summary>
public sealed partial class TermTable : Asset
{
    /// <summary>
    /// Term first, then description and texts. A row may be shorter than Columns, so Terms checks
    /// its length before it takes a cell.
    /// </summary>
    readonly List<string[]> rows = [];

    internal string[] Columns { get; private set; } = [];
    internal IReadOnlyList<string[]> Rows => rows;

    /// <summary>Texts in one language.</summary>
    public static TermTable Of(string language, IEnumerable<(string Term, string Description, string Text)> rows)
    {
        var table = new TermTable { Columns = ["Term", "Description", language] };
        table.rows.AddRange(rows.Select(row => (string[])[row.Term, row.Description, row.Text]));
        return table;
    }

    [BeforeFirstScene(-100)]
    static void Register() => Assets.Register(".terms.csv", Read);

    static TermTable Read(AssetFile file)
    {
        var table = new TermTable();
        var seen = new HashSet<string>();
        foreach (var (line, cells) in Cells(file.ReadText()))
            if (table.Columns.Length == 0)
            {
                // Even a wrong heading is kept after the report, so the next row isn't taken for
                // one.
                table.Columns = cells;
                if (cells is not ["Term", "Description", _, ..])
                    file.Report(line, 1, "the columns are Term, Description and one for each language");
            }
            else if (cells.Length > table.Columns.Length)
                file.Report(line, 1, $"\"{cells[0]}\" has {cells.Length} cells in {table.Columns.Length} columns; a text with a comma stands in quotes");
            else if (cells[0].Length > 0)
            {
                // A repeated term is reported but still added; in Terms its later text wins.
                if (!seen.Add(cells[0]))
                    file.Report(line, 1, $"the term \"{cells[0]}\" stands here twice");
                table.rows.Add(cells);
                foreach (var text in cells.Skip(2))
                    foreach (Match sprite in SpriteTag().Matches(text)) file.CheckPicture(sprite.Groups[1].Value, line, 1);
            }
        return table;
    }

    [GeneratedRegex("<sprite=([^>]+)>")]
    private static partial Regex SpriteTag();

    /// <summary>The rows of a comma-separated text. What stands in quotes may hold commas, line breaks and doubled quotes.</summary>
    static IEnumerable<(int Line, string[] Cells)> Cells(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var line = 1;
        var start = 1;
        var quoted = false;
        for (var i = 0; i <= text.Length; i++)
        {
            // A line break is imagined after the end, so the last row needs none, and a quote left
            // open ends there too.
            var c = i < text.Length ? text[i] : '\n';
            if (c == '\n')
                line++;
            if (quoted && i < text.Length)
            {
                if (c != '"')
                    cell.Append(c);
                else if (i + 1 < text.Length && text[i + 1] == '"')
                    cell.Append(text[i++]);
                else
                    quoted = false;
            }
            else if (c == '"' && cell.Length == 0)
                quoted = true;
            else if (c is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (c != '\n')
                    continue;
                // Rows with nothing but empty cells are left out.
                if (cells.Exists(s => s.Length > 0))
                    yield return (start, [.. cells]);
                cells.Clear();
                start = line;
            }
            else if (c != '\r')
                cell.Append(c);
        }
    }
}
