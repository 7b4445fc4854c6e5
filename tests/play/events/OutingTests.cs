/*
 * Plays outings through the running game: the clock is set near the start or end of a run, keys on
 * the screen are pressed, and panels, balances, sounds and backend reports are checked. The
 * longest test takes one player from the announcement to the paid prizes; the others hold smaller
 * rules, such as who is greeted, which music begins and what the shelf remembers. The order of
 * steps matters: an outing has to be unlocked and begun before Enter works, and its prizes are
 * claimed at home once it is over. Balances and colours are read before a step so that the change
 * can be checked after it.
 */
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;
using Vantor.Implementation;

namespace Tests.Events;

/// <summary>An outing from its announcement to its prizes, by clicks.</summary>
public class OutingTests : OutingTest
{
    /// <summary>
    /// The two cases bracket the waiting time of the bag: with five hours left its notice is
    /// pending, with three it is not, so the wait has to lie between them. Changing that time
    /// beyond either bound breaks one of the cases.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(3, false)]
    public void A_full_post_bag_is_told_only_while_the_outing_lasts(double hoursLeft, bool isTold)
    {
        // The Regatta runs from Friday at six for 72 hours, to Monday at six in the evening. Five
        // hours left is therefore Monday 13:00, and three hours left is 15:00.
        StartOn(StartOf(Regatta) + Length - TimeSpan.FromHours(hoursLeft));
        Enter();
        // Single throws when the bag is missing or there twice, so the claim can't quietly do
        // nothing. It is made on the entity itself, without a click.
        Game.Get<IEntityResolver>().ResolveAll<ITimerTrunk>().Single(bag => bag.staticDataId == "ev-LR_trunk_post").Claim();
        Game.Devices.Minimise(true);
        Game.Frames();
        // Pending is keyed by the number of the notice, hence the cast. Comparing with isTold lets
        // one line hold both the presence and the absence.
        Assert.Equal(isTold, Platform.NotificationCentre.Current.Pending.ContainsKey((int)LocalNotificationTypes.Event_Timer_Trunk));
    }

