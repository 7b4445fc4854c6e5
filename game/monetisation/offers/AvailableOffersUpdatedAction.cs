namespace Nerith;

/// <summary>Bound with the other actions of offers; nobody dispatches it.</summary>
public class AvailableOffersUpdatedAction : BaseAction
{
    public IOffer[]? availableOffers { get; set; }

    public override void ResetAction() => availableOffers = null;
}
