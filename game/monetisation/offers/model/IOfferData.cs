namespace Vantor.Implementation.Offers;

public interface IOfferData : IEntityData, ISavedDataProvider
{
    string[] RewardIds { get; }
    string ActivationConditionId { get; }
    /// <summary>Hours from its trigger. It counts unless there are both dates.</summary>
    double OfferDuration { get; }
    DateTime? StartDate { get; }
    DateTime? EndDate { get; }
}
