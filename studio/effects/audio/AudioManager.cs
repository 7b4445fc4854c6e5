using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>The way to all sound: the volumes, the channels for music and ambience, and the banks.</summary>
/// <remarks>The manager makes itself before the first scene and stays. Game code starts sounds through effects, never here.</remarks>
public partial class AudioManager : Component
{
    public enum FadeTypes { FadeOutFadeIn, CrossFade, None }

    public const float MUTE_VOLUME = -80;
    public const float DEFAULT_MASTER_VOLUME = 1, DEFAULT_MUSIC_VOLUME = 0.5f, DEFAULT_SFX_VOLUME = 1, DEFAULT_AMBIENT_VOLUME = 0.5f;
    public const string MUSIC_CURRENT_VOLUME_SAVE_KEY = Utils.Prefs.MusicCurrentVolumeSaveKey;
    public const string SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY = Utils.Prefs.SoundEffectsCurrentVolumeSaveKey;
    public const string AMBIENT_CURRENT_VOLUME_SAVE_KEY = SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY;
    public const string MixerName = "Qv_AudioMixer";
    const string ClipFolder = "sound";

    /// <summary>A bank that could not be loaded stands here as null, so that it is tried once.</summary>
    static readonly Dictionary<string, AudioBank?> audioBanks = [];
    static AudioManager? instance;
    static AudioMixer? audioMixer;
    static AudioMixerGroup? soundEffectsMixerGroup;
    static float masterVolume, ambientVolume, musicVolume, soundEffectsVolume;

    Queue<AudioClip>? unprepared;

    public static AudioManager? Instance => instance != null ? instance : null;
    public static MusicController Music { get; private set; }
    public static MusicController Ambience { get; private set; }
    /// <summary>A volume of 0 or less is then remembered as muted.</summary>
    public static bool SaveSettingsOnChange { get; set; }

    /// <summary>1 is full, as for all volumes here.</summary>
    public static float MasterVolume { get => masterVolume; set => Change(ref masterVolume, value, null); }
    public static float MusicVolume { get => musicVolume; set => Change(ref musicVolume, value, MUSIC_CURRENT_VOLUME_SAVE_KEY); }

    public static float SoundEffectsVolume
    {
        get => soundEffectsVolume;
        set => Change(ref soundEffectsVolume, value, SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY);
    }

    public static float AmbientVolume
    {
        get => ambientVolume;
        set
        {
            if (value != ambientVolume) Change(ref ambientVolume, value, AMBIENT_CURRENT_VOLUME_SAVE_KEY);
        }
    }

    static void Change(ref float volume, float value, string? muteKey)
    {
        volume = value;
        RefreshAudioMixer();
        if (SaveSettingsOnChange && muteKey is not null) QvPlayerPrefs.SetBool(muteKey, value <= 0);
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        audioBanks.Clear();
        ResetSounds();
        audioMixer = null;
        masterVolume = ambientVolume = musicVolume = soundEffectsVolume = 0;
    }

    /// <summary>Without a mixer all sounds play as loud as their files.</summary>
    [BeforeFirstScene(20)]
    public static void Init()
    {
        if (instance != null) return;
        var host = new SceneObject("QvAudioManager");
        instance = host.Add<AudioManager>();
        SaveSettingsOnChange = true;
        Scenes.Keep(host);
        audioMixer = Assets.Load<AudioMixer>(MixerName);
        soundEffectsMixerGroup = FindGroup("SoundEffects");
        Music = new MusicController(host, FindGroup("Music"), priority: 0);
        Ambience = new MusicController(host, FindGroup("Ambience"), priority: 0);
        LoadSettings();
    }

    static AudioMixerGroup? FindGroup(string name)
    {
        var group = audioMixer?.Find(name);
        if (audioMixer != null && group is null) Log.Error($"The mixer {MixerName} has no group \"{name}\".");
        return group;
    }

