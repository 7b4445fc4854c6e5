/*
 * Plays the same round of chapter changes, outing and panels twenty times and compares what is
 * alive after the first round with what is alive after the last. Round drives the game through
 * OpenPanels, OpenTabs and OpenAndClose, lets everything come to rest, and only then calls Count,
 * since anything still moving would blur the numbers. The set of opened panels is filled by the
 * panel manager's event; it tells each loop what is left to open and proves at the end that no
 * panel was missed.
 */
using System.Reflection;
using Bellhaven.EffectControlSystem;
using Engine;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using Nerith.Offers;
using Scripts.NerithVantor.UI.Panels.CloudSaves;
using SkiaSharp;
using Vantor.Implementation;

namespace Tests;

/// <summary>The game stays open for weeks: what a chapter, an outing or a panel sets up must go with it.</summary>
public class LeakTests : Events.OutingTest
{
    /// <summary>
    /// Both the key in the counts and the words a failure prints, so the check for kept pixels
    /// reads the entry that Count wrote.
    /// </summary>
    const string Pixels = "kept pixels";
    /// <summary>
    /// DeclaredOnly gives the fields of one class at a time, so whoever needs inherited ones must
    /// walk up the base types, as AddObjects does.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Holds the panels shown since the present round began. Round empties it, and the handler on
    /// onPanelShown fills it, also for panels that the game opens by itself.
    /// </summary>
    readonly HashSet<IPanel> opened = [];
    /// <summary>
    /// True in rounds 1, 10 and 20, so the two rounds that are compared both drew every panel. If
    /// the last round drew fewer, its counts could differ without any leak.
    /// </summary>
    bool drawsEveryPanel = true;

    [Fact, Trait("Length", "Long")]
    public void Rounds_of_chapter_change_outing_and_every_panel_leave_nothing_behind()
    {
        // A small canvas is enough. The last assertion measures in screens of this same size, 135
        // by 240 or 32,400 pixels, so the two must change together.
        using var surface = SKSurface.Create(new SKImageInfo(135, 240));
        // Late in the outing, when no more rivals join the noticeboard.
        StartOn(FirstStart.AddHours(69), "mg_stage006");
        // Sprites give their pixels back only where they can read them again.
        ArtCache.Open(Path.Combine(Game.SharedFolder, "art"));
        // Subscribed before the first round, so that this listener stands in the first count as
        // well as in the last.
        PanelManager.onPanelShown += panel => opened.Add(panel);
        var first = Round(surface.Canvas);
        var last = first;
        for (var round = 2; round <= 20; round++)
        {
            // Drawing every panel takes longer than all the rest.
            drawsEveryPanel = round % 10 == 0;
            last = Round(surface.Canvas);
        }

        // The union of the keys also catches a kind that only one of the counts has, which then
        // reads as 0 in the other. Shrinking fails as well as growing: 3 routines that became 5
        // give "routines: 3, then 5".
        var changed = first.Keys.Union(last.Keys).Where(kind => first.GetValueOrDefault(kind) != last.GetValueOrDefault(kind))
            .Select(kind => $"{kind}: {first.GetValueOrDefault(kind)}, then {last.GetValueOrDefault(kind)}");
        Assert.True(!changed.Any(), string.Join('\n', changed));
        // Without this the comparison would also hold if no picture had ever been kept, 0 against
        // 0.
        Assert.True(last[Pixels] > 0);
        // Which sprites hold their pixels depends on what was seen last; how many may does not.
        Assert.InRange(Sprite.AllPixels, 1, Sprite.Screens * 135 * 240);
    }

