// Early form.
namespace Nerith;

/// <summary>
/// Adds nothing of its own to the generic base, which it uses with the common card view.
/// </summary>
public class GeneratorCollectionPanel : NerithUpgradeableCurrencyPanelBase<NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>>;
