/*
 * Puts typed access over the engine's Preferences, which is used here for whole numbers, floats
 * and text; flags become numbers, and dates, versions and arrays become text. Setters change the
 * store only, and Save stamps it with versions and date before flushing it. Init has to run before
 * the first Save of a run, because it reads the stamps that Save overwrites. When keys change from
 * outside, OnKeysChanged passes their names to the listeners, through which each ObservablePref
 * reloads.
 */
using System.Globalization;
using Engine.Core;

namespace Bellhaven;

/// <summary>Settings and small states under text keys. Nothing is on disk before <see cref="Save"/>, a pause or the end.</summary>
public static class QvPlayerPrefs
{
    public const string LAST_SAVED_GAME_VERSION = "Qv_LastSavedVersion";
    public const string LAST_SAVED_Qv_CODE_VERSION = "Qv_ShardCodeVersion";
    public const string LAST_SAVED_DATE = "Qv_LastSaveDate";
    /// <summary>
    /// Init reads this key, but Save does not stamp it as it does the three above.
    /// </summary>
    public const string LAST_NUMBER_ADS_WATCHED = "Last_Ads_Watched";

    /// <summary>
    /// Saved as "1.8" and read back equal to this. In comparisons 1.8 ranks below 1.8.0, because a
    /// part that is not given counts as less than zero.
    /// </summary>
    public static readonly Version Qv_CODE_VERSION = new(1, 8);

    static Action<List<string>>? keyChangeListeners;
    static bool configured;

    /// <summary>The four values from here on are what the store held when <see cref="Init"/> ran.</summary>
    public static Version LastSavedQvVersion { get; set; } = new(0, 0, 0);
    public static Version LastSavedVersion { get; set; } = new(0, 0, 0);
    public static DateTime LastSavedDate { get; set; }
    public static int AdsWatched { get; set; }

    /// <summary>Works once a run.</summary>
    public static void Init()
    {
        // Later calls must not read again: by then Save may have replaced the previous run's
        // stamps with those of this run.
        if (configured) return;
        configured = true;
        AdsWatched = GetInt(LAST_NUMBER_ADS_WATCHED);
        LastSavedDate = GetDate(LAST_SAVED_DATE, DateTime.MinValue);
        LastSavedVersion = GetVersion(LAST_SAVED_GAME_VERSION);
        LastSavedQvVersion = GetVersion(LAST_SAVED_Qv_CODE_VERSION);
    }

    /// <summary>
    /// Parsing needs at least two parts, so "1.8" is read, while "7" or a missing entry gives
    /// 0.0.0, lower than any real release.
    /// </summary>
    static Version GetVersion(string key) => Version.TryParse(GetString(key), out var version) ? version : new(0, 0, 0);

    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);

    public static int GetInt(string key, int defValue = 0) => Preferences.GetInt(key, defValue);
    public static void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public static float GetFloat(string key, float defValue = 0) => Preferences.GetFloat(key, defValue);
    public static void SetFloat(string key, float value) => Preferences.SetFloat(key, value);

    public static string GetString(string key, string defValue = "") => Preferences.GetText(key, defValue);
    public static void SetString(string key, string? value) => Preferences.SetText(key, value);

    /// <summary>
    /// The default travels as 1 or 0, and any stored number other than 0 reads as true.
    /// </summary>
    public static bool GetBool(string key, bool defValue = false) => GetInt(key, defValue ? 1 : 0) != 0;
    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    /// <summary>The date comes back in local time.</summary>
    public static DateTime GetDate(string key, DateTime defValue) =>
        DateTime.TryParse(GetString(key), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date) ? date : defValue;

    /// <summary>Keeps whole seconds. A time that does not say its zone is local.</summary>
    public static void SetDate(string key, DateTime value) => SetString(key, value.ToUniversalTime().ToString("G", CultureInfo.InvariantCulture));

    /// <summary>Gives one empty text where nothing is stored.</summary>
    public static string[] GetStringArray(string key, string separator = ",") => GetString(key).Split(separator);

    public static void SetStringArray(string key, string[] values, string separator = ",")
    {
        // The values are stored in spite of the error: "a,b" and "c" become "a,b,c" and come back
        // as three texts.
        if (values.Any(value => value.Contains(separator)))
            QvLog.LogError($"{key}: Values contain separator '{separator}' and may not Get() correctly!");
        SetString(key, string.Join(separator, values));
    }

    /// <summary>Null where nothing readable is stored.</summary>
    public static int[]? GetIntArray(string key, string separator = ",")
    {
        if (!HasKey(key)) return null;
        var text = GetString(key);
        // An empty array is stored as empty text. Splitting that would give one empty piece, which
        // is no number, and the list would count as missing.
        if (text.Length == 0) return [];
        var pieces = text.Split(separator);
        var values = new int[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
            if (!int.TryParse(pieces[i], CultureInfo.InvariantCulture, out values[i]))
            {
                QvLog.LogError($"{key}: \"{pieces[i]}\" is no whole number, so the list counts as missing.");
                // One bad piece rejects the whole list, so "4,x,6" gives null and not a shortened
                // array whose positions have shifted.
                return null;
            }
        return values;
    }

    /// <summary>
    /// Reading needs the same separator, and it must not occur in a number: with "-" a negative
    /// value would be torn apart.
    /// </summary>
    public static void SetIntArray(string key, int[] values, string separator = ",") => SetString(key, string.Join(separator, values));

    public static void AddKeyChangeListener(Action<List<string>> listener) => keyChangeListeners += listener;
    /// <summary>
    /// Takes the same delegate that was added; a lambda has to be kept by its owner to be
    /// removable.
    /// </summary>
    public static void RemoveKeyChangeListener(Action<List<string>> listener) => keyChangeListeners -= listener;

    /// <summary>Tells listeners of keys that were changed from outside, as when the cloud's copy is loaded.</summary>
    public static void OnKeysChanged(List<object>? changedKeys)
    {
        if (changedKeys is null) QvLog.LogError("ValueChangedListener, null");
        else keyChangeListeners?.Invoke(changedKeys.ConvertAll(key => $"{key}"));
    }

    /// <summary>Writes the whole store to disk, with the program's version and the date.</summary>
    public static void Save()
    {
        // The stamps go in before the flush so that they reach the disk together with the values
        // they describe.
        SetString(LAST_SAVED_GAME_VERSION, App.Version);
        SetString(LAST_SAVED_Qv_CODE_VERSION, Qv_CODE_VERSION.ToString());
        SetDate(LAST_SAVED_DATE, Clock.UtcNow);
        Preferences.Flush();
    }

    public static void ClearPrefs()
    {
        Preferences.DeleteAll();
        // Saving makes the deletion last and leaves just the three stamps in the store. Listeners
        // are not called, so observables keep the values they hold.
        Save();
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        // Drops listeners along with the flag, so whatever was registered earlier hears of no
        // further key changes, and Init can read the store afresh.
        keyChangeListeners = null;
        configured = false;
        LastSavedQvVersion = new(0, 0, 0);
        LastSavedVersion = new(0, 0, 0);
        LastSavedDate = default;
        AdsWatched = 0;
    }
}