    static void LoadSettings()
    {
        QvPlayerPrefs.Init();
        MasterVolume = DEFAULT_MASTER_VOLUME;
        MusicVolume = UnlessMuted(MUSIC_CURRENT_VOLUME_SAVE_KEY, DEFAULT_MUSIC_VOLUME);
        AmbientVolume = UnlessMuted(AMBIENT_CURRENT_VOLUME_SAVE_KEY, DEFAULT_AMBIENT_VOLUME);
        SoundEffectsVolume = UnlessMuted(SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY, DEFAULT_SFX_VOLUME);

        static float UnlessMuted(string key, float volume) => QvPlayerPrefs.GetBool(key) ? MUTE_VOLUME : volume;
    }

    protected override void HandleFirstFrame()
    {
        Sound.DeviceChanged += OnAudioConfigurationChanged;
        RefreshAudioMixer();
    }

    /// <summary>A device may be plugged in at any time.</summary>
    protected override void HandleFrame()
    {
        if (!Sound.IsHeard) return;
        unprepared ??= new(Assets.LoadAll<AudioClip>(ClipFolder));
        // One a frame, and none during a load, which has work enough for all workers.
        if (!App.IsCovered && unprepared.TryDequeue(out var clip)) clip.Prepare();
    }

    protected override void HandleDestroy() => Sound.DeviceChanged -= OnAudioConfigurationChanged;

    void OnAudioConfigurationChanged() => RefreshAudioMixer();

    public static float DeciblesForPercentage(float percentage) => percentage > 0.0001f ? 20 * MathF.Log10(percentage) : MUTE_VOLUME;

    public static void RefreshAudioMixer()
    {
        if (audioMixer == null) return;
        audioMixer.Set("MasterVolume", DeciblesForPercentage(FocusedAudioVolume(App.Focused)));
        audioMixer.Set("MusicVolume", DeciblesForPercentage(musicVolume));
        audioMixer.Set("SoundEffectsVolume", DeciblesForPercentage(soundEffectsVolume));
        MuteAmbient(false);
    }

    static float FocusedAudioVolume(bool focused) => focused || EffectManager.Instance is { muteOnUnfocus: false } ? masterVolume : 0;

    /// <summary>Holds until the next change of any volume; the player's setting stays as it is.</summary>
    public static void MuteAmbient(bool mute) => audioMixer?.Set("AmbienceVolume", DeciblesForPercentage(mute ? 0 : ambientVolume));

    /// <summary>Pauses music and ambience; for the other sounds see <see cref="PauseSounds"/>.</summary>
    public static void PauseAll(float fadeTime = 0)
    {
        Music.Pause(fadeTime);
        Ambience.Pause(fadeTime);
    }

    public static void ResumeAll(float fadeTime = 0)
    {
        Music.Resume(fadeTime);
        Ambience.Resume(fadeTime);
    }

    public static void StopAll(float fadeTime = 0)
    {
        Music.Stop(fadeTime);
        Ambience.Stop(fadeTime);
    }

    /// <summary>Picks one of the clips of a sound.</summary>
    public static AudioBank.AudioGroupClip? GetClip(string? clipName, string? bankName)
    {
        if (string.IsNullOrEmpty(clipName) || string.IsNullOrEmpty(bankName)) return null;
        if (!audioBanks.TryGetValue(bankName, out var bank)) audioBanks[bankName] = bank = AudioBank.LoadBank(bankName);
        if (bank is null) BECSLog.Failure($"Audio Bank {bankName} does not exist");
        else if (bank.GetRandomClip(clipName) is { } found) return found;
        else BECSLog.Failure($"{clipName} does not exist in {bankName}");
        return null;
    }

    public static void PreLoadAllBanks()
    {
        foreach (var bank in Assets.Loaded<AudioBank>()) audioBanks[bank.Name] = AudioBank.LoadBank(bank.Name);
    }

    public static void UnloadBank(string bankName)
    {
        if (audioBanks.Remove(bankName, out var bank)) bank?.UnloadBank();
    }
}
