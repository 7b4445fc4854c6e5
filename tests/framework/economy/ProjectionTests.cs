using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class ProjectionTests : IDisposable
{
    const long Never = long.MaxValue;

    readonly Workshop workshop = new(Workshop.Records(Workshop.Generator(Workshop.Room, 100, 2)));
    readonly ProjectionService projection;
    readonly ICurrency soft;

    public ProjectionTests()
    {
        projection = (ProjectionService)workshop.Get<IProjectionService>();
        soft = workshop.Currency(Workshop.Soft);
        soft.Set(250, null);
        var room = workshop.Generator();
        room.Buy();
        room.Automate();
    }

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void A_steady_rate_gives_earnings_and_times()
    {
        var now = workshop.Now;
        Assert.Equal(500, projection.GetProjectedEarnings(soft, now + 10_000, true).currencyAmount);
        Assert.Equal(now + 5_000, projection.GetTimeToTargetAmount(new(Workshop.Soft, 250), false));
        Assert.Equal(now, projection.GetTimeToTargetAmount(new(Workshop.Soft, 0), false));
        Assert.Equal(Never, projection.GetTimeToTargetAmount(new(Workshop.Hard, 1), false));
        Assert.Equal(0, projection.GetProjectedEarnings(soft, now, false).currencyAmount);
    }

    /// <summary>Each boost doubles the payout, so it is 0.2, then 0.1, then 0.05 a millisecond.</summary>
    [Fact]
    public void The_rate_drops_when_a_boost_ends()
    {
        var now = workshop.Now;
        workshop.TimedBoost(Workshop.Haste).Activate();
        workshop.Now += 20_000;
        workshop.TimedBoost(Workshop.Boost).Activate();
        workshop.Now = now + 50_000;
        Assert.Equal(10_000 * 0.2 + 20_000 * 0.1 + 30_000 * 0.05, projection.GetProjectedEarnings(soft, now + 110_000, true).currencyAmount, 1e-6);
        Assert.Equal(now + 82_000, projection.GetTimeToTargetAmount(new(Workshop.Soft, 4_100), false));
    }

    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    public void Half_a_millisecond_goes_to_the_even_one(double amount, long time) =>
        Assert.Equal(time, new ProjectionCalculator().CalculateTimeToTarget([new PayoutProjection(Never, [new("x", 1)])], new("x", amount), 0));
}
