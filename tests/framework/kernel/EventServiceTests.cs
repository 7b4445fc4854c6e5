/*
 * Checks when the completion times of event milestones are calculated and when they stay as they
 * are. Enter starts an event, switches to its content and sets up one automated room, whose rate
 * lets the tests work out the expected times.
 */
using Vantor.Framework;
using static Tests.SmallShip;

namespace Tests.Kernel;

public sealed class EventServiceTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    MilestoneCompletionInfo[] Foretold => [.. ((IEventContent)game.Content).milestones.Select(milestone => game.Event.GetMilestoneCompletionInfo(milestone.staticDataId)!)];

    /// <summary>An event whose one automated room earns on its own.</summary>
    double Enter()
    {
        // Times are in milliseconds, so the event lasts one hour.
        game.Event.StartEvent(game.Now, game.Now + 3_600_000);
        game.SwitchContent(EventRun);
        game.Gain(Points, 40);
        var room = game.Stage.generatorEntities[0];
        room.Buy();
        room.Automate();
        return room.payoutAmountPerMillisecond;
    }

    [Fact]
    public void Milestones_are_foretold_one_after_the_other()
    {
        var rate = Enter();
        // Until time has passed in the event, long.MaxValue stands for "no time known".
        Assert.All(Foretold, info => Assert.Equal(long.MaxValue, info.projectedCompletionTime));
        game.Wait(16);
        var times = Foretold.Select(info => info.projectedCompletionTime).ToArray();
        Assert.InRange(times[0], game.Now, game.Now + (long)(100 / rate));
        // The second milestone needs 300 points more than the first, at a steady rate, with one
        // second of tolerance.
        Assert.Equal(300 / rate, times[1] - times[0], 1000.0);
        Assert.True(times[2] - times[1] > 1e9 / rate);
    }

    [Fact]
    public void Leaving_the_event_foretells_once_more_and_then_no_longer()
    {
        Enter();
        game.SwitchContent(Main);
        // ToArray takes a snapshot. Without it the query would run again below and compare the
        // list with itself.
        var times = game.Event.eventSettingsSavedData.milestoneCompletionInfo.Select(info => info.projectedCompletionTime).ToArray();
        // The switch itself made this forecast, as no time was waited before it.
        Assert.True(times[0] < long.MaxValue);
        game.Wait(40);
        Assert.Equal(times, game.Event.eventSettingsSavedData.milestoneCompletionInfo.Select(info => info.projectedCompletionTime));
    }

    [Fact]
    public void Runs_and_contents_are_found_by_each_other()
    {
        var events = game.Get<IEventService>();
        Assert.Equal(Event, events.GetEventContentId(EventRun));
        Assert.Equal([EventRun], events.GetUniqueEventContentIds(Event));
        Assert.Null(events.GetEventContentId(Main));
    }
}
