/// <summary>An observable that lives under a preference key. Every change is on disk at once.</summary>
public abstract class ObservablePref<T> : Observable<T>
{
    protected string key;
    protected T defaultValue;

    /// <summary>Holds nothing before <see cref="Initialize"/>.</summary>
    protected ObservablePref() { }
    /// <summary>
    /// Initialize calls the overridden LoadPref before the body of a subclass constructor has run,
    /// so an override may rely only on key and defaultValue, which are set by then.
    /// </summary>
    protected ObservablePref(string key, T defaultValue) => Initialize(key, defaultValue);

    /// <summary>Must be called only once. Observers added before it hear of a change before it is saved.</summary>
    public void Initialize(string key, T defaultValue = default!)
    {
        this.key = key;
        this.defaultValue = defaultValue;
        LoadPref();
        onValueChanged += SavePref;
        // A change to any key reloads this value, since the list of keys is ignored. The load
        // bypasses the Value setter, so it neither calls observers nor writes the value back to
        // the store.
        QvPlayerPrefs.AddKeyChangeListener(_ => LoadPref());
    }

    /// <summary>
    /// Writes even when nothing has changed. A default that was merely loaded is not in the store
    /// until this or a first change puts it there.
    /// </summary>
    public void Save() => SavePref();

    /// <summary>
    /// An override must assign the value field and not Value, or a reload would raise
    /// onValueChanged and so save again.
    /// </summary>
    protected abstract void LoadPref();
    protected abstract void SavePref();
}

public class ObservablePrefInt : ObservablePref<int>
{
    public ObservablePrefInt() { }
    public ObservablePrefInt(string key, int defaultValue = 0) : base(key, defaultValue) { }

    protected override void LoadPref() => value = QvPlayerPrefs.GetInt(key, defaultValue);

    protected override void SavePref()
    {
        QvPlayerPrefs.SetInt(key, value);
        QvPlayerPrefs.Save();
    }
}

public class ObservablePrefBool : ObservablePref<bool>
{
    public ObservablePrefBool() { }
    public ObservablePrefBool(string key, bool defaultValue = false) : base(key, defaultValue) { }

    protected override void LoadPref() => value = QvPlayerPrefs.GetBool(key, defaultValue);

    protected override void SavePref()
    {
        QvPlayerPrefs.SetBool(key, value);
        QvPlayerPrefs.Save();
    }
}

[Unused]
public class ObservablePrefFloat : ObservablePref<float>
{
    public ObservablePrefFloat() { }
    public ObservablePrefFloat(string key, float defaultValue = 0) : base(key, defaultValue) { }

    protected override void LoadPref() => value = QvPlayerPrefs.GetFloat(key, defaultValue);

    protected override void SavePref()
    {
        QvPlayerPrefs.SetFloat(key, value);
        QvPlayerPrefs.Save();
    }
}

[Unused]
public class ObservablePrefString : ObservablePref<string?>
{
    public ObservablePrefString() { }
    public ObservablePrefString(string key, string? defaultValue = null) : base(key, defaultValue) { }

    /// <summary>
    /// Asking HasKey first lets a missing key yield defaultValue, which may be null, where
    /// GetString would put in its own default.
    /// </summary>
    protected override void LoadPref() => value = QvPlayerPrefs.HasKey(key) ? QvPlayerPrefs.GetString(key) : defaultValue;

    protected override void SavePref()
    {
        QvPlayerPrefs.SetString(key, value);
        QvPlayerPrefs.Save();
    }
}

[Unused]
public class ObservablePrefDateTime : ObservablePref<DateTime>
{
    public ObservablePrefDateTime() { }
    public ObservablePrefDateTime(string key, DateTime defaultValue = default) : base(key, defaultValue) { }

    protected override void LoadPref() => value = QvPlayerPrefs.GetDate(key, defaultValue);

    protected override void SavePref()
    {
        // The store keeps whole seconds, while value keeps its fraction until the next load:
        // 12:00:00.7 reads back as 12:00:00.
        QvPlayerPrefs.SetDate(key, value);
        QvPlayerPrefs.Save();
    }
}
