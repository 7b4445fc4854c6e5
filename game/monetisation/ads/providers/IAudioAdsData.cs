/*
 * Pauses and resumes the game's sound through AudioManager, behind an interface and a record like
 * those of the providers.
 */
using Bellhaven.EffectControlSystem;

namespace Bellhaven;

/// <summary>Holds the game's music for an advertisement.</summary>
public interface IAudioAdsData
{
    void PauseAll();
    void ResumeAll();
}

public abstract class BaseAudioAdsData : BaseAdsData, IAudioAdsData
{
    public abstract void PauseAll();
    public abstract void ResumeAll();
}

public class BECSAudioAdsData : BaseAudioAdsData
{
    /// <summary>
    /// The type name serves as Id, so renaming the class changes it.
    /// </summary>
    public override string Id => nameof(BECSAudioAdsData);

    public override void PauseAll() => AudioManager.PauseAll();
    public override void ResumeAll() => AudioManager.ResumeAll();
}

[Unused]
public abstract class BaseAudioAdsDataAsset : BaseAdsDataAsset<BaseAudioAdsData>;

[Unused]
public class BECSAudioAdsDataAsset : BaseAudioAdsDataAsset
{
    /// <summary>
    /// Fills data in code, so a new record has its data without authoring.
    /// </summary>
    public BECSAudioAdsDataAsset() => data = new BECSAudioAdsData();
}
