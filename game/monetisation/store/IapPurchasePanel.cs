// Early form.
namespace Nerith;

public class IapPurchasePanel : Panel;