    /// <summary>
    /// The order matters: the earlier chapter comes first so that there is one to go forwards from,
    /// the room is entrusted before the store is opened, and the outing's own panels wait until
    /// Enter.
    /// </summary>
    Dictionary<string, long> Round(SKCanvas canvas)
    {
        opened.Clear();
        GoBackAChapter();
        Game.SkipTo("mg_stage006");
        EntrustARoom();
        OpenPanels(canvas);
        Enter();
        OpenTabs(canvas, "Rooms", "Crew", "Store", "Outing");
        // Except copies the set when the loop begins, so the panels that join it while the loop
        // runs do not disturb the enumeration.
        foreach (var panel in AllPanels.Where(IsOfOuting).Except(opened)) OpenAndClose(panel, canvas);
        GoHome();
        // A failure names the panels that no tab, story or call to Open has brought up, so a new
        // panel that fails to appear is noticed here.
        Assert.Empty(AllPanels.Except(opened).Select(panel => panel.GetType().Name));
        // By then all that passes has passed, and what rests is kept.
        Game.Play(6);
        // A round that drew every panel gets more passes to settle, 200 instead of 70. Each pass
        // waits up to a minute for the sprites and fails if they are not made by then.
        for (var i = 0; i < (drawsEveryPanel ? 200 : 70); i++)
        {
            Camera.DrawAll(canvas);
            // Nothing rests while its sprites still get new pixels.
            Assert.True(SpinWait.SpinUntil(() => Sprite.AreAllMade, TimeSpan.FromMinutes(1)));
        }
        // Only the clock moves on: pictures that were kept on the way there go, and nobody takes another pose.
        Clock.Rest(11);
        // One more drawing after the clock has moved, so that the counting sees the pictures as
        // they are once the old ones may go.
        Camera.DrawAll(canvas);
        return Count();
    }

    /// <summary>The game has too few chapters to go forwards each time.</summary>
    void GoBackAChapter()
    {
        // The handler rewrites the stage in the action's saved data while the switch is under way,
        // so the load ends in mg_stage005. It has to come off again before SkipTo, which would
        // otherwise be turned back too, and it would add to the listeners on the bus.
        Game.Get<IActionService>().Subscribe<AdvanceStageStateAction>(TurnBack, priority: 1000);
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
        Game.Get<IActionService>().Unsubscribe<AdvanceStageStateAction>(TurnBack);
        Assert.Equal("mg_stage005", Game.Content.currentStageId);

        static void TurnBack(AdvanceStageStateAction action) => action.content.contentSavedData.currentStageId = "mg_stage005";
    }