    [Theory]
    [InlineData(Regatta, "The Lantern Regatta", "music_regatta", "shrd_prize_01")]
    [InlineData(Jam, "Jam Season", "music_jam", "shrd_prize_02")]
    public void A_player_is_told_goes_there_wins_pennants_and_takes_the_prizes_home(string outing, string name, string music, string prize)
    {
        // Two minutes early, and without StartOn, so nothing here sets the unlock flag by hand.
        // Chapter 5 must not mention the outing, and reaching chapter 6 must be enough to announce
        // it.
        Game.Date = StartOf(outing).AddMinutes(-2);
        Game.StartAt("mg_stage005");
        Assert.False(Game.Sees(name));
        Game.SkipTo("mg_stage006");
        Game.WaitFor(name);
        Game.Picture($"{outing}-announced");
        // Read at home before the visit. The colour has to differ inside the outing and be the
        // same again after the return, which shows that the change to the shared material is
        // undone.
        var homeLight = RoomLight();

        // The start is at most 120 seconds away, so 130 leaves ten to spare for the key to appear.
        Game.WaitFor(EnterKey, 130);
        Game.Picture($"{outing}-key");
        // A run lasts 72 hours, and a moment of it has passed, so the timer has already dropped
        // from three days to 2d 23h.
        Assert.True(Game.Sees("2d 23h"));
        Game.Click(EnterKey);
        Game.Play(0.5);
        // The lights come on one after another: half a second in, some but not all nine may be
        // lit, and after two seconds all nine must be. The range fails both for a row that starts
        // full and for one that has not begun.
        Assert.InRange(LitLights(), 1, 8);
        Game.Play(1.5);
        Assert.Equal(9, LitLights());
        Game.Picture($"{outing}-invitation");
        Game.Click("UI/EventStartPanel/Go");
        Game.Frames(4);
        Game.Picture($"{outing}-loading");
        Game.WaitForLoad();
        Game.ClearScreen();
        Game.Play(1);
        // The pattern gives null for a source that is missing, stopped or silent, so the right
        // clip at volume zero fails too.
        Assert.Equal(music, AudioManager.Music.CurrentSource is { IsPlaying: true, Volume: > 0 } playing ? playing.Clip!.Name : null);
        // Kept now because Run follows the scheduler, which moves on to the other outing later.
        // The reports checked further down must still name this run.
        var run = Run.instanceId;
        Game.Picture($"{outing}-arrived");

        // At four to one, 203 makes 50.75, which fits the 50 Nuts awaited at the end if the
        // fraction is dropped. An amount that divides evenly would not show the rounding.
        Game.Gain($"{outing}_currency_soft", 203);
        // The first three targets and half as much again are gained at once. That has to carry the
        // player past three pennants but not past the fourth, as 3/7 is awaited below; a change to
        // the targets can upset this.
        Game.Gain($"{outing}_currency_game", Game.Get<IEntityResolver>().Resolve<IEventContent>(Game.Content.instanceId)!.milestones.Take(3).Sum(pennant => pennant.targetProgression) * 1.5);
        Game.Play(1.6);
        Game.Picture($"{outing}-pennant");
        // The picture and this check fall in the middle of the celebration, when the Home key must
        // be out of reach.
        Assert.True(Game.Sees("Pennants won") && !Game.CanClick(HomeKey));
        // All three pennants share one celebration.
        Game.WaitUntil(() => Game.CanClick(HomeKey), 4);
        // Compared as one pair, so that a failure shows the count of pennants and the number of
        // sounds together.
        Assert.Equal((true, 1), (Game.Sees("3/7"), Game.Heard.Count(clip => clip == "sfx_pennant")));
        foreach (var room in Game.Stage.generatorEntities[..3])
        {
            Game.Click($"Open the {QvTranslation.EntityIdToName(room.staticDataId)}");
            Game.ClearScreen();
        }
        for (var i = 1; i <= 4; i++) Game.Gain($"{outing}_worker_0{i}", 3);
        Game.ClearScreen();
        Game.Play(3);
        Game.Picture($"{outing}-world", 1080);
        Assert.NotEqual(homeLight, RoomLight());
        // The visitor is dressed by hand, so the test need not wait for one to call. Its figures
        // may be hidden at this moment, which is why the search below includes inactive ones.
        var visitor = Scenes.Find<AutomationHandler>()!.Visitor!;
        visitor.Dress(Game.Get<ICostumeService>());
        Game.Frames(2);
        var crew = Scenes.FindAll<CrewAnimationController>();
        // Three rooms were opened above, and three crews are awaited. The count also keeps the
        // check of skins below from passing on an empty list.
        Assert.Equal(3, crew.Length);
        Assert.All(crew.Concat(visitor.InChildren<CrewAnimationController>(inactive: true)), who => Assert.Equal(outing == Regatta ? "regatta" : "jam", who.Get<FigureRenderer>()!.Skin));
        // The last two letters of the outing go into the name of the clip: ev-LR gives room_LR_01
        // and ev-JS gives room_JS_01.
        Assert.Contains($"room_{outing[^2..]}_01", Game.Heard);
        // One report for each pennant is awaited, in order and numbered from 1, although the three
        // were won in a single gain.
        Assert.Equal(Enumerable.Range(1, 3).Select(pennant => $"eventThresholdComplete {run}_{pennant}"),
            Reported.AtBackend("action", "name", "source").Where(report => report.StartsWith("eventThreshold")));
        // Reports of this kind may repeat, so duplicates are dropped first. What remains must be
        // one line, which means that none named another currency or another content.
        Assert.Equal([$"eventgame {Game.Content.instanceId}"], Reported.AtBackend("eventidleOut", "currencyName", "contentId").Distinct());

        Game.Click("3/7");
        Game.Play(1);
        Game.Picture($"{outing}-pennants");
        Assert.True(Game.Sees("1/200"));
        Game.Click("UI/EventMilestonePanel/Back");

        GoHome();
        // Twenty hours in, the run still has 52 to go, so the same outing must open again with its
        // pennants kept across the restart.
        ComeBackOn(StartOf(outing).AddHours(20));
        Enter();
        Assert.True(Game.Sees("3/7"));
        Game.Click("Footer/Outing");
        Game.WaitFor("You");
        Game.Play(0.5);
        Game.Picture($"{outing}-noticeboard");
        Game.Click("UI/LeaderboardEventPanel/Prizes");
        Game.Play(0.5);
        Game.Picture($"{outing}-places");
        // The list of places was opened from the noticeboard, so two Escapes are needed before the
        // Home key can be clicked, with half a second for each panel to go.
        Game.Escape();
        Game.Play(0.5);
        Game.Escape();
        Game.Click(HomeKey);
        Game.Play(0.5);
        Game.Picture($"{outing}-leaving");
        // Staying keeps the player inside, as the end of the outing has to be met there and not at
        // home.
        Game.Click("UI/EventReturnPanel/Stay");

        // Sleeps for exactly what is left of the 72 hours, counted from the game's own clock,
        // because the steps above have used up an unknown part of it.
        Game.Sleep(StartOf(outing) + Length - Game.Date);
        Game.WaitFor($"{name} is over");
        Game.Play(0.5);
        Game.Picture($"{outing}-over");
        Assert.Contains("sfx_outing_end", Game.Heard);
        Game.Click("UI/EventEndPanel/Home");
        Game.WaitForLoad();
        Game.ClearScreen();

        // Taken after the return and before the claim. The sums below then hold what the claim
        // pays, and something paid on the way home would be missing from them.
        var (drops, nuts) = (Game.Balance(Drops), Game.Balance(Nuts));
        Game.Picture($"{outing}-home");
        Assert.Equal(homeLight, RoomLight());
        Game.Click(ClaimKey);
        Game.Play(1);
        Game.Picture($"{outing}-prizes");
        Game.Click("UI/EventRewardsPanel/Claim");
        Game.Play(0.5);
        Game.Picture($"{outing}-claimed");
        // The prize is somebody new, and nothing flies across them.
        Assert.All(DooberManager.Instance!.InChildren<PoolerController>()[..5], pool => Assert.Empty(pool.GetSpawnedObjects()));
        Game.ClearScreen();
        // The prize is compared as a whole balance, not as a gain, so the player must not have
        // owned it before. The other two are gains over the balances read before the claim.
        Assert.Equal((drops + 15, nuts + 50, 2), (Game.Balance(Drops), Game.Balance(Nuts), Game.Balance(prize)));
        // Once the prizes are claimed, the other outing is announced and the Claim key is gone.
        Game.WaitFor(outing == Jam ? "The Lantern Regatta" : "Jam Season");
        Assert.False(Game.Sees(ClaimKey));
        // Exactly one reward may be reported, with the run kept from the visit and tier 3 for the
        // three pennants.
        Assert.Equal([$"{run} 3"], Reported.AtBackend("eventReward", "eventId", "rewardTier"));
        Assert.NotEmpty(Reported.Tables("leaderboardButton"));
        Assert.Equal("music_world", AudioManager.Music.CurrentSource.Clip!.Name);

        static int LitLights() => Scenes.Find<EventStartPanel>()!.InChildren<Engine.Controls.Image>().Count(light => light is { Name: "Lit", On: true });
        // Inactive sprites count, so the colour can be read whether or not the lamp is showing.
        // First throws if no sprite has that name.
        static Colour RoomLight() =>
            Scenes.Find<Simulation>()!.InChildren<SpriteRenderer>(inactive: true).First(light => light.Name == "Lamplight").SharedMaterial!.GetColour("_LitCol");
    }

