/*
 * Tests the visitors and panels that come up between jobs: the goose with its swaps, the welcome
 * gift, the visitors' book, the teaser for outings, the credits and the question before quitting.
 * Swaps are brought about by letting the cooldown pass while the game is minimised, the story
 * panels by queueing a story and reading on with ReadStoriesUntil. Many tests then restart the
 * game, sometimes days later, to see whether an answer was remembered.
 */
using Engine.Core;
using StorySequence;

namespace Tests.Hud;

public class VisitorTests : HudTest
{
    /// <summary>
    /// Null while no swap is on offer. It is read from the content on each use, so it follows a
    /// swap that is replaced or withdrawn.
    /// </summary>
    ITrade? Swap => ((IStandardContent)Game.Content).activeTrade;
    static PushButton Goose => Scenes.Find<TradeProvider>()!.InChildren<PushButton>(inactive: true).Single();

    ITrade WaitForTheGoose()
    {
        Game.StartAt("mg_stageXX");
        // Stocks up on characters, generators and nuts, since an offer that can't be paid is taken
        // away again.
        foreach (var card in AllCards.Where(card => card.IsCharacter() || card.IsGenerator()))
        {
            Meet(card.instanceId);
            Game.Gain(card.instanceId, 60);
        }
        Game.Gain(Nuts, 2000);
        Game.ClearScreen();
        // The cooldown is in milliseconds; one second more makes sure it has run out.
        Game.Minimise(TimeSpan.FromMilliseconds(((IStandardContent)Game.Content).tradeCooldownDuration + 1000));
        Game.ClearScreen();
        Game.WaitUntil(() => Swap is not null);
        return Swap!;
    }

    [Fact]
    public void The_goose_swaps_what_it_shows_and_leaves()
    {
        var swap = WaitForTheGoose();
        // Noted before the swap is accepted, because Swap no longer has to hold this offer
        // afterwards.
        var (give, get) = (swap.inputCurrencyAmount, swap.outputCurrencyAmount);
        var (had, has) = (Game.Balance(give.currencyId!), Game.Balance(get.currencyId!));
        Game.Reach(Goose.Object);
        Game.Play(1);
        Game.Picture("goose");

        Game.Click(Goose);
        Await<TradeOfferPanel>();
        Game.Picture("swap");
        Game.Click("UI/TradeOfferPanel/Accept");
        var done = Await<TradeCompletePanel>();
        Game.Picture("swapped");
        Game.Click("UI/GenericButtonText/Okay", done.Object);
        Game.ClearScreen();

        Assert.Equal((had - give.currencyAmount, has + get.currencyAmount), (Game.Balance(give.currencyId!), Game.Balance(get.currencyId!)));
        // Once the deal is done the goose must be gone as well, not merely have nothing to offer.
        Assert.False(Goose.Object.Active);
    }

    [Fact]
    public void In_time_the_goose_brings_every_kind_of_swap()
    {
        WaitForTheGoose();
        var content = (IStandardContent)Game.Content;
        var toCome = content.standardContentData.tradeDataIds.ToHashSet();
        for (var visit = 0; toCome.Count > 0; visit++)
        {
            // Offers may repeat, so the number of visits is not known beforehand. After 60 the
            // test fails and names the kinds still missing.
            Assert.True(visit < 60, string.Join(", ", toCome));
            // Remove is true only the first time a kind turns up, so the panel is opened and
            // pictured once per kind.
            if (toCome.Remove(Swap!.staticDataId))
            {
                Game.Click(Goose);
                Await<TradeOfferPanel>();
                Game.Picture(Swap.staticDataId);
                Game.Escape();
            }
            // Declining clears the way for the next offer, which comes after another cooldown.
            Swap.DeclineTrade();
            Game.Minimise(TimeSpan.FromMilliseconds(content.tradeCooldownDuration + 1000));
            Game.ClearScreen();
        }
    }

    [Fact]
    public void A_swap_stays_after_a_look_and_goes_when_it_is_refused()
    {
        WaitForTheGoose();
        Game.Click(Goose);
        Await<TradeOfferPanel>();
        Game.Escape();
        // The offer must outlast both the closed panel and a restart; the click on the goose below
        // would fail otherwise.
        Game.Restart();
        Game.ClearScreen();

        Game.Click(Goose);
        Await<TradeOfferPanel>();
        Game.Click("UI/TradeOfferPanel/Reject");
        Game.ClearScreen();
        Assert.Null(Swap);
    }

