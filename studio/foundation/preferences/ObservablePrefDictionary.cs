/// <summary>Observables under one key prefix, each made when it is first asked for.</summary>
public class ObservablePrefDictionary<TPref, T>(string keyPrefix, T defaultValue = default!) where TPref : ObservablePref<T>, new()
{
    readonly Dictionary<string, TPref> values = [];

    public TPref this[string key]
    {
        get
        {
            var fullKey = keyPrefix + key;
            if (values.TryGetValue(fullKey, out var pref)) return pref;
            pref = new TPref();
            pref.Initialize(fullKey, defaultValue);
            return values[fullKey] = pref;
        }
    }
}
