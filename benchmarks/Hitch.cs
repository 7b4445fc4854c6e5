/*
 * Plays once through many of the game's screens and prints the longest frame of each step beside
 * 33 ms. It takes two processes: the first prepares saves and a virtual screen, then runs the
 * benchmark again with the saves' folder in a variable, and the second finds that variable and
 * plays. Player's steps build on the state that earlier ones leave, so their order matters. Nearly
 * all go through Print, directly or by way of Open, which checks that a panel came up, or Load,
 * which waits for a load.
 */
using Bellhaven;
using Engine.Core;
using Nerith;
using Nerith.Offers;
using Tests;
using Vantor.Framework;
using Vantor.Implementation;

namespace Benchmarks;

/// <summary>The longest frame while something happens in chapter 6 for the first time since the program started.</summary>
public static class Hitch
{
    const double Allowed = 0.033;
    /// <summary>
    /// Print runs this many frames after an action, so slow frames that only follow it count too.
    /// </summary>
    const int Watched = 90;
    const string HomeVariable = "HITCH_HOME";

    public static void Run()
    {
        // The variable both carries the folder and marks the second process; without this branch
        // each process would start another.
        if (Environment.GetEnvironmentVariable(HomeVariable) is { } home)
        {
            using var game = LastChapter.NewGame(inRealTime: true);
            new Player(game).Play(home);
            return;
        }
        // The other process has run nothing yet.
        using var screen = new VirtualScreen();
        // Home plays its preparation here, before the other process starts, so none of that code
        // is warm there. RunAgain waits for the end, which keeps the screen alive long enough.
        Published.RunAgain("hitch", ("DISPLAY", screen.Name), (HomeVariable, LastChapter.Home(LastChapter.Saturday)));
    }

    sealed class Player(Driving.Game game)
    {
        /// <summary>
        /// Built along with the player, thus before Play starts the game, whose display it
        /// supplies.
        /// </summary>
        readonly FrameWatch watch = new(game) { KeepsPace = true };

        internal void Play(string home)
        {
            Print("start", () => LastChapter.Resume(game, home));
            // These frames are not recorded, so work left over from the start isn't charged to the
            // rooms panel.
            game.Frames(300);
            OpenPanels();
            Shop();
            Grow();
            Print("story", () =>
            {
                game.Get<IStorySequenceService>().QueueSequence(Array.Find(Assets.LoadAll<StorySequence.StorySequenceScript>("stories"), script => script.Name.StartsWith("EP006_S01")));
                game.WaitUntil(() => game.TopPanel is StorySequencePanel);
            });
            game.ClearScreen();
            GoOut();
            CastOff();
        }

        void OpenPanels()
        {
            Open<GeneratorCollectionPanel>("rooms", () => game.Click("Footer/Rooms"));
            Open<GeneratorDetailsPopupPanel>("room's details", () => game.Click(FirstRoom.ViewAllButton));
            game.ClearScreen();
            var crew = Open<CharacterCollectionSectionedPanel>("crew", () => game.Click("Footer/Crew"));
            Open<CharacterUpgradeDetailsPanel>("crew's details", () => game.Click(crew.GetCharacterByName("Pim")!));
            game.ClearScreen();
            Open<SettingsPanel>("settings", () => game.Click("Footer/Settings"));
            game.ClearScreen();
            Open<GenerationAdWatchPanel>("good mood", () => game.Click("GoodMood/Newsreel"));
            game.ClearScreen();
            Open<GoalCompletePanel>("job", () => game.Click("UI/Jobs/Claim"));
            game.ClearScreen();
        }

        void Shop()
        {
            // Paid in first, so that the purchase doesn't depend on what the saves hold.
            game.Gain(LastChapter.Nuts, 1e4);
            var store = Open<StorePanel>("store", () => game.Click("Footer/Store"));
            var item = Open<StoreItemPanel>("purchase", () => game.Click(store.Crates.InChildren<CrateStorePurchaseView>()[0].InChildren<PushButton>()[^1]));
            Print("parcel", () =>
            {
                game.Click(item.ConfirmButtonTransform.Object);
                DealCards();
            });
            game.ClearScreen();
            // Offers are shown through the panel manager, as no key is clicked for them; the id in
            // the name keeps their lines and pictures apart.
            foreach (var offer in game.Get<IOfferService>().GetAllOffers().OfType<IAPOffer>())
            {
                Open<IAPOfferPanel>($"offer {offer.instanceId}", () => PanelManager.Instance!.GetPanel<IAPOfferPanel>()!.Show(offer));
                game.ClearScreen();
            }
        }

        /// <summary>Through all of a parcel's cards, up to the key that closes it.</summary>
        void DealCards()
        {
            game.WaitFor<RewardsPanel>();
            // Each turn waits 90 frames, then asks again before clicking, so that no click falls
            // after the key has come. After 40 turns, or 3600 frames, it gives up. The key itself
            // is left for the caller to deal with.
            for (var clicks = 0; !game.CanClick("UI/RewardsPanel/Done"); clicks++)
            {
                if (clicks == 40) throw game.Stuck("The parcel doesn't end.");
                game.Frames(Watched);
                if (!game.CanClick("UI/RewardsPanel/Done")) game.ClickAt(new(540, 960));
            }
        }

