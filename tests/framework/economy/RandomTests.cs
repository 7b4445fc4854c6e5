using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public class RandomTests
{
    sealed record Weighted(int randomWeight) : IRandomWeighted;

    readonly RandomService random = new();

    [Fact]
    public void A_seed_repeats_all_that_follows_it()
    {
        double[] Draw(int first) =>
        [
            first, random.GetRandomInt(0, 6), random.GetRandomInt(5, 5), random.GetRandomDouble(2, 3), random.GetRandomInt(),
            random.GetRandomWeightedElement([new Weighted(8), new Weighted(9)])!.randomWeight,
        ];

        var once = Draw(random.GetRandomInt(0, 100, 7));
        _ = random.GetRandomSeed();
        Assert.NotEqual(once, Draw(random.GetRandomInt(0, 100)));
        random.InitializeRandom(7);
        Assert.Equal(once, Draw(random.GetRandomInt(0, 100)));
    }

    [Theory]
    [InlineData(0, 6)]
    [InlineData(5, 5)]
    [InlineData(-3, 2)]
    [InlineData(7, 2)]
    [InlineData(0, int.MaxValue)]
    public void A_draw_is_at_least_min_and_below_max(int min, int max)
    {
        LoggedErrors.Expect("min must be greater");
        var draws = Enumerable.Range(0, 2000).Select(seed => random.GetRandomInt(min, max, seed)).ToArray();
        Assert.All(draws, draw => Assert.InRange(draw, min, Math.Max(min, max - 1)));
        if (max - min is > 1 and < 10) Assert.Equal(max - min, draws.Distinct().Count());
    }

    [Fact]
    public void The_weights_decide()
    {
        Weighted?[] elements = [null, new(0), new(3), new(1)];
        random.InitializeRandom(1);
        var draws = Enumerable.Range(0, 8000).Select(_ => random.GetRandomWeightedElement(elements)!.randomWeight);
        var counts = draws.CountBy(weight => weight).ToDictionary();
        Assert.Equal([1, 3], counts.Keys.Order());
        Assert.InRange(counts[3], 5800, 6200);
        Assert.Null(random.GetRandomWeightedElement([new Weighted(0), new Weighted(0)]));
        Assert.Null(random.GetRandomWeightedElement<Weighted>([]));
    }
}