    /// <summary>Without an entrusted room no nap is for sale.</summary>
    void EntrustARoom()
    {
        // The first room names a card and a level that it needs before it can be automated. The
        // steps below meet that need, then pay for the room.
        var room = Game.Stage.generatorEntities[0];
        var needed = room.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0];
        var card = Card(card => card.instanceId == needed.upgradeableCurrencyId);
        card.SetAvailability(true);
        // A card is gained only if the player has none, since later rounds may find it here
        // already.
        if (!card.obtained) Game.Gain(card.instanceId, 1);
        card.SetObtained(true);
        // Pays for each level just before taking it, because the price depends on the level the
        // card has then. From level 1 to a needed level 3 it pays and upgrades twice, at 1 and at
        // 2. A card that is high enough skips the loop.
        for (var level = card.level; level < needed.upgradeableCurrencyLevel; level++)
        {
            foreach (var price in card.GetLevelUpgradeData(card.level)!.upgradeRequirements) Game.Gain(price.requirementId, price.requiredAmount);
            card.Upgrade();
        }
        // Covers both prices at once, so Buy and Automate can follow without another gain. If the
        // room is bought already, its share simply stays in the purse.
        Game.Gain(Glints, room.costToBuy + room.costToAutomate);
        if (!room.IsBought()) room.Buy();
        room.Automate();
        Game.ClearScreen();
    }

    void OpenTabs(SKCanvas canvas, params string[] tabs)
    {
        foreach (var tab in tabs)
        {
            Game.Click($"Footer/{tab}");
            // The noticeboard's slips come one after another.
            if (tab == "Outing") WaitForAllSlips();
            LookAndLeave(canvas);
        }
    }

    void WaitForAllSlips()
    {
        // The panel must be up before it is fetched, as the next line takes for granted that there
        // is one.
        Game.Play(0.5);
        var board = Game.Showing<LeaderboardEventPanel>()!;
        // The starting pair 0 and 1 makes the body run at least once. With 4 slips after the first
        // three frames it goes on, since 4 is more than 1; if three more frames still show 4, it
        // ends.
        for (var (before, now) = (0, 1); now > before; now = board.InChildren<LeaderboardEventView>().Length)
        {
            before = now;
            Game.Frames(3);
        }
    }

    void OpenPanels(SKCanvas canvas)
    {
        OpenTabs(canvas, "Rooms", "Crew", "Store", "Settings");
        // Queues a story of the sixth chapter, so that the panels which tell it come up the way
        // they do in play. LookAndLeave then waits for whatever is on top.
        Game.Get<IStorySequenceService>().QueueSequence(Array.Find(Assets.LoadAll<StorySequence.StorySequenceScript>("stories"), script => script.Name.StartsWith("EP006_S01")));
        LookAndLeave(canvas);

        // What the tabs and the story have shown is left out, and so are the outing's panels,
        // which Round opens after Enter.
        foreach (var panel in AllPanels.Where(panel => !IsOfOuting(panel)).Except(opened)) OpenAndClose(panel, canvas);
        Game.ClearScreen();
    }

    /// <summary>The footer is always there, and the others are lists that lie in another panel or in the world.</summary>
    static IEnumerable<IPanel> AllPanels => PanelManager.Instance!.InChildren<IPanel>(inactive: true)
        .Where(panel => panel is not (FooterPanel or TrainingSimulationsPanel or BoostPanel or NerithContentPanel));

    static bool IsOfOuting(IPanel panel) => panel is EventMilestonePanel or EventEndPanel or EventReturnPanel or LeaderboardEventPanel or LeaderboardEventRewardsPanel;

    void OpenAndClose(IPanel panel, SKCanvas canvas)
    {
        Open(panel);
        // Lets the panel appear before it is drawn or hidden; the same wait after hiding lets it
        // go before the next one opens.
        Game.Frames(2, 0.15);
        if (drawsEveryPanel) Camera.DrawAll(canvas);
        // No player can dismiss these panels.
        if (panel is AccountDeletionPanel) typeof(AccountDeletionPanel).GetMethod("ForceHide", Own)!.Invoke(panel, null);
        else panel.Hide();
        Game.Frames(2, 0.15);
        // Hiding one panel can leave another on top, and the next panel should start from a clear
        // screen.
        if (Game.TopPanel is not null) Game.ClearScreen();
    }

    /// <summary>Opens a panel by the call that the game makes for it, with things of the running game.</summary>
    void Open(IPanel panel)
    {
        const PanelBackButtonAction back = PanelBackButtonAction.Close;
        // Both are looked up anew for each panel, because the chapter changes between rounds and
        // things of the old stage must not be handed on. First throws if no job is active.
        var (room, job) = (Game.Stage.generatorEntities[0], Game.Stage.activeGoals.OfType<IGoal>().First());
        var prize = new CurrencyAmount(Nuts, 5);
        switch (panel)
        {
            // The purchase panels are opened through a tile of the store, which hands them its own
            // item, so these cases depend on the store holding a tile of each kind.
            case UseTimeSkipConfirmationPanel: Tile<TimeSkipStorePurchaseView>().ShowStoreItemPanel(); break;
            case CratePurchasePanel: Tile<CrateStorePurchaseView>().ShowStoreItemPanel(); break;
            case IapPurchasePanel: Tile<IapStoreItemButton>().ShowStoreItemPanel(); break;
            case SoftCurrencyPurchasePanel: Tile<SoftCurrencyStorePurchaseView>().ShowStoreItemPanel(); break;
            case CharacterCurrencyPurchasePanel:
                // The tile is given a character to sell before it shows its panel. Both calls of
                // Tile reach the same tile, as each takes the last one.
                Tile<UpgradeableStorePurchaseView>().Entity.SetNewRewardId(Crew().instanceId, 0);
                Tile<UpgradeableStorePurchaseView>().ShowStoreItemPanel();
                break;
            case GachaProbabilityPanel odds: odds.ConfigureAndShow(Tile<CrateStorePurchaseView>().Entity.GetGachaReward()!); break;
            case GenericPurchaseConfirmationPanel thanks: thanks.Show(prize); break;
            case PaymentFailedPanel failure: failure.ShowGenericFailure(); break;
            case TimeSkipCompletedPanel rested: rested.ShowTimeSkip(100); break;
            case RewardsPanel parcel: parcel.Show([prize, new(Crew().instanceId, 2)], RewardsPanel.ASCENSION_CRATE_ID); break;
            case UpgradeableCurrencyCharacterInfoPanel info: info.Show(new UpgradeableCurrencyInfoPanelBase.UpgradeableCurrencyInfo(Crew())); break;
            case UpgradeableCurrencyGeneratorInfoPanel info: info.Show(new UpgradeableCurrencyInfoPanelBase.UpgradeableCurrencyInfo(Card(card => card.IsGenerator()), isGenerator: true)); break;
            case IAPOfferPanel offer: offer.Show(Offer<IAPOffer>()); break;
            case GameCurrencyOfferPanel offer: offer.Show(Offer<GameCurrencyOffer>()); break;
            case OfferPurchaseConfirmationPanel thanks: thanks.Show(Offer<IAPOffer>()); break;
            case CreditPanel gift: gift.ShowPanel(new(new GiftableCreditData(false, false, "Tea", "For you", null, null, [prize], "1"))); break;
            case SoftCurrencyAdWatchPanel hoarding: hoarding.Show(() => { }, () => { }); break;
            case SoftCurrencyAdCompletePanel paid: paid.Show(5, Nuts); break;
            case FloatingAdPanel kite: kite.Show(prize, 2, _ => { }); break;

            case GoalCompletePanel done: done.ShowGoalReward(job, back); break;
            case GoalTypePanel kind: kind.Show(job); break;
            case WelcomeBackPanel welcome: welcome.Show(adOffered: true, 3_600_000, 100); break;
            case WelcomeBackConfirmationPanel doubled: doubled.Show(200); break;
            case WelcomeGiftConfirmationPanel chosen: chosen.Show(Crew().instanceId); break;
            case TradeOfferPanel swap: swap.Show(Swap); break;
            case TradeCompletePanel swapped: swapped.Show(new CurrencyAmount(Crew().instanceId, 2), back); break;
            case NerithGenericDialogue notice:
                // Notices are let through for this one call only and turned off again straight
                // after, so that the rest of the round runs without them.
                notice.ShowsNotices = true;
                notice.Show(NerithGenericDialogue.DialogId.None, "Tea", "It is ready.", "Good");
                notice.ShowsNotices = false;
                break;
            case GenericPopupPanel popup: popup.ShowPopup(DeleteCloudSavePanel.REQUEST_SEND_FAILED, null, back); break;
            case GenericDialoguePanel explainer: explainer.Configure("Tea"); break;
            case EpisodeTitlePanel title: title.ShowTitlePanel(); break;
            case CurrencyObtainedPanel newcomer:
                // One case serves the whole family: the collector's panel gets a pet, the
                // costume's panel a costume, and any other newcomer a character.
                newcomer.ConfigureUpgradeableCurrencyObtained(newcomer is CollectorObtainedPanel ? Pet() : newcomer is CostumeObtainedPanel ? Costume() : Crew());
                newcomer.Show(back);
                newcomer.RestartNewCharacterEffect();
                break;
            // A cast that does not fit gives null, and then neither the call nor its arguments are
            // evaluated. Show is common to them and comes after the panel has its card.
            case BaseUpgradeDetailsPanel details:
                (details as CharacterUpgradeDetailsPanel)?.ConfigureForCharacter(Crew());
                (details as CostumeUpgradeDetailsPanel)?.ConfigureForCostume(Costume());
                (details as CollectorUpgradeDetailsPanel)?.ConfigureForCollector(Pet(), null);
                details.Show(back);
                break;
            case UpgradeRequirementsPanel needs: needs.Show(Crew()); break;
            case CharacterUpgradeConfirmationPanel risen:
                risen.Configure(Crew(), room.staticDataId);
                risen.Show();
                break;
            case CollectorMissingCreditsPanel lacking: lacking.Show(Pet()); break;
            case NewSimulationPanel card: card.Show(room, UIDatabaseContainer.Instance!.GetGenerator(room.staticDataId)!); break;
            case GeneratorDetailsPopupPanel details: details.Show(room); break;
            case GeneratorAutomationPanel entrusting: entrusting.Show(room); break;
            case GeneratorUpgradeConfirmationLockedPanel locked: locked.Show(Crew()); break;

            case CloudSaveSelectionPanel choice:
                var key = Utils.CloudSaves.CloudSaveSelectionButtonFullKey;
                choice.DisplayPanel(new() { Key = key, Value = string.Join(',', QvPlayerPrefs.GetStringArray(Utils.Prefs.SaveSelectionButtonKey)) });
                break;
            case CloudSaveSelectionVerifyPanel question: question.Show(null, DeleteCloudSavePanel.REQUEST_SEND_FAILED); break;
            case ForceUpdatePanel update: update.Show("3.0.0"); break;
            case EventGenericPanel outing: outing.Show(Run.instanceId, back); break;
            // The other panels take what they show from the game by themselves.
            default: panel.Show(back); break;
        }

        // Looks through inactive tiles too, since the store need not be open. Last throws if there
        // is no tile of the kind, so a missing one fails the test.
        static T Tile<T>() where T : Component => PanelManager.Instance!.GetPanel<StorePanel>()!.InChildren<T>(inactive: true).Last();
    }

    ITrade Swap => Game.Get<IEntityResolver>().ResolveAll<ITrade>()[0];
    T Offer<T>() => Game.Get<IOfferService>().GetAllOffers().OfType<T>().First();
    /// <summary>
    /// Takes the first card that fits and throws if there is none, so Crew, Pet and Costume never
    /// hand a panel null.
    /// </summary>
    IUpgradeableCurrency Card(Func<IUpgradeableCurrency, bool> kind) => Game.Get<IEntityResolver>().ResolveAll<IUpgradeableCurrency>().First(kind);
    IUpgradeableCurrency Crew() => Card(card => card.IsCharacter());
    IUpgradeableCurrency Pet() => Card(card => card.IsCollector());
    IUpgradeableCurrency Costume() => Card(card => card.IsCostume());

    void LookAndLeave(SKCanvas canvas)
    {
        // A panel may take a while to come, so this waits for one before it looks. Unlike
        // OpenAndClose it draws in every round.
        Game.WaitUntil(() => Game.TopPanel is not null);
        Game.Play(0.4);
        Camera.DrawAll(canvas);
        Game.ClearScreen();
    }

    /// <summary>Counts by kind, so that a failure names what has grown.</summary>
    Dictionary<string, long> Count()
    {
        var counts = new Dictionary<string, long>
        {
            ["listeners on the bus"] = ((ActionService)Game.Get<IActionService>()).ListenerCount,
            ["routines"] = Routine.Running,
            ["tweens"] = Tween.Running,
            [Pixels] = KeptPicture.PixelCount,
        };
        // Grouped by the name of the bound type, so a binding that is made again in each chapter
        // shows up under its own name.
        foreach (var binding in ((Container)Game.Container).Indices) Add($"bindings of {binding.type?.Name}", 1);
        // Static events outlive every scene, so the walk through the scenes below would not find
        // them. They have no owner, hence the null.
        foreach (var field in StaticEvents.In([typeof(Host).Assembly, typeof(ActionService).Assembly, typeof(PanelManager).Assembly, typeof(Platform.LocalBackend).Assembly]))
            AddListeners(field, null);
        foreach (var root in Scenes.InOrder.SelectMany(scene => scene.Roots)) AddObjects(root);
        return counts;

        void Add(string kind, int count) => counts[kind] = counts.GetValueOrDefault(kind) + count;

        void AddListeners(FieldInfo field, object? owner)
        {
            // A field that nobody listens to is null and adds nothing; one with three subscribers
            // adds 3.
            if (field.GetValue(owner) is Delegate listeners) Add($"listeners of {field.DeclaringType!.Name}.{field.Name}", listeners.GetInvocationList().Length);
        }

        void AddObjects(SceneObject o)
        {
            // A pool keeps as many as were ever needed at once.
            if (!o.ActiveInScene && o.Get<PoolAfterParticleComplete>() is not null) return;
            // Reached by inactive objects as well, for a panel that is only hidden still takes up
            // memory. The return above leaves out a resting pooled object together with its
            // children.
            Add("objects", 1);
            foreach (var component in o.Components)
            {
                Add($"components {component.GetType().Name}", 1);
                // Private fields of a base class are not returned for the derived type, so each
                // class on the way up is asked for its own. An event's listeners usually sit in
                // such a private field.
                for (var type = component.GetType(); type is not null; type = type.BaseType)
                    foreach (var field in type.GetFields(Own).Where(field => field.FieldType.IsSubclassOf(typeof(Delegate)))) AddListeners(field, component);
            }
            foreach (var child in o.Children) AddObjects(child);
        }
    }
}
