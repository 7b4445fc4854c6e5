/*
 * Turns objects into JSON text and back under one shared set of options, so both directions keep
 * the same rules. Its converters take over wherever a value is typed as object, double or float. A
 * number that JSON can't hold fails in FiniteConverter, and Write rewords that failure so that it
 * names the member.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Core;

/// <summary>Public members in any case: what is spoken with the backend.</summary>
public static class WebJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new TreeConverter(), new FiniteConverter<double>(), new FiniteConverter<float>() },
    };

    public static string Write(object? value)
    {
        try
        {
            // The value's own class decides which members are written; null goes out as the word
            // null.
            return JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), options);
        }
        catch (JsonException e) when (e.InnerException is ArithmeticException cause)
        {
            // The class name takes the place of the path's $: "$.size.x" in a Box gives
            // "Box.size.x is NaN, which JSON can't hold".
            throw new JsonException($"{value!.GetType().Name}{e.Path?.TrimStart('$')} {cause.Message}", e);
        }
    }

    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
    public static object? Read(string json, Type type) => JsonSerializer.Deserialize(json, type, options);

    /// <summary>Values without a class come as plain dictionaries, lists and numbers.</summary>
    sealed class TreeConverter : JsonConverter<object>
    {
        public override object? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            JsonTree.Read(JsonElement.ParseValue(ref reader));

        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
        {
            // Going on by the runtime class keeps the call from coming back to this converter. A
            // bare object would come back without end, so it is written as empty braces.
            if (value.GetType() != typeof(object))
                JsonSerializer.Serialize(writer, value, value.GetType(), options);
            else
                writer.WriteRawValue("{}");
        }
    }

    /// <summary>Lets the error for infinity and NaN name the member.</summary>
    sealed class FiniteConverter<T> : JsonConverter<T> where T : struct, IFloatingPointIeee754<T>
    {
        /// <summary>
        /// Takes quoted numbers too. One that is too large, such as 1e999, parses as infinity and
        /// is refused by the finite check.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType is JsonTokenType.Number or JsonTokenType.String && T.TryParse(reader.ValueSpan, CultureInfo.InvariantCulture, out var value) && T.IsFinite(value)
                ? value : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // The inner ArithmeticException is how Write tells this failure from others.
            if (!T.IsFinite(value))
                throw new JsonException(null, new ArithmeticException($"is {value}, which JSON can't hold"));
            writer.WriteRawValue(value.ToString(null, CultureInfo.InvariantCulture), skipInputValidation: true);
        }
    }
}
