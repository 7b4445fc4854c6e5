using Bellhaven.EffectControlSystem;

namespace Nerith;

/// <summary>Chooses the music of the world, the store and the parcels, and lowers it under panels.</summary>
public class MusicAudioController : AudioController
{
    public EffectItem rewardsScreenAudio = new(), storeScreenAudio = new();
    /// <summary>The music of the world.</summary>
    public EffectItem lumaroomAudio = new();
    /// <summary>After the last panel has closed.</summary>
    public float lumaroomAudioVolume = 0.8f;

    protected internal override void OnGameLoaded()
    {
        StartAudio(lumaroomAudio, loop: true);
        // The first panel is up already. Were it a story, two pieces would play at once.
        if (TopPanel is { } panel) OnPanelShown(panel);
    }

    protected override void OnPanelShown(IPanel panel)
    {
        switch (panel)
        {
            case StorySequencePanel story: FadeForStory(story); break;
            case GeneratorCollectionPanel or CharacterCollectionBasePanel when FramesSinceAudioWasLastPlayed == 0: StopMusicAudio(); break;
            case RewardsPanel when rewardsScreenAudio.effectName.Length > 0: StartAudio(rewardsScreenAudio, loop: true); break;
            case StorePanel: StartAudio(storeScreenAudio, loop: true); break;
            case MiniGamePanel or GeneratorCollectionPanel or CharacterCollectionBasePanel or RewardsPanel or EpisodeTitlePanel or EndEpisodePanel:
                FadeOut();
                break;
            default: FadeForOverlay(); break;
        }
    }

    protected override void OnPanelHidden(IPanel panel)
    {
        if (panel is RewardsPanel) effectController.StopEffects(rewardsScreenAudio);
        FadeOut();
        if (TopPanel is StorePanel) StartAudio(storeScreenAudio, loop: true);
        if (TopPanel is not null) return;
        StartAudio(lumaroomAudio, loop: true);
        FadeAudio(lumaroomAudioVolume, fadeDuration);
    }
}
