// Early form.
namespace Nerith;

public class UpgradeableCurrencyCharacterInfoPanel : UpgradeableCurrencyInfoPanelBase;
