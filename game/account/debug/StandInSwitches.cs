using Platform;

namespace Nerith;

/// <summary>What can be made to go wrong outside the game, one line for each. It holds until the program ends.</summary>
public class StandInSwitches : SwitchBoard
{
    static LocalBackend Backend => LocalBackend.Current;

    protected override void ListRows()
    {
        Heading("Backend");
        Switch("Offline", () => Backend.Offline, on => Backend.Offline = on);
        Switch("Garbled replies", () => Backend.Garbled, on => Backend.Garbled = on);
        Choice("Seconds late", [0, 1, 5, 20, 120], () => Backend.Delay, seconds => Backend.Delay = seconds);
        Choice("Fail with", [null, 401, 403, 404, 500], () => Backend.FailWith, status => Backend.FailWith = status);
        Choice("These four concern", ["/", "/UserPref", "/User/", "/Support", "/ContentCode", "/Leaderboard", "/SoloEvent", "/TargetedOffer", "/bundles"],
            () => Backend.TroubleAt, path => Backend.TroubleAt = path);
        Choice("Hours ahead", [0, 1, 6, 24, 72, 168], () => Backend.TimeShift.TotalHours, hours => Backend.TimeShift = TimeSpan.FromHours(hours));

        Heading("Shop");
        Choice("Trouble", () => LocalShop.Current.Trouble, trouble => LocalShop.Current.Trouble = trouble);
        Key("Deliver what is paid for", () => LocalShop.Current.DeliverOpenTransactions());
    }
}
