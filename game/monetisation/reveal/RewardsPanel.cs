using Engine.Core;

namespace Nerith;

/// <summary>Lets the player open a parcel. The panel only shows what is in it: the code that opens the panel does the paying.</summary>
public class RewardsPanel : NerithEntityPanel<IReward, RewardView>
{
    public const string ASCENSION_CRATE_ID = "examples_generator_gacha";

    [Data] RewardView rewardView;
    [Data] string timedCrateType = "", ascensionCrateType = ASCENSION_CRATE_ID;
    [Data] MaterialiserAnimation materialiserAnimation;

    ICurrencyService _currencyService;
    CurrencyAmount[] payoutResults = [];

    public string TimedCrateType => timedCrateType;
    public string AscensionCrateType => ascensionCrateType;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    /// <param name="onComplete">Runs once, when the player has closed it; for an empty parcel at once.</param>
    public void Show(CurrencyAmount[]? payouts, string crateTypeId, Action? onComplete = null)
    {
        // A reward that could pay nothing leaves an entry without a currency.
        var cards = Array.FindAll(payouts ?? [], payout => !string.IsNullOrEmpty(payout.currencyId));
        if (cards.Length == 0)
        {
            LeadOn(cards);
            onComplete?.Invoke();
            return;
        }
        payoutResults = cards;
        onClosed += onComplete;
        rewardView.SetCrateType(crateTypeId);
        rewardView.SetupRewards(cards);
        Show(PanelBackButtonAction.Close);
        rewardView.ShowReplicatingCrate(crateTypeId);
    }

    protected override void OnShow()
    {
        base.OnShow();
        rewardView.OnShow();
        materialiserAnimation.MaterialiseIn();
    }

    protected override void OnHide()
    {
        rewardView.OnHide();
        base.OnHide();
    }

    public override void OnBackPressed() => HandleCloseButton();

    protected override void HandleCloseButton()
    {
        var shown = payoutResults;
        payoutResults = [];
        LeadOn(shown);
        if (isBeingPresented) base.HandleCloseButton();
    }

    /// <summary>Leads on to the newcomers that were in the parcel, or to the chapter's end.</summary>
    void LeadOn(CurrencyAmount[] payouts)
    {
        if (AscensionWatch.Begun)
        {
            // The cards are paid when the chapter ends, but newcomers must be greeted before that.
            foreach (var payout in payouts)
                if (_currencyService.GetCurrency(payout.currencyId) is IUpgradeableCurrency { obtained: false } card) card.SetObtained(true);
            AscensionWatch.ShowEndUnlessIntroductionWaits();
        }
        // A newcomer is greeted only when nothing else is open.
        else if (CharacterIntroductionManager.Instance is { HasQueuedItem: true })
        {
            PanelManager.Instance!.GetPanel<StorePanel>()?.KeepPlace();
            PanelManager.Instance.CloseAllPanels();
        }
    }
}
