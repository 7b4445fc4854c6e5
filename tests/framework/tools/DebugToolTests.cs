/*
 * Works the developers' tools on the reference content and checks the balances, clocks and boosts
 * they touch. The constructor opens the tools and moves the game to ref_content, so the tests
 * start there with the tools open. They then type or choose a value, press a button and compare
 * the game's state with what it was.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Framework;
using Vantor.IoC;

namespace Tests.Tools;

/// <summary>Each tool must change the samples as it says.</summary>
public sealed class DebugToolTests : IDisposable
{
    const string Game = "ref_currency_game", Soft = "ref_currency_soft";

    readonly PlainScreens game = new();

    public DebugToolTests()
    {
        game.Click("Tools");
        game.Choose("ref_content", "Go there");
        game.WaitForLoad();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Currencies_are_typed_with_their_suffix()
    {
        // Neither the minus nor the second point gets through.
        game.Type("-12.5.0M", "Give");
        game.Picture("tools");
        game.Choose(Soft, "Give");
        // The field holds 12.50M, so 12,500,000 comes on top of the 1000 that the purse starts
        // with.
        Assert.Equal(1000 + 12_500_000, game.Balance(Soft));
        // Both cards get the full amount; it is not shared out between them.
        game.Choose("All Upgradeable Currencies", "Give");
        Assert.Equal((12_500_000, 12_500_000), (game.Balance("ref_card_room"), game.Balance("ref_card_pet")));

        game.Choose("ref_reward_soft_10", "Grant");
        Assert.Equal(1010 + 12_500_000, game.Balance(Soft));

        // In a field that lets all letters through, this would pass for a number, and empty the purse.
        Scenes.FindAll<TextField>().Single(field => field.Text == "12.50M").Text = "NaN";
        game.Choose(Soft, "Give");
        Assert.Equal(1010 + 12_500_000, game.Balance(Soft));
    }

    [Fact]
    public void Skipped_time_pays_and_moves_no_clock()
    {
        var room = game.Content.currentStage!.generatorEntities[0];
        // The room is bought and automated before the balance is noted, so its price stays out of
        // the sum and it earns without being collected.
        room.Buy();
        room.Automate();
        var before = (game.Balance(Game), room.baseCollectorEntitySavedData.timeStarted);
        game.Type("60", "Skip time");
        game.Click("Skip time");
        // 60 / 4 * 10 is 15 rounds of 4 seconds at 10 each, 150 in all. The start time must stay
        // as it was, because the tool pays for the time without moving the room's clock.
        Assert.Equal((before.Item1 + 60 / 4 * 10, before.timeStarted), (game.Balance(Game), room.baseCollectorEntitySavedData.timeStarted));
    }

    [Fact]
    public void Boosts_are_switched_or_made_longer()
    {
        var (plain, timed) = (game.Container.Resolve<IBoost>("ref_boost")!, game.Container.Resolve<ITimedBoost>("ref_boost_timed")!);
        game.Choose("ref_boost", "Toggle");
        Assert.True(plain.isActive);
        game.Click("Toggle");
        Assert.False(plain.isActive);
        game.Choose("ref_boost_timed", "Toggle", "Increment");
        game.Click("Increment");
        // The range leaves a second for the time that passes between the click and the check.
        Assert.InRange(timed.timeRemaining, 59_000, 60_000);
    }
}
