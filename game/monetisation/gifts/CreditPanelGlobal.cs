/*
 * Turns the offers of the targeted offers service into waiting gifts. Each refresh builds a gift
 * from an offer's data, pushes the valid ones and shows the top of the stack, so the last offer in
 * the list comes first. When a gift is taken, its offer is ignored before the base class grants
 * and saves it.
 */
namespace Nerith;

/// <summary>The panel of the backend's targeted gifts.</summary>
public class CreditPanelGlobal : CreditPanel
{
    ITargetedOffersService? _targetedOffersService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _targetedOffersService = resolver.Resolve<ITargetedOffersService>();
        _targetedOffersService.OnAvailableTargetedOffersRefreshed += OnAvailableTargetedOffersRefreshed;
    }

    protected override void Deinitialise()
    {
        _targetedOffersService?.OnAvailableTargetedOffersRefreshed -= OnAvailableTargetedOffersRefreshed;
        _targetedOffersService = null;
        base.Deinitialise();
    }

    void OnAvailableTargetedOffersRefreshed()
    {
        if (_targetedOffersService!.AvailableTargetedOffers.Count == 0) return;
        foreach (var offer in _targetedOffersService.AvailableTargetedOffers)
        {
            var id = $"{offer.Id}";
            // An offer is served again while its gift still waits, and must not be stacked twice.
            if (unclaimedGiftableCredits.Any(waiting => waiting.Data.QvNetID == id)) continue;
            var data = GiftableCreditDataDataBuilder.Build(offer.Data ?? "", id);
            if (data.ValidData) unclaimedGiftableCredits.Push(new(data));
            else NerithLog.LogError($"The targeted offer {id} is not shown: {data.DataGenerationErrorMessage}", LogLevel.Warning);
        }
        ShowNextGift();
    }

    /// <summary>Preferences are saved in one whole with the records, so the gift is struck off exactly when it is granted.</summary>
    protected override void OnClaimGiftableCredits()
    {
        // The id is read with Peek because the base method pops the gift and wipes its data.
        _targetedOffersService!.IgnoreTargetedOffer(unclaimedGiftableCredits.Peek().Data.QvNetID!);
        base.OnClaimGiftableCredits();
    }
}
