/*
 * Turns objects into JSON and back through the data fields that DataFields lists for their class.
 * Write and Read first ask DataType.Of for the kind of the outermost type; with no kind, or with a
 * reference, they work on its fields, otherwise on one plain value. From there WriteFields and
 * WriteValue call each other down the tree, and ReadFields and ReadValue do the same on the way
 * back. The reader passes one Utf8JsonReader by ref, so each step must leave it on the last token
 * of the value it took.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine.Core;

/// <summary>Data fields by exact name: saves, authored records, configurations.</summary>
public static class RecordJson
{
    public static string Write(object value, bool indented = false)
    {
        // The inner using must close before the bytes are taken, as disposing the writer flushes
        // what it still holds. GetBuffer gives the whole buffer, which may be longer than the
        // text, hence the cut at Length.
        using var text = new MemoryStream();
        using (var json = new Utf8JsonWriter(text, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Indented = indented }))
        {
            var type = DataType.Of(value.GetType());
            // An asset at the top is written out field by field; through WriteValue it would
            // shrink to its path.
            if (type is null or { Kind: DataKind.Reference })
                WriteFields(json, value);
            else
                WriteValue(json, value, type, type.Type.Name);
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    public static T? Read<T>(string json) => (T?)Read(json, typeof(T));

    public static object? Read(string json, Type type)
    {
        // The same split as in Write. An object read by its fields needs a constructor without
        // parameters, which may be private.
        var reader = new Reader(json);
        var dataType = DataType.Of(type);
        return dataType is null or { Kind: DataKind.Reference }
            ? reader.ReadInto(Activator.CreateInstance(type, nonPublic: true)!)
            : reader.Read(dataType);
    }

    /// <summary>Lays the given keys over an object; all others keep their value.</summary>
    public static void Overlay(string json, object target) => new Reader(json).ReadInto(target);

    static void WriteFields(Utf8JsonWriter json, object record)
    {
        json.WriteStartObject();
        // Event fields are left out here and skipped by ReadFields.
        foreach (var field in DataFields.Of(record.GetType()))
            if (field.DataType.Kind != DataKind.Event)
            {
                json.WritePropertyName(field.Name);
                WriteValue(json, field.Get(record), field.DataType, $"{record.GetType().Name}.{field.Name}");
            }
        json.WriteEndObject();
    }

    /// <summary>
    /// The place names the field for error messages; elements of a list or map pass on that of the
    /// field holding them, without an index.
    /// </summary>
    static void WriteValue(Utf8JsonWriter json, object? value, DataType type, string place)
    {
        switch (type.Kind)
        {
            case DataKind.Text:
                // Null texts, lists and maps are written as "", [] and {}, so null and empty are
                // the same after a round trip. A null record falls through to WriteSimple and
                // stays null.
                json.WriteStringValue((string?)value ?? "");
                break;
            case DataKind.List:
                json.WriteStartArray();
                foreach (var element in (IList?)value ?? Array.Empty<object>())
                    WriteValue(json, element, type.Element, place);
                json.WriteEndArray();
                break;
            case DataKind.Map:
                json.WriteStartObject();
                if (value is IDictionary map)
                    foreach (DictionaryEntry entry in map)
                    {
                        // Keys must be strings; the cast throws on others.
                        json.WritePropertyName((string)entry.Key);
                        WriteValue(json, entry.Value, type.Element, place);
                    }
                json.WriteEndObject();
                break;
            case DataKind.Reference:
                // Only the path is stored, and ReadValue loads the asset again by it.
                json.WriteStringValue(value is Asset asset ? asset.Path : "");
                break;
            case DataKind.Record when value is not null:
                WriteFields(json, value);
                break;
            default:
                WriteSimple(json, value, place);
                break;
        }
    }

    static void WriteSimple(Utf8JsonWriter json, object? value, string place)
    {
        switch (value)
        {
            case null: json.WriteNullValue(); break;
            case bool b: json.WriteBooleanValue(b); break;
            // ToInt64 would overflow on ulong enum values above long.MaxValue, so these go first.
            case Enum e when Enum.GetUnderlyingType(e.GetType()) == typeof(ulong): json.WriteNumberValue(Convert.ToUInt64(e)); break;
            case Enum e: json.WriteNumberValue(Convert.ToInt64(e)); break;
            // Must stand before the plain float and double cases, which would otherwise take NaN
            // and infinity and fail without naming the field.
            case float n when !float.IsFinite(n): throw new JsonException($"{place} is {n}, which JSON can't hold");
            case double n when !double.IsFinite(n): throw new JsonException($"{place} is {n}, which JSON can't hold");
            case float n: json.WriteNumberValue(n); break;
            case double n: json.WriteNumberValue(n); break;
            case decimal n: json.WriteNumberValue(n); break;
            case ulong n: json.WriteNumberValue(n); break;
            case byte or sbyte or short or ushort or int or uint or long: json.WriteNumberValue(Convert.ToInt64(value)); break;
            default: json.WriteStringValue(DataType.Format(value)); break;
        }
    }

    /// <summary>Reads one text from its start to its end.</summary>
    sealed class Reader(string text)
    {
        readonly byte[] bytes = Encoding.UTF8.GetBytes(text);

        public object? Read(DataType type)
        {
            var json = Start();
            var value = ReadValue(ref json, type, null, type.Type.Name);
            End(ref json);
            return value;
        }

        /// <summary>
        /// Changes the target in place. Fields set before a mistake is met keep their new values,
        /// and text after the closing brace is found only once all fields are set.
        /// </summary>
        public object ReadInto(object target)
        {
            var json = Start();
            if (json.TokenType != JsonTokenType.StartObject)
                throw new JsonException($"expected a {target.GetType().Name} in braces");
            ReadFields(ref json, target);
            End(ref json);
            return target;
        }

        /// <summary>
        /// Moves to the first token, as ReadValue expects to stand on one. Empty text throws here.
        /// </summary>
        Utf8JsonReader Start()
        {
            var json = new Utf8JsonReader(bytes);
            json.Read();
            return json;
        }

        // A second value after the first is an error, which only this last step finds.
        static void End(ref Utf8JsonReader json) => json.Read();

        void ReadFields(ref Utf8JsonReader json, object target)
        {
            while (json.Read() && json.TokenType != JsonTokenType.EndObject)
            {
                var field = DataFields.Find(target.GetType(), json.GetString()!, exact: true);
                json.Read();
                // Skip passes over a whole object or array and does nothing on a plain value, so
                // unknown keys are harmless.
                if (field is null or { DataType.Kind: DataKind.Event })
                    json.Skip();
                else if (json.TokenType != JsonTokenType.Null || !field.Type.IsValueType || Nullable.GetUnderlyingType(field.Type) is not null)
                    field.Set(target, ReadValue(ref json, field.DataType, field.Get(target), $"{target.GetType().Name}.{field.Name}"));
            }
        }

        object? ReadValue(ref Utf8JsonReader json, DataType type, object? present, string place)
        {
            // Value types get here with null only as an outermost value or as elements: [1,null]
            // read as ints gives type.Create() for the second.
            if (json.TokenType == JsonTokenType.Null)
                return type.Kind switch
                {
                    DataKind.Text => "",
                    DataKind.List or DataKind.Map => type.Create(),
                    _ when type.Type.IsValueType && Nullable.GetUnderlyingType(type.Type) is null => type.Create(),
                    _ => null,
                };
            switch (type.Kind)
            {
                case DataKind.List when json.TokenType == JsonTokenType.StartArray:
                    var elements = new List<object?>();
                    // Elements get no present value, so a list in the text replaces the old one
                    // whole instead of merging with it.
                    while (json.Read() && json.TokenType != JsonTokenType.EndArray)
                        elements.Add(ReadValue(ref json, type.Element, null, place));
                    return type.ListOf(elements);
                case DataKind.Map when json.TokenType == JsonTokenType.StartObject:
                    var map = (IDictionary)type.Create();
                    while (json.Read() && json.TokenType != JsonTokenType.EndObject)
                    {
                        var key = json.GetString()!;
                        json.Read();
                        // Of two equal keys the later one wins.
                        map[key] = ReadValue(ref json, type.Element, null, place);
                    }
                    return map;
                case DataKind.Record when json.TokenType == JsonTokenType.StartObject:
                    // Keys missing from the text keep what the present record holds; a new one is
                    // made only where there was none.
                    var record = present ?? type.Create();
                    ReadFields(ref json, record);
                    return record;
                case DataKind.Reference when json.TokenType == JsonTokenType.String:
                    return json.GetString() is { Length: > 0 } path ? Assets.Load(type.Type, path) : null;
                case DataKind.Text when json.TokenType == JsonTokenType.String:
                    return json.GetString();
                case DataKind.Text when json.TokenType == JsonTokenType.Number:
                    // The digits are taken as written: 1.50 becomes "1.50".
                    return Encoding.UTF8.GetString(json.ValueSpan);
                // A text that doesn't parse gives null, fails this guard and ends at the exception
                // below, like any token that doesn't suit its kind.
                case DataKind.Value when ReadSimple(ref json, type) is { } value:
                    return value;
            }
            var found = json.TokenType is JsonTokenType.StartArray or JsonTokenType.StartObject ? json.TokenType.ToString() : Encoding.UTF8.GetString(json.ValueSpan);
            throw new JsonException($"{place} takes a {type.Type.Name}, not '{found}'");
        }

        /// <summary>
        /// Quoted numbers are parsed like bare ones. Where the type refuses 5e3, decimal reads it
        /// as 5000 and "5000" is tried; 5.5 differs from its truncated 5 and gives null, as does a
        /// number beyond the range of decimal.
        /// </summary>
        static object? ReadSimple(ref Utf8JsonReader json, DataType type)
        {
            var text = json.TokenType switch
            {
                JsonTokenType.String => json.GetString()!,
                JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => Encoding.UTF8.GetString(json.ValueSpan),
                _ => null,
            };
            if (text is null)
                return null;
            // Other writers give whole numbers as 5.0 or 5e3.
            return type.Parse!(text) ?? (decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) && n == decimal.Truncate(n)
                ? type.Parse(decimal.Truncate(n).ToString("0", CultureInfo.InvariantCulture)) : null);
        }
    }
}
