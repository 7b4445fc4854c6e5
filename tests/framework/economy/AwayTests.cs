/*
 * Checks that a game which is closed and opened again ends up where an uninterrupted one would.
 * NewPlayer plays a fixed opening, Restart closes that game and opens another on the same folder
 * at a later time, and the tests compare the two by balance or by the text from Describe. Time is
 * moved by setting Now, in milliseconds. NewPlayer has to play the same way each time, since one
 * test compares two players built separately.
 */
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

/// <summary>A player's day: two rooms, one of them grown and automated, boosts, a better card, and then eight hours.</summary>
public class AwayTests
{
    const long Hour = 3_600_000;
    const string Game = "game", Galley = "galley";

    static readonly string[] Boosts = ["tea", "coffee"];

    /// <summary>
    /// Tea ends after 2.5 hours and coffee after 4.1, so an absence of eight hours crosses both
    /// ends, each with a different set of boosts running before it.
    /// </summary>
    static IEnumerable<IStaticData> Records() =>
    [
        .. Workshop.Records([.. Workshop.Generator(Workshop.Room, payout: 5, seconds: 7), .. Workshop.Generator(Galley, payout: 300, seconds: 1111)]),
        new TimedBoostData("tea", [new ModifierData(true, "", "payout", 3)], false, 2.5f * 3600, 2.5f * 3600),
        new TimedBoostData("coffee", [new ModifierData(true, "", "speed", 2)], false, 4.1f * 3600, 4.1f * 3600),
        new ContentData(Game, ["stage"], [new(Workshop.Soft, 60)], 0),
        new StageData("stage", [], [Workshop.Soft], [Workshop.Room + "_entity", Galley + "_entity"], [], 0, ""),
    ];

    static Workshop NewPlayer()
    {
        var game = new Workshop(Records());
        game.Play(Game, Boosts);
        var (room, galley, soft) = (game.Generator(), game.Generator(Galley), game.Currency(Workshop.Soft));

        room.Buy();
        Assert.Equal((true, 10.0), (room.IsBought(), soft.Get()));
        // Waits one cycle a turn, collects and buys what it can, capped so that it stops at
        // exactly 12 units. With nothing affordable it still asks for one unit. The range check
        // turns purchases that never succeed into a failure instead of an endless loop.
        for (var i = 0; room.generatorEntitySavedData.generatorUnit < 12; i++)
        {
            Assert.InRange(i, 0, 100);
            game.Now += 7_000;
            room.Collect(1);
            room.IncrementGeneratorUnit(room.GetMaxAffordableUnits(true, 12 - room.generatorEntitySavedData.generatorUnit) is > 0 and var units ? units : 1);
        }
        // Twelve units at 5 each, doubled by the target at 10 units.
        Assert.Equal((1, 12 * 5 * 2.0), (room.generatorEntitySavedData.generatorUnitTargetHit, room.payoutAmount));

        soft.Set(2000, null);
        room.Automate();
        galley.Buy();
        galley.Automate();
        game.Currency(Workshop.Card).Set(5, null);
        game.Get<IUpgradeableCurrency>(Workshop.Card).Upgrade();
        // Checked before the boosts start, because tea would triple the payout.
        Assert.Equal(12 * 5 * 2 * 2.0, room.payoutAmount);
        game.TimedBoost("tea").Activate();
        game.TimedBoost("coffee").Activate();
        // From here on the balance holds nothing but earnings, so two players can be compared by
        // it.
        soft.Set(0, null);
        return game;
    }

    static string Describe(Workshop game) => string.Join('\n',
    [
        .. new[] { Workshop.Room, Galley }.Select(id => game.Generator(id)).Select(room =>
            $"{room.instanceId} {room.generatorStateType} {room.generatorState!.progress} {room.duration} {room.payoutAmount} "
            + $"{room.generatorEntitySavedData.generatorUnit} {room.generatorEntitySavedData.generatorUnitTargetHit} {room.generatorEntitySavedData.timeStarted}"),
        .. game.Get<ICurrencyService>().GetAllCurrencies().Select(currency => $"{currency.instanceId} {currency.Get()} {currency.available} {currency.obtained}"),
        .. Boosts.Select(id => $"{id} {game.TimedBoost(id).timeRemaining}"),
        $"card level {game.Get<IUpgradeableCurrency>(Workshop.Card).level}",
    ]);

    static Workshop Restart(Workshop game, long after)
    {
        game.Close();
        // Folder and Now are still read from the game that has just been closed.
        var next = new Workshop(Records(), game.Folder, game.Now + after);
        next.Play(Game, Boosts);
        // The first frame of play.
        next.Now = game.Now + after;
        return next;
    }

    [Fact]
    public void Eight_hours_away_earn_what_staying_earns()
    {
        using var stays = NewPlayer();
        var end = stays.Now + 8 * Hour;
        while (stays.Now < end) stays.Now += 1000;

        // Restart closes this game and the using disposes it again at the end of the test, so a
        // Workshop must bear both.
        using var leaves = NewPlayer();
        using var returns = Restart(leaves, 8 * Hour);

        var (stayed, away) = (stays.Currency(Workshop.Soft).Get(), returns.Currency(Workshop.Soft).Get());
        // Two boosts ended; the cycles that ran at that moment may have been paid with the boost or without.
        var cycles = new[] { stays.Generator(), stays.Generator(Galley) }.Sum(room => room.payoutAmount * 3) * 2;
        Assert.InRange(away, stayed - cycles, stayed + cycles);
        Assert.True(stayed > 100 * cycles, "The range must be small beside what was earned.");
        Assert.Equal((0, 0), (returns.TimedBoost("tea").timeRemaining, returns.TimedBoost("coffee").timeRemaining));
    }

    /// <summary>
    /// At 0 hours both boosts are running; at 3 hours tea is over and coffee still runs.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void After_a_restart_the_state_is_the_same(int hoursPlayed)
    {
        using var game = NewPlayer();
        for (var i = 0; i < hoursPlayed * 3600; i++) game.Now += 1000;
        // Must be taken before Restart, which closes the game.
        var before = Describe(game);
        using var next = Restart(game, 0);
        Assert.Equal(before, Describe(next));
    }
}
