using System.Text.Json;
using Engine.Core;

/// <summary>Arrays of records as JSON, in the form {"Items": [ … ]}.</summary>
public static class JsonArrayUtility
{
    public class Wrapper<T>
    {
        public T[] Items = [];
    }

    public static T[] FromJsonArray<T>(string json) => RecordJson.Read<Wrapper<T>>(json)?.Items ?? [];
    public static string ToJsonArray<T>(T[] array) => RecordJson.Write(new Wrapper<T> { Items = array });

    /// <summary>Reads each item over a copy of the original: what the item's JSON leaves out keeps the original's value.</summary>
    public static T[] FromJsonArrayOverwrite<T>(string json, T originalObject) where T : class
    {
        using var document = JsonDocument.Parse(json);
        if (!document.RootElement.TryGetProperty(nameof(Wrapper<>.Items), out var items)) return [];
        var original = RecordJson.Write(originalObject);
        return [.. items.EnumerateArray().Select(item =>
        {
            var copy = (T)RecordJson.Read(original, originalObject.GetType())!;
            RecordJson.Overlay(item.GetRawText(), copy);
            return copy;
        })];
    }
}
