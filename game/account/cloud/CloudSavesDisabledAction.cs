namespace Scripts.NerithVantor.Actions;

/// <summary>Cloud saves were switched off for the rest of this session.</summary>
public class CloudSavesDisabledAction : BaseAction
{
    public DisableCloudSaveReason DisableCloudSaveReason { get; private set; }

    public void Initialize(DisableCloudSaveReason reason) => DisableCloudSaveReason = reason;
    public override void ResetAction() => DisableCloudSaveReason = DisableCloudSaveReason.None;
}
