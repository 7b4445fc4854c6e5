using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets a room be heard only while the camera is near its height.</summary>
public class GeneratorAudioFader : BundledMixerBehaviour
{
    /// <summary>World units from this object up to the height at which the room is loudest.</summary>
    const float PIVOT_OFFSET = 1.75f;

    public AudioSource? audioSource;
    /// <summary>What else is heard in the room, and fades with it.</summary>
    public AudioSource[] furtherSources = [];
    public AudioMixerReference generatorReference = new();
    /// <summary>Empty for a room that goes through no mixer.</summary>
    public string generatorMixerGroupName = "";
    public string generatorMixerParameter = "";
    /// <summary>The distance above or below, in world units, from which on the room is silent.</summary>
    public float distanceCheck = 5;

    AudioMixer? generatorMixer;
    Camera? _mainCamera;
    bool isBought;

    protected override AudioMixerReference Reference => generatorReference;

    public Camera? MainCamera
    {
        get
        {
            TrySetMainCamera();
            return _mainCamera;
        }
    }

    protected override void Initialise()
    {
        base.Initialise();
        TryLoadGeneratorReference();
    }

    void TryLoadGeneratorReference()
    {
        if (generatorMixerGroupName.Length > 0) LoadMixer();
    }

    protected override void OnMixerLoaded(AudioMixer mixer)
    {
        if (mixer.Find(generatorMixerGroupName) is not { } group)
        {
            Log.Error($"The mixer {mixer.Name} has no group \"{generatorMixerGroupName}\".");
            return;
        }
        generatorMixer = mixer;
        audioSource?.Group = group;
        foreach (var source in furtherSources) source.Group = group;
        if (generatorMixerParameter.Length > 0) mixer.Set(generatorMixerParameter, 0);
        CalculateVolume();
    }

    void TrySetMainCamera()
    {
        if (_mainCamera == null) _mainCamera = CameraManager.Instance?.MainCamera;
    }

    public void ResetMainCamera() => _mainCamera = null;

    public void SetBoughtState(bool bought)
    {
        isBought = bought;
        CalculateVolume();
    }

    protected override void HandleFrame() => CalculateVolume();

    void CalculateVolume()
    {
        if (!isBought || generatorMixerParameter.Length == 0 || generatorMixer == null || MainCamera is not { } camera) return;
        var distance = Math.Abs(Transform.Position.Y + PIVOT_OFFSET - camera.Transform.Position.Y);
        var far = distanceCheck == 0 ? 1 : Math.Clamp(distance / distanceCheck, 0, 1);
        generatorMixer.Set(generatorMixerParameter, AudioManager.MUTE_VOLUME * far * far);
    }
}
