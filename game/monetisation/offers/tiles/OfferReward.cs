namespace Nerith.Offers;

/// <summary>A reward of an offer as its tile shows it: what it would pay now, or a parcel, which stays closed.</summary>
public sealed record OfferReward(CurrencyAmount Payout, string? ParcelId = null)
{
    /// <summary>A reward that is not loaded or pays nothing is logged and left out.</summary>
    public static OfferReward[] AllOf(string[] rewardIds, IEntityResolver entities) => [.. rewardIds.Select(id => Of(id, entities)).OfType<OfferReward>()];

    static OfferReward? Of(string id, IEntityResolver entities)
    {
        var reward = entities.CanResolve<IReward>(id) ? entities.Resolve<IReward>(id) : null;
        if (reward is IGachaReward) return new(new(null, 1), id);
        if (reward?.CalculatePayouts() is [{ currencyId.Length: > 0 } first, ..]) return new(first);
        NerithLog.LogError($"The reward {id} of an offer is not loaded or pays nothing.");
        return null;
    }
}
