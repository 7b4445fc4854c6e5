/*
 * Checks what single rewards pay, on top of the small ship's content. xUnit makes a new instance
 * of the class for each case, so each one has its own game, and Dispose ends it. Most tests load a
 * few records with Add and read the result of Pay as text. The timed reward and the trunk are
 * instead followed through waits and restarts of the game.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests;

public class RewardTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Only calculates, so nothing is added to a balance and the same reward can be asked for
    /// again. Payouts are joined as "7 card!", where the mark means that the currency is also made
    /// available; no payout gives an empty text.
    /// </summary>
    string Pay(string rewardId, int seed = 1) => string.Join(", ", game.Get<IRewardService>().CalculateRewards([rewardId], seed)
        .Select(payout => $"{payout.currencyAmount} {payout.currencyId}{(payout.setAvailable ? "!" : "")}"));

    void Add(params IStaticData[] data) => game.Get<IDataLoaderService>().LoadData(data);

    /// <summary>
    /// Equal bounds take chance out of the amount. A half goes to the even neighbour, so 2.5 pays 2
    /// and 3.5 pays 4; a negative minimum or a minimum above the maximum pays nothing.
    /// </summary>
    [Theory]
    [InlineData(5, 5, "5 shrd_hard")]
    [InlineData(2.5, 2.5, "2 shrd_hard")]
    [InlineData(3.5, 3.5, "4 shrd_hard")]
    [InlineData(-1, 5, "")]
    [InlineData(5, 4, "")]
    public void An_amount_is_whole(double min, double max, string paid)
    {
        LoggedErrors.Expect("Invalid amount", "No valid reward");
        Add(new CurrencyRewardData("reward", Hard, min, max));
        Assert.Equal(paid, Pay("reward"));
    }

    [Fact]
    public void An_unlocked_currency_pays_its_fallback()
    {
        LoggedErrors.Expect("Invalid amount", "Invalid fallback amounts", "No valid reward");
        // The first pair of numbers is paid while the card isn't owned, the second once it is.
        // "once" has a fallback of 0, so for an owner it pays nothing.
        Add(new CurrencyData("card", null, false, 1), new CurrencyUnlockRewardData("unlock", "card", 1, 1, 7, 7), new CurrencyUnlockRewardData("once", "card", 1, 1, 0, 0));
        Assert.Equal("1 card!", Pay("unlock"));
        Assert.Equal("1 card!", Pay("once"));
        game.Gain("card", 1);
        Assert.Equal("7 card!", Pay("unlock"));
        Assert.Equal("", Pay("once"));
        Assert.False(game.Get<IReward>("unlock").CanClaim(ignoreFallback: true));
    }

    /// <summary>
    /// The highest group whose threshold isn't above the score pays: 99.9 stays with the group from
    /// 0, and 100 is already enough for the second.
    /// </summary>
    [Theory]
    [InlineData(-1, "")]
    [InlineData(double.NaN, "")]
    [InlineData(0, "1 shrd_hard")]
    [InlineData(99.9, "1 shrd_hard")]
    [InlineData(100, "2 shrd_hard")]
    [InlineData(5000, "3 shrd_hard")]
    public void The_score_chooses_the_ascension_reward(double score, string paid)
    {
        Add([.. Enumerable.Range(1, 3).Select(i => new CurrencyRewardData("hard" + i, Hard, i, i)),
            new AscensionRewardData("ascension", [new(0, "hard1"), new(100, "hard2"), new(1000, "hard3")])]);
        // The reward entity keeps the score, so it must be set before Pay asks for the amount.
        game.Get<IAscensionReward>("ascension").SetAscensionScore(score);
        // Too low a score must not keep the player in the episode.
        Assert.True(game.Get<IReward>("ascension").CanClaim(false));
        Assert.Equal(paid, Pay("ascension"));
    }

    [Fact]
    public void A_crate_prefers_what_is_still_to_be_unlocked()
    {
        // "unlock" weighs 1000 against 1 for "new". With a owned and b not, the first slot must
        // still give b, since "unlock" has only its fallback left.
        Add(new TagData("tag"), new CurrencyData("a", null, false, 1, "tag"), new CurrencyData("b", null, false, 1, "tag"),
            new RandomUnobtainedCurrencyRewardData("new", 1, 1, new TagConsumerData(true, "tag"), ""),
            new RandomObtainedCurrencyRewardData("known", 2, 2, new TagConsumerData(true, "tag"), "shrd_rw_hard"),
            new CurrencyUnlockRewardData("unlock", "a", 1, 1, 7, 7),
            new GachaRewardData("crate", [new GachaSlot([new GachaItem("unlock", 1000), new GachaItem("new", 1)]), new GachaSlot([new GachaItem("known", 0)])]));
        game.Get<ICurrency>("a").SetAvailability(true);
        game.Get<ICurrency>("b").SetAvailability(true);

        // Nobody has a card yet: the second slot falls back.
        Assert.Equal("1 shrd_hard", Pay("known"));
        game.Gain("a", 1);
        // Twenty seeds, because a single draw could hit the right item by luck. The second slot
        // gives 2 a each time, as a is the only tagged card owned.
        for (var seed = 0; seed < 20; seed++)
            Assert.Equal("1 b, 2 a", Pay("crate", seed));
        game.Gain("b", 1);
        // With both owned, "new" has nothing to give and "unlock" pays its fallback of 7. The
        // second slot may now pick either card, so only its amount is checked.
        Assert.StartsWith("7 a!, 2 ", Pay("crate"));
        Assert.Equal(Pay("crate", 5), Pay("crate", 5));
    }

    [Fact]
    public void A_timed_reward_counts_down_anew_from_its_claim()
    {
        var nap = game.Get<ITimedReward>(Nap);
        var hard = game.Balance(Hard);
        // The expected sum counts from the start of the test, not per claim: the second Claim(1)
        // shows that claiming again at once pays nothing.
        void Claim(double expected)
        {
            // WaitAway builds a new container, and an entity resolved before it belongs to the
            // game that has ended.
            nap = game.Get<ITimedReward>(Nap);
            nap.Claim();
            Assert.Equal(hard + expected, game.Balance(Hard));
        }
        game.Wait(9);
        Claim(0);
        game.Wait(1);
        Assert.Equal(1, nap.progress);
        // The reward was already full, and a long absence doesn't add a second payout.
        game.WaitAway(1000);
        Claim(1);
        Claim(1);
        game.Wait(10);
        // The first countdown takes 10 seconds and those after a claim take 20, so 10 seconds are
        // half of it.
        Assert.Equal(0.5, nap.progress, 0.01);
        game.WaitAway(10);
        Claim(2);
    }

    [Fact]
    public void The_trunk_opens_with_its_stage_and_stays_open()
    {
        var trunk = game.Get<ITimerTrunk>(Trunk);
        // Time spent in the first stage doesn't count: after the ascension the trunk still needs
        // its full 20 seconds, the last of them here with the program closed.
        game.Wait(100);
        Assert.False(trunk.isUnlocked || trunk.CanClaim(false));
        Player.PlayStage(game);
        Player.Ascend(game);
        game.Wait(19);
        Assert.True(trunk.isUnlocked && !trunk.CanClaim(false));
        game.WaitAway(1);
        Assert.True(game.Get<ITimerTrunk>(Trunk).CanClaim(false));
    }
}
