using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class ProductionTests : IDisposable
{
    Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    GeneratorEntity Bought(float seconds = 10, double payout = 5, bool automated = false, double pace = 1)
    {
        workshop.Dispose();
        workshop = new Workshop([.. Workshop.Records(Workshop.Generator(Workshop.Room, payout, seconds)),
            new BoostData("pace", [new ModifierData(true, "", "speed", pace)], false)]);
        var room = workshop.Generator();
        var soft = workshop.Currency(Workshop.Soft);
        soft.Set(250, null);
        room.Buy();
        if (automated) room.Automate();
        soft.Set(0, null);
        return room;
    }

    double Money => workshop.Currency(Workshop.Soft).Get();

    [Fact]
    public void A_cycle_is_made_collected_and_begun_again()
    {
        var room = Bought();
        workshop.Now += 9_999;
        room.Collect(1);
        Assert.Equal(("Produce", 0.9999f, 0.0), (room.generatorStateType, room.generatorState!.progress, Money));
        workshop.Now += 3_600_000;
        Assert.Equal(("WaitToCollect", 1f), (room.generatorStateType, room.generatorState!.progress));
        room.Collect(1);
        room.Collect(1);
        Assert.Equal(("Produce", 5.0), (room.generatorStateType, Money));
    }

    [Theory]
    [InlineData(10, 100_000, 10)]
    [InlineData(1, 10_500, 10)]
    [InlineData(0.3f, 1_199, 2)]
    [InlineData(0.3f, 1_200, 4)]
    [InlineData(0.25f, 500, 2)]
    [InlineData(0.001f, 1_000, 1000)]
    public void An_automated_room_collects_by_itself(float seconds, long wait, int cycles)
    {
        Bought(seconds, automated: true);
        workshop.Now += wait;
        Assert.Equal(cycles * 5.0, Money);
    }

    [Fact]
    public void Small_steps_pay_as_much_as_one_large_one()
    {
        Bought(0.7f, automated: true);
        for (var i = 0; i < 1000; i++) workshop.Now += 33;
        Assert.Equal(33_000 / 700 * 5.0, Money);
    }

    [Fact]
    public void Automation_pays_the_finished_cycle_or_lets_the_running_one_go_on()
    {
        var room = Bought();
        workshop.Now += 10_000;
        workshop.Currency(Workshop.Soft).Set(200, null);
        room.Automate();
        Assert.Equal(("AutoCollect", 5.0), (room.generatorStateType, Money));

        room = Bought();
        workshop.Now += 7_000;
        workshop.Currency(Workshop.Soft).Set(200, null);
        room.Automate();
        workshop.Now += 3_000;
        Assert.Equal(5, Money);
    }

    [Fact]
    public void The_progress_of_a_short_cycle_runs_inside_the_longer_period()
    {
        var room = Bought(0.3f, automated: true);
        workshop.Now += 150;
        Assert.Equal(0.5f, room.generatorState!.progress);
        workshop.Now += 300;
        Assert.Equal(0.5f, room.generatorState!.progress);
    }

    [Fact]
    public void A_faster_room_ends_the_running_cycle_by_its_new_length()
    {
        var room = Bought();
        workshop.Now += 6_000;
        workshop.TimedBoost(Workshop.Haste).Activate();
        Assert.Equal("WaitToCollect", room.generatorStateType);
    }

    /// <summary>Cycles shorter than a millisecond are paid together, and no longer when they are longer again.</summary>
    [Fact]
    public void The_shortest_cycles_are_paid_by_their_number()
    {
        var room = Bought(0.001f);
        Assert.Equal((1, 5), (room.duration, room.payoutAmount));
        var haste = workshop.TimedBoost(Workshop.Haste);
        haste.Activate();
        Assert.Equal((1, 10, 2), (room.duration, room.payoutAmount, room.CollectMultiplier));
        // A look at another case must not change what is paid.
        Assert.Equal(5, room.GetPayoutAmount(true, [haste]));
        Assert.Equal(1, room.GetDuration(true, [haste]));
        Assert.Equal((10, 10), (room.payoutAmount, room.GetPayoutAmount(true)));
        haste.Deactivate();
        Assert.Equal((1, 5, 1), (room.duration, room.payoutAmount, room.CollectMultiplier));
    }

    /// <summary>The payment makes the room faster, which ends the very cycle that is being paid.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_that_changes_its_own_room_is_made_once(bool automated)
    {
        var room = Bought(automated: automated);
        var haste = workshop.TimedBoost(Workshop.Haste);
        workshop.Get<IActionService>().Subscribe<CurrencyChangedAction>(_ =>
        {
            if (!haste.isActive) haste.Activate();
        });
        workshop.Now += 19_000;
        if (!automated) room.Collect(1);
        Assert.Equal(5, Money);
        workshop.Now += automated ? 1_000 : 5_000;
        if (!automated) room.Collect(1);
        // The automated one has worked on since the tenth second, twice as fast.
        Assert.Equal(automated ? 15 : 10, Money);
    }

    [Theory]
    [InlineData(2, 5_000)]
    [InlineData(0.5, 20_000)]
    public void After_a_payment_that_changes_the_speed_the_next_cycle_takes_its_whole_time(double speed, long next)
    {
        var room = Bought(automated: true, pace: speed);
        var pace = workshop.Load<IBoost, IBoostData>("pace");
        workshop.Get<IActionService>().Subscribe<CurrencyChangedAction>(_ =>
        {
            if (!pace.isActive) pace.Activate();
        });
        workshop.Now += 10_000;
        workshop.Now += next - 1;
        Assert.Equal(5, Money);
        // A start kept in the save must say the same as the clock.
        room.RefreshSpeed();
        Assert.Equal(5, Money);
        workshop.Now += 1;
        Assert.Equal(10, Money);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cycle_is_paid_once_even_when_a_listener_fails(bool automated)
    {
        LoggedErrors.Expect("InvalidOperationException");
        var room = Bought(automated: automated);
        workshop.Get<IActionService>().Subscribe<CollectFromGeneratorStateAction>(_ => throw new InvalidOperationException());
        workshop.Now += 10_000;
        if (!automated) Assert.Throws<InvalidOperationException>(() => room.Collect(1));
        room.Collect(1);
        Assert.Equal(5, Money);
    }

    [Fact]
    public void A_state_and_its_contract_are_two_objects()
    {
        var room = Bought();
        workshop.Now += 10_000;
        var heard = workshop.Hear<BaseCollectorStateChangedAction>(action => action.previousState.generatorStateType);
        room.ChangeState<IWaitToCollectState>();
        Assert.Empty(heard);
        room.ChangeState<WaitToCollectState>();
        Assert.Equal(["WaitToCollect"], heard);
    }
}
