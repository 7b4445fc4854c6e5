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

        /// <summary>Old versions kept whole objects this way. None is read: such a text may run foreign code.</summary>
        /// <exception cref="SerializationException">Always. The caller goes on as after any text that can't be read.</exception>
        public static object ByteArrayToObject(byte[] bytes) => throw new SerializationException("Objects in the old binary form are not read.");

        public static object ByteArrayStringToObject(string text) => ByteArrayToObject(StringToByteArray(text));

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
