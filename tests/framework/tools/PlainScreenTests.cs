using Engine.Core;
using Engine.Motion;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Tools;

/// <summary>The developers' screens with the content that ships, in the hands of a player.</summary>
public sealed class PlainScreenTests : IDisposable
{
    readonly PlainScreens game = new();
    readonly List<WeakReference> seen = [];

    public void Dispose() => game.Dispose();

    /// <summary>Collects, claims and buys what can be had, until a key can be pressed.</summary>
    void PlayUntil(string key, string card = "")
    {
        for (var second = 0; !game.CanClick(key, card); second++)
        {
            Assert.True(second < 3600, $"\"{key}\" takes over an hour.");
            foreach (var text in new[] { "Collect", "Claim", "Buy Generator", "Buy " })
                while (game.CanClick(text))
                {
                    game.Click(text);
                    CloseNotices();
                }
            game.Play(1);
        }
    }

    void CloseNotices()
    {
        while (game.CanClick("Okay")) game.Click("Okay");
    }

    /// <summary>Off to the outing and back, on to the next chapter, and all over again.</summary>
    void GoAround()
    {
        game.Get<IEventService>().GetEventSettings("ev-LR_run")!.StartEvent(game.Now, game.Now + 60_000);
        game.Get<IStartup>().SwitchContent("ev-LR_run");
        game.WaitForLoad();
        NoteWhatMustGo();
        game.Get<IStartup>().SwitchContent("mg_content");
        game.WaitForLoad();
        NoteWhatMustGo();
        game.Get<IStartup>().SwitchStage();
        game.WaitForLoad();
        Assert.Equal("mg_stage002", game.Content.currentStageId);
        NoteWhatMustGo();
        game.Get<IStartup>().ResetGame(resetUser: true);
        game.WaitForLoad();
        Assert.Equal("mg_stage001", game.Content.currentStageId);
    }

    /// <summary>The content with all its entities, and the bus that a reset replaces.</summary>
    void NoteWhatMustGo()
    {
        object[] all = [game.Content, game.Get<IActionService>(), .. game.Container.ResolveAll<IEntity>()];
        Assert.Contains(all, one => one is GeneratorEntity);
        seen.AddRange(all.Select(one => new WeakReference(one)));
    }

    [Fact]
    public void Fifty_rounds_leave_nothing_behind()
    {
        (int, int, int, int, int) Count() =>
            (((ActionService)game.Get<IActionService>()).ListenerCount, ((Container)game.Container).Indices.Length,
            Scenes.Active.Roots.Sum(CountObjects), Routine.Running, Tween.Running);

        // After some rounds, all that is made at its first use is there.
        for (var i = 0; i < 5; i++) GoAround();
        var count = Count();
        for (var i = 0; i < 50; i++) GoAround();
        Assert.Equal(count, Count());

        // A view that waits for its next use may still remember what the last round showed.
        var past = seen.ToList();
        GoAround();
        GC.Collect();
        Assert.Empty(past.Select(weak => weak.Target?.GetType().Name).OfType<string>().CountBy(name => name));

        static int CountObjects(SceneObject root) => 1 + root.Children.Sum(CountObjects);
    }

    [Fact]
    public void A_player_goes_from_the_first_room_to_an_outing_and_back()
    {
        // The first chapter, by hand.
        PlayUntil("Ascend");
        var jobs = game.Content.currentStage!.stageData.numberOfGoalsRequired;
        Assert.Contains($"{jobs}/{jobs}", game.Texts);
        game.Picture("stage-done");
        var (soft, hard) = (game.Balance("mg_currency_soft"), game.Balance("shrd_currency_hard"));
        game.Click("Ascend");
        game.Picture("tapping");
        for (var taps = 0; taps < 60; taps++) game.Click("Tap");
        Assert.Contains("Ascension score: 600 \n Rewards:\nmg_currency_soft: 16\nshrd_currency_hard: 2", game.Texts);
        game.Picture("ascended");
        Assert.Equal((soft + 16, hard + 2), (game.Balance("mg_currency_soft"), game.Balance("shrd_currency_hard")));
        game.Click("Next Stage");
        game.WaitForLoad();
        Assert.Contains("Stage ID: mg_stage002", game.Texts);

        // The tool gives the parcel that the store will sell; who is in it runs a room alone.
        game.Click("Tools");
        game.Choose("mg_crate_aunt", "Grant");
        game.Click("Tools");
        game.Click("Cards");
        game.Click("Upgrade", "mg_worker_01");
        Assert.Contains("mg_worker_01: (Level 1/7 - Amount 0)", game.Texts);
        game.Picture("upgraded");
        game.Click("Rooms");
        PlayUntil("Automate", "mg_generator01");
        game.Click("Automate", "mg_generator01");
        var glints = game.Balance("mg_currency_game");
        game.Play(30);
        Assert.True(game.Balance("mg_currency_game") > glints);
        game.Picture("automated");

        // Two minutes away on an outing.
        game.Click("Events");
        game.Click("Start event", "ev-LR_run");
        game.Click("Enter event", "ev-LR_run");
        game.WaitForLoad();
        game.Click("Rooms");
        game.Click("Buy Generator", "ev-LR_generator01");
        game.Play(60);
        game.Click("Collect", "ev-LR_generator01");
        game.Click("Tools");
        game.Click("Play the stage to its end");
        CloseNotices();
        game.Click("Tools");
        game.Play(60);
        game.Click("Events");
        Assert.Contains("1M / 1M", game.Texts);
        game.Picture("event");
        game.Click("End event");
        Assert.Contains("Go back to the main Content to claim your rewards", game.Texts);
        game.Click("Go");
        game.WaitForLoad();
        Assert.Contains(game.Texts, text => text.StartsWith("Your rooms went on without you.\n Away Time: 00:0", StringComparison.Ordinal));
        game.Picture("back");
        game.Click("Thank you");
        hard = game.Balance("shrd_currency_hard");
        game.Click("Claim event rewards");
        Assert.True(game.Balance("shrd_currency_hard") >= hard + 5);
        game.Picture("claimed");
        game.Click("Okay");

        // A night away, with the program closed.
        var earnsEachSecond = game.Content.currentStage!.generatorEntities[0].payoutAmountPerMillisecond * 1000;
        glints = game.Balance("mg_currency_game");
        game.Restart(TimeSpan.FromHours(8));
        Assert.Contains(game.Texts, text => text.Contains("Away Time: 08:00:"));
        Assert.Equal(earnsEachSecond * 8 * 3600, game.Balance("mg_currency_game") - glints, earnsEachSecond * 10);
        game.Picture("returned");
    }
}
