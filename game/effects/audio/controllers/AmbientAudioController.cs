/*
 * Drives one audio channel from panel events. A shown panel starts its own sound or fades the
 * channel; a hidden one hands the channel to a collection panel that is still active, or to the
 * world's noises when the stack is empty. Fades pass through the override here, which turns them
 * into silence while a story sequence is showing.
 */
using Bellhaven.EffectControlSystem;

namespace Nerith;

/// <summary>Chooses the noises of the place that the player looks at.</summary>
public class AmbientAudioController : AudioController
{
    /// <summary>The noises of the world.</summary>
    public EffectItem lumaroomAudio = new();
    public EffectItem generatorPanelAudio = new(), characterPanelAudio = new(), episodeTitleScreenAudio = new();
    /// <summary>Plays once, as the chapter ends.</summary>
    public EffectItem exitingLumaroomAudio = new();
    /// <summary>By default the panel manager's.</summary>
    public EpisodeTitlePanel? episodeTitlePanel;

    static StorySequencePanel? Story => PanelManager.Instance?.GetPanel<StorySequencePanel>();
    static bool StorySequencePanelIsActiveAndShowingSequence => Story is { IsActive: true, IsShowingSequence: true };

    protected internal override void OnGameLoaded() => StartLumaroomAudio();

    /// <param name="closing">Has left the stack, but is still switched on.</param>
    void StartLumaroomAudio(IPanel? closing = null)
    {
        var titleCard = episodeTitlePanel ?? PanelManager.Instance?.GetPanel<EpisodeTitlePanel>();
        // The title card holds the noises back while its object is active, even off the stack. The
        // closing panel is excepted, or the card's own closing would not bring them back.
        var showsTitle = titleCard is { Object.Active: true } && !ReferenceEquals(titleCard, closing);
        if (TopPanel is null && !showsTitle && !StorySequencePanelIsActiveAndShowingSequence) StartAudio(lumaroomAudio, loop: true);
    }

    /// <summary>
    /// A transparent story asks for overlayPanelVolume, 0.5 by default, but 0 is passed on while
    /// its sequence is showing.
    /// </summary>
    protected override void FadeAudio(float volume, float fadeTime) =>
        base.FadeAudio(StorySequencePanelIsActiveAndShowingSequence ? 0 : volume, fadeTime);

    protected override void OnPanelShown(IPanel panel)
    {
        switch (panel)
        {
            case StorySequencePanel story: FadeForStory(story); break;
            case GeneratorCollectionPanel: StartAudio(generatorPanelAudio, loop: true); break;
            case CharacterCollectionBasePanel: StartAudio(characterPanelAudio, loop: true); break;
            case EpisodeTitlePanel: StartAudio(episodeTitleScreenAudio, loop: true); break;
            case EndEpisodePanel: StartAudio(exitingLumaroomAudio, loop: false); break;
            case StorePanel or RewardsPanel:
            // Catches the remaining panels while the story panel is active, with or without a
            // sequence. The cases above win, so a title card over a story still starts its loop.
            case var _ when Story is { IsActive: true }:
                FadeOut();
                break;
            default: FadeForOverlay(); break;
        }
    }

    protected override void OnPanelHidden(IPanel panel)
    {
        // With both collection panels active, the generator's loop wins because it is asked for
        // first.
        if (TopPanel is null) StartLumaroomAudio(panel);
        else if (PanelManager.Instance!.GetPanel<GeneratorCollectionPanel>() is { IsActive: true }) StartAudio(generatorPanelAudio, loop: true);
        else if (CharacterCollectionBasePanel.GetCharacterCollectionPanel() is { IsActive: true }) StartAudio(characterPanelAudio, loop: true);
        else FadeOut();
    }
}
