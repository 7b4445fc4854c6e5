/*
 * Holds the authored settings of an offer: its rewards, activation condition, duration and start
 * and end dates. Concrete offers derive from it and supply the entity in CreateEntity, while the
 * saved state has one form here, OfferSavedData.
 */
using Engine.Core;
using Vantor.Implementation;
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

public abstract class OfferData : IOfferData
{
    [Data, ReadOnly] protected string _id = "";
    [Data] bool _isContentSpecific;
    [Data, GuidReference(typeof(IRewardData))] string[] _rewardIds = [];
    [Data, GuidReference(typeof(IOfferConditionData))] string _activationConditionId = "";
    [Data] double _offerDuration;
    /// <summary>As "2027/03/01 18:00", in UTC.</summary>
    [Data] string _startDate = "", _endDate = "";

    DateTime? _startDateTime, _endDateTime;

    public string id => _id;
    public bool isContentSpecific => _isContentSpecific;
    public string[] RewardIds => _rewardIds;
    public string ActivationConditionId => _activationConditionId;
    public double OfferDuration => _offerDuration;
    /// <summary>
    /// The text is parsed at the first read and the result kept. A null result is not kept, so the
    /// next read would parse again.
    /// </summary>
    public DateTime? StartDate => _startDateTime ??= Utils.DateTimeHelpers.GetParsedDateTime(_startDate);
    public DateTime? EndDate => _endDateTime ??= Utils.DateTimeHelpers.GetParsedDateTime(_endDate);

    public abstract IEntity CreateEntity(string instanceId);
    public ISavedData CreateSavedData(string savedId) => new OfferSavedData(savedId);
}

public abstract class OfferDataAsset<T> : StaticDataAsset<T>, IOfferDataAsset<T> where T : IOfferData;
