// Early form.
namespace Nerith;

public class CratePurchasePanel : Panel;
