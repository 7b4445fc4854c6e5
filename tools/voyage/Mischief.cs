using Engine.Drawing;
using Platform;

namespace Voyaging;

/// <summary>All that a player, a computer and the partners can do to a game, at any moment.</summary>
/// <param name="leave">Lets that much time pass while the player is away.</param>
sealed class Mischief(Game game, Random chance, Onlooker onlooker, Action<TimeSpan> leave, Action<string> tell)
{
    /// <summary>Steps in which the last calls of a trouble are answered, or a killed game has started again.</summary>
    const int Aftermath = 100;

    Action? trouble;
    DateTime? troubleEnds;
    int stepsToCalm;

    Vector2 Anywhere => new(chance.Next(Screen.Width), chance.Next(Screen.Height));

    /// <summary>The game has something to warn of: a partner fails, or it was killed. Nothing that a player does is such a thing.</summary>
    public bool GivesCause => stepsToCalm > 0;

    /// <summary>The time of all absences that came on top of the player's own.</summary>
    public TimeSpan Away { get; private set; }

    public int PanelsLeft { get; private set; }

    /// <summary>Makes mischief now and then, more often at a panel than in the world. Tells whether time has jumped.</summary>
    public bool Strike()
    {
        if (!game.IsRunning) return false;
        if (game.Date > troubleEnds) EndTrouble();
        if (troubleEnds is null) stepsToCalm--;
        if (chance.Next(game.TopPanel is null ? 40 : 8) != 0) return false;
        switch (chance.Next(100))
        {
            case < 35:
                for (var clicks = chance.Next(1, 5); clicks > 0 && game.IsRunning; clicks--) game.ClickBlindly(Anywhere);
                return false;
            case < 40: game.Drag(Anywhere, Anywhere, chance.NextDouble() * 0.3); return false;
            case < 44: game.Scroll(Anywhere, chance.Next(-5, 6)); return false;
            case < 58:
                for (var presses = chance.Next(1, 3); presses > 0 && game.IsRunning; presses--) game.EscapeBlindly();
                return false;
            case < 85: return Wander();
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

    /// <summary>Goes from screen to screen by the keys of header and footer, whatever is open, tries what is there, and is called away from it all.</summary>
    bool Wander()
    {
        var before = Away;
        for (var steps = chance.Next(1, 8); steps > 0 && game.IsRunning; steps--)
            if (!game.IsLoaded || chance.Next(4) == 0) GoAway();
            else PressAnything();
        return Away > before;
    }

    /// <summary>Ten minutes to two days.</summary>
    void GoAway()
    {
        var away = TimeSpan.FromMinutes(10 * Math.Pow(288, chance.NextDouble()));
        Away += away;
        if (game.TopPanel is not null) PanelsLeft++;
        leave(away);
        game.TryWait(() => game.IsLoaded, 60);
        game.Play(1.5);
    }

    void PressAnything()
    {
        var bars = Scenes.FindAll<Component>().Where(part => part is NerithCurrencyPanel or FooterPanel).SelectMany(bar => bar.InChildren<PushButton>()).Where(game.CanClick).ToList();
        var others = Sight.Keys.OfType<PushButton>().Except(bars).ToList();
        var front = game.TopPanel;
        // Most who have asked for something take it.
        var offered = front is Component panel && !Onlooker.IsBehindBar(front) ? Keeper.KeysOf(panel).OfType<PushButton>().Where(game.CanClick).Take(1).ToList() : others;
        List<PushButton>[] choices = [bars, bars, others, offered];
        if (choices[chance.Next(choices.Length)] is not { Count: > 0 } keys) keys = others;
        if (keys.Count == 0) return;
        var key = keys[chance.Next(keys.Count)];
        tell($"presses {key.Name}{(front is null ? "" : $" over {front.GetType().Name}")}");
        if (!game.TryClick(key.Object)) return;
        game.Play(1);
        // The key of a screen that is open already may only scroll it.
        if (keys == bars && game.IsRunning && front is not (null or StorySequencePanel) && front == game.TopPanel && !Onlooker.IsBehindBar(front))
            onlooker.Tell($"{key.Name} does nothing over {front.GetType().Name}");
    }

    void Kill()
    {
        game.Kill();
        onlooker.Forget();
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
