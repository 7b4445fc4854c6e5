// Early form.
namespace Nerith;

public class CurrencyObtainedPanel : Panel;