    /// <summary>
    /// Loading a chapter again after an outing must not count as collecting. The counter stands at
    /// 0/4 before the trip and has to stand there after it.
    /// </summary>
    [Fact]
    public void A_job_for_pets_is_not_done_by_coming_home()
    {
        StartOn(StartOf(Regatta).AddHours(1), "mg_stage006");
        // The claim is written to the saved data, and the restart makes the game read it. That
        // brings the job under test to place 2 of the active goals, which the type check confirms
        // before anything relies on it.
        Game.Stage.stageSavedData.ClaimGoal(2);
        Game.Restart();
        Game.ClearScreen();
        Assert.IsType<CollectFromCollectorTypeGoal>(Game.Stage.activeGoals[2]);
        Assert.True(Game.Sees("0/4"));
        Enter();
        GoHome();
        Game.Picture("outing-pets");
        Assert.True(Game.Sees("0/4"));
    }

    /// <summary>Who was there is not invited to the next outing yet, as prizes wait.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void An_invitation_ends_with_its_outing(bool wasThere, bool isGreeted)
    {
        // The clock starts five minutes before this end, so an absence of 6 minutes and one of 20
        // both outlast the outing. Only the longer one is greeted, which puts the threshold for a
        // greeting between the two.
        var end = StartOf(Regatta) + Length;
        StartOn(end.AddMinutes(-5));
        Game.Gain(Glints, 1000);
        Game.Gain("mg_worker_01", 1);
        Game.Stage.generatorEntities[0].Buy();
        // A room that earns without its player gives the greeting something to report. The
        // currency and the worker must be there first, for the purchase and for the automation.
        Game.Stage.generatorEntities[0].Automate();
        Game.ClearScreen();
        if (wasThere)
        {
            Enter();
            GoHome();
        }
        Game.Click(EnterKey);
        Game.WaitFor<EventStartPanel>();
        // The invitation is open when the game goes into the background. It must be gone
        // afterwards, either at once or from under the greeting.
        Game.Minimise(TimeSpan.FromMinutes(isGreeted ? 20 : 6));
        Assert.Equal(isGreeted, Game.TopPanel is WelcomeBackPanel);
        if (isGreeted) Game.Click("UI/WelcomeBackPanel/Collect");
        Game.Play(2);
        Assert.Null(Game.TopPanel);
    }

