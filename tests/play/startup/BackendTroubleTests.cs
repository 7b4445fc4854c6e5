/*
 * Starts the game against a local backend that misbehaves at one path, and checks whether the
 * start gets through alone or stops at a prompt. Cases pairs a fault with a path, a kind of player
 * and the expected ending, and the theory plays one start for each row. The trouble is set on
 * LocalBackend.Current after Launch and is cleared only before the last try.
 */
using Engine.Core;
using Platform;

namespace Tests.Startup;

/// <summary>With any trouble of the backend, a start ends in the world, or in one prompt from which trying again leads there.</summary>
public class BackendTroubleTests : PlayTest
{
    const string TryAgain = "UI/GenericButtonText/TryAgain";

    public enum Fault { Offline, Slow, TooSlow, Failing, Garbled }

    public static TheoryData<Fault, string, bool, bool> Cases()
    {
        TheoryData<Fault, string, bool, bool> cases = [];
        foreach (var isAdvanced in new[] { false, true })
        {
            // At the root path only Slow is expected to pass without a prompt. These five rows and
            // the six below, for both kinds of player, make 22 starts.
            foreach (var fault in Enum.GetValues<Fault>()) cases.Add(fault, "/", isAdvanced, fault != Fault.Slow);
            cases.Add(Fault.Failing, "/Configuration", isAdvanced, true);
            cases.Add(Fault.Garbled, "/ABTest", isAdvanced, true);
            cases.Add(Fault.Failing, "/ServerStatus/Time", isAdvanced, true);
            cases.Add(Fault.Garbled, "/Version", isAdvanced, false);
            // New players have all that they need.
            cases.Add(Fault.Failing, "/AssetBundle", isAdvanced, isAdvanced);
            cases.Add(Fault.Offline, "/bundles", isAdvanced, false);
        }
        return cases;
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_start_never_stands_still(Fault fault, string where, bool isAdvanced, bool isPrompted)
    {
        LoggedErrors.Expect("feature config");
        Game.SkipsStories = true;
        Game.Launch();
        QvPlayerPrefs.SetBool(Utils.Prefs.PrivacyTosKey, isAdvanced);
        // An advanced player has consented already, so no click on the consent panel is needed
        // further down.
        if (isAdvanced)
        {
            QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 5);
            QvPlayerPrefs.SetBool(Utils.Prefs.HasReachedTargetStageToUnlockEvents, true);
        }
        var backend = LocalBackend.Current;
        backend.TroubleAt = where;
        backend.Offline = fault == Fault.Offline;
        backend.Garbled = fault == Fault.Garbled;
        backend.FailWith = fault == Fault.Failing ? 500 : null;
        backend.Delay = fault switch { Fault.Slow => 4, Fault.TooSlow => 60, _ => 0 };
        if (!isAdvanced)
        {
            // The backend gives up while the player reads.
            Game.Play(15);
            Game.Click("UI/PrivacyPolicyPanel/Agree");
        }

        // Either ending stops the wait, so the assertion after it has to tell which one came.
        Game.WaitUntil(() => Game.IsLoaded || Game.CanClick(TryAgain), 70);
        Assert.Equal(isPrompted, !Game.IsLoaded);
        if (!isPrompted) return;
        Game.Play(0.5);
        Game.Picture($"trouble-{fault}{where.Replace('/', '-')}-{isAdvanced}");

        // The first new try is in vain, and the question comes back.
        Game.Click(TryAgain);
        // Gives the clicked prompt time to go, as the old button could satisfy the next wait at
        // once.
        Game.Play(0.4);
        Game.WaitUntil(() => Game.CanClick(TryAgain), 70);
        Game.Play(45);

        backend.Offline = false;
        backend.Garbled = false;
        backend.FailWith = null;
        backend.Delay = 0;
        Game.Click(TryAgain);
        Game.WaitUntil(() => Game.IsLoaded, 30);
        Game.ClearScreen();
        // A prompt that left the clock stopped or slowed would show here.
        Assert.Equal(1, Clock.Scale);
    }
}
