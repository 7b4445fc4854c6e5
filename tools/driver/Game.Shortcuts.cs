using Bellhaven;
using Nerith;
using Nerith.Offers;
using Platform;
using Vantor.Framework;
using Vantor.IoC;

namespace Driving;

// Shortcuts that no player has, for tests that begin in the middle of the game.
public partial class Game
{
    IActionService? quietBus;

    /// <summary>The stages' stories count as seen and the tutorial as done, from the next load on.</summary>
    public bool SkipsStories { get; set; }

    /// <summary>Unless this is set, offers and gifts stay away together with the stories.</summary>
    public bool MeetsOffers { get; set; }

    public void Gain(string currency, double amount) => Get<ICurrencyService>().AddCurrencyAmount(currency, amount, null);

    /// <summary>Starts without stories, goes on to a stage of the main game, and clears the screen.</summary>
    public void StartAt(string stageId = "mg_stage001")
    {
        SkipsStories = true;
        Start();
        SkipTo(stageId);
    }

    /// <summary>The stages before it pay nothing.</summary>
    public void SkipTo(string stageId)
    {
        for (ClearScreen(); Content.currentStageId != stageId; ClearScreen())
        {
            if (Content.nextStageId is null) throw Stuck($"There is no stage {stageId} ahead.");
            QvPlayerPrefs.SetInt("LEVEL_COMPLETE", Content.currentStageIndex + 1);
            Get<IStartup>().SwitchStage();
            WaitForLoad();
        }
    }

    /// <summary>Reads past stories, closes panels and sits out presentations until the world has been free for a moment.</summary>
    public void ClearScreen()
    {
        for (var tries = 0; TryWait(() => TopPanel is not null || WorldFocus.IsAnyRunning, 0.3); tries++)
        {
            if (tries == 400) throw Stuck($"{TopPanel?.GetType().Name ?? "A presentation"} doesn't go.");
            if (TopPanel is StorySequencePanel story) story.HandleNextFrameClicked();
            else
            {
                // Otherwise the same newcomer would be announced again.
                if (TopPanel is CurrencyObtainedPanel) CharacterIntroductionManager.Instance!.DequeueCurrency();
                TopPanel?.Close();
            }
            Play(0.2);
        }
    }

    void KeepStoriesAway()
    {
        if (!SkipsStories || !IsRunning || LoadingScreenManager.Instance is not { IsShown: true }) return;
        if (Scenes.Find<MonoContext>()?.container is not { } container || !container.CanResolve<IActionService>() || quietBus == Get<IActionService>()) return;
        quietBus = Get<IActionService>();
        // This comes after a new content has wiped its record, and before the triggers are armed.
        quietBus.Subscribe<SequenceCollectionLoadedAction>(MarkAsSeen, priority: 0);
        if (!MeetsOffers) KeepOffersAway(quietBus);
        foreach (var step in Enum.GetValues<StorySequence.FTUHand.HandTarget>()) FTUHand.FtuProgressDictionary[step] = true;
        FTUHand.SaveFtuProgressDictionary();
    }

    /// <summary>Marks each offer as bought before anybody hears of it; nothing is granted.</summary>
    static void KeepOffersAway(IActionService bus)
    {
        bus.Subscribe<OfferTriggeredAction>(action => action.Offer.SetPurchased(), priority: 1000);
        LocalBackend.Current.Offers.Clear();
    }

    void MarkAsSeen(SequenceCollectionLoadedAction action)
    {
        if (!SkipsStories || action.plotPointSequenceCollectionData is not { savedData: { } seen } stories) return;
        foreach (var id in stories.activators.Select(story => story.storySequenceId).Except(seen.completedSequenceIds).ToList())
            seen.AddCompletedSequence(id);
    }
}
