// Early form.
namespace Nerith;

/// <summary>
/// Opens the panel for whichever currency is passed, without looking at it.
/// </summary>
public class CharacterUpgradeConfirmationPanel : Panel
{
    public void ShowIfRequired(IUpgradeableCurrency currency) => Show();
}
