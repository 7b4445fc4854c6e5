// Early form.
namespace Nerith;

/// <summary>
/// Looks up the panel of this type through the panel manager, and gives null while no manager
/// exists.
/// </summary>
public abstract class CharacterCollectionBasePanel : NerithUpgradeableCurrencyPanelBase<NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>>
{
    public static CharacterCollectionBasePanel? GetCharacterCollectionPanel() => PanelManager.Instance?.GetPanel<CharacterCollectionBasePanel>();

    public bool CheckUpgradesAvailable() => false;
}
