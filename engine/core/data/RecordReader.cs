using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine.Core;

/// <summary>Reads one JSON text into data fields, from its start to its end.</summary>
/// <param name="file">The content file that the text is from. Without one, a wrong value is an exception and an unknown key is nothing.</param>
/// <param name="taker">Set when another record takes its fields from this text.</param>
sealed class RecordReader(byte[] bytes, AssetFile? file = null, RecordReader.Taker? taker = null)
{
    /// <param name="From">The path by which it names the text.</param>
    /// <param name="Words">What it has in place of some words.</param>
    /// <param name="Own">The fields that it writes itself, each after those around it: "data.price.".</param>
    /// <param name="Place">Line and column where it says so. Mistakes are told there.</param>
    internal sealed record Taker(string From, Dictionary<string, string> Words, HashSet<string> Own, (int Line, int Column) Place);

    const string FromKey = "from", WithKey = "with";
    static readonly object nothing = new();

    /// <summary>The fields that are being read, one within the other, as Own has them.</summary>
    string around = "";

    public object? Read(DataType type)
    {
        var json = Start();
        var value = ReadValue(ref json, type, null, type.Type.Name);
        End(ref json);
        return value;
    }

    public object ReadInto(object target)
    {
        var json = Start();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"a {target.GetType().Name} stands in braces");
        if (file is not null)
            TakeFields(ref json, target);
        ReadFields(ref json, target);
        End(ref json);
        return target;
    }

    Utf8JsonReader Start()
    {
        ReadOnlySpan<byte> text = bytes;
        if (text.StartsWith(Encoding.UTF8.Preamble))
            text = text[Encoding.UTF8.Preamble.Length..];
        var options = file is null ? default : new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
        var json = new Utf8JsonReader(text, options);
        json.Read();
        return json;
    }

    // A second value after the first is an error, which only this last step finds.
    static void End(ref Utf8JsonReader json) => json.Read();

    /// <summary>
    /// An authored record may begin with "from", the path of another of its class, and then have all fields of that one but those that
    /// it writes itself. "with" comes next, and names words of the other that are to be replaced: an id by its own.
    /// </summary>
    void TakeFields(ref Utf8JsonReader json, object target)
    {
        var next = json;
        if (!next.Read() || next.TokenType != JsonTokenType.PropertyName || !next.ValueTextEquals(FromKey))
            return;
        next.Read();
        var place = json = next;
        var path = next.TokenType == JsonTokenType.String ? next.GetString()! : "";
        var words = new Dictionary<string, string>();
        if (next.Read() && next.TokenType == JsonTokenType.PropertyName && next.ValueTextEquals(WithKey))
        {
            next.Read();
            words = ReadValue(ref next, DataType.Of(words.GetType())!, null, WithKey) as Dictionary<string, string> ?? words;
            json = next;
        }

        if (taker is not null)
            Report(ref place, $"\"{taker.From}\" takes its own fields from \"{path}\": name that one");
        else if (file!.Find(target.GetType(), path) is not { } other)
            Report(ref place, $"no {target.GetType().Name} \"{path}\"{file.Suggest(target.GetType(), path)}");
        else
        {
            var text = other.ReadText();
            foreach (var word in words.Keys.Where(word => !text.Contains(word, StringComparison.Ordinal)))
                Report(ref place, $"\"{path}\" has no \"{word}\" to replace");
            var own = new HashSet<string>();
            next = json;
            AddFields(ref next, "", own);
            new RecordReader(Encoding.UTF8.GetBytes(text), file, new Taker(path, words, own, PlaceOf(ref place))).ReadInto(target);
        }
    }

    static void AddFields(ref Utf8JsonReader json, string around, HashSet<string> fields)
    {
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var name = around + json.GetString() + ".";
            json.Read();
            if (json.TokenType == JsonTokenType.StartObject)
                AddFields(ref json, name, fields);
            else
            {
                fields.Add(name);
                json.Skip();
            }
        }
    }

    string TextOf(ref Utf8JsonReader json)
    {
        var text = json.GetString()!;
        if (taker is not null)
            foreach (var (word, own) in taker.Words)
                text = text.Replace(word, own, StringComparison.Ordinal);
        return text;
    }

    void ReadFields(ref Utf8JsonReader json, object target)
    {
        var type = target.GetType();
        var outer = around;
        while (json.Read() && json.TokenType != JsonTokenType.EndObject)
        {
            var name = json.GetString()!;
            var field = DataFields.Find(type, name, exact: true);
            if (field is null && file is not null)
                Report(ref json, $"{type.Name} has no field \"{name}\"{(name is FromKey or WithKey ? $"; a record begins with \"{FromKey}\", and \"{WithKey}\" comes next"
                    : ContentProblem.Suggest(name, DataFields.Of(type).Select(f => f.Name)))}");
            json.Read();
            around = taker is null ? "" : outer + name + ".";
            if (field is null or { DataType.Kind: DataKind.Event } || taker?.Own.Contains(around) == true)
                json.Skip();
            // A null can't stand for a plain number: the constructor's value stays.
            else if (json.TokenType == JsonTokenType.Null && field.Type.IsValueType && Nullable.GetUnderlyingType(field.Type) is null)
                continue;
            else if (ReadValue(ref json, field.DataType, field.DataType.Kind == DataKind.Record ? field.Get(target) : null, $"{type.Name}.{name}") is var value
                && value != nothing)
                field.Set(target, value);
        }
    }

    object? ReadValue(ref Utf8JsonReader json, DataType type, object? present, string place)
    {
        if (json.TokenType == JsonTokenType.Null)
            return type.Kind switch
            {
                DataKind.Text => "",
                DataKind.List or DataKind.Map => type.Create(),
                _ => type.Type.IsValueType && Nullable.GetUnderlyingType(type.Type) is null ? type.Create() : null,
            };
        switch (type.Kind)
        {
            case DataKind.List when json.TokenType == JsonTokenType.StartArray:
                var elements = new List<object?>();
                while (json.Read() && json.TokenType != JsonTokenType.EndArray)
                    if (type.Element.Kind == DataKind.Reference && json.TokenType == JsonTokenType.String && TextOf(ref json).EndsWith('/') && file is not null)
                        elements.AddRange(ReadFolder(ref json, type.Element.Type));
                    else if (ReadValue(ref json, type.Element, null, place) is var element && element != nothing)
                        elements.Add(element);
                return type.ListOf(elements);
            case DataKind.Map when json.TokenType == JsonTokenType.StartObject:
                var map = (IDictionary)type.Create();
                while (json.Read() && json.TokenType != JsonTokenType.EndObject)
                {
                    var key = TextOf(ref json);
                    json.Read();
                    if (ReadValue(ref json, type.Element, null, place) is var entry && entry != nothing)
                        map[key] = entry;
                }
                return map;
            case DataKind.Record when json.TokenType == JsonTokenType.StartObject:
                var record = present ?? type.Create();
                ReadFields(ref json, record);
                return record;
            case DataKind.Reference when json.TokenType == JsonTokenType.String:
                return ReadReference(ref json, type.Type, TextOf(ref json));
            case DataKind.Text when json.TokenType == JsonTokenType.String:
                return TextOf(ref json);
            case DataKind.Text when json.TokenType == JsonTokenType.Number:
                return Encoding.UTF8.GetString(json.ValueSpan);
            case DataKind.Value when ReadSimple(ref json, type) is { } value:
                return value;
        }
        var isOpen = json.TokenType is JsonTokenType.StartArray or JsonTokenType.StartObject;
        var problem = $"{place} takes {type.Describe()}, not {(isOpen ? "a list or record" : $"\"{Encoding.UTF8.GetString(json.ValueSpan)}\"")}";
        if (file is null)
            throw new JsonException(problem);
        Report(ref json, problem);
        json.Skip();
        return nothing;
    }

    object? ReadReference(ref Utf8JsonReader json, Type type, string path)
    {
        if (path.Length == 0)
            return null;
        var found = file is null ? Assets.Load(type, path) : file.Load(type, path);
        // A file that is there but broken has been reported by its own name.
        if (found is null && file is not null && !file.Has(type, path))
            Report(ref json, $"no {Describe(type)} \"{path}\"{file.Suggest(type, path)}");
        return found;
    }

    /// <summary>Of "any asset that holds such a record" the record is what matters.</summary>
    static string Describe(Type type) => type.IsGenericType ? Describe(type.GenericTypeArguments[0]) : type.Name;

    /// <summary>A list of assets may name a folder, with a slash at its end: all in it that fit.</summary>
    List<object> ReadFolder(ref Utf8JsonReader json, Type type)
    {
        var folder = TextOf(ref json);
        var found = file!.LoadFolder(type, folder).ToList();
        if (found.Count == 0)
            Report(ref json, $"no {Describe(type)} in \"{folder}\"");
        return found;
    }

    object? ReadSimple(ref Utf8JsonReader json, DataType type)
    {
        var text = json.TokenType switch
        {
            JsonTokenType.String => TextOf(ref json),
            JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => Encoding.UTF8.GetString(json.ValueSpan),
            _ => null,
        };
        if (text is null)
            return null;
        var value = type.Parse!(text);
        // JSON has no word for such a number, so it could never be written again.
        if (value is double.NaN or double.PositiveInfinity or double.NegativeInfinity or float.NaN or float.PositiveInfinity or float.NegativeInfinity)
            return null;
        // Other writers give whole numbers as 5.0 or 5e3.
        return value ?? (decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) && n == decimal.Truncate(n)
            ? type.Parse(decimal.Truncate(n).ToString("0", CultureInfo.InvariantCulture)) : null);
    }

    void Report(ref Utf8JsonReader json, string text)
    {
        var (line, column) = PlaceOf(ref json);
        file!.Report(line, column, text);
    }

    (int Line, int Column) PlaceOf(ref Utf8JsonReader json)
    {
        if (taker is not null)
            return taker.Place;
        var before = bytes.AsSpan(0, (int)json.TokenStartIndex);
        return (before.Count((byte)'\n') + 1, before.Length - before.LastIndexOf((byte)'\n'));
    }
}
