using Engine.Drawing;
using Platform;

namespace Voyaging;

/// <summary>All that a player, a computer and the partners can do to a game, at any moment.</summary>
sealed class Mischief(Game game, Random chance, Action<string> tell)
{
    /// <summary>What the game rightly logs when a partner fails.</summary>
    static readonly string[] complaints =
        ["failed to load", "feature config", "QvNet", "Update required response", "Purchase failed for", "PurchaseManager", "App crash caused by last"];

    DateTime? troubleEnds;
    bool madeTrouble;

    Vector2 Anywhere => new(chance.Next(Screen.Width), chance.Next(Screen.Height));

    public bool Explains(string error) => madeTrouble && complaints.Any(error.Split("\n   at ")[0].Contains);

    /// <summary>Now and then; more often in front of the world than in it. Tells whether time has jumped.</summary>
    public bool Strike()
    {
        if (!game.IsRunning) return false;
        if (game.Date > troubleEnds) EndTrouble();
        if (chance.Next(game.TopPanel is null ? 40 : 8) != 0) return false;
        switch (chance.Next(100))
        {
            case < 50:
                for (var clicks = chance.Next(1, 5); clicks > 0 && game.IsRunning; clicks--) game.ClickAt(Anywhere);
                return false;
            case < 60: game.Drag(Anywhere, Anywhere, chance.NextDouble() * 0.3); return false;
            case < 65: game.Scroll(Anywhere, chance.Next(-5, 6)); return false;
            case < 85: game.Escape(); return false;
            case < 90: MakeTrouble(); return false;
            case < 94:
                tell("minimises");
                game.Minimise(TimeSpan.FromSeconds(chance.Next(300)));
                return true;
            case var roll:
                madeTrouble = true;
                tell(roll < 97 ? "quits" : "is killed");
                if (roll < 97) game.Close();
                else game.Kill();
                game.Launch();
                return true;
        }
    }

    void MakeTrouble()
    {
        EndTrouble();
        (madeTrouble, troubleEnds) = (true, game.Date.AddSeconds(chance.Next(5, 60)));
        var backend = LocalBackend.Current;
        switch (chance.Next(6))
        {
            case 0: backend.Offline = true; break;
            case 1: backend.Delay = chance.Next(1, 15); break;
            case 2: backend.FailWith = 503; break;
            case 3: AdNetwork.Current.Trouble = chance.GetItems(Enum.GetValues<AdNetwork.Troubles>(), 1)[0]; break;
            case 4: LocalShop.Current.Trouble = chance.GetItems(Enum.GetValues<LocalShop.Troubles>(), 1)[0]; break;
            default: backend.Garbled = true; break;
        }
        tell("partners fail");
    }

    void EndTrouble()
    {
        var backend = LocalBackend.Current;
        (backend.Offline, backend.Delay, backend.FailWith, backend.Garbled, troubleEnds) = (false, 0, null, false, null);
        (AdNetwork.Current.Trouble, LocalShop.Current.Trouble) = (default, default);
    }
}
