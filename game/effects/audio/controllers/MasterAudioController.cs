using AssetBundles;
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>Silences the whole game while an ad is shown.</summary>
public class MasterAudioController : SceneMixerController
{
    const string MIXER_PARAMETER = "MasterVolume";

    public AudioMixerReference masterReference = new();

    AudioMixer? assetBundleMixer, resourcesMixer;
    float decibels;

    protected override AudioMixerReference Reference => masterReference;

    protected override void Initialise()
    {
        base.Initialise();
        resourcesMixer = Assets.Load<AudioMixer>(AudioManager.MixerName);
        QvAdManager.OnAdStart += PauseAllAudio;
        QvAdManager.OnAdClose += ResumeAllAudio;
        QvAdManager.OnAdComplete += ResumeAllAudio;
    }

    protected override void Deinitialise()
    {
        QvAdManager.OnAdStart -= PauseAllAudio;
        QvAdManager.OnAdClose -= ResumeAllAudio;
        QvAdManager.OnAdComplete -= ResumeAllAudio;
        base.Deinitialise();
    }

    protected override void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // The built-in banks have served until now, as the loading screen needs its music before any bundle is open.
        EffectManager.RegisterBanks(AssetLoadingController.LoadAllFromBundledResources<EffectBank>() ?? []);
        base.OnAsyncLoadComplete(action);
    }

    /// <summary>The mixer may come in the middle of an ad.</summary>
    protected override void OnMixerLoaded(AudioMixer mixer) => (assetBundleMixer = mixer).Set(MIXER_PARAMETER, decibels);

    public void PauseAllAudio() => SetVolume(AudioManager.MUTE_VOLUME);
    public void ResumeAllAudio() => SetVolume(0);

    void SetVolume(float volume)
    {
        decibels = volume;
        assetBundleMixer?.Set(MIXER_PARAMETER, volume);
        resourcesMixer?.Set(MIXER_PARAMETER, volume);
    }
}
