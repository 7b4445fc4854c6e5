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

        foreach (var tab in new[] { "Rooms", "Crew", "Store", "Settings" })
        {
            Print(tab.ToLowerInvariant(), () => game.Click($"Footer/{tab}"));
            if (game.TopPanel is null) throw game.Stuck($"{tab} has not opened.");
            game.ClearScreen();
        }

        var room = Scenes.Find<WorldGeneratorPanel>()!.entityViews[0];
        var key = room.InChildren<PushButton>().Single(button => button.Name.StartsWith("Buy"));
        game.Gain(LastChapter.Glints, 1e30);
        UserSettingsManager.Instance!.GeneratorUnitPurchaseCount.Value = 0;
        game.BringIntoView(key.Object);
        Print("level", () => game.Click(key));
        game.ClearScreen();

        game.Gain(LastChapter.Nuts, 1e4);
        game.Click("Footer/Store");
        var tile = game.WaitFor<StorePanel>().Crates.InChildren<CrateStorePurchaseView>()[0];
        game.Click(tile.InChildren<PushButton>()[^1]);
        var confirm = game.WaitFor<StoreItemPanel>().ConfirmButtonTransform.Object;
        Print("parcel", () =>
        {
            game.Click(confirm);
            game.WaitFor<RewardsPanel>();
            game.Frames(Watched);
            game.ClickAt(new(540, 960));
        });
        game.ClearScreen();

        Print("story", () =>
        {
            game.Get<IStorySequenceService>().QueueSequence(Array.Find(Assets.LoadAll<StorySequence.StorySequenceScript>("stories"), script => script.Name.StartsWith("EP006_S01")));
            game.WaitUntil(() => game.TopPanel is Nerith.StorySequencePanel);
        });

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