        void Grow()
        {
            var room = Scenes.Find<WorldGeneratorPanel>()!.entityViews[0];
            var key = room.InChildren<PushButton>().Single(button => button.Name.StartsWith("Buy"));
            game.Gain(LastChapter.Glints, 1e30);
            UserSettingsManager.Instance!.GeneratorUnitPurchaseCount.Value = 0;
            // Scrolling stays outside Print, so only the purchase is timed.
            game.BringIntoView(key.Object);
            Print("echoes", () => game.Click(key));
            game.ClearScreen();

            var card = game.Get<ICurrencyService>().GetCurrency<IUpgradeableCurrency>("mg_card_generator01")!;
            var level = card.level;
            // Card and price are given outright and unmeasured. AffordLevel reads the card's
            // present level, so it pays for one step up from there.
            LastChapter.Obtain(game, card);
            LastChapter.AffordLevel(game, card);
            game.ClearScreen();
            game.Click("Footer/Rooms");
            game.WaitFor<GeneratorCollectionPanel>();
            var price = Open<UpgradeRequirementsPanel>("improving", () => game.Click(FirstRoom.UpgradeButton));
            Print("level", () =>
            {
                game.Click(price.FTUTargetObject);
                // With the 90 frames that Print adds, 450 follow the click.
                game.Frames(4 * Watched);
            });
            // A click without effect would give smooth frames and a good figure, so the level is
            // compared with the one before.
            if (card.level == level) throw game.Stuck("The room has not gained a level.");
            game.ClearScreen();
        }

        /// <summary>
        /// Goes to the outing and back. The panels between the two loads belong to the outing, and
        /// it has to return before CastOff works on the chapter.
        /// </summary>
        void GoOut()
        {
            Open<EventStartPanel>("outing's invitation", () => game.Click("UI/EventKey/Enter"));
            Load("way out", "UI/EventStartPanel/Go");
            Open<LeaderboardEventPanel>("noticeboard", () => game.Click("Footer/Outing"));
            Open<LeaderboardEventRewardsPanel>("outing's prizes", () => game.Click("UI/LeaderboardEventPanel/Prizes"));
            game.ClearScreen();
            Open<EventMilestonePanel>("pennants", () => game.Click("0/7"));
            game.ClearScreen();
            Open<EventReturnPanel>("return", () => game.Click("UI/EventKey/Home"));
            Load("way home", "UI/EventReturnPanel/Home");
        }

        void CastOff()
        {
            // The key comes once nothing is left to claim.
            while (game.Stage.activeGoals.OfType<IGoal>().FirstOrDefault(job => job.canClaim || !game.Stage.CanAscend) is { } job)
            {
                var progress = game.Get<IActionService>().Get<ProgressGoalStateAction>();
                // Moves the job to its target in one step, so that it can be claimed without
                // playing for it.
                progress.Initialize(job, job.targetProgression);
                game.Get<IActionService>().Dispatch(progress, job);
                game.Stage.ClaimGoal(job);
                game.Frames(2);
            }
            game.ClearScreen();
            var question = Open<EndEpisodeConfirmationPanel>("casting off", () => game.Click("UI/Episode/CastOff"));
            // The same path is clicked a second time, but inside the question's panel, which
            // confirms it.
            var tapping = Open<MiniGamePanel>("tapping game", () => game.Click("UI/Episode/CastOff", question.Object)).InChildren<MiniGameView>()[0];
            Print("tapping", () =>
            {
                // The first click comes before IsRunning is read, so a game that starts with it
                // doesn't end the loop at once. Then a tap follows every ten frames until the game
                // stops or the bonus shows.
                for (game.ClickAt(new(540, 960)); tapping.IsRunning && game.Showing<MiniGameBonusPopupPanel>() is null; game.Frames(10)) game.ClickBlindly(new(540, 960));
            });
            Print("hamper", () =>
            {
                // The bonus may or may not have come, so its key is taken only if it can be
                // clicked; either way DealCards waits for the rewards.
                if (game.CanClick("UI/MiniGameBonusPopup/Take")) game.Click("UI/MiniGameBonusPopup/Take");
                game.Frames(Watched);
                if (game.Showing<RewardsPanel>() is null) game.ClickAt(new(540, 960));
                DealCards();
            });
            Open<EndEpisodePanel>("chapter's end", () =>
            {
                game.Click("UI/RewardsPanel/Done");
                // Welcomes may come before the last panel, so each is dismissed as soon as its key
                // can be clicked.
                while (game.Showing<EndEpisodePanel>() is null)
                {
                    if (game.CanClick("UI/ObtainedPanel/Welcome")) game.Click("UI/ObtainedPanel/Welcome");
                    game.Frames(10);
                }
            });
            Load("next chapter", "UI/EndEpisodePanel/SailOn");
        }

        /// <summary>
        /// Looked up anew at each use, so the rooms panel must be there at that moment.
        /// </summary>
        static TrainingSimulationView FirstRoom => Scenes.Find<GeneratorCollectionPanel>()!.CurrentSimulations[0];

        void Load(string name, string key)
        {
            // The wait is part of the action, so frames drawn while loading are measured as well.
            Print(name, () =>
            {
                game.Click(key);
                game.WaitForLoad();
            });
            game.ClearScreen();
        }

        T Open<T>(string name, Action click) where T : Component
        {
            Print(name, click);
            // By now the panel has had the watched frames to appear.
            return game.Showing<T>() ?? throw game.Stuck($"{typeof(T).Name} has not opened.");
        }

        void Print(string name, Action begin)
        {
            // Frames that the action runs itself count too. The longest time and the most
            // computing are sought separately, so they may come from different frames.
            var frames = watch.During(() =>
            {
                begin();
                game.Frames(Watched);
            });
            // Taken after the watch has returned its frames, so it adds nothing to them.
            game.Picture($"hitch-{name}");
            Measure.Print($"hitch {name} (computing {Measure.Text(frames.Max(frame => frame.Processor))})", frames.Max(frame => frame.Seconds), "allowed", Allowed);
        }
    }
}
