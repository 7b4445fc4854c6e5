using System.Diagnostics;
using Bellhaven;
using Engine.Controls;
using Engine.Core;
using Nerith;
using Tests;
using Vantor.Framework;

namespace Benchmarks;

/// <summary>The longest frame while something happens in chapter 6 for the first time since the program started.</summary>
public static class Hitch
{
    const double Allowed = 0.05;
    const int Watched = 90;
    const string HomeVariable = "HITCH_HOME";

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable(HomeVariable) is { } home)
        {
            Play(home);
            return;
        }
        // In a process of its own, which is compiled as the game is and has run nothing yet.
        using var screen = new VirtualScreen();
        var start = new ProcessStartInfo(Published.Build("benchmarks", "benchmarks"), "hitch") { Environment = { ["DISPLAY"] = screen.Name, [HomeVariable] = LastChapter.Home() } };
        using var player = Process.Start(start)!;
        player.WaitForExit();
        if (player.ExitCode != 0) throw new InvalidOperationException("hitch failed.");
    }

    static void Play(string home)
    {
        using var game = LastChapter.NewGame();
        var watch = new FrameWatch(game) { KeepsPace = true };
        LastChapter.Resume(game, home);
        game.Frames(300);

        Open<GeneratorCollectionPanel>("rooms", () => game.Click("Footer/Rooms"));
        Open<GeneratorDetailsPopupPanel>("room's details", () => game.Click(FirstRoom().ViewAllButton));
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

        game.Gain(LastChapter.Nuts, 1e4);
        var store = Open<StorePanel>("store", () => game.Click("Footer/Store"));
        var item = Open<StoreItemPanel>("purchase", () => game.Click(store.Crates.InChildren<CrateStorePurchaseView>()[0].InChildren<PushButton>()[^1]));
        Print("parcel", () =>
        {
            game.Click(item.ConfirmButtonTransform.Object);
            game.WaitFor<RewardsPanel>();
            // Through all its cards, up to the key that closes it.
            for (var clicks = 0; !game.CanClick("UI/RewardsPanel/Done"); clicks++)
            {
                if (clicks == 20) throw game.Stuck("The parcel doesn't end.");
                game.Frames(Watched);
                if (!game.CanClick("UI/RewardsPanel/Done")) game.ClickAt(new(540, 960));
            }
        });
        game.ClearScreen();

        var room = Scenes.Find<WorldGeneratorPanel>()!.entityViews[0];
        var key = room.InChildren<PushButton>().Single(button => button.Name.StartsWith("Buy"));
        game.Gain(LastChapter.Glints, 1e30);
        UserSettingsManager.Instance!.GeneratorUnitPurchaseCount.Value = 0;
        game.BringIntoView(key.Object);
        Print("echoes", () => game.Click(key));
        game.ClearScreen();

        var card = game.Get<ICurrencyService>().GetCurrency<IUpgradeableCurrency>("mg_card_generator01")!;
        var level = card.level;
        LastChapter.Obtain(game, card);
        LastChapter.AffordLevel(game, card);
        game.ClearScreen();
        game.Click("Footer/Rooms");
        game.WaitFor<GeneratorCollectionPanel>();
        var price = Open<UpgradeRequirementsPanel>("improving", () => game.Click(FirstRoom().UpgradeButton));
        Print("level", () =>
        {
            game.Click(price.FTUTargetObject);
            game.Frames(4 * Watched);
        });
        if (card.level == level) throw game.Stuck("The room has not gained a level.");
        game.ClearScreen();

        Print("story", () =>
        {
            game.Get<IStorySequenceService>().QueueSequence(Array.Find(Assets.LoadAll<StorySequence.StorySequenceScript>("stories"), script => script.Name.StartsWith("EP006_S01")));
            game.WaitUntil(() => game.TopPanel is Nerith.StorySequencePanel);
        });

        static TrainingSimulationView FirstRoom() => Scenes.Find<GeneratorCollectionPanel>()!.CurrentSimulations[0];

        T Open<T>(string name, Action click) where T : Component
        {
            Print(name, click);
            return game.Showing<T>() ?? throw game.Stuck($"{typeof(T).Name} has not opened.");
        }

        void Print(string name, Action begin)
        {
            var frames = watch.During(() =>
            {
                begin();
                game.Frames(Watched);
            });
            game.Picture($"hitch-{name}");
            Measure.Print($"hitch {name} (computing {Measure.Text(frames.Max(frame => frame.Processor))})", frames.Max(frame => frame.Seconds), "allowed", Allowed);
        }
    }
}
