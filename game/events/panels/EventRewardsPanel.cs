using Engine.Controls;
using Engine.Core;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

/// <summary>Shows what an event that is over has brought, and hands it out.</summary>
public class EventRewardsPanel : EventGenericPanel
{
    const string LeftoversTerm = "UIEvents/{0}/Leftovers";

    [Data] TermParameters rankRangeParams;
    /// <summary>Signs for the first groups of places; the others have none.</summary>
    [Data] SceneObject[] rewardIcons = [];
    [Data] Transform dooberOrigin;
    /// <summary>Each of these stands in for its row of prizes when that is empty.</summary>
    [Data] SceneObject noMilestoneRewards, noLeaderboardRewards;
    [Data] Label softCurrencyText;
    [Data] LocalisedText hint;
    [Data] SceneObject confetti;

    readonly List<CurrencyAmount> rewardedCurrencies = [];

    protected override bool ShouldCleanup(IContent content) => content is not IEventContent;
    protected override string[] GetEventRewardIds() => GetEarnedEventRewardIds(includeProjected: true);
    protected override string[] GetLeaderboardRewardIds() => GetEarnedLeaderboardRewardIds();

    /// <summary>Counts also the pennants that the rooms went on to win after the player's last visit.</summary>
    protected override bool IsWon(MilestoneCompletionInfo info) =>
        info.completed || info.projectedCompletionTime <= _scheduledEventSettings!.eventSettingsSavedData.timeCompletedTimestamp;

    public override void Show(string? eventId, PanelBackButtonAction backButtonAction)
    {
        // The panel was set up while the event still ran.
        DestroyRewardItems();
        base.Show(eventId, PanelBackButtonAction.Close);
    }

    protected override void UpdateRewardViews()
    {
        MarkEarned(availableMilestoneRewards, GetEventRewardIds());
        MarkEarned(availableLeaderboardRewards, GetLeaderboardRewardIds());
        noMilestoneRewards.SetActive(availableMilestoneRewards.Count == 0);
        noLeaderboardRewards.SetActive(availableLeaderboardRewards.Count == 0);

        rankRangeParams[ResultsRangeKey] = ResultsRangesStrings[Tier];
        for (var i = 0; i < rewardIcons.Length; i++) rewardIcons[i].SetActive(i == Tier);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (_scheduledEventSettings is not { eventSettingsSavedData: var saved } settings) return;
        // The place that is shown is the one that is paid. That noted at the very end came from the board of the running event.
        var forPlace = GetLeaderboardRewardIds();
        saved.SetLeaderboardRewardsClaimed(forPlace);

        var soft = EventSchedulerService.ConvertedSoftCurrency(saved.softCurrencyOwned);
        softCurrencyText.Text = soft > 0 ? string.Format(QvTranslation.Get(LeftoversTerm, fallback: "", settings.eventSettingsData.eventThemeId), soft) : "";

        rewardedCurrencies.Clear();
        rewardedCurrencies.AddRange(forPlace.Concat(GetEventRewardIds())
            .SelectMany(id => _rewardService.GetReward<IReward>(id)?.CalculatePayouts() ?? [])
            .Append(new(NerithIdManager.SoftCurrencyId, soft))
            .Where(payout => payout is { currencyAmount: > 0, currencyId.Length: > 0 })
            .GroupBy(payout => payout.currencyId, (id, payouts) => new CurrencyAmount(id, payouts.Sum(payout => payout.currencyAmount))));

        var hasWon = rewardedCurrencies.Count > 0;
        hint.Term = hasWon ? "UI/EventRewardsPanel/Hint" : "UI/EventRewardsPanel/HintNothing";
        confetti.SetActive(hasWon);
    }

    protected override void OnMainButtonClicked()
    {
        foreach (var payout in rewardedCurrencies)
            DooberManager.Instance?.CreateDoober(payout.currencyId!, dooberOrigin, true, (int)payout.currencyAmount, 0, storeDoober: true);
        rewardedCurrencies.Clear();
        _eventSchedulerService.ClaimScheduledEventRewards();
        Hide();
    }
}
