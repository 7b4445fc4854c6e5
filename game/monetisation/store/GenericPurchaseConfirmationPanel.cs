// Early form.
namespace Nerith;

public class GenericPurchaseConfirmationPanel : Panel;