    [Fact]
    public void Escape_leads_home_from_an_outing_that_is_over_and_who_won_nothing_is_not_cheered()
    {
        var end = StartOf(Regatta) + Length;
        StartIn();
        // One minute past the end, with the player inside and no pennant won.
        Game.Sleep(end.AddMinutes(1) - Game.Date);
        Game.WaitFor<EventEndPanel>();
        Game.Play(1);
        // Escape must do what the Home key of this panel does, including the load, or the check of
        // IsInEvent below fails.
        Game.Escape();
        Game.WaitForLoad();
        Game.ClearScreen();
        Assert.False(EventManager.IsInEvent);

        Game.Click(ClaimKey);
        Game.WaitFor<EventRewardsPanel>();
        Game.Play(1);
        Game.Picture("outing-nothing");
        Assert.False(Game.Sees("UI/EventRewardsPanel/Hint"));
        // The text has to be there and be drawn at size 36, so a label that is shown smaller to
        // fit its box fails here.
        Assert.Equal(36, Game.WaitFor("UI/EventRewardsPanel/HintNothing").Get<Engine.Controls.Label>()!.ShownSize);
        Game.Click("UI/EventRewardsPanel/Claim");
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Fact]
    public void Each_way_has_its_own_music_until_the_screen_leaves()
    {
        // With a picture to draw, the screen outlasts the load.
        var surface = SKSurface.Create(new SKImageInfo(135, 240));
        Game.Display = () => surface.Canvas;
        StartOn(StartOf(Jam).AddHours(1));
        List<string> begun = [];
        // Notes each piece of music as it begins, with a suffix while the loading screen is up:
        // the outing's piece becomes "music_jam on the way".
        Sound.Started += clip =>
        {
            if (clip.Name.StartsWith("music")) begun.Add($"{clip.Name}{(LoadingScreenManager.Instance!.IsShown ? " on the way" : "")}");
        };
        Enter();
        GoHome();
        Game.Play(1);
        // The whole list is compared, so a piece that starts twice or too many fails as well. The
        // music of home may begin only after the screen has left, hence its missing suffix.
        Assert.Equal(["music_jam on the way", "music_title on the way", "music_world"], begun);
        Assert.Equal(("music_world", true), (AudioManager.Music.CurrentSource.Clip!.Name, AudioManager.Music.CurrentSource is { IsPlaying: true, Volume: > 0.5f }));
    }

