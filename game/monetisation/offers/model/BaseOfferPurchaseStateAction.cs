/*
 * Carries a bought offer and its data to the listeners of a purchase; Initialize must run before
 * either is read, and subclasses supply the effect in Apply.
 */
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

public class BaseOfferPurchaseStateAction<T> : BaseAction, IStateAction where T : class, IOfferData
{
    IOffer? offer;
    T? offerData;

    public BaseOfferPurchaseStateAction() => _typesToDispatchAs = [typeof(BaseOfferPurchaseStateAction<T>)];

    public IOffer Offer => offer!;
    public T OfferData => offerData!;

    public void Initialize(IOffer offer, T offerData)
    {
        this.offer = offer;
        this.offerData = offerData;
    }

    public override void ResetAction()
    {
        // Drops both references, so the action doesn't hold on to an offer after use.
        offer = null;
        offerData = null;
    }

    public virtual void Inject(IResolver resolver) { }
    public virtual void Apply() { }
}
