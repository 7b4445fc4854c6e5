/*
 * Writes objects as JSON and reads them back, led by the kind that DataType gives each type.
 * Writing goes back and forth between WriteFields, for the members of an object, and WriteValue,
 * for one value, until WriteSimple ends it with a number, bool, null or text. Reading is handed to
 * a RecordReader, which gets the asset file only when an authored record is filled. The outermost
 * object is treated apart: an engine object there is written and read by its fields, but as a path
 * wherever a field points to it.
 */
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine.Core;

/// <summary>Data fields by exact name: saves, authored records, configurations.</summary>
public static class RecordJson
{
    public static string Write(object value, bool indented = false)
    {
        using var text = new MemoryStream();
        // The inner using must end before the text is taken, since disposing the writer flushes
        // it. The encoder leaves letters such as "é" readable where the default would write an
        // escape.
        using (var json = new Utf8JsonWriter(text, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, Indented = indented }))
        {
            var type = DataType.Of(value.GetType());
            // WriteValue would put down only a path for a reference, so the outermost object goes
            // straight to its fields. So does a type that can't be data.
            if (type is null or { Kind: DataKind.Reference })
                WriteFields(json, value);
            else
                WriteValue(json, value, type, type.Type.Name);
        }
        // The buffer is usually longer than what was written, so Length must bound it.
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    public static T? Read<T>(string json) => (T?)Read(json, typeof(T));

    public static object? Read(string json, Type type)
    {
        var reader = new RecordReader(Encoding.UTF8.GetBytes(json));
        var dataType = DataType.Of(type);
        // The same split as in Write. The new object needs a constructor without parameters, which
        // may be private, and keys missing from the JSON leave what it set.
        return dataType is null or { Kind: DataKind.Reference }
            ? reader.ReadInto(Activator.CreateInstance(type, nonPublic: true)!)
            : reader.Read(dataType);
    }

    /// <summary>Lays the given keys over an object; all others keep their value.</summary>
    public static void Overlay(string json, object target) => new RecordReader(Encoding.UTF8.GetBytes(json)).ReadInto(target);

    /// <summary>Reads an authored record. Its mistakes are reported, and what they concern is left out.</summary>
    internal static void Fill(object record, AssetFile file)
    {
        using var bytes = new MemoryStream();
        using (var stream = file.Open())
            stream.CopyTo(bytes);
        new RecordReader(bytes.ToArray(), file).ReadInto(record);
    }

    static void WriteFields(Utf8JsonWriter json, object record)
    {
        json.WriteStartObject();
        // The order is that of DataFields, base class first. Events are skipped along with their
        // name, so the JSON has no key for them.
        foreach (var field in DataFields.Of(record.GetType()))
            if (field.DataType.Kind != DataKind.Event)
            {
                json.WritePropertyName(field.Name);
                // The place, such as "Door.Speed", serves only the message of WriteSimple when a
                // number can't be written.
                WriteValue(json, field.Get(record), field.DataType, $"{record.GetType().Name}.{field.Name}");
            }
        json.WriteEndObject();
    }

    /// <summary>
    /// Null depends on the kind: text becomes "", a list [], a map {}, a reference "", and a record
    /// or simple value null.
    /// </summary>
    static void WriteValue(Utf8JsonWriter json, object? value, DataType type, string place)
    {
        switch (type.Kind)
        {
            case DataKind.Text:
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
                        // The cast holds because DataType accepts only maps with text keys.
                        json.WritePropertyName((string)entry.Key);
                        WriteValue(json, entry.Value, type.Element, place);
                    }
                json.WriteEndObject();
                break;
            case DataKind.Reference:
                json.WriteStringValue(PathOf(value));
                break;
            // A null record doesn't match and goes on to the default branch, which writes null.
            case DataKind.Record when value is not null:
                WriteFields(json, value);
                break;
            default:
                WriteSimple(json, value, place);
                break;
        }
    }

    /// <summary>Empty for what no file holds.</summary>
    static string PathOf(object? reference) => reference switch
    {
        Asset asset => asset.Path,
        SceneObject root => Array.Find(Assets.Loaded<SceneFile>(), file => file.HasPrototype(root))?.Source.Path ?? "",
        _ => "",
    };

    /// <summary>
    /// The first matching case wins, so the tests for numbers that aren't finite must stay above
    /// the plain float and double cases.
    /// </summary>
    static void WriteSimple(Utf8JsonWriter json, object? value, string place)
    {
        switch (value)
        {
            case null: json.WriteNullValue(); break;
            case bool b: json.WriteBooleanValue(b); break;
            // Enums are stored by number, so changing the numbers of an enum changes what stored
            // data means. A ulong enum has its own case because a value above long.MaxValue would
            // overflow in ToInt64.
            case Enum e when Enum.GetUnderlyingType(e.GetType()) == typeof(ulong): json.WriteNumberValue(Convert.ToUInt64(e)); break;
            case Enum e: json.WriteNumberValue(Convert.ToInt64(e)); break;
            case float n when !float.IsFinite(n): throw new JsonException($"{place} is {n}, which JSON can't hold");
            case double n when !double.IsFinite(n): throw new JsonException($"{place} is {n}, which JSON can't hold");
            case float n: json.WriteNumberValue(n); break;
            case double n: json.WriteNumberValue(n); break;
            case decimal n: json.WriteNumberValue(n); break;
            // Kept apart from the other whole numbers for the same overflow.
            case ulong n: json.WriteNumberValue(n); break;
            case byte or sbyte or short or ushort or int or uint or long: json.WriteNumberValue(Convert.ToInt64(value)); break;
            // What JSON has no form for becomes text that the type's parser reads back: a Vector3
            // of 1, 2 and 3 is "1 2 3".
            default: json.WriteStringValue(DataType.Format(value)); break;
        }
    }
}
