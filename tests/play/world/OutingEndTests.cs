/*
 * Lets an outing run out while something else is being shown, and checks that the way home opens
 * and the ship works afterwards. The test enters the outing, opens its first room, brings the
 * clock to just before the end and has Begin start one kind of event. Then it waits for the
 * closing words, goes home and looks for anything the interrupted event has left behind.
 */
using Engine.Core;
using Engine.Drawing;

namespace Tests.World;

/// <summary>An outing ends whenever its time is up, whatever the world is showing.</summary>
public class OutingEndTests : Cards.CardTest
{
    const string Wick = "ev-LR_worker_02";

    [Theory, Trait("Length", "Long")]
    [InlineData("level")]
    [InlineData("crew")]
    [InlineData("newcomer")]
    [InlineData("mark")]
    [InlineData("entrusting")]
    [InlineData("improving")]
    public void In_the_middle_of_anything_the_way_home_is_open_and_the_ship_is_whole(string showing)
    {
        var end = new DateTime(2027, 3, 15, 18, 0, 0, DateTimeKind.Utc);
        // The clock is set before the game starts, so that the game finds the outing in its last
        // twenty minutes.
        Game.Date = end.AddMinutes(-20);
        Game.StartAt();
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        Game.Click("UI/EventKey/Enter");
        Game.Click("UI/EventStartPanel/Go");
        Game.WaitForLoad();
        Game.ClearScreen();
        var room = Rooms[0];
        var keeper = room.Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId;
        var card = room.Entity.generatorData.associatedUpgradeableCurrencyIds[0];
        Game.Gain("ev-LR_currency_game", room.Entity.costToBuy);
        Press(room, "Buy");
        Welcome(keeper, card);
        // The long sleep stops 8 seconds early to leave time for clearing the screen. Begin is
        // then called about 1.5 seconds before the end and plays for 0.5, which leaves about a
        // second for its own check.
        Game.Sleep(end.AddSeconds(-8) - Game.Date);
        Game.ClearScreen();
        Game.WaitUntil(() => Game.Date >= end.AddSeconds(-1.5));

        Begin(showing, room, keeper, card);
        // The day is taken in local time, because 18:00 UTC is already the next day in zones six
        // or more hours ahead.
        Game.WaitFor($"Time to fold the chairs. No pennants this time, but there is another outing on {end.AddDays(4).ToLocalTime().DayOfWeek}.");
        Game.Play(0.5);
        Game.Picture("outing-over");
        Game.Click("UI/EventEndPanel/Home", seconds: 15);
        Game.WaitForLoad();
        Game.ClearScreen();

        Assert.False(EventManager.IsInEvent);
        Assert.True(Camera.Main!.On);
        Assert.Equal(0, Camera.Main.InChildren<SpriteRenderer>().Single().Alpha);
        Assert.Empty(Scenes.FindAll<DisplayMultiplierSequence>());
        // A purchase, a greeting and a click in the footer show that the ship takes input again.
        Press(Rooms[0], "Buy");
        Game.ClearScreen();
        Meet(Pim);
        Game.WaitFor("Pim", within: Game.WaitFor<CharacterObtainedPanel>().Object);
        Game.ClearScreen();
        Game.Click("Footer/Settings");
    }

    void Begin(string showing, WorldGeneratorView room, string keeper, string card)
    {
        switch (showing)
        {
            case "level": Improve(card); break;
            case "crew": Improve(keeper); break;
            case "newcomer": Meet(Wick); break;
            case "entrusting": Press(room, "Entrust"); break;
            case "improving": Panel<UpgradeRequirementsPanel>().Show(Card(keeper)); break;
            // Stands for "mark", and any misspelt word would land here as well.
            default:
                Game.Gain("ev-LR_currency_game", room.Entity.GetIncrementGeneratorUnitCost(9, applyModifiers: true));
                room.Entity.IncrementGeneratorUnit(9);
                break;
        }
        Game.Play(0.5);
        // The end must not have come yet, or the event would not have been interrupted by it.
        Assert.False(Game.Sees("UI/EventEndPanel/Home"));
    }
}
