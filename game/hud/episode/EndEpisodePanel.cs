/*
 * Turns the payouts waiting in the reward service into tiles when it is shown, which by itself
 * claims none of them. EndEpisode then sends the summary, adds jobs finished meanwhile, ends the
 * ascension and hides the panel. AscensionWatch guards that path, since it knows whether the
 * chapter is still ending.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Sums up what the chapter brought. Only its key pays it, and sails on.</summary>
public class EndEpisodePanel : Panel, IInjectable
{
    [Data] LocalisedText chapterText;
    /// <summary>A tile is in sight only with a number above 0.</summary>
    [Data] Tile jobs, soft, hard, cards, newFaces;

    IEntityResolver _entityResolver;
    IUserSavedData _userSavedData;
    ICurrencyService _currencyService;
    IAnalyticsService _analyticsService;
    IRewardService _rewardService;

    class Tile
    {
        [Data] SceneObject root;
        [Data] Label amount;

        /// <summary>
        /// A count of 0 hides the whole tile, and fractions are rounded down so that it promises no
        /// more than there is.
        /// </summary>
        public void Show(double count)
        {
            root.SetActive(count > 0);
            amount.Text = NumberFormatter.FormatDouble(count, roundDown: true);
        }
    }

    /// <summary>
    /// Looked up at each use through the saved id, so no reference to an earlier content is held.
    /// </summary>
    IContent Content => _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        _rewardService = resolver.Resolve<IRewardService>();
    }

    protected override void OnShow()
    {
        base.OnShow();
        LoadingScreenManager.Instance?.StandBy(this);
        var content = Content;
        Utils.Translation.SetLocalizeParameter(chapterText, chapterText.Get<TermParameters>()!, "EPISODE_NUMBER", $"{content.currentStageIndex + 1}");
        // Without payouts the list is empty and the reward tiles stay hidden, while the jobs are
        // still counted.
        var payouts = _rewardService.AscensionPayoutRewards ?? [];
        var ofCards = Array.FindAll(payouts, payout => _currencyService.GetCurrency(payout.currencyId) is IUpgradeableCurrency);
        jobs.Show(content.currentStage!.stageSavedData.GetNumberOfCompletedGoals());
        soft.Show(payouts.Where(payout => payout.currencyId == ContentIds.Nuts).Sum(payout => payout.currencyAmount));
        hard.Show(payouts.Where(payout => payout.currencyId == ContentIds.Drops).Sum(payout => payout.currencyAmount));
        cards.Show(ofCards.Sum(payout => payout.currencyAmount));
        // Each card counts once here, however many payouts bring it: 3 and 2 of one new character
        // make 5 cards but 1 new face.
        newFaces.Show(ofCards.Select(payout => payout.currencyId).Distinct().Count(IsNewFace));
    }

    /// <summary>
    /// New means a character card at level 0 of which Get() still gives 0, so this has to be asked
    /// before the rewards are paid.
    /// </summary>
    bool IsNewFace(string? id) => _currencyService.GetCurrency<IUpgradeableCurrency>(id) is { level: 0 } card && card.IsCharacter() && card.Get() == 0;

    /// <summary>
    /// Left empty so that the back key cannot close the panel past EndEpisode.
    /// </summary>
    public override void OnBackPressed() { }

    public void EndEpisode()
    {
        // A second click must not end the next chapter too.
        if (!AscensionWatch.Begun) return;
        // Sent before the ascension ends, so the balances are those from before that step.
        SendSummary();
        // A job may have been finished since the chapter's rewards were worked out.
        AscensionWatch.Instance!.AddUnclaimedJobs(Content.currentStage!);
        // Must follow AddUnclaimedJobs, which only lengthens the list of rewards to be paid.
        Content.EndAscension(0);
        if (LoadingScreenManager.Exists) LoadingScreenManager.Instance!.AscensionShow();
        Hide();
    }

    void SendSummary() => _analyticsService.SendEvent(AnalyticsContext.EventNameEpisodeSummary, new()
    {
        ["businessCards"] = _analyticsService.FormatInventoryCurrencyAmountByTag(_currencyService, ContentIds.GeneratorTag),
        ["businessLevels"] = _analyticsService.FormatInventoryUpgradeableCurrencyLevelByTag(_currencyService, ContentIds.GeneratorTag),
        ["characterCards"] = _analyticsService.FormatInventoryCurrencyAmountByTag(_currencyService, ContentIds.CharacterTag),
        ["characterLevels"] = _analyticsService.FormatInventoryUpgradeableCurrencyLevelByTag(_currencyService, ContentIds.CharacterTag),
        ["hardCurrencyBalance"] = (int)_currencyService.GetCurrencyAmount(ContentIds.Drops),
        ["softCurrencyBalance"] = (int)_currencyService.GetCurrencyAmount(ContentIds.Nuts),
    });
}
