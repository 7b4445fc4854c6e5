/*
 * Turns music and sounds on or off and draws the two keys to match. ConfigureAudioSettings applies
 * the stored state on injection, while MuteMusic and MuteSFX flip it on a press and save.
 */
using Engine.Core;
using Engine.Drawing;
using static Bellhaven.EffectControlSystem.AudioManager;

namespace Nerith;

// The two mute keys. Setting a volume is what stores whether it is muted.
partial class SettingsPanel
{
    [Data] SwitchKey muteMusicButton, muteAudioButton;
    [Data] Sprite musicOnSprite, musicOffSprite, sfxOnSprite, sfxOffSprite;

    /// <summary>
    /// The key is named for a volume but read as a flag: true means muted.
    /// </summary>
    static bool IsMusicMuted => QvPlayerPrefs.GetBool(MUSIC_CURRENT_VOLUME_SAVE_KEY);
    static bool IsSoundMuted => QvPlayerPrefs.GetBool(SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY);

    void ConfigureAudioSettings()
    {
        SetMusic(on: !IsMusicMuted);
        SetSounds(on: !IsSoundMuted);
    }

    void MuteMusic()
    {
        // Flips the state: if music is muted, on is true and the default volume returns.
        SetMusic(on: IsMusicMuted);
        QvPlayerPrefs.Save();
    }

    void MuteSFX()
    {
        SetSounds(on: IsSoundMuted);
        QvPlayerPrefs.Save();
    }

    void SetMusic(bool on)
    {
        MusicVolume = on ? DEFAULT_MUSIC_VOLUME : MUTE_VOLUME;
        muteMusicButton.Show(on, on ? musicOnSprite : musicOffSprite);
    }

    void SetSounds(bool on)
    {
        SoundEffectsVolume = on ? DEFAULT_SFX_VOLUME : MUTE_VOLUME;
        // One key rules both volumes, but only the effects flag is read back.
        AmbientVolume = on ? DEFAULT_AMBIENT_VOLUME : MUTE_VOLUME;
        muteAudioButton.Show(on, on ? sfxOnSprite : sfxOffSprite);
    }
}
