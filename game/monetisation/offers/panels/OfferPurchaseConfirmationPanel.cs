using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Nerith.Offers;

namespace Nerith;

/// <summary>Shows what an offer held. Its rewards fly to their counters, and a parcel among them is opened afterwards.</summary>
public class OfferPurchaseConfirmationPanel : Panel, IInjectable
{
    [Data] OfferRewardElement rewardPrefab;
    [Data] SceneObject rewardListContent;
    [Data] ScrollView rewardScrollView;
    [Data] Label confirmationText;
    /// <summary>The term's text has {0} for the offer's title.</summary>
    [Data] string confirmationLocTerm = "";
    [Data] Transform spawnPoint;

    readonly List<OfferRewardElement> rewardItems = [];
    /// <summary>The contents that each parcel paid last: working them out again would be another draw.</summary>
    readonly Dictionary<string, CurrencyAmount[]> parcelContents = [];
    readonly Queue<(string Id, CurrencyAmount[] Contents)> unopenedParcels = [];
    /// <summary>The rewards that fly when the panel has its turn.</summary>
    CurrencyAmount[] rewarded = [];
    IEntityResolver _entityResolver;
    ActionListeners? listeners;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<GameCurrencyOfferPurchaseStateAction>(action => Show(action.Offer))
            .On<RewardGrantedAction>(OnRewardGranted)
            .On<PreClearContentAction>(_ => unopenedParcels.Clear());
    }

    protected override void Deinitialise()
    {
        base.Deinitialise();
        listeners?.Stop();
    }

    void OnRewardGranted(RewardGrantedAction action)
    {
        if (action.reward is IGachaReward) parcelContents[action.reward.staticDataId] = action.currencyRewarded;
    }

    public void Show(IOffer offer)
    {
        FinishClosing();
        var title = UIDatabaseContainer.Instance?.GetOfferUIData(offer.instanceId)?.TitleTextKey;
        confirmationText.Text = string.Format(QvTranslation.Get(confirmationLocTerm), title is null ? "" : QvTranslation.Get(title));

        var rewards = OfferReward.AllOf(offer.RewardIds, _entityResolver);
        while (rewardItems.Count < rewards.Length) rewardItems.Add(Clone(rewardPrefab, rewardListContent));
        foreach (var (i, element) in rewardItems.Index()) element.Show(rewards.ElementAtOrDefault(i), _entityResolver);
        rewardScrollView.NormalisedPosition = Vector2.Zero;

        rewarded = [.. rewards.Where(reward => reward.ParcelId is null).Select(reward => reward.Payout)];
        foreach (var id in rewards.Select(reward => reward.ParcelId).OfType<string>())
            if (parcelContents.Remove(id, out var contents)) unopenedParcels.Enqueue((id, contents));
        Show();
    }

    protected override void OnShow()
    {
        base.OnShow();
        RewardFlights.Start(rewarded, spawnPoint);
        rewarded = [];
    }

    protected override void ClosePanel()
    {
        // The parcel opens before this panel goes, so that no newcomer and no other offer comes between.
        OpenNextParcel();
        base.ClosePanel();
    }

    void OpenNextParcel()
    {
        if (unopenedParcels.TryDequeue(out var parcel)) PanelManager.Instance!.GetPanel<RewardsPanel>()?.Show(parcel.Contents, parcel.Id, OpenNextParcel);
    }
}
