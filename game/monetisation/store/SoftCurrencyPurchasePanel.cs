// Early form.
namespace Nerith;

public class SoftCurrencyPurchasePanel : Panel;
