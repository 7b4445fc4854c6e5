using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>Decides what plays on one channel, as the game loads and as panels come and go.</summary>
/// <remarks>Its volumes are those of the channel's source; the player's settings lie over them, in the mixer.</remarks>
public class AudioController : Component, IInjectable
{
    public enum MusicControllerTypes { MUSIC, AMBIENCE }

    /// <summary>Comes after the panel manager, which by then has told of the panels that came while the game was loading.</summary>
    const int LoadPriority = 0;

    public MusicControllerTypes musicControllerType;
    public EffectController effectController;
    /// <summary>The greatest volume under an ordinary panel.</summary>
    public float overlayPanelVolume = 0.5f;
    /// <summary>Real seconds.</summary>
    public float fadeDuration = 0.5f;

    int lastFrameAudioWasPlayed;
    AudioClip? lastAudio;
    ActionListeners? listeners;

    protected MusicController musicController => musicControllerType == MusicControllerTypes.MUSIC ? AudioManager.Music : AudioManager.Ambience;
    protected int FramesSinceAudioWasLastPlayed => Clock.Frame - lastFrameAudioWasPlayed;
    /// <summary>Whether the channel plays this controller's own audio, and not what somebody else has put there.</summary>
    protected bool PlaysOwnAudio => musicController.CurrentSource.Clip == lastAudio;
    protected static IPanel? TopPanel => PanelManager.Instance?.GetActivePanel();

    public virtual void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>(), LoadPriority);
    }

    protected override void HandleFirstFrame()
    {
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
    }

    protected override void HandleDestroy()
    {
        listeners?.Stop();
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => OnGameLoaded();

    protected internal virtual void OnGameLoaded() { }
    protected virtual void OnPanelShown(IPanel panel) { }
    protected virtual void OnPanelHidden(IPanel panel) { }

    /// <summary>An effect may have an option for the theme of the event that is being played.</summary>
    protected virtual void StartAudio(EffectItem audio, bool loop)
    {
        lastFrameAudioWasPlayed = Clock.Frame;
        effectController.StartEffect(audio, EventManager.IsInEvent ? EventManager.EventThemeID : "");
        musicController.CurrentSource.Loop = loop;
        lastAudio = musicController.CurrentSource.Clip;
    }

    protected virtual void FadeAudio(float volume, float fadeTime) => musicController.CurrentSource.FadeTo(volume, fadeTime);

    protected void FadeOut() => FadeAudio(0, fadeDuration);

    /// <summary>A story over the world leaves it audible; one on a set of its own brings its own music.</summary>
    protected void FadeForStory(StorySequencePanel story) => FadeAudio(story.IsTransparentSequence ? overlayPanelVolume : 0, fadeDuration);

    protected void FadeForOverlay()
    {
        if (musicController.CurrentSource.Volume > overlayPanelVolume) FadeAudio(overlayPanelVolume, fadeDuration);
    }
}
