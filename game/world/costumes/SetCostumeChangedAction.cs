namespace Nerith;

/// <summary>A member of the crew changes clothes.</summary>
public class SetCostumeChangedAction : BaseAction, IStateAction
{
    ICostumeService costumeService;

    public string AssociatedCharacterId { get; set; } = "";
    /// <summary>A costume, or the character's own id for the own look.</summary>
    public string CostumeId { get; set; } = "";

    public void Inject(IResolver resolver) => costumeService = resolver.Resolve<ICostumeService>();

    public void Apply()
    {
        var worn = costumeService.GetCostumedWithId(costumeService.GetCurrentCostumeIDForCharacter(AssociatedCharacterId));
        worn?.CostumeUpgradeableCurrencySaveData.SetCostumeActiveState(false);
        if (costumeService.GetCostumedWithId(CostumeId) is not { } costume) return;
        costume.CostumeUpgradeableCurrencySaveData.SetCostumeActiveState(true);
        costume.ViewCostume();
    }

    public override void ResetAction() => AssociatedCharacterId = CostumeId = "";
}
