using Engine.Core;

namespace Nerith;

/// <summary>The odds of a parcel, with a row for each kind of thing that it can hold. A kind without a row in the scene is not told.</summary>
public class GachaProbabilityView : NerithEntityView<IGachaReward>
{
    [Data] PotentialEarningsView[] potentialEarningsContainers = [];

    IRewardService _rewardService;
    ICurrencyService _currencyService;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    public void ConfigureEntity(IGachaReward gachaReward)
    {
        _entity = gachaReward;
        var odds = ParcelOdds.Of(gachaReward, _rewardService, _currencyService);
        foreach (var row in potentialEarningsContainers)
        {
            var currencyId = row.CurrencyTagId.Length > 0 ? _currencyService.GetCurrenciesWithTag(row.CurrencyTagId).FirstOrDefault()?.staticDataId : null;
            row.SetupView(odds.TryGetValue(currencyId ?? row.RarityId, out var kind), kind.Most, kind.Chance);
            if (currencyId is not null) row.SetReskin(currencyId);
        }
    }

    protected override void CleanupView()
    {
        foreach (var row in potentialEarningsContainers) row.SetupView(false, 0, 0);
    }
}
