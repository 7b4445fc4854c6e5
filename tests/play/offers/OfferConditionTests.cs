/*
 * Loads made-up offers with their conditions into a running game and checks which trigger and
 * which are on sale. A subscription collects the ids of triggered offers in one list, which
 * AssertTriggers empties before a deed and compares afterwards, order included. Triggering and
 * being on sale are kept apart: an offer may trigger and still be withheld by its dates, its
 * duration, the player's level or the outing. Game time is moved by hand, so limits can be tested
 * to the millisecond.
 */
using Nerith.Offers;
using Vantor.Implementation;

namespace Tests.Offers;

/// <summary>Holds when offers trigger, and for how long they are on sale.</summary>
public class OfferConditionTests : OfferTest
{
    /// <summary>
    /// Filled by the subscription made in Begin, so it holds nothing that triggered during the
    /// start itself.
    /// </summary>
    readonly List<string> triggered = [];

    void Begin(string stage = "mg_stage001")
    {
        Game.StartAt(stage);
        Game.Get<IActionService>().Subscribe<OfferTriggeredAction>(action => triggered.Add(action.Offer.instanceId));
    }

    /// <summary>
    /// Ties an offer to a condition of its own by name: "room" gets the condition "room_if". Both
    /// records go in with one load.
    /// </summary>
    void Add<T>(string offer, string fields) where T : IOfferConditionData => Load(OfferRecord(offer, offer + "_if"), Record<T>(offer + "_if", fields));

    void AssertTriggers(string[] offers, Action deed)
    {
        triggered.Clear();
        deed();
        Assert.Equal(offers, triggered);
    }

    [Fact]
    public void What_the_player_does_triggers_once_and_only_in_its_chapter()
    {
        // Each chapter-bound deed gets an offer for the chapter it happens in and a twin for a
        // later one. The twin must stay silent when the deed is done.
        const string here = "'_targetStage':'mg_stage002'", later = "'_targetStage':'mg_stage004'", bram = "mg_worker_04";
        Begin();
        Add<StageStartOfferConditionData>("start", here);
        Add<StageStartOfferConditionData>("later_start", later);
        Add<GeneratorPurchaseOfferConditionData>("room", $"'_generatorId':'mg_card_generator02',{here}");
        Add<GeneratorPurchaseOfferConditionData>("later_room", $"'_generatorId':'mg_card_generator02',{later}");
        Add<GoalCompleteOfferConditionData>("job", $"'_goalId':'mg_goal_2a2',{here}");
        Add<GoalCompleteOfferConditionData>("later_job", $"'_goalId':'mg_goal_2a2',{later}");
        Add<UpgradableCurrencyUnlockOfferConditionData>("card", $"'_currencyId':'{bram}'");
        Add<UpgradeableCurrencyUpgradeOfferConditionData>("level", $"'_currencyId':'{bram}','_targetCurrencyLevel':3");
        Add<StorySequenceCompleteOfferConditionData>("story", "'_targetStorySequence':'INT_worker_04'");

        AssertTriggers(["start"], () => Game.SkipTo("mg_stage002"));
        AssertTriggers([], () => Open(Rooms[0]));
        AssertTriggers(["room"], () => Open(Rooms[1]));
        // Takes whichever job is first at the time, so two calls claim two jobs; only the second
        // is the one the condition names.
        AssertTriggers([], Claim);
        AssertTriggers(["job"], Claim);
        AssertTriggers(["card"], () => Game.Gain(bram, 100));
        AssertTriggers(["story"], () =>
        {
            Await<CharacterObtainedPanel>();
            Game.Click("UI/ObtainedPanel/Welcome");
            Await<StorySequencePanel>();
            Game.ClearScreen();
        });
        Game.Gain(Nuts, 1000);
        // The target is level 3: going from 1 to 2 is too early, 2 to 3 triggers, and 3 to 4 must
        // not trigger again.
        AssertTriggers([], Card(bram).Upgrade);
        AssertTriggers(["level"], Card(bram).Upgrade);
        AssertTriggers([], Card(bram).Upgrade);

        void Claim()
        {
            Finish(Jobs[0]);
            Game.Stage.ClaimGoal(Jobs[0]);
            Game.ClearScreen();
        }
    }

    [Fact]
    public void Dates_and_hours_hold_to_the_moment()
    {
        Game.MeetsOffers = true;
        Begin();
        var clock = Game.Get<ITimerService>();
        var noon = Now.Date.AddHours(12);
        const string dates = "'_startDate':'2027/03/01 13:00','_endDate':'2027/03/01 15:00'";
        // Offers run two hours unless told otherwise. The dates span minutes 60 to 180 from noon,
        // so one triggered at 175 has five minutes left and is sold, while one triggered at 176
        // has four and is not.
        Load(At("noon", noon), At("just_in_time", noon.AddMinutes(175)), At("too_late", noon.AddMinutes(176)),
            Record<TimedOfferOfferConditionData>("never", "'_activationDateTime':'teatime'"), OfferRecord("unheard_of", "never"),
            OfferRecord("hours", "noon"), OfferRecord("no_hours", "noon", "'_offerDuration':0"), OfferRecord("dates", "noon", dates),
            OfferRecord("five_minutes", "just_in_time", dates), OfferRecord("four_minutes", "too_late", dates));
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 5);

