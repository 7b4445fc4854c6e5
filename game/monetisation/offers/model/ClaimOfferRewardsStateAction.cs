using Vantor.Implementation;
using Vantor.Implementation.Offers;

namespace Nerith.Vantor.Implementation;

/// <summary>Grants what an offer holds. The offer applies it itself; it is never dispatched.</summary>
public class ClaimOfferRewardsStateAction : GrantRewardStateAction
{
    IOfferData _offerData;

    public ClaimOfferRewardsStateAction() => _typesToDispatchAs = [];

    public void Initialize(IOfferData offerData) => _offerData = offerData;

    public override void Apply() =>
        GrantRewards(_offerData.RewardIds, _randomService.GetRandomSeed(), new() { eventDataContext = { Source = AnalyticsContext.SourceOffer } });
}
