using Bellhaven.EffectControlSystem;

namespace Nerith;

/// <summary>Chooses the music of the world, the store and the parcels, and lowers it under panels.</summary>
public class MusicAudioController : AudioController
{
    public EffectItem rewardsScreenAudio = new(), storeScreenAudio = new();
    /// <summary>The music of the world.</summary>
    public EffectItem lumaroomAudio = new();
    /// <summary>The volume after the last panel has closed.</summary>
    public float lumaroomAudioVolume = 0.8f;

    static bool IsLoading => LoadingScreenManager.Instance is { IsShown: true };

    protected override void HandleFirstFrame()
    {
        base.HandleFirstFrame();
        LoadingScreenManager.Left += Follow;
    }

    protected override void HandleDestroy()
    {
        LoadingScreenManager.Left -= Follow;
        base.HandleDestroy();
    }

    protected internal override void OnGameLoaded() => Follow();

    protected override void OnPanelShown(IPanel panel)
    {
        if (IsLoading) return;
        switch (panel)
        {
            case StorySequencePanel story: FadeForStory(story); break;
            // The world's music has only begun as the player went from one of these screens to the other.
            case GeneratorCollectionPanel or CharacterCollectionBasePanel when FramesSinceAudioWasLastPlayed == 0: FadeAudio(0, 0); break;
            case RewardsPanel when rewardsScreenAudio.effectName.Length > 0: StartAudio(rewardsScreenAudio, loop: true); break;
            case StorePanel: StartAudio(storeScreenAudio, loop: true); break;
            case MiniGamePanel or GeneratorCollectionPanel or CharacterCollectionBasePanel or RewardsPanel or EpisodeTitlePanel or EndEpisodePanel:
                FadeOut();
                break;
            default: FadeForOverlay(); break;
        }
    }

    /// <summary>A parcel opens before the panel that offered it has closed.</summary>
    protected override void OnPanelHidden(IPanel panel) => Follow();

    /// <summary>Plays what belongs to the panel on top now.</summary>
    void Follow()
    {
        if (IsLoading) return;
        var open = PanelManager.Instance!.GetActivePanels();
        var (music, volume) = open.Select(MusicOf).LastOrDefault(own => own is not null) ?? (lumaroomAudio, lumaroomAudioVolume);
        if (TopPanel is { } top && MusicOf(top) is null) volume = Math.Min(volume, overlayPanelVolume);
        if (music is not null) StartAudio(music, loop: true);
        FadeAudio(volume, fadeDuration);
    }

    /// <summary>Null for an ordinary panel, which only lowers the music below it. Without an effect, what plays already is faded.</summary>
    (EffectItem? Music, float Volume)? MusicOf(IPanel panel) => panel switch
    {
        StorePanel => (storeScreenAudio, 1),
        RewardsPanel when rewardsScreenAudio.effectName.Length > 0 => (rewardsScreenAudio, 1),
        StorySequencePanel { IsTransparentSequence: true } => (lumaroomAudio, overlayPanelVolume),
        // The game's galop begins long after the panel is shown.
        MiniGamePanel when !PlaysOwnAudio => (null, 1),
        StorySequencePanel or MiniGamePanel or GeneratorCollectionPanel or CharacterCollectionBasePanel or RewardsPanel or EpisodeTitlePanel
            or EndEpisodePanel => (null, 0),
        _ => null,
    };
}
