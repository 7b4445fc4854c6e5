/*
 * Checks the store of preferences and the observable values built on it. Values are written
 * through QvPlayerPrefs or an observable, and then read back after a restart, from the file
 * preferences.json, or through a second observable. The last test covers the lookup of an
 * observable by the name of its type and property.
 */
using Engine.Core;

namespace Tests;

public class PreferenceTests : GameTest
{
    [Fact]
    public void Every_kind_of_value_survives_a_restart()
    {
        var date = new DateTime(2026, 2, 28, 23, 59, 58, DateTimeKind.Utc);
        QvPlayerPrefs.SetBool("on", true);
        QvPlayerPrefs.SetInt("seven", 7);
        QvPlayerPrefs.SetDate("date", date);
        QvPlayerPrefs.SetStringArray("names", ["Pim", "", "Odile"], "|");
        QvPlayerPrefs.SetIntArray("numbers", [1, -2, 3]);
        QvPlayerPrefs.SetIntArray("none", []);
        // The restart makes the values come from the file and not from memory.
        Restart();
        // A whole number other than zero also reads as true.
        Assert.True(QvPlayerPrefs.GetBool("on") && QvPlayerPrefs.GetBool("seven"));
        // The date is stored from UTC and comes back in local time, so a caller must not compare
        // the two without converting.
        Assert.Equal(date.ToLocalTime(), QvPlayerPrefs.GetDate("date", default));
        Assert.Equal(["Pim", "", "Odile"], QvPlayerPrefs.GetStringArray("names", "|"));
        Assert.Equal("1,-2,3", QvPlayerPrefs.GetString("numbers"));
        Assert.Equal([1, -2, 3], QvPlayerPrefs.GetIntArray("numbers")!);
        // An empty array stays an empty array; null is kept for a key that is missing or a text
        // that is no list of numbers.
        Assert.Equal([], QvPlayerPrefs.GetIntArray("none")!);
    }

    [Fact]
    public void What_is_missing_or_no_such_value_gives_the_default()
    {
        LoggedErrors.Expect("is no whole number");
        QvPlayerPrefs.SetString("text", "2, or three");
        var date = DateTime.UnixEpoch;
        Assert.Equal(date, QvPlayerPrefs.GetDate("text", date));
        // One bad part spoils the whole list: "2" alone would do, but " or three" is no number, so
        // the result is null and an error is logged.
        Assert.Null(QvPlayerPrefs.GetIntArray("text"));
        Assert.Null(QvPlayerPrefs.GetIntArray("missing"));
        // A missing text is split like an empty one, which gives one empty entry and not an empty
        // array.
        Assert.Equal([""], QvPlayerPrefs.GetStringArray("missing"));
    }

    [Fact]
    public void A_cleared_store_holds_only_the_stamps_of_its_saving()
    {
        QvPlayerPrefs.SetInt("a", 1);
        QvPlayerPrefs.ClearPrefs();
        var stored = (Dictionary<string, object?>)JsonTree.Read(File.ReadAllText(Path.Combine(DataFolder, "preferences.json")))!;
        // Saving writes its own three stamps, so even a cleared store is not an empty file.
        Assert.Equal(["Qv_LastSaveDate", "Qv_LastSavedVersion", "Qv_ShardCodeVersion"], stored.Keys.Order());
        Restart();
        Assert.Equal((App.Version, "1.8"), (QvPlayerPrefs.LastSavedVersion.ToString(), QvPlayerPrefs.LastSavedQvVersion.ToString()));
    }

    [Fact]
    public void A_changed_observable_is_on_disk_before_later_observers_hear_of_it()
    {
        var count = new ObservablePrefInt("count", 5);
        var heard = new List<string>();
        // The observer reads the file at the moment it is told, which proves that the value was
        // saved first.
        count.AddObserver(() => heard.Add(File.ReadAllText(Path.Combine(DataFolder, "preferences.json"))));
        // Setting the value it already has tells nobody.
        count.Value = 5;
        Assert.Empty(heard);
        count.Value = 8;
        Assert.Contains("\"count\":8", Assert.Single(heard));
        // A stored value wins over the default of 5 given here.
        Assert.Equal(8, new ObservablePrefInt("count", 5));
    }

    [Fact]
    public void A_dictionary_of_observables_keeps_one_for_each_key()
    {
        var shown = new ObservablePrefDictionary<ObservablePrefBool, bool>("GoalShown_");
        shown["goal1"].Value = true;
        // The same object must come back for a key, or observers added through one lookup would
        // miss changes made through another.
        Assert.Same(shown["goal1"], shown["goal1"]);
        Assert.True(QvPlayerPrefs.GetBool("GoalShown_goal1"));
        Assert.False(shown["goal2"]);
    }

    public class Ship
    {
        /// <summary>
        /// Find starts from this static property, so it has to be set before the lookup and leads
        /// to a null reference exception while it is null.
        /// </summary>
        public static Ship? Instance { get; set; }
        public Observable<int> Crew { get; } = new(14);
        public string Name => "Make Do";
    }

    /// <summary>
    /// The rows fail one step later each time: no dot to split at, an unknown type, an unknown
    /// property, and a property of another type than the observable asked for. The type's name may
    /// itself contain dots, as the valid name in the test does.
    /// </summary>
    [Theory]
    [InlineData("Crew", "Parameter must be of the form (Type.Property)")]
    [InlineData("Boat.Crew", "Type (Boat) not defined")]
    [InlineData("Tests.PreferenceTests+Ship.Mast", "No public property (Mast) found in (Tests.PreferenceTests+Ship)")]
    [InlineData("Tests.PreferenceTests+Ship.Name", "of type (System.String) could not be cast to")]
    public void An_observable_that_is_not_there_is_refused_by_name(string parameter, string reason)
    {
        Ship.Instance = new();
        Assert.Same(Ship.Instance.Crew, Observable<int>.Find("Tests.PreferenceTests+Ship.Crew"));
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => Observable<int>.Find(parameter)).Message);
        Ship.Instance = null;
        Assert.Contains("(Instance)", Assert.Throws<NullReferenceException>(() => Observable<int>.Find("Tests.PreferenceTests+Ship.Crew")).Message);
    }
}