    [Fact]
    public void A_swap_that_can_no_longer_be_paid_is_taken_away()
    {
        var give = WaitForTheGoose().inputCurrencyAmount.currencyId!;
        // Takes the whole balance of the currency asked for. Two frames later the offer must have
        // withdrawn itself, with no panel opened.
        Game.Get<ICurrencyService>().RemoveCurrencyAmount(give, Game.Balance(give), null);
        Game.Frames(2);
        Assert.Null(Swap);
    }

    void ReadStoriesUntil<T>() where T : Component, IPanel
    {
        // Turns the pages of stories and closes whatever else is in front, until T is on top. With
        // no panel open it just plays on, and 100 steps of 0.3 s limit the wait to about 30
        // seconds.
        for (var steps = 0; Game.TopPanel is not T; steps++)
        {
            Assert.True(steps < 100, $"{typeof(T).Name} does not come.");
            if (Game.TopPanel is StorySequencePanel story) story.HandleNextFrameClicked();
            else Game.TopPanel?.Close();
            Game.Play(0.3);
        }
        Await<T>();
    }

    void Tell(string story) => Game.Get<IStorySequenceService>().QueueSequence(Game.Get<IDataResolver>().Resolve<StorySequenceScript>(story)!);

    [Fact]
    public void The_welcome_gift_waits_until_it_is_chosen_and_is_chosen_once()
    {
        Game.StartAt();
        Tell("EP001_S02_Echoes");
        ReadStoriesUntil<WelcomeGiftPanel>();
        Game.Picture("gift");
        Game.Escape();
        // Escape must not dismiss the gift, as it is owed until a choice is confirmed.
        Assert.IsType<WelcomeGiftPanel>(Game.TopPanel);

        // However the panel was taken away, the gift is still owed in a later chapter.
        Game.ClearScreen();
        Game.SkipTo("mg_stage003");
        Game.Restart();
        ReadStoriesUntil<WelcomeGiftPanel>();
        // The three parts of one button must all lead to the confirmation. The first two rounds go
        // back, and the last leaves the question open to be confirmed.
        foreach (var place in new[] { "Figure", "Chip", "Choose" })
        {
            Game.Click(place, Await<WelcomeGiftPanel>().InChildren<WelcomeGiftCharacterButton>()[1].Object);
            Await<WelcomeGiftConfirmationPanel>();
            if (place != "Choose") Game.Click("UI/WelcomeGiftConfirmationPanel/Back");
        }
        Game.Picture("gift-confirm");
        Game.Click("UI/WelcomeGiftConfirmationPanel/Confirm");
        Game.ClearScreen();

        Game.Restart();
        // Once chosen, neither the gift nor its story may return after a restart.
        Assert.False(Game.TryWait(() => Game.TopPanel is StorySequencePanel or WelcomeGiftPanel, 2));
        // Index 1 was clicked above, so only the second worker may have arrived, and just one of
        // it.
        Assert.Equal([0, 1, 0], new[] { "mg_worker_02", "mg_worker_04", "mg_worker_05" }.Select(Game.Balance));
    }

