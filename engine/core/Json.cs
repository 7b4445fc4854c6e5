namespace Engine.Core;

/// <summary>Data fields by exact name: saves, authored records, configurations.</summary>
public static class RecordJson
{
    public static string Write(object value, bool indented = false) => throw new NotImplementedException();
    public static T? Read<T>(string json) => (T?)Read(json, typeof(T));
    public static object? Read(string json, Type type) => throw new NotImplementedException();
    /// <summary>Lays the given keys over an object; all others keep their value.</summary>
    public static void Overlay(string json, object target) => throw new NotImplementedException();
}

/// <summary>Public members in any case: what is spoken with the backend.</summary>
public static class WebJson
{
    public static string Write(object? value) => throw new NotImplementedException();
    public static T? Read<T>(string json) => (T?)Read(json, typeof(T));
    public static object? Read(string json, Type type) => throw new NotImplementedException();
}

/// <summary>JSON without a class: dictionaries, lists, long, double, bool and text.</summary>
public static class JsonTree
{
    public static object? Read(string json) => throw new NotImplementedException();
}
