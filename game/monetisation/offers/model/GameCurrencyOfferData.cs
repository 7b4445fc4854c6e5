/*
 * Adds a currency and a price to the common offer data.
 */
using Engine.Core;
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

public interface IGameCurrencyOfferData : IOfferData
{
    /// <summary>The currency that the offer is paid with.</summary>
    string GameCurrencyId { get; }
    double Cost { get; }
}

public class GameCurrencyOfferData : OfferData, IGameCurrencyOfferData
{
    [Data, GuidReference(typeof(ICurrencyData))] string _gameCurrencyId = "";
    [Data] double _cost;

    public string GameCurrencyId => _gameCurrencyId;
    public double Cost => _cost;

    /// <summary>
    /// The choice of entity class here is what makes such an offer cost game currency. The id lets
    /// the offer find this data again in Inject.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new GameCurrencyOffer(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferData))]
public class GameCurrencyOfferDataAsset : OfferDataAsset<GameCurrencyOfferData>;