    [Fact]
    public void The_visitors_book_comes_after_its_story_rests_after_a_no_and_is_gone_after_a_yes()
    {
        Game.StartAt("mg_stage003");
        Tell("EP003_S04_Opened");
        ReadStoriesUntil<RateUsPromptPanel>();
        Game.Picture("rating");
        Game.Click("UI/RateUsPromptPanel/NotNow");
        Game.ClearScreen();
        // The same story again right after the refusal must not bring the question back.
        Assert.False(IsAskedAfterTheStory());

        // Eight days are enough for the pause after a refusal to be over.
        Game.Restart(TimeSpan.FromDays(8));
        Game.ClearScreen();
        Assert.True(IsAskedAfterTheStory());
        Game.Click("UI/RateUsPromptPanel/Rate");
        Game.WaitUntil(() => Game.Sees("UI/Rating/Notice"), what: "the page of ratings");
        // The way out must not show until a star has been picked.
        Assert.False(Game.Sees("UI/Rating/Leave"));
        Game.Click("Star4");
        Game.Picture("stars");
        Game.Click("UI/Rating/Leave");
        Await<RateUsThanksPanel>();
        Game.Picture("thanks");

        Game.Restart(TimeSpan.FromDays(8));
        Game.ClearScreen();
        // The same eight days that ended the pause after a no change nothing after a rating.
        Assert.False(IsAskedAfterTheStory());

        bool IsAskedAfterTheStory()
        {
            Tell("EP003_S04_Opened");
            // The for statement first waits for the story, then turns a page every 0.3 s until
            // another panel or none is on top. The prompt gets one more second to appear.
            for (Await<StorySequencePanel>(); Game.TopPanel is StorySequencePanel story; Game.Play(0.3)) story.HandleNextFrameClicked();
            return Game.TryWait(() => Game.TopPanel is RateUsPromptPanel, 1);
        }
    }

    [Fact]
    public void The_washing_folded_at_the_end_of_chapter_five_is_another_good_moment_for_the_visitors_book()
    {
        Game.StartAt("mg_stage005");
        Tell("EP005_S04_Folded");
        ReadStoriesUntil<RateUsPromptPanel>();
    }

    [Fact]
    public void After_three_refusals_the_visitors_book_stays_away_for_half_a_year()
    {
        Game.StartAt();
        // The days add up: asked on days 0, 7 and 14, silent on 21 and 191, asked again on 201 and
        // 208. Counted from the third refusal on day 14, 177 days are too few and 187 are enough,
        // and after that a week suffices once more.
        foreach (var (daysLater, asks) in new[] { (0, true), (7, true), (7, true), (7, false), (170, false), (10, true), (7, true) })
        {
            Game.Restart(TimeSpan.FromDays(daysLater));
            Game.ClearScreen();
            // The day count is on both sides only so that a failure names the step it happened in.
            Assert.Equal((daysLater, asks), (daysLater, Game.Get<IRateUsService>().TryShowRatingPrompt()));
            if (!asks) continue;
            Await<RateUsPromptPanel>();
            // Putting the prompt away with Escape counts as a refusal here, as the later silence
            // shows.
            Game.Escape();
            Game.Escape();
            Game.Play(2);
        }
    }

    [Fact]
    public void The_third_chapter_tells_once_of_the_outings_ahead()
    {
        Game.StartAt("mg_stage002");
        // Goes from the second chapter to the third as the game itself does, so that the teaser
        // comes by the regular way.
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
        ReadStoriesUntil<EventTeaserPanel>();
        Game.Picture("teaser");
        Game.Escape();
        Game.ClearScreen();

        Game.Restart();
        Assert.False(Game.TryWait(() => Game.TopPanel is EventTeaserPanel, 2));
    }

    [Fact]
    public void The_credits_name_what_we_owe()
    {
        Game.StartAt();
        Panel<CreditsPanel>().Show(PanelBackButtonAction.Close);
        // Joined into one text, so it doesn't matter which label a name stands in.
        var text = string.Join(' ', Words(Await<CreditsPanel>()));
        Game.Picture("credits");
        Assert.All(["Baloo 2", "Nunito", "SoundFont", "SkiaSharp"], name => Assert.Contains(name, text));
    }

    [Fact]
    public void Escape_in_the_world_asks_before_it_quits()
    {
        Game.StartAt();
        Game.Escape();
        // The second text depends on the rooms: this wording belongs to a ship where none has been
        // entrusted yet, and the one further down follows once the first room runs by itself.
        Assert.Contains("wait up for you", Words(Await<QuitPanel>())[1]);
        Game.Picture("quit");
        Game.Escape();
        Game.WaitUntil(() => Game.TopPanel is null);
        // A second Escape means staying; only the confirm button at the end may stop the game.
        Assert.True(Game.IsRunning);

        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.ClearScreen();
        Game.Escape();
        Assert.Contains("carry on", Words(Await<QuitPanel>())[1]);
        Game.Click(Panel<QuitPanel>().confirmButton!);
        Assert.False(Game.IsRunning);
    }
}
