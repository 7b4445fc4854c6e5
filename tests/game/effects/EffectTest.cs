using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;

namespace Tests.Effects;

/// <summary>A controller, and effects made from the sounds and particles that ship.</summary>
public abstract class EffectTest : GameTest
{
    protected EffectController Controller { get; }
    /// <summary>The names of the clips that began.</summary>
    protected List<string> Heard { get; } = [];

    protected static EffectManager Manager => EffectManager.Instance!;
    /// <summary>The sources of short sounds that play now.</summary>
    protected static AudioSource[] Sounding => Array.FindAll(Sources, source => source.IsPlaying);
    protected static AudioSource[] Sources => [.. AudioManager.Instance!.Object.Children.Select(child => child.Get<AudioSource>()!)];

    protected EffectTest()
    {
        Controller = new SceneObject("Effects").Add<EffectController>();
        Sound.Started += clip => Heard.Add(clip.Name);
    }

    protected static AudioElement Noise(string sound, float delay = 0, bool loop = false) =>
        new() { startDelay = delay, loop = loop, elementOptions = [Option(sound)] };

    protected static AudioElementOption Option(string sound) => new() { effectElement = new() { bankName = "Sounds", soundName = sound } };

    /// <summary>Makes an effect whose sound lasts 2.5 seconds, unless another is named.</summary>
    protected static Effect Whistle(int limit = 1, float cooldown = 0, string sound = "cast_off", bool loop = false) => new()
    {
        effectName = "Whistle",
        effectType = Effect.EffectType.UI,
        maximumSimultaneousInstances = limit,
        effectCooldown = cooldown,
        audioEffects = [Noise(sound, loop: loop)],
    };

    protected void Pass(double seconds) => Frames((int)Math.Round(seconds / Tick));

    /// <summary>Leaves enough time between the starts for the same clip to be played again.</summary>
    protected void StartOften(Effect effect, int times)
    {
        for (var i = 0; i < times; i++)
        {
            Controller.StartEffect(effect);
            Pass(0.25);
        }
    }
}
