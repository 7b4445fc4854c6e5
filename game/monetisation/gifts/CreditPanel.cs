/*
 * Keeps waiting gifts on a stack and shows the top one. A press on the button takes that gift, or
 * just closes the panel if it can't be granted any more; then ShowNextGift filters the stack and
 * opens what is left on top. Subclasses push the gifts, and Inject must run before they do, as it
 * sets the builder and the services.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Shows gifts one after another, the latest first. A gift that is closed without being taken stays.</summary>
public class CreditPanel : Panel, IInjectable
{
    [Data] CreditPanelView creditPanelView;

    protected GiftableCreditDataBuilder GiftableCreditDataDataBuilder;
    protected Stack<GiftableCredit> unclaimedGiftableCredits = [];
    IEntityResolver _entityResolver;
    ICurrencyService _currencyService;
    SerializationService _serializationService;

    public virtual void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _serializationService = resolver.Resolve<SerializationService>();
        GiftableCreditDataDataBuilder = new(_entityResolver);
        unclaimedGiftableCredits = [];
    }

    protected override void Initialise()
    {
        base.Initialise();
        creditPanelView.RedeemButton.onClickActions.Add(OnRedeemButtonPressed);
    }

    protected override void Deinitialise()
    {
        creditPanelView.RedeemButton.onClickActions.Remove(OnRedeemButtonPressed);
        unclaimedGiftableCredits.Clear();
        base.Deinitialise();
    }

    public void ShowPanel(GiftableCredit gift)
    {
        // ShowNextGift follows directly on Close, so the panel may still be closing from the gift
        // before.
        FinishClosing();
        creditPanelView.ConfigureView(_entityResolver, gift.Data);
        Show();
    }

    /// <summary>Gifts for a content that was left meanwhile are let go: the backend brings them again.</summary>
    protected void ShowNextGift()
    {
        // A stack is read from the top down but filled from the bottom up. Without Reverse a stack
        // of C, B, A would come back with A on top.
        unclaimedGiftableCredits = new(unclaimedGiftableCredits.Where(gift => gift.CanBeGranted(_entityResolver)).Reverse());
        if (unclaimedGiftableCredits.TryPeek(out var top)) ShowPanel(top);
    }

    void OnRedeemButtonPressed()
    {
        if (unclaimedGiftableCredits.TryPeek(out var top) && top.CanBeGranted(_entityResolver)) OnClaimGiftableCredits();
        else Close();
        ShowNextGift();
    }

    protected virtual void OnClaimGiftableCredits()
    {
        var gift = unclaimedGiftableCredits.Pop();
        gift.ApplyGiftableCurrenciesToPlayer(_entityResolver, _currencyService);
        _serializationService.SaveAndWait();
        gift.CleanUp();
        Close();
        // The view flies its own copy of the amounts, so it doesn't matter that CleanUp has
        // emptied the gift's list. It must happen before ShowNextGift, whose ConfigureView
        // replaces that copy.
        creditPanelView.CreditPanelClosed();
    }
}
