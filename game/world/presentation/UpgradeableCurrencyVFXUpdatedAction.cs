namespace Vantor.Implementation;

/// <summary>The world begins or ends presenting a room or somebody who was improved or has come aboard.</summary>
public class UpgradeableCurrencyVFXUpdatedAction : BaseAction
{
    bool _playing;

    public bool Playing => _playing;

    public void Initialise(bool playing) => _playing = playing;

    public override void ResetAction() => _playing = false;
}
