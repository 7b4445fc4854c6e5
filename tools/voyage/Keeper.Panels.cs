namespace Voyaging;

// Answers to all that stands in front of the world.
sealed partial class Keeper
{
    /// <summary>Panels that are left unless an errand has business there. All others are answered with their largest key.</summary>
    static readonly string[] leftAlone = ["Collection", "Store", "Settings", "Quit", "Credits", "Upsell", "Offer", "Iap", "Support", "Delet", "Leaderboard", "Details", "Purchase", "TimeSkip", "GenerationAd",
        "Requirements"];

    /// <summary>A panel without a key to leave it by gets Escape after so many answers.</summary>
    const int MostAnswers = 20;
    /// <summary>A panel is looked at again after each of its first answers.</summary>
    const int LastPage = 5;
    const string LastChapterWithOffer = "mg_stage006";

    /// <summary>How often each panel was answered since the world was last in front.</summary>
    readonly Dictionary<string, int> answers = [];

    bool Read(StorySequencePanel story)
    {
        if (story is not { Script: { } script, StorySequencePlayer.CurrentFrameIndex: var index } || index < 0 || index >= script.Frames.Length) return false;
        album.Look($"{script.Name}-{index + 1:00}");
        if (story.Get<FTUHand>() is not { FTUActive: true } hand) return Press(KeysOf(story).FirstOrDefault(game.CanClick));
        if (hand.FTUTarget?.Get<FTUTargetCopy>() is not { IsUsable: true } target) return Press(KeysOf(story).FirstOrDefault(game.CanClick));
        game.ClickAt(Sight.Middle(target.Object));
        return true;
    }

    bool Watch()
    {
        album.Look(nameof(Platform.Newsreel), rest: 3);
        return false;
    }

    bool Drum()
    {
        album.Look(nameof(MiniGamePanel));
        game.ClickAt(middle);
        game.Frames(2, 0.1);
        game.ClickAt(middle);
        return true;
    }

    bool Answer(Component panel)
    {
        var name = panel.GetType().Name;
        var answered = answers[name] = answers.GetValueOrDefault(name) + 1;
        album.Look(name, page: Math.Min(answered - 1, LastPage));
        if (Front != panel) return false;
        var isScreen = !Takes(panel) && leftAlone.Any(name.Contains);
        // A key that has been pressed again and again leads nowhere.
        if ((isScreen || answered > 3 && answered % 2 == 0) && Leave(panel)) return true;
        if (answered % MostAnswers == 0)
        {
            game.Escape();
            return true;
        }
        if (Press(KeysOf(panel).Where(key => key.Name != "Close").FirstOrDefault(game.CanClick)) || Leave(panel)) return true;
        game.ClickAt(middle);
        return false;
    }

    /// <summary>An offer for Drops may find none left. Who has never bought one takes the last chapter's, as no other follows.</summary>
    bool Takes(Component panel) => panel is TradeOfferPanel or Nerith.Offers.GameCurrencyOfferPanel
        || panel is Nerith.Offers.IAPOfferPanel && Chapter == LastChapterWithOffer && !album.HasMet<OfferPurchaseConfirmationPanel>();

    bool Leave(Component panel) => Press((panel as Panel)?.closeButton) || Press(KeysOf(panel).FirstOrDefault(key => key.Name is "Close" or "Later"));

    /// <summary>Answers whatever comes until that panel is in front again; false when it has gone.</summary>
    bool ReturnTo(Component? panel)
    {
        game.Play(0.5);
        for (var steps = 0; game.IsRunning && Front != panel; steps++)
        {
            if (steps == 100 || !game.IsLoaded || Front is null) return false;
            Step();
        }
        // Header and footer step aside for a presentation.
        return game.TryWait(() => panel is not null || !WorldFocus.IsAnyRunning, 20) && game.IsRunning && game.IsLoaded && Front == panel;
    }
}
