namespace Playing;

/// <summary>
/// Does whatever can be done, in any order and to no plan: wastes Nuts and Drops, turns good swaps down, leaves finished
/// jobs lying and casts off at the first chance or the last. If a chapter can be played into a dead end, it finds the way.
/// </summary>
public sealed class RandomPlayer : Player
{
    /// <summary>Seconds for one handful of taps, so that few frames are needed.</summary>
    const double Round = 4;
    const int TapsARound = 6;

    /// <summary>How likely a finished job is claimed when it is seen, for each of the three slots.</summary>
    readonly double[] diligence;
    readonly double thrift;

    public RandomPlayer(Ship ship, int seed) : base(ship, seed, HabitsOf(new Random(seed)))
    {
        diligence = [.. Enumerable.Range(0, 3).Select(_ => Math.Pow(0.05, chance.NextDouble()))];
        thrift = chance.NextDouble();
    }

    static Habits HabitsOf(Random chance) => new()
    {
        Visits = [.. Enumerable.Range(0, chance.Next(2, 6)).Select(_ => 1 + chance.NextDouble() * 23).Order()],
        WatchesNewsreels = chance.Next(2) == 0,
    };

    protected override void SettleIn()
    {
        while (!IsSettledIn && Ship.Now < 3600) Act();
    }

    protected override void LookIn()
    {
        for (var rounds = chance.Next(10, 40) * (IsSettledIn ? 1 : 5); rounds > 0 && !HasArrived; rounds--) Act();
    }

    void Act()
    {
        Read();
        foreach (var room in Rooms.Where(room => !room.IsAutomated() && room.CanCollect())) room.Collect(1);
        // The one thing that the tutorial lets nobody get past.
        if (Locks is { Stage: 1, HasStore: true } && !ship.Get<IUpgradeableCurrency>(Ship.Cook).obtained) Buy(store.Parcels.First());
        for (var tap = 0; tap < TapsARound; tap++) _ = Tap();
        Pass(Round);
    }

    bool Tap()
    {
        var room = Rooms[chance.Next(Rooms.Length)];
        var slot = chance.Next(ship.Stage.activeGoals.Length);
        return chance.Next(16) switch
        {
            < 3 => Open(room) || Entrust(room),
            < 7 => Call(room, chance.Next(3) == 0 ? 1 : EchoesToMark(room)),
            < 10 => chance.NextDouble() < diligence[slot] && Claim(ship.Stage.activeGoals[slot]),
            10 => Improve(AnyOf(Cards.Where(card => card.CanUpgrade()))),
            11 => chance.NextDouble() > thrift && chance.Next(4) == 0 && Locks.HasStore && Buy(AnyOf([.. store.Parcels, .. store.Cards, .. store.JarsOfNuts, .. store.Offers])),
            12 => OpenBag() || VisitPet(),
            13 => Swap(_ => chance.Next(3) > 0),
            14 => CheerUp() || WatchForNuts() || kite.Catch(WatchNewsreel),
            _ => CastOff(chance.Next(70)),
        };
    }

    T? AnyOf<T>(IEnumerable<T> things) where T : class => things.ToList() is { Count: > 0 } all ? all[chance.Next(all.Count)] : null;
}
