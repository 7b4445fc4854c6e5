using Engine.Core;
using Vantor.Implementation;

namespace Tests.Story;

/// <summary>Plays whole chapters in moments. Glints are given and long jobs cut short, but every card, Nut and Drop has to be earned.</summary>
public abstract class GuidedTest : StoryTest
{
    const string Pim = "mg_worker_01";

    /// <summary>The stories that were seen to their end, in their order.</summary>
    protected List<string> Seen { get; } = [];

    /// <summary>Called at each frame of a story, to act as the player.</summary>
    protected Action? AtFrame { get; set; }

    protected void Start()
    {
        Game.Start();
        Listen();
    }

    protected void Listen() => Game.Get<IActionService>().Subscribe<StorySequenceCompletedAction>(action => Seen.Add(action.sequenceScript.id));

    protected void PlayTo(string stageId) => PlayUntil(() => Game.Content.currentStageId == stageId);

    protected void PlayUntil(Func<bool> done)
    {
        for (var steps = 0; !done(); steps++)
            if (steps == 3000) throw Game.Stuck("The chapter leads nowhere.");
            else Step();
    }

    protected void Step()
    {
        // A stray click may have started a newsreel.
        Game.WaitUntil(() => Game.Showing<Platform.Newsreel>() is null, 15, "the newsreel's end");
        // Cards and stories follow one another after a short breath.
        if (Game.TopPanel is null) Game.Frames(3, 0.15);
        if (WorldFocus.IsAnyRunning)
        {
            Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
            // The card of a new job leaves time to look.
            Game.Play(1.7);
            return;
        }
        // A lesson may wait for that.
        if (Array.Exists(Rooms, room => room.OpensInSight)) Game.WaitUntil(() => !Array.Exists(Rooms, room => room.OpensInSight));
        else if (Game.TopPanel is null) Work();
        else if (Playing != "") (AtFrame ?? (() => ReadFrame()))();
        else
        {
            var panel = Game.TopPanel;
            Game.Frames(3, 0.2);
            if (Game.TopPanel == panel && Playing == "") Answer((Component)panel!);
        }
    }

    void Answer(Component panel)
    {
        switch (panel)
        {
            case EpisodeTitlePanel:
                Game.Frames(3, 0.5);
                Game.Picture($"title-{Game.Content.currentStageId}");
                Game.ClickAt(Middle);
                break;
            case GoalCompletePanel: Game.Click("Claim", panel.Object); break;
            case WelcomeGiftPanel: Game.Click("UI/WelcomeGiftPanel/Choose"); break;
            case WelcomeGiftConfirmationPanel: Game.Click("UI/WelcomeGiftConfirmationPanel/Confirm"); break;
            case CostumeObtainedPanel: Game.Click("Keys/Stash"); break;
            case CurrencyObtainedPanel:
                Game.Click("UI/ObtainedPanel/Welcome");
                Game.WaitUntil(() => Stories.Script?.Name.StartsWith("INT") == true, 2, "the newcomer's own story");
                break;
            case CreditPanelGlobal: Game.Click("UI/CreditPanel/Take"); break;
            case RewardsPanel: Game.Escape(); break;
            case MiniGamePanel:
                StartTapping();
                TapUntilTimeIsUp(1);
                TakeTheHamper();
                break;
            case EndEpisodeConfirmationPanel: Game.Click("UI/Episode/CastOff", panel.Object); break;
            case EndEpisodePanel:
                var next = Game.Content.nextStageId;
                Game.Click("UI/EndEpisodePanel/SailOn");
                Game.WaitUntil(() => Game.Content.currentStageId == next);
                Game.WaitForLoad();
                break;
            case Panel { closeButton: { } close } when Game.CanClick(close): Game.Click(close); break;
            default: ((IPanel)panel).Close(); break;
        }
    }

    void Work()
    {
        if (Game.Sees("UI/Episode/CastOff")) Game.Click("UI/Episode/CastOff");
        else if (!Rooms[0].IsBought) Buy(Rooms[0]);
        else if (Rows.FirstOrDefault(row => row.Entity.canClaim) is { } done) Game.TryClick(done.InChildren<PushButton>().Single().Object, 2);
        // The three rows of the list go on side by side.
        else _ = Jobs.OrderBy(job => job.staticDataId[^1]).Any(Help);
    }

    /// <summary>False when nothing can be done for it yet.</summary>
    bool Help(IGoal job)
    {
        var room = Array.Find(Rooms, room => room.Entity.staticDataId == (job.goalData as GeneratorTypeGoalData)?.generatorId);
        // Rooms are opened in the order of their prices.
        if (room is { IsBought: false }) Buy(Rooms.First(room => !room.IsBought));
        else if (job.goalData is GetGeneratorUnitsForGeneratorTypeGoalData { amount: var wanted })
        {
            // The room's own key serves at first, though a tutorial may have left it locked.
            if (Echoes(room!) == 1) Buy(room!);
            else Call(room!.Entity, Math.Max(1, (int)wanted - Echoes(room)));
        }
        else if (job is AutomateGeneratorTypeGoal && HandOver(room!)) return true;
        // In the first three chapters the tutorials hand over the rooms, so nothing is given.
        else if (job is AutomateGeneratorTypeGoal && Game.Content is { currentStageIndex: < 3 } and not IEventContent) return false;
        else Finish(job);
        return true;
    }

    void Pay(IGeneratorEntity room, double price)
    {
        Game.Gain(room.generatorBalanceData.buyCurrencyId, price);
        // On an outing the money may win pennants.
        if (!EventManager.IsInEvent) return;
        Game.Frames(2);
        Game.WaitUntil(() => Game.CanClick("UI/EventKey/Home"), 30);
    }

    /// <summary>Buys the room itself, or Echoes for it.</summary>
    void Buy(WorldGeneratorView room)
    {
        Pay(room.Entity, room.IsBought ? room.Entity.GetIncrementGeneratorUnitCost(1, true) : room.Entity.costToBuy);
        Press(room, "Buy");
    }

    void Call(IGeneratorEntity room, int echoes)
    {
        Pay(room, room.GetIncrementGeneratorUnitCost(echoes, true));
        room.IncrementGeneratorUnit(echoes);
    }

    bool HandOver(WorldGeneratorView view)
    {
        var room = view.Entity;
        var crew = Card(room.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId);
        if (!crew.obtained && crew.staticDataId == Pim) BuyTheAuntsParcel();
        else if (!room.MeetsAutomationUnlockRequirements() && crew.CanUpgrade()) crew.Upgrade();
        else if (room.MeetsAutomationUnlockRequirements() && Key(view, "Entrust").IsActive)
        {
            Pay(room, room.costToAutomate);
            Press(view, "Entrust");
            Game.Click("Entrust", Await<GeneratorAutomationPanel>().Object);
        }
        else return false;
        return true;
    }

    void BuyTheAuntsParcel()
    {
        Game.Click("Footer/Store");
        Game.Click(Await<StorePanel>().Crates.GetObjectForPurchase("mg_store_crate_1_aunt")!);
        Game.Click(Await<CratePurchasePanel>().ConfirmButtonTransform!);
    }
}
