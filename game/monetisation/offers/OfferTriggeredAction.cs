namespace Nerith.Offers;

/// <summary>An offer's condition was met. That does not yet mean that it can be bought.</summary>
public class OfferTriggeredAction : BaseAction
{
    public IOffer Offer { get; set; }

    public override void ResetAction() => Offer = null!;
}
