/*
 * Walks through the text once, gathering characters into a cell, cells into a row and rows into
 * the result. Quotes switch the mode, and commas and line ends separate only outside them.
 */
using System.Text;

namespace StorySequence;

/// <summary>Splits comma-separated text. Blank lines and the indent of later lines are dropped; nothing else is trimmed.</summary>
public class CSVReader
{
    public enum ParsingMode { None, OutQuote, InQuote }

    public List<List<string>> ParseCSV(string text)
    {
        List<List<string>> rows = [];
        List<string> row = [];
        var cell = new StringBuilder();
        var (mode, skipsWhitespace) = (ParsingMode.OutQuote, false);
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            // After a row this swallows the second half of \r\n too, which would otherwise end an
            // empty row.
            if (skipsWhitespace && char.IsWhiteSpace(c)) continue;
            skipsWhitespace = false;
            if (mode == ParsingMode.InQuote)
            {
                // A doubled quote inside quotes stands for one: "a ""b""" is read as a "b".
                if (c != '"') cell.Append(c);
                else if (i + 1 < text.Length && text[i + 1] == '"') cell.Append(text[i++]);
                else mode = ParsingMode.OutQuote;
            }
            else if (c == '"') mode = ParsingMode.InQuote;
            else if (c == ',') EndCell();
            else if (c is '\r' or '\n') EndRow();
            else cell.Append(c);
        }
        // The last row may lack a line end.
        if (row.Count > 0 || cell.Length > 0) EndRow();
        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            rows.Add(row);
            // The result holds the old list, so clearing it instead would empty the stored row.
            row = [];
            skipsWhitespace = true;
        }
    }
}