    [Theory]
    [InlineData(Regatta, "The Lantern Bench pays", "morning-ripples")]
    [InlineData(Jam, "The Berry Nets pay", "morning-berries")]
    public void What_the_rooms_earn_is_told_and_shown_in_the_outings_own_way(string outing, string pays, string heap)
    {
        StartIn(outing);
        // Money and a worker are given first, since the message about what the room pays has to
        // come before the room is bought and automated.
        Game.Gain($"{outing}_currency_game", 1000);
        Game.Gain($"{outing}_worker_01", 1);
        Game.WaitFor(pays);
        Game.ClearScreen();
        Game.Stage.generatorEntities[0].Buy();
        Game.Stage.generatorEntities[0].Automate();
        Game.ClearScreen();

        Game.Minimise(TimeSpan.FromHours(1));
        var greeting = Game.WaitFor<WelcomeBackPanel>();
        Game.Play(1);
        Game.Picture($"{outing}-welcome-back");
        // Images without a sprite give null, which is not equal to true, so they are passed over
        // instead of throwing.
        Assert.Contains(greeting.InChildren<Engine.Controls.Image>(), picture => picture.Sprite?.Name.EndsWith(heap) == true);
    }

    [Fact]
    public void The_singers_of_the_Rowing_Choir_take_a_stroke_in_turn_and_the_stage_goes_dark_after_the_last()
    {
        StartIn();
        // Score buys the first closed room itself, and what is left of the 1e12 has to pay for the
        // next two.
        Score(1e12);
        Game.Click("Open the Paper Dockyard");
        Game.ClearScreen();
        Game.Click("Open the Rowing Choir");
        Game.ClearScreen();
        Game.Play(3);
        // The view is matched by its entity, not by its name. A view can be without one, hence
        // EntityOrNull.
        var choir = Scenes.FindAll<WorldGeneratorView>().Single(room => room.EntityOrNull == Game.Stage.generatorEntities[2]);
        var singers = choir.InChildren<FigureRenderer>().Where(figure => figure.Name.StartsWith("Singer")).ToArray();
        var footlights = choir.InChildren<SpriteRenderer>().Single(light => light.Name == "Footlights");
        // The key may be hidden until there is something to collect, so inactive ones are searched
        // too.
        var collect = choir.InChildren<Bellhaven.PushButton>(inactive: true).Single(key => key.Name.StartsWith("Collect"));
        Assert.Equal(2, singers.Length);
        for (var round = 0; round < 4; round++)
        {
            Game.WaitUntil(() => choir.Entity.CanCollect(), 600);
            Assert.True(Game.Reach(collect.Object));
            Game.Click(collect);
            Game.Play(0.9);
            Game.Picture($"choir-{round}");
            // Rounds 0 to 3 await singers 0, 1, 0, 1. FindIndex gives -1 when nobody is singing,
            // and the limit of 1.2 seconds rules out a stroke left over from before this click,
            // which was 0.9 seconds ago.
            Assert.Equal(round % 2, Array.FindIndex(singers, singer => singer.Player.Playing(0) is { Clip.Name: "stroke", Time: < 1.2 }));
            Game.Play(2.5);
            // After the first singer the footlights are fully on (1 - 0), after the second they
            // are out (1 - 1), and so on in the next pair of rounds.
            Assert.Equal(1 - round % 2, footlights.Alpha);
        }
    }

    [Fact]
    public void A_click_ends_the_celebration_of_a_pennant()
    {
        StartIn();
        // Exactly the first target is gained, so the equality itself must win the pennant, and no
        // second one follows.
        Game.Gain($"{Prefix}_currency_game", ((IEventContent)Game.Content).milestones[0].targetProgression);
        Game.Play(0.2);
        // This click was meant for the ship: the celebration could not be seen yet.
        Game.ClickAt(new(540, 960));
        // 0.8 seconds in, the celebration must still hold the Home key back, which proves that the
        // early click was not kept and used later.
        Game.Play(0.6);
        Assert.False(Game.CanClick(HomeKey));
        Game.ClickAt(new(540, 960));
        Game.Frames(2);
        Assert.True(Game.CanClick(HomeKey));
        Assert.True(Game.Sees("1/7"));
    }

