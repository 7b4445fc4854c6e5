/*
 * Plays the panel on which a room is given over to a crew member so that it runs by itself. The
 * tests open it either with the room's Entrust key or by showing it directly for a room's entity,
 * and then check which keys it offers and whether they can be clicked. Those keys follow the state
 * of the crew member: not aboard, below the needed level, or ready. Chapter, cards and balances
 * are therefore set before the panel is opened.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.Cards;

public class EntrustingTests : CardTest
{
    const string EntrustKey = "UI/GeneratorAutomatePanel/Entrust", ParcelsKey = "UI/GeneratorAutomatePanel/BuyCrate", NoParcelsKey = "UI/GeneratorAutomatePanel/NotInParcels",
        ImproveKey = "UI/Cards/Improve";

    /// <summary>
    /// FindAll keeps the order of the list, so the result can be compared with an exact array.
    /// NoParcelsKey is not in the list, so an empty result does not rule it out.
    /// </summary>
    string[] KeysOf(Component panel) => Array.FindAll([ParcelsKey, ImproveKey, EntrustKey], key => Game.Sees(key, panel.Object));

    GeneratorAutomationPanel Ask(WorldGeneratorView room)
    {
        Press(room, "Entrust");
        return Settled<GeneratorAutomationPanel>();
    }

    [Fact]
    public void The_panel_leads_from_a_stranger_through_practice_to_an_entrusted_room()
    {
        Game.StartAt("mg_stage005");
        var bakery = Array.Find(Rooms, room => room.Entity.staticDataId == "mg_generator03")!;
        Open(bakery);

        Assert.Equal([ParcelsKey], KeysOf(Ask(bakery)));
        Game.Picture("entrust-stranger");
        Game.Click(ParcelsKey);
        Game.WaitFor<StorePanel>();
        Welcome(Gus);

        Game.Gain(Gus, 2);
        Game.Gain(Nuts, 25);
        var panel = Ask(bakery);
        Assert.Equal([ImproveKey], KeysOf(panel));
        AssertReads(panel, "Needs level 2");
        // The same key stands on two panels: the first click leads to the details, the second is
        // limited to the details' own object, and the third pays on the requirements panel.
        Game.Click(ImproveKey);
        Game.Click(ImproveKey, Settled<CharacterUpgradeDetailsPanel>().Object);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.Play(6);

        // One Glint below the price shows the key but does not let it be clicked. The single Glint
        // gained below makes exactly the price, so both sides of the limit are tested.
        SetBalance(Glints, bakery.Entity.costToAutomate - 1);
        Assert.Equal([EntrustKey], KeysOf(Ask(bakery)));
        Assert.False(Game.CanClick(EntrustKey));
        Game.Gain(Glints, 1);
        Game.Play(0.3);
        Game.Picture("entrust-ready");
        Game.Click(EntrustKey);
        Game.Play(0.3);
        Assert.Equal((true, null), (bakery.Entity.IsAutomated(), Game.TopPanel));
        // All was spent, and a round that had ended meanwhile is collected at once.
        Assert.Contains(Game.Balance(Glints), new[] { 0, bakery.Entity.payoutAmount });
        Assert.Contains("sfx_entrust", Game.Heard);
    }

    [Fact]
    public void Nobody_is_looked_for_in_parcels_that_can_not_hold_them()
    {
        Game.StartAt("mg_stage003");
        Panel<GeneratorAutomationPanel>().Show(Array.Find(Rooms, room => room.Entity.staticDataId == "mg_generator06")!.Entity);
        var panel = Settled<GeneratorAutomationPanel>();
        AssertReads(panel, "Needs Fern's card");
        // The parcels key gives way to one that is seen but can't be clicked, which KeysOf would
        // not tell.
        Assert.Equal((false, true, false), (Game.Sees(ParcelsKey), Game.Sees(NoParcelsKey), Game.CanClick(NoParcelsKey)));
        Game.Picture("entrust-later");
    }

    /// <summary>One job pays the card itself, the other a parcel that always holds it.</summary>
    [Theory]
    [InlineData("mg_stage002", 3, "mg_generator02", "A job brings Odile")]
    [InlineData("mg_stage003", 2, "mg_generator03", "A job brings Gus")]
    public void Who_comes_with_a_job_on_the_list_is_not_looked_for_in_parcels(string chapter, int jobsDone, string room, string road)
    {
        Game.StartAt(chapter);
        for (var job = 0; job < jobsDone; job++) Game.Stage.stageSavedData.ClaimGoal(0);
        Game.Restart();
        Game.ClearScreen();
        Panel<GeneratorAutomationPanel>().Show(Array.Find(Rooms, view => view.Entity.staticDataId == room)!.Entity);
        var panel = Settled<GeneratorAutomationPanel>();
        AssertReads(panel, road);
        Assert.Empty(KeysOf(panel));
        Assert.True(Sight.Find("Jobs/Face/Icon", panel.Object)[0].Get<Image>()!.On, "The key lacks the job's picture.");
        Game.Picture($"entrust-job-{chapter}");
        Game.Click("UI/GeneratorAutomatePanel/SeeJobs");
        Game.Play(0.5);
        Game.Picture($"entrust-jobs-{chapter}");
        Assert.Null(Game.TopPanel);
    }

    /// <summary>Who has left the lesson may open the panel of any room, as often as they like.</summary>
    [Theory]
    [InlineData(0, false, 300)]
    [InlineData(0, true, 20)]
    [InlineData(1, false, 20)]
    public void Only_the_tutorial_fills_the_tin_and_only_for_its_own_room(int room, bool isTaught, double balance)
    {
        StartWith(Pim);
        Open(Rooms[0]);
        Open(Rooms[room]);
        // Set after the rooms are open and right before the panel is shown, so that the case
        // decides and not what happened on the way. From 20 Glints, only room 0 with an untaught
        // player goes to 300.
        FTUHand.FtuProgressDictionary[FTUHand.HandTarget.Generator_Automation_Confirm] = isTaught;
        SetBalance(Glints, 20);
        Panel<GeneratorAutomationPanel>().Show(Rooms[room].Entity);
        Settled<GeneratorAutomationPanel>();
        Assert.Equal(balance, Game.Balance(Glints));
    }

    [Fact]
    public void Crew_can_not_be_improved_from_here_before_that_was_taught()
    {
        Game.StartAt("mg_stage003");
        Welcome(Gus);
        Open(Rooms[1]);
        Panel<GeneratorAutomationPanel>().Show(Rooms[1].Entity);
        Settled<GeneratorAutomationPanel>();
        Assert.False(Game.CanClick(ImproveKey));

        Game.Escape();
        // Three claimed jobs lie between the refused key above and the working one below, while
        // crew member and room stay the same.
        for (var slot = 0; slot < 3; slot++) Game.Stage.stageSavedData.ClaimGoal(slot);
        // The panel is asked for again while it still closes.
        Panel<GeneratorAutomationPanel>().Show(Rooms[1].Entity);
        Game.Play(0.6);
        Assert.True(Game.CanClick(ImproveKey));
    }
}
