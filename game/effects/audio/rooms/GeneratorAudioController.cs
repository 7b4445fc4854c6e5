/*
 * Holds one mixer volume at mute or lets it rise to 0, by a single check of the mute setting and
 * the top panel. The check is repeated when a panel is shown or hidden and when the mixer has
 * loaded. Nothing here watches the saved setting, so code that changes it has to call
 * UpdateGeneratorAudio.
 */
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Motion;

namespace Nerith;

/// <summary>Silences all rooms while sounds are muted, and under the panels that take the player elsewhere.</summary>
public class GeneratorAudioController : SceneMixerController
{
    const string MIXER_PARAMETER = "GeneratorGroupVolume";
    const double ResumeSeconds = 0.25;

    public AudioMixerReference generatorReference = new();

    AudioMixer? generatorMixer;

    protected override AudioMixerReference Reference => generatorReference;

    /// <summary>
    /// The saved flag means muted when it is true, although its key speaks of a volume. Only the
    /// top panel counts: an unlisted panel over a listed one lets the rooms be heard.
    /// </summary>
    static bool ShouldCutAudio => QvPlayerPrefs.GetBool(AudioManager.SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY)
        || PanelManager.Instance?.GetActivePanel() is SettingsPanel or StorePanel or RewardsPanel or MiniGamePanel or MiniGameBonusPopupPanel
            or EndEpisodeConfirmationPanel or EndEpisodePanel or StorySequencePanel or CratePurchasePanel or IapPurchasePanel
            or GenericPurchaseConfirmationPanel or UseTimeSkipConfirmationPanel or TimeSkipCompletedPanel or SoftCurrencyPurchasePanel
            or ZerriumUpsellPanel or EpisodeTitlePanel;

    protected override void Initialise()
    {
        base.Initialise();
        PanelManager.onPanelShown += OnPanelChanged;
        PanelManager.onPanelHidden += OnPanelChanged;
    }

    protected override void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelChanged;
        PanelManager.onPanelHidden -= OnPanelChanged;
        base.Deinitialise();
    }

    protected override void OnMixerLoaded(AudioMixer mixer)
    {
        generatorMixer = mixer;
        UpdateGeneratorAudio();
    }

    void OnPanelChanged(IPanel panel) => UpdateGeneratorAudio();

    public void UpdateGeneratorAudio()
    {
        // Panel changes before the mixer has come are not lost, since OnMixerLoaded runs the check
        // again.
        if (generatorMixer == null) return;
        // A rise still running would go on writing the volume and undo a cut, so it is ended
        // first.
        Tween.Kill(generatorMixer);
        if (ShouldCutAudio) CutAudioImmediately(generatorMixer);
        else ResumeAudio(generatorMixer);
    }

    static void CutAudioImmediately(AudioMixer mixer) => mixer.Set(MIXER_PARAMETER, AudioManager.MUTE_VOLUME);

    /// <summary>
    /// Starts from the mixer's present value, so a rise that was interrupted goes on without a
    /// jump.
    /// </summary>
    static void ResumeAudio(AudioMixer mixer) =>
        Tween.To(mixer, () => mixer.Get(MIXER_PARAMETER), volume => mixer.Set(MIXER_PARAMETER, volume), 0, ResumeSeconds).RealTime();
}
