/*
 * Turns JSON into plain objects by walking the parsed document from its root and calling itself
 * for each member and element.
 */
using System.Text.Json;

namespace Engine.Core;

/// <summary>JSON without a class: dictionaries, lists, long, double, bool and text.</summary>
public static class JsonTree
{
    public static object? Read(string json)
    {
        // Malformed text throws a JsonException. The document is disposed on return, so the tree
        // must hold no JsonElement.
        using var document = JsonDocument.Parse(json);
        return Read(document.RootElement);
    }

    internal static object? Read(JsonElement json)
    {
        switch (json.ValueKind)
        {
            case JsonValueKind.Object:
                var map = new Dictionary<string, object?>();
                // When a name stands twice, the last one wins.
                foreach (var member in json.EnumerateObject())
                    map[member.Name] = Read(member.Value);
                return map;
            case JsonValueKind.Array: return json.EnumerateArray().Select(Read).ToList();
            case JsonValueKind.String: return json.GetString();
            // 3 becomes a long, 3.0 and 1e2 a double. Without the cast to object both branches
            // would turn into double.
            case JsonValueKind.Number: return json.TryGetInt64(out var whole) ? whole : (object)json.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }
}
