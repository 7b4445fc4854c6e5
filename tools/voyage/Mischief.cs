using Engine.Drawing;
using Platform;

namespace Voyaging;

/// <summary>All that a player, a computer and the partners can do to a game, at any moment.</summary>
sealed class Mischief(Game game, Random chance, Action<string> tell)
{
    /// <summary>Steps in which the last calls of a trouble are answered, or a killed game has started again.</summary>
    const int Aftermath = 100;

    Action? trouble;
    DateTime? troubleEnds;
    int stepsToCalm;

    Vector2 Anywhere => new(chance.Next(Screen.Width), chance.Next(Screen.Height));

    /// <summary>The game has something to warn of: a partner fails, or it was killed. Nothing that a player does is such a thing.</summary>
    public bool GivesCause => stepsToCalm > 0;

    /// <summary>Makes mischief now and then, more often at a panel than in the world. Tells whether time has jumped.</summary>
    public bool Strike()
    {
        if (!game.IsRunning) return false;
        if (game.Date > troubleEnds) EndTrouble();
        if (troubleEnds is null) stepsToCalm--;
        if (chance.Next(game.TopPanel is null ? 40 : 8) != 0) return false;
        switch (chance.Next(100))
        {
            case < 50:
                for (var clicks = chance.Next(1, 5); clicks > 0 && game.IsRunning; clicks--) game.ClickBlindly(Anywhere);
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
                tell(roll < 97 ? "quits" : "is killed");
                if (roll < 97) game.Close();
                else Kill();
                game.Launch();
                // A partner doesn't recover because the game starts anew.
                trouble?.Invoke();
                return true;
        }
    }

    void Kill()
    {
        game.Kill();
        stepsToCalm = Aftermath;
    }

    void MakeTrouble()
    {
        EndTrouble();
        stepsToCalm = Aftermath;
        troubleEnds = game.Date.AddSeconds(chance.Next(5, 60));
        trouble = chance.Next(7) switch
        {
            0 => () => LocalBackend.Current.Offline = true,
            1 => () => LocalBackend.Current.Delay = chance.Next(1, 15),
            2 => () => LocalBackend.Current.FailWith = 503,
            3 => () => LocalBackend.Current.Garbled = true,
            4 => () => AdNetwork.Current.Trouble = Any<AdNetwork.Troubles>(),
            5 => () => LocalShop.Current.Trouble = Any<LocalShop.Troubles>(),
            _ => () => HarbourOffice.Current.Trouble = Any<HarbourOffice.Troubles>(),
        };
        trouble();
        tell("partners fail");
    }

    T Any<T>() where T : struct, Enum => chance.GetItems(Enum.GetValues<T>(), 1)[0];

    void EndTrouble()
    {
        var backend = LocalBackend.Current;
        backend.Offline = false;
        backend.Delay = 0;
        backend.FailWith = null;
        backend.Garbled = false;
        trouble = null;
        troubleEnds = null;
        AdNetwork.Current.Trouble = default;
        LocalShop.Current.Trouble = default;
        HarbourOffice.Current.Trouble = default;
    }
}
