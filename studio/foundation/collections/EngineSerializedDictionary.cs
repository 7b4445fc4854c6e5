/// <summary>A dictionary that scenes and records can hold, under the name that a class of its own gives it.</summary>
public class EngineSerializedDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull;
