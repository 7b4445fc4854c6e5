// Early form.
namespace Nerith;

public class OfferPurchaseConfirmationPanel : Panel;
