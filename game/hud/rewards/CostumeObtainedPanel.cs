// Early form.
namespace Nerith;

public class CostumeObtainedPanel : CurrencyObtainedPanel;
