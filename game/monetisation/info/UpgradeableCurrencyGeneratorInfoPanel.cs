// Early form.
namespace Nerith;

public class UpgradeableCurrencyGeneratorInfoPanel : UpgradeableCurrencyInfoPanelBase;