    [Theory, Trait("Length", "Long")]
    [InlineData(Regatta)]
    [InlineData(Jam)]
    public void Every_room_shows_each_of_its_levels_and_the_other_screens_know_the_outing(string outing)
    {
        StartIn(outing);
        Game.Gain($"{outing}_currency_soft", 1e5);
        Score(1e15);
        // The first room is skipped because Score has bought it already, and a bought room has no
        // Open key to click.
        foreach (var room in Game.Stage.generatorEntities.Skip(1))
        {
            Game.Click($"Open the {QvTranslation.EntityIdToName(room.staticDataId)}");
            Game.ClearScreen();
        }
        for (var i = 1; i <= 4; i++)
        {
            Game.Gain($"{outing}_worker_0{i}", 3);
            // The cards have to last for four upgrades of each room, from level 1 to level 5.
            Game.Gain($"{outing}_card_generator0{i}", 500);
            Game.Stage.generatorEntities[i - 1].IncrementGeneratorUnit(40);
        }
        for (var level = 2; level <= 5; level++)
        {
            for (var i = 1; i <= 4; i++) Game.Get<IEntityResolver>().Resolve<IUpgradeableCurrency>($"{outing}_card_generator0{i}")!.Upgrade();
            Game.ClearScreen();
            Game.Play(12);
            // Comparing with a list of four also holds that there are exactly four rooms. The
            // twelve seconds before it give them time to change their look.
            Assert.Equal([level, level, level, level], Scenes.FindAll<Simulation>().Select(room => room.CurrentGeneratorLevel));
        }
        Game.Picture($"{outing}-grown", 1080);
        Game.Scroll(new(540, 1000), 30);
        Game.Play(1);
        Game.Picture($"{outing}-top");
        foreach (var tab in new[] { "Rooms", "Crew", "Store" })
        {
            Game.Click($"Footer/{tab}");
            Game.Play(1);
            Game.Picture($"{outing}-{tab}");
            // Looks for texts that show a raw id or name the currencies of home, which would mean
            // that a screen has not taken on the words of the outing.
            Assert.DoesNotContain(Game.Texts, text => text.Contains("ev-") || text.Contains("Glints") || text.Contains("Nuts"));
        }
    }

    [Fact]
    public void A_guest_of_the_outing_is_said_to_earn_its_coin_and_no_Glints()
    {
        StartIn(Jam);
        Game.Gain("ev-JS_worker_01", 1);
        var panel = Game.WaitFor<CharacterObtainedPanel>();
        Game.Play(3);
        // Taken after three seconds, when the panel has had time to show its pictures. Images
        // without a sprite stay in the list as null and match neither name.
        var shown = panel.InChildren<Engine.Controls.Image>().Select(image => image.Sprite?.Name).ToList();
        Assert.Contains("icon-berries", shown);
        Assert.DoesNotContain("icon-glint", shown);
    }

    [Fact]
    public void The_cards_on_the_shelf_of_an_outing_that_is_over_are_forgotten()
    {
        // Reads the saved string afresh at each call and gives the names of its top-level entries,
        // one for each shelf that is remembered.
        string[] Kept() => [.. System.Text.Json.Nodes.JsonNode.Parse(QvPlayerPrefs.GetString(Utils.Prefs.StoreCyclingDataKey))!.AsObject().Select(shelf => shelf.Key)];

        StartIn(Jam);
        var first = Game.Content.instanceId;
        // The closing brace is cut off and put back after an extra entry, so the stored object
        // must already hold at least one entry, or the comma would spoil the JSON.
        QvPlayerPrefs.SetString(Utils.Prefs.StoreCyclingDataKey, QvPlayerPrefs.GetString(Utils.Prefs.StoreCyclingDataKey)[..^1] + ""","ev-LR_run_r20010101":{}}""");
        GoHome();
        Game.Sleep(TimeSpan.FromHours(3));
        // In ordinal order "ev-" comes before "mg_", and the reversal puts the chapter first. The
        // planted shelf must be gone, while that of the running outing stays.
        Assert.Equal(["mg_stage001", first], Kept().Order(StringComparer.Ordinal).Reverse());
        // A week later the Jam is over. Its prizes are claimed before the Regatta is entered, and
        // then its shelf has to give way to the new one.
        ComeBackOn(StartOf(Regatta).AddHours(1));
        Claim();
        Enter();
        Assert.Equal(["mg_stage001", Game.Content.instanceId], Kept().Order(StringComparer.Ordinal).Reverse());
    }
}