        // One millisecond before noon nothing has triggered yet.
        Assert.Empty(OnSaleAt(0, -1));
        Assert.Equal(["hours"], OnSaleAt(0));
        // At minute 60 sharp the dated offer is not yet on sale, though its window starts there.
        Assert.Equal(["hours"], OnSaleAt(60));
        Assert.Equal(["dates", "hours"], OnSaleAt(120, -1).Order());
        Assert.Equal(["dates"], OnSaleAt(120));
        Assert.Equal(["five_minutes", "dates"], OnSaleAt(175));
        Assert.Equal(["five_minutes", "dates"], OnSaleAt(176));
        // Below level 5 nothing is sold. The level is put back afterwards, so that the empty list
        // at minute 180 is owed to the end of the dates alone.
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 4);
        Assert.Empty(OnSale);
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 5);
        Assert.Empty(OnSaleAt(180));
        // Sorted, since only the set matters. The offers with no duration or too little time left
        // did trigger, each once, although they were never on sale; the unreadable date triggered
        // nothing.
        Assert.Equal(["dates", "five_minutes", "four_minutes", "hours", "no_hours"], triggered.Order());

        string[] OnSaleAt(int minutes, int milliseconds = 0)
        {
            clock.SetGameTimestamp(TimerUtil.ToTimestamp(noon.AddMinutes(minutes)) + milliseconds);
            return OnSale;
        }
    }

    [Fact]
    public void A_condition_may_be_shared_and_may_come_late()
    {
        Game.MeetsOffers = true;
        Begin();
        // The condition is not loaded yet, so its offers wait without triggering until it arrives.
        AssertTriggers([], () => Load(OfferRecord("first", "past"), OfferRecord("second", "past")));
        var past = At("past", Now.AddDays(-1));
        AssertTriggers(["first", "second"], () => Load(past));
        var then = Offer("first").TriggerTime;
        Game.Play(0.1);
        // The condition already holds, so a newcomer triggers at once, but the earlier offers must
        // neither trigger again nor get a new start time.
        AssertTriggers(["third"], () => Load(OfferRecord("third", "past")));
        Assert.Equal(then, Offer("first").TriggerTime);

        Game.Get<IDataLoaderService>().ClearData(past);
        Assert.Empty(OnSale);
        // Losing the condition takes its offers off sale. Its return brings the three back without
        // a second trigger.
        AssertTriggers([], () => Load(past));
        Assert.Equal(3, OnSale.Length);
    }

    [Fact, Trait("Length", "Long")]
    public void An_outing_triggers_by_pennants_and_hours_and_ends_its_offers_with_itself()
    {
        Game.MeetsOffers = true;
        Begin("mg_stage006");
        var schedule = Game.Get<IEventSchedulerQvNetService>();
        Game.WaitUntil(() => schedule.GetScheduledEventState() == ScheduledEventState.Active);
        var settings = schedule.ScheduledEventSettings!.eventSettingsData;
        // The outing's stage id is derived from its content id by swapping "content" for "stage";
        // the conditions match on that stage.
        var there = $"'_targetStage':'{settings.eventContentId.Replace("content", "stage")}'";
        Add<MilestoneStartOfferConditionData>("pennant", $"'_milestoneNumber':2,{there}");
        Add<TimedOfferFromEventStartOfferConditionData>("first_day", $"'_hoursToTrigger':24,{there}");
        Add<TimedOfferFromEventStartOfferConditionData>("last_hour", $"'_hoursToTrigger':71,{there}");
        // Only "last_hour" is listed as available in the outing. The other two still trigger, yet
        // nothing is on sale until this one does.
        Engine.Core.DataFields.Of(settings.GetType()).Single(field => field.Name == "_offersAvailable").Set(settings, new[] { "last_hour" });

        AssertTriggers(["first_day"], () =>
        {
            schedule.EnterScheduledEventContent();
            Game.WaitForLoad();
            Game.ClearScreen();
        });
        AssertTriggers([], () => Game.Gain(NerithIdManager.GameCurrencyId!, 1.1e6));
        AssertTriggers(["pennant"], () => Game.Gain(NerithIdManager.GameCurrencyId!, 1.1e9));
        // The outing celebrates both pennants first.
        Game.Play(12);
        Game.ClearScreen();
        Assert.Empty(OnSale);

        // One long frame jumps to 1800 seconds before the outing ends, which is past hour 71.
        AssertTriggers(["last_hour"], () => Game.Frames(1, (schedule.ScheduledEventEndTime - Now).TotalSeconds - 1800));
        Game.ClearScreen();
        Game.Click(Assert.Single(Keys));
        var panel = Await<GameCurrencyOfferPanel>();
        // The offer would last two hours by itself, but its countdown shows the half hour that the
        // outing has left.
        Assert.All([Words(panel), Words(Keys[0])], words => Assert.Contains(words, word => word.StartsWith("29m")));
        Game.Frames(1, 1800);
        Game.WaitUntil(() => !panel.Object.ActiveInScene);
    }
}
