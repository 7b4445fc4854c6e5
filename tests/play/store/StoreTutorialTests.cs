/*
 * Plays four store lessons in one run, in the order of their chapters, and checks what each leaves
 * in the player's purse. Follow queues a lesson by hand and reads it to its end, so the test
 * itself has to provide what the lesson needs beforehand, such as money or a room at work.
 */
using Engine.Core;

namespace Tests.Store;

/// <summary>The four lessons that lead through the store.</summary>
public class StoreTutorialTests : Story.StoryTest
{
    void Follow(string lesson)
    {
        Game.ClearScreen();
        Service.QueueSequence(Script(lesson));
        Read(lesson);
    }

    [Fact]
    public void The_hand_leads_to_the_aunts_parcel_the_jar_the_nap_and_the_post_bag()
    {
        Game.StartAt("mg_stage003");
        Scenes.Find<FTUButtonHandler>()!.UnlockEverything();
        Game.Gain(Nuts, 40);
        Follow("EP002_FTU_Parcel");
        Game.WaitFor<RewardsPanel>();
        Assert.Equal(3, Game.Balance("mg_worker_01"));

        var nuts = Game.Balance(Nuts);
        Follow("EP003_FTU_Jar");
        Game.WaitFor<GenericPurchaseConfirmationPanel>();
        // The jar costs no more Drops than the lesson leaves: 40 remain, and the Nuts have grown
        // by 100.
        Assert.Equal((40, nuts + 100), (Game.Balance(Drops), Game.Balance(Nuts)));

        Game.Gain("mg_currency_game", 1000);
        // The room is bought and automated before the nap's lesson, so that it is at work while
        // time is skipped.
        var galley = Game.Container.Resolve<IGeneratorEntity>("mg_generator01")!;
        galley.Buy();
        galley.Automate();
        Follow("EP003_FTU_TimeSkip");
        Game.Click("NapOver/Lovely");
        // The Drops are still 40, so the nap was not paid for with them, and no nap of that kind
        // is left over.
        Assert.Equal((40, 0), (Game.Balance(Drops), Game.Balance("shrd_currency_timeskip_tier2")));
        Game.WaitUntil(() => Game.TopPanel is null && !Stories.IsShowingSequence);

        // During the lesson every nap's tile leads to the free one; now each leads to its own again.
        Game.Click("Footer/Store");
        Game.Click(PanelManager.Instance!.GetPanel<StorePanel>()!.TimeSkips.Items![0]);
        Assert.True(Game.Sees("Short Nap", Game.WaitFor<UseTimeSkipConfirmationPanel>().Object));

        // The chapter is taken from the trunk's own data, so the test follows if the trunk is
        // unlocked elsewhere.
        Game.SkipTo(Game.Container.ResolveAll<ITimerTrunk>()[0].timerTrunkData.unlockStageId);
        Follow("EP004_FTU_PostBag");
        Game.WaitFor<RewardsPanel>();
    }
}
