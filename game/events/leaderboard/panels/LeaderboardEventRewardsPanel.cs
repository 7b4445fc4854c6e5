/*
 * Lists the prizes of each group of places and marks the group the player stands in. OnShow needs
 * the scheduled event's settings: without them it shows the failure object and stops; with them it
 * configures one range view for each tier, then calls ShowPlayer. Leaderboard refreshes update
 * playerScore even while the panel is closed, so the next OnShow can use it.
 */
using Engine.Core;
using QvNet.Models;
using Vantor.Implementation;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

/// <summary>Shows what each group of places on the noticeboard wins, and where the player stands.</summary>
public class LeaderboardEventRewardsPanel : Panel, IInjectable
{
    [Data] SceneObject scrollViewGO, container, failedToLoadGO;
    [Data] LeaderboardEventRewardsRangeView prototype;
    [Data] LeaderboardEventRewardsView playerView;

    readonly List<LeaderboardEventRewardsRangeView> rewardsRangeViews = [];
    IResolver _resolver;
    IEventSchedulerQvNetService eventSchedulerService;
    ILeaderboardQvNetService? _leaderboardService;
    ActionListeners? listeners;
    /// <summary>
    /// Stays 0 until a refresh brings an entry for the player.
    /// </summary>
    double playerScore;

    public void Inject(IResolver resolver)
    {
        _resolver = resolver;
        eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _leaderboardService = resolver.Resolve<ILeaderboardQvNetService>();
        _leaderboardService.OnEventLeaderboardRefreshed += OnEventLeaderboardRefreshed;
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<EventEndedStateAction>(_ => this.LeaveWithEvent(IsActiveAndPresented));
    }

    protected override void Deinitialise()
    {
        base.Deinitialise();
        listeners?.Stop();
        // Without this the service would go on calling a panel that is gone. The ?. covers a panel
        // that was never injected.
        _leaderboardService?.OnEventLeaderboardRefreshed -= OnEventLeaderboardRefreshed;
    }

    protected override void OnShow()
    {
        base.OnShow();
        var eventSettings = eventSchedulerService.ScheduledEventSettings;
        scrollViewGO.SetActive(eventSettings is not null);
        failedToLoadGO.SetActive(eventSettings is null);
        if (eventSettings is null)
        {
            NerithLog.LogError($"EventSettings still not set in OnShow for {Object.Name}");
            return;
        }
        for (var tier = 0; tier < ResultsRangesCount; tier++)
        {
            // Views are added in tier order and kept, so the index is the tier and later showings
            // just configure them again.
            if (tier == rewardsRangeViews.Count) rewardsRangeViews.Add(Clone(prototype, container));
            rewardsRangeViews[tier].Configure(tier, LeaderboardService.GetRewardIds(eventSettings, tier), _resolver);
        }
        ShowPlayer();
    }

    void OnEventLeaderboardRefreshed(List<LeaderboardEntryIndividualGrouped>? entries)
    {
        playerScore = _leaderboardService!.GetPlayerEntry(entries)?.ScoreBase ?? 0;
        if (this != null && IsActiveAndPresented) ShowPlayer();
    }

    void ShowPlayer()
    {
        var rank = _leaderboardService!.GetEventLeaderboardRank();
        playerView.Configure(rank, playerScore, PlacePrizes.Describe(_leaderboardService.GetEarnedLeaderboardRewardIds(), _resolver.Resolve<IRewardService>(), _resolver.Resolve<IEntityResolver>()));
        // rank counts from 0 and GetRangeIndex takes places from 1, so rank 0 is asked for as
        // place 1. An earlier mark goes away, as the other views are told false.
        foreach (var (tier, view) in rewardsRangeViews.Index()) view.MarkAsPlayers(tier == GetRangeIndex(rank + 1));
    }
}
