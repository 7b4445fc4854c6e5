namespace Scripts.NerithVantor.Actions;

/// <summary>The player is to be told why cloud saves are off.</summary>
public class ShowCloudSaveDisablePopupAction : BaseAction
{
    public DisableCloudSaveReason DisableCloudSaveReason { get; private set; }

    public void Initialize(DisableCloudSaveReason reason) => DisableCloudSaveReason = reason;
    public override void ResetAction() => DisableCloudSaveReason = DisableCloudSaveReason.None;
}
