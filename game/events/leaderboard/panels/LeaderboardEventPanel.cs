/*
 * Lists the ranked entries of the event leaderboard, with a separate slip for the player. OnShow
 * puts up the loading state and starts ReadLeaderboard, which makes three service calls, each in
 * the callback of the one before: post, bucket number, entries. OnLeaderboardRead then fills the
 * texts and starts ShowSlips, which spreads the slips over several frames. The views are kept and
 * used again at later showings. While the panel is enabled, EventManager keeps the remaining time
 * fresh.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using QvNet.Models;
using Vantor.Implementation;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

/// <summary>The noticeboard: the player among their rivals, with their own slip always in sight.</summary>
public class LeaderboardEventPanel : Panel, IInjectable
{
    /// <summary>More than are in sight at the top. All slips at once would hold up a frame.</summary>
    const int SlipsAFrame = 10;

    [Data] ScrollView bucketContents;
    [Data] SceneObject container, loadingGO;
    [Data] LeaderboardEventView prototype, userLeaderboardView;
    [Data] TermParameters crewBucketText;
    [Data] Label timerText, prizesSoFarText;

    /// <summary>The slips are made when they are first needed: most starts of the game never see the board.</summary>
    readonly List<LeaderboardEventView> views = [];
    ILeaderboardQvNetService _leaderboardService;
    IAnalyticsService analyticsService;
    IRewardService _rewardService;
    IEntityResolver _entityResolver;
    ActionListeners? listeners;
    Routine? showing;

    /// <summary>The backend may answer when the player has long gone.</summary>
    bool IsOpen => this != null && IsActiveAndPresented;

    public void Inject(IResolver resolver)
    {
        analyticsService = resolver.Resolve<IAnalyticsService>();
        _leaderboardService = resolver.Resolve<ILeaderboardQvNetService>();
        _rewardService = resolver.Resolve<IRewardService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<EventEndedStateAction>(_ => this.LeaveWithEvent(IsActiveAndPresented));
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override void Enabled() => EventManager.CurrentEventTimeChanged += OnTimeChanged;
    protected override void Disabled() => EventManager.CurrentEventTimeChanged -= OnTimeChanged;

    public void ShowLeaderboardRewards() => PanelManager.Instance!.ShowPanel<LeaderboardEventRewardsPanel>(clearActive: false);

    protected override void OnShow()
    {
        base.OnShow();
        analyticsService.SendEvent(AnalyticsContext.EventNameLeaderboardButton, new() { ["source"] = NerithIdManager.CurrentContentID });
        ShowTime();
        // Comes before the reading starts, so that slips from an earlier showing are hidden until
        // the new entries are in.
        DisplayLeaderboard(loading: true);
        StartRoutine(ReadLeaderboard());
    }

    IEnumerator ReadLeaderboard()
    {
        // To open the panel is enough for one frame.
        yield return null;
        // A player who has posted nothing is on no board yet.
        var isListed = _leaderboardService.HasEventLeaderboardRank() && _leaderboardService.GetEventLeaderboardRank() < MaxRange;
        // The entries are asked for inside the callbacks, so that a fresh post can be among them.
        // A player not yet listed forces the post, and when that answers true the entries are read
        // with force too; for a listed player neither is forced.
        _leaderboardService.PostEventLeaderboards(wasPosted => _leaderboardService.GetEventBucketNumber(number =>
        {
            if (!IsOpen) return;
            SetCrewText(number);
            _leaderboardService.GetEventLeaderboards(OnLeaderboardRead, force: wasPosted && !isListed);
        }), force: !isListed);
    }

    void OnLeaderboardRead(List<LeaderboardEntryIndividualGrouped>? entries)
    {
        if (entries is null || !IsOpen) return;
        var (ranked, player) = (LeaderboardService.Ranked(entries), _leaderboardService.GetPlayerEntry(entries));
        // A filling from an earlier answer may still be waiting for its next frame and would write
        // old entries over the new ones.
        showing?.Stop();
        // A shorter list must not leave old slips in sight: after 30 entries, 12 new ones leave 18
        // views off.
        foreach (var view in views) view.Object.SetActive(false);
        showing = StartRoutine(ShowSlips(ranked, player));
        // A player who isn't among the entries gets a null name and a score of 0. The rank comes
        // from the service, not from the entries.
        ConfigureUserLeaderboardDisplay(player?.User?.Name, _leaderboardService.GetEventLeaderboardRank(), player?.ScoreBase ?? 0);
        prizesSoFarText.Text = PlacePrizes.Describe(_leaderboardService.GetEarnedLeaderboardRewardIds(), _rewardService, _entityResolver);
        DisplayLeaderboard(loading: false);
        bucketContents.VerticalPosition = 1;
    }

    /// <summary>
    /// The player's own slip is filled apart from the list, so it can show a rank beyond MaxRange
    /// as well.
    /// </summary>
    public void ConfigureUserLeaderboardDisplay(string? playerName, int rank, double currencyEarned) =>
        userLeaderboardView.Configure(isThePlayer: true, playerName, rank, currencyEarned);

    IEnumerator ShowSlips(List<LeaderboardEntryIndividualGrouped> ranked, LeaderboardEntryIndividualGrouped? player)
    {
        for (var i = 0; i < Math.Min(ranked.Count, MaxRange); i++)
        {
            // With 25 entries the routine pauses before 10 and 20, so three frames share the work.
            if (i > 0 && i % SlipsAFrame == 0) yield return null;
            // Views are added in order, so an index equal to the count is the first one missing,
            // even after a filling that was stopped halfway.
            if (i == views.Count) views.Add(CreateView(i));
            views[i].Object.SetActive(true);
            views[i].Configure(ranked[i] == player, ranked[i].User?.Name, i, ranked[i].ScoreBase);
        }
    }

    LeaderboardEventView CreateView(int number)
    {
        // The prototype itself is the first slip; clones start at the second, named with the
        // suffix _2.
        if (number == 0) return prototype;
        var view = Clone(prototype, container);
        view.Object.Name = $"{prototype.Object.Name}_{number + 1}";
        return view;
    }

    void DisplayLeaderboard(bool loading)
    {
        loadingGO.SetActive(loading);
        foreach (var part in new[] { bucketContents.Object, userLeaderboardView.Object, crewBucketText.Object }) part.SetActive(!loading);
    }

    void SetCrewText(int bucketNumber)
    {
        crewBucketText[CrewBucketKey] = $"{bucketNumber}".PadLeft(CrewBucketStringLength, CrewBucketPadCharacter);
        crewBucketText["event_name"] = QvTranslation.Get(QvTranslation.Key.Events.EventName, fallback: "", EventManager.EventThemeID);
    }

    void OnTimeChanged(string time) => ShowTime();

    void ShowTime() => timerText.Text = string.Format(
        QvTranslation.Get(QvTranslation.Key.UI.EventMilestonePanelEventTimerTextFormat), EventManager.TimeUntil(EventManager.ScheduledEventEndTime));
}
