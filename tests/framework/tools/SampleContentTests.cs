/*
 * Uses rooms, pets, boosts, cards, rewards, swaps and tracks of the sample content and compares
 * the balances with exact numbers. The constructor moves each test to ref_content with the tools,
 * so every test starts there in a game of its own. Most steps go through Press, which waits for a
 * key, clicks it and returns the change in one currency: positive for a payment, negative for a
 * price. Gain skips the mouse where a test needs currency or cards at once. The steps within a
 * test build on each other, so their order matters.
 */
namespace Tests.Tools;

/// <summary>Uses one sample of everything, once, with the mouse.</summary>
public sealed class SampleContentTests : IDisposable
{
    const string Game = "ref_currency_game", Soft = "ref_currency_soft", Hard = "shrd_currency_hard";

    readonly PlainScreens game = new();

    public SampleContentTests()
    {
        game.Click("Tools");
        game.Choose("ref_content", "Go there");
        game.WaitForLoad();
        game.Click("Tools");
    }

    /// <summary>
    /// Closing one notice can bring up the next in the queue, so this goes on until no "Okay" can
    /// be pressed.
    /// </summary>
    void CloseNotices()
    {
        while (game.CanClick("Okay")) game.Click("Okay");
    }

    /// <summary>Presses a key as soon as it is ready. Gives what it has paid.</summary>
    double Press(string key, string card, string currency)
    {
        // The balance is read after the wait and after the notices are closed, so nothing earned
        // meanwhile gets into the result. The second reading follows the click directly, before
        // any further notice is closed.
        game.WaitFor(key, card);
        CloseNotices();
        var before = game.Balance(currency);
        game.Click(key, card);
        var paid = game.Balance(currency) - before;
        CloseNotices();
        return paid;
    }

    [Fact]
    public void Rooms_pets_and_boosts_pay()
    {
        Assert.Equal(-10, Press("Buy Generator", "ref_room", Game));
        Assert.Equal(10, Press("Collect", "ref_room", Game));
        game.Click("Extras");
        Press("Activate", "ref_boost", Game);
        Press("Activate", "ref_boost_timed", Game);
        game.Picture("boosts");
        game.Click("Rooms");
        // The same room paid 10 before, so the two boosts together multiply by six.
        Assert.Equal(60, Press("Collect", "ref_room", Game));

        Assert.Equal(-100, Press("Buy Collector", "ref_pet", Soft));
        Assert.Equal(7, Press("Collect", "ref_pet", Soft));
        // The crew member who is entrusted with the room also collects what waits there.
        Assert.Equal(-300 + 60, Press("Automate", "ref_room", Game));
        game.Picture("automated");
        game.Play(30);
        var before = game.Balance(Game);
        // No key is pressed in these four seconds, so the 30 comes from the automated room. It is
        // half of the 60 that a collect paid just after both boosts were activated.
        game.Play(4);
        Assert.Equal(before + 30, game.Balance(Game));
    }

    [Fact]
    public void What_a_card_lacks_is_paid_in_Drops()
    {
        game.Click("Buy Generator", "ref_room");
        game.Click("Cards");
        game.Picture("card");
        game.Click("Buy Missing", "ref_card_room");
        game.Picture("missing");
        var before = game.Balance(Hard);
        // "Buy" is also the beginning of "Buy Missing". The second text picks the key on the card
        // that asks the question.
        game.Click("Buy", "Buy what is missing?");
        game.Picture("missing-bought");
        Assert.Equal(before - 3, game.Balance(Hard));
        Assert.Equal(-25, Press("Upgrade", "ref_card_room", Soft));
        game.Picture("upgraded");

        // The eight cards are given directly this time, so the second upgrade needs no purchase of
        // missing ones and costs just its 50.
        game.Gain("ref_card_room", 8);
        Assert.Equal(-50, Press("Upgrade", "ref_card_room", Soft));
        // The last level leaves nothing more to buy.
        Assert.False(game.CanClick("Buy Missing", "ref_card_room"));
        Assert.Contains("Max Level", game.Texts);
    }

    [Fact]
    public void Rewards_come_after_their_time_and_swaps_are_fair()
    {
        game.Click("Extras");
        Assert.Equal(10, Press("Claim", "ref_trunk", Soft));
        Assert.False(game.CanClick("Claim", "ref_trunk"));
        Assert.Equal(5, Press("Claim", "ref_timed_reward", Soft));
        // Skips the waiting time, so the reward can be claimed a second time.
        game.Click("Finish now", "ref_timed_reward");
        Assert.Equal(5, Press("Claim", "ref_timed_reward", Soft));

        game.WaitFor("Swap");
        game.Picture("swap");
        var (soft, hard) = (game.Balance(Soft), game.Balance(Hard));
        game.Click("Swap");
        var swapped = (game.Balance(Soft) - soft, game.Balance(Hard) - hard);
        // Either direction of the swap may be on offer. Both have the same rate of 10 soft for 1
        // hard: 100 for 10, or 50 for 5.
        Assert.True(swapped is (-100, 10) or (50, -5), $"{swapped}");
    }

    [Fact]
    public void Tracks_pay_for_each_step_or_for_all()
    {
        game.Click("Extras");
        game.Click("Activate", "ref_track_goals");
        game.Click("Activate", "ref_track_passive");
        game.Click("Activate", "ref_track_milestones");
        game.Picture("tracks-begun");
        // Checked before anything is spent or earned: a job's bar must start empty. Single also
        // makes sure that each job has just one bar.
        foreach (var job in Engine.Core.Scenes.FindAll<Vantor.Tools.CanvasTrackGoalView>())
            Assert.Equal(0, job.InChildren<Engine.Controls.Slider>().Single().Value);
        foreach (var step in new[] { 10, 20, 30 })
        {
            // Taking an amount and giving it back counts once as spent and once as earned while
            // the balance stays the same. One loop thus moves both kinds of goals along; step / 10
            // turns 10, 20 and 30 into the ids 1, 2 and 3.
            game.Gain(Game, -step);
            game.Gain(Game, step);
            Assert.Equal(5, Press("Claim", "ref_spend_" + step / 10, Soft));
        }
        game.Picture("tracks");
        // The earned goals were reached in the loop above but left unclaimed, and each must still
        // pay its own 5.
        for (var step = 1; step <= 3; step++) Assert.Equal(5, Press("Claim", "ref_earn_" + step, Soft));
        Assert.Equal(3, Press("Claim rewards", "ref_track_milestones", Hard));
        game.Picture("tracks-done");
        Assert.Contains("Rewards have been claimed!", game.Texts);
    }

    [Fact]
    public void What_was_reached_in_a_minute_is_paid_once()
    {
        game.Click("Extras");
        game.Click("Activate", "ref_timed_goals");
        game.Click("Activate", "ref_timed_milestones");
        game.Gain(Game, 10);
        Assert.Equal(5, Press("Claim", "ref_minute_earn_1", Soft));
        game.Gain(Game, 20);
        game.Picture("minute");
        game.Play(60);
        game.Picture("minute-over");
        // The first goal was claimed in time, so only one more payment of 5 is due after the
        // minute. Paying the claimed one again would give 10.
        Assert.Equal(5, Press("Claim rewards", "ref_timed_goals", Soft));
        Assert.Equal(2, Press("Claim rewards", "ref_timed_milestones", Hard));
        Assert.False(game.CanClick("Claim rewards"));
    }

    public void Dispose() => game.Dispose();
}
