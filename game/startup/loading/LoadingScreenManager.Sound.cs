using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Nerith;

// The sound during a load, and the one that takes over after it.
partial class LoadingScreenManager
{
    [Data] EffectController? effectController;
    [Data] EffectItem loadingScreenAudio = new(), lumaroomAudio = new();
    /// <summary>By theme: what a live event plays in place of the game's own tune.</summary>
    [Data] Dictionary<string, EffectItem> eventLoadingAudio = [];
    /// <summary>Seconds in which the ship's own sounds give way to a story.</summary>
    [Data] float fadeDuration = 0.5f;

    /// <summary>Comes when the screen leaves the game to the player. Until then its own music plays, whatever panels come and go behind it.</summary>
    public static event Action? Left;

    void PlayLoadingSound() => effectController?.StartEffect(
        IsSwitchingToMainGame ? loadingScreenAudio : eventLoadingAudio.GetValueOrDefault(eventThemeId, loadingScreenAudio));

    void HandOverSound()
    {
        // Before the first content there is no ship to be heard.
        if (_content is null || PanelManager.Instance is not { } panels)
        {
            AudioManager.Music?.Stop(0);
            return;
        }
        Left.Raise();
        if (panels.GetPanel<StorySequencePanel>() is { Object.Active: true }) FadeAudioOut();
        else if (panels.GetPanel<EpisodeTitlePanel>() is not { Object.Active: true }) effectController?.StartEffect(lumaroomAudio);
    }

    void FadeAudioOut()
    {
        if (AudioManager.Ambience?.CurrentSource is { Volume: not 0 } ambience) ambience.FadeTo(0, fadeDuration);
    }
}
