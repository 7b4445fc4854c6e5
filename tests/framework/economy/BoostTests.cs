/*
 * Checks how long timed boosts last, how they come through a restart and which cycles they still
 * pay for. Each test moves its own Workshop forward through Now, in milliseconds, and then reads
 * the boost or the balance.
 */
namespace Tests.Economy;

public sealed class BoostTests : IDisposable
{
    readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void Activations_add_up_to_the_maximum()
    {
        var boost = workshop.TimedBoost(Workshop.Boost);
        boost.Activate();
        workshop.Now += 10_000;
        boost.Activate();
        // One activation lasts 60 s, so 50 s left of the first and 60 s of the second.
        Assert.Equal(110_000, boost.timeRemaining);
        for (var i = 0; i < 5; i++) boost.Activate();
        // Five more would make 410 s, but the time is cut at 180 s.
        Assert.Equal(180_000, boost.timeRemaining);
        workshop.Now += 179_999;
        Assert.True(boost.isActive);
        workshop.Now += 1;
        Assert.Equal((false, 0, 0), (boost.isActive, boost.timeRemaining, boost.timedBoostSavedData.timeCompleted));
    }

    [Fact]
    public void A_running_boost_goes_on_after_a_restart_and_an_ended_one_leaves_no_file()
    {
        workshop.TimedBoost(Workshop.Boost).Activate();
        workshop.TimedBoost(Workshop.Haste).Activate();
        workshop.Now += 30_000;
        workshop.TimedBoost(Workshop.Haste).Deactivate();
        workshop.Close();

        using var next = new Workshop(folder: workshop.Folder, now: workshop.Now);
        var boost = next.TimedBoost(Workshop.Boost);
        Assert.Equal((true, 30_000), (boost.isActive, boost.timeRemaining));
        Assert.False(next.TimedBoost(Workshop.Haste).isActive);
        next.Now += 30_000;
        Assert.False(boost.isActive);
    }

    [Fact]
    public void A_cycle_that_ends_with_the_boost_is_still_paid_with_it()
    {
        var room = workshop.Generator();
        var soft = workshop.Currency(Workshop.Soft);
        // Exactly the price of the room and its automation, so earnings start from 0. The sixth
        // cycle of 10 s ends together with the boost and still pays 10, the seventh pays 5: 65 in
        // all.
        soft.Set(250, null);
        room.Buy();
        room.Automate();
        workshop.TimedBoost(Workshop.Boost).Activate();
        for (var i = 0; i < 7; i++) workshop.Now += 10_000;
        Assert.Equal((6 * 2 + 1) * 5, soft.Get());
    }
}
