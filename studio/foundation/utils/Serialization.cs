using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using System.Text.Json;
using Engine.Core;

namespace Bellhaven;

static partial class Utils
{
    public static class Serialization
    {
        public static string ByteArrayToString(byte[] bytes) => Convert.ToBase64String(bytes);
        public static byte[] StringToByteArray(string text) => Convert.FromBase64String(text);

        /// <summary>Reads an object that an old version kept whole, in a binary form that named the classes to make. None is made: it comes as JSON would.</summary>
        /// <exception cref="Exception">It can't be read, for one of many reasons.</exception>
        public static object? ByteArrayToObject(byte[] bytes)
        {
            // A damaged object may contain itself, or a list without end.
            var left = bytes.Length;
            return Plain(NrbfDecoder.Decode(new MemoryStream(bytes)));

            object? Plain(object? value)
            {
                RuntimeHelpers.EnsureSufficientExecutionStack();
                if (left-- == 0) throw new SerializationException("The object has no end.");
                return value switch
                {
                    ClassRecord map when map.TypeName.FullName.StartsWith("System.Collections.Generic.Dictionary`2", StringComparison.Ordinal) =>
                        (map.HasMember("KeyValuePairs") ? Items(map.GetArrayRecord("KeyValuePairs")) : []).Cast<ClassRecord>()
                            .ToDictionary(pair => $"{Plain(pair.GetRawValue("key"))}", pair => Plain(pair.GetRawValue("value"))),
                    ClassRecord list when list.HasMember("_items") => Items(list.GetArrayRecord("_items")).Take(list.GetInt32("_size")).Select(Plain).ToList(),
                    ClassRecord number when number.HasMember("value__") => number.GetRawValue("value__"),
                    ClassRecord other => other.MemberNames.ToDictionary(name => name, name => Plain(other.GetRawValue(name))),
                    ArrayRecord array => Items(array).Select(Plain).ToList(),
                    SerializationRecord => throw new SerializationException($"{value.GetType().Name} is not read."),
                    _ => value,
                };
            }

            SerializationRecord?[] Items(ArrayRecord? array) =>
                array is SZArrayRecord<SerializationRecord> objects && objects.Length <= left ? objects.GetArray() : throw new SerializationException("The list is not read.");
        }

        /// <returns>Null when the text holds no such object, or none of that kind.</returns>
        public static T? ByteArrayStringToObject<T>(string text) where T : class
        {
            // So begin all of them. Most players never had any, and need no reader.
            if (!text.StartsWith("AAEAAAD/////", StringComparison.Ordinal)) return null;
            try
            {
                return WebJson.Read<T>(WebJson.Write(ByteArrayToObject(StringToByteArray(text))));
            }
            catch (Exception)
            {
                return null;
            }
        }

        /// <summary>Reads objects as plain dictionaries, arrays as lists, and numbers as long or double.</summary>
        public static Dictionary<string, object?> JsonToDictionary(string json)
        {
            try
            {
                return JsonTree.Read(json) as Dictionary<string, object?> ?? throw new JsonException("The JSON text is no object.");
            }
            catch (JsonException failure)
            {
                NerithLog.LogToExternalCrashAnalytics(failure);
                throw;
            }
        }
    }
}
