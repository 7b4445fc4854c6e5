using System.Text.Json;

namespace Engine.Core;

/// <summary>
/// Small records that belong together share one file, "name.records.json". Each stands there under the name that a file
/// of its own would have, "sofa.Furniture": it is found as if the sheet were a folder, at "name/sofa".
/// </summary>
static class RecordSheet
{
    const string Ending = ".records.json";

    internal static bool Is(string file) => file.EndsWith(Ending, StringComparison.Ordinal);

    internal static List<(string Name, Func<Stream> Open)> Read(string file, Stream stream)
    {
        using var text = new MemoryStream();
        using (stream)
            stream.CopyTo(text);
        var bytes = text.ToArray();
        var json = new Utf8JsonReader(bytes, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        if (!json.Read() || json.TokenType != JsonTokenType.StartObject)
            throw new JsonException("a sheet holds \"name.Class\": { … }");
        var records = new List<(string, Func<Stream>)>();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var name = $"{file[..^Ending.Length]}/{json.GetString()}.json";
            json.Read();
            var start = (int)json.TokenStartIndex;
            json.Skip();
            var end = (int)json.BytesConsumed;
            records.Add((name, () => new MemoryStream(Only(bytes, start, end))));
        }
        return records;
    }

    /// <summary>The bytes of one record, with blanks in place of all that stands before it: its mistakes are then told at their real line and column.</summary>
    static byte[] Only(byte[] sheet, int start, int end)
    {
        var record = sheet[..end];
        foreach (ref var letter in record.AsSpan(0, start))
            if (letter != '\n')
                letter = (byte)' ';
        return record;
    }
}
