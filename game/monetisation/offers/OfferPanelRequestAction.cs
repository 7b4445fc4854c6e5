namespace Nerith.Offers;

/// <summary>The player wants another look at an offer.</summary>
public class OfferPanelRequestAction : BaseAction
{
    public IOffer Offer { get; set; }

    public override void ResetAction() => Offer = null!;
}
