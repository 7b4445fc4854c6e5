namespace Vantor.Implementation;

/// <summary>The player asked on a collector's panel to collect; its view in the world does it.</summary>
public class CollectorUICollectAction : BaseAction
{
    public string? UpgradeableCurrencyId { get; set; }

    public void Initialize(string upgradeableCurrencyId) => UpgradeableCurrencyId = upgradeableCurrencyId;

    public override void ResetAction() => UpgradeableCurrencyId = null;
}
