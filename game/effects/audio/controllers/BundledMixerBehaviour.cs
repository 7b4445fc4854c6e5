using AssetBundles;
using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>Base of what works the mixer of the rooms, which lies in a content bundle.</summary>
public abstract class BundledMixerBehaviour : NerithBehaviour
{
    protected abstract AudioMixerReference Reference { get; }

    protected abstract void OnMixerLoaded(AudioMixer mixer);

    /// <summary>Loads the mixer now, or as soon as the bundles can be had.</summary>
    protected void LoadMixer()
    {
        if (AssetLoadingController.Instance is { Initialised: false } loader)
            loader.OnABManagerInitialised += LoadGeneratorReferenceOnABInitialization;
        else LoadGeneratorReference();
    }

    void LoadGeneratorReferenceOnABInitialization()
    {
        AssetLoadingController.Instance?.OnABManagerInitialised -= LoadGeneratorReferenceOnABInitialization;
        LoadGeneratorReference();
    }

    void LoadGeneratorReference() => Reference.LoadAsset(mixer =>
    {
        if (mixer != null && this.IsAlive()) OnMixerLoaded(mixer);
    });
}
