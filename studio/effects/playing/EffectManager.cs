using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Keeps what all effects share: the banks, the controllers that are switched on, muted types and the level of detail.</summary>
/// <remarks>The manager makes itself before the first scene and stays.</remarks>
public partial class EffectManager : Component
{
    public enum EffectLOD { LOD_Zero, LOD_One, LOD_Two, LOD_Three, LOD_Four, LOD_Five }

    public EffectLOD currentSetLOD;
    public string[] allCategories = [];
    /// <summary>The controllers by the id of their scene object.</summary>
    public readonly OrderedDictionary<int, EffectController> effectControllers = [];
    /// <summary>Effects of these types start muted.</summary>
    public List<Effect.EffectType> mutedEffectTypes = [];
    /// <summary>Heeded when the mixer is next refreshed, as by a change of volume or of the device; losing the focus alone changes nothing.</summary>
    public bool muteOnUnfocus;
    /// <summary>Writes into the log why an effect did not play.</summary>
    public bool debugMode;
    /// <summary>The volume that <see cref="SetMasterVolume"/> sets.</summary>
    public float manualVolume = 1;

    /// <summary>A bank that could not be loaded stands here as null, so that it is tried once.</summary>
    public static readonly OrderedDictionary<string, EffectBank?> effectBanks = [];

    static EffectManager? instance;
    string[]? setCategories;

    public static EffectManager? Instance => instance != null ? instance : null;

    public static event Action<EffectLOD>? onLODChangeDelegate;

    /// <summary>Runs after the loader of the banks has been made.</summary>
    [BeforeFirstScene(30)]
    public static void SpawnEffectManager()
    {
        if (instance != null) return;
        effectBanks.Clear();
        new SceneObject(nameof(EffectManager)).Add<EffectManager>();
    }

    protected override void HandleWake()
    {
        if (instance != null) Destroy(Object);
        else
        {
            instance = this;
            Scenes.Keep(Object);
        }
        PreLoadAllBanks();
        ConditionManager.GetBanks();
    }

    /// <summary>Makes all banks known, so that effects can be found by their name alone. A built-in bank goes before one in a bundle.</summary>
    public static void PreLoadAllBanks()
    {
        var banks = AssetBundleResourceLoader.Bundles.Values.SelectMany(bundle => bundle.LoadAll<EffectBank>());
        RegisterBanks(Assets.Loaded<EffectBank>().Concat(banks).DistinctBy(bank => bank.Name));
    }

    /// <summary>The given banks take the place of those that have their names.</summary>
    public static void RegisterBanks(IEnumerable<EffectBank> banks)
    {
        foreach (var bank in banks) effectBanks[bank.Name] = bank;
    }

    public static Effect? GetEffect(string? bankName, string? effectName)
    {
        if (string.IsNullOrEmpty(effectName)) return null;
        if (string.IsNullOrEmpty(bankName)) return FindEffect(effectName);
        if (!effectBanks.TryGetValue(bankName, out var bank)) effectBanks[bankName] = bank = EffectBank.LoadBank(bankName);
        if (bank is null) BECSLog.Failure($"Effect Bank {bankName} does not exist");
        else if (bank.EffectDict.TryGetValue(effectName, out var effect)) return effect;
        else BECSLog.Failure($"Effect {effectName} does not exist in bank {bankName}");
        return null;
    }

    /// <summary>Takes the effect from the first known bank that has it.</summary>
    public static Effect? FindEffect(string? effectName) => string.IsNullOrEmpty(effectName) ? null
        : effectBanks.Values.Select(bank => bank?.EffectDict.GetValueOrDefault(effectName)).FirstOrDefault(effect => effect is not null);

    public static Effect[]? FindAllEffectsOfType(Effect.EffectType[]? types) => types is null ? null
        : [.. effectBanks.Values.SelectMany(bank => bank?.effects ?? []).Where(effect => Array.IndexOf(types, effect.effectType) >= 0)];

    public static Effect[]? ReturnEffects(string effectName) => FindEffect(effectName) is { } effect ? [effect] : null;
    public static Effect[]? ReturnEffects(EffectItem item) => item.Effect() is { } effect ? [effect] : null;
    public static Effect[] ReturnEffects(string[] effectNames) => [.. effectNames.Select(FindEffect).OfType<Effect>()];
    public static Effect[] ReturnEffects(EffectItem[] items) => [.. items.Select(item => item.Effect()).OfType<Effect>()];

    public static EffectItem[] ReturnEffectItems(string effectName) => [effectName];
    public static EffectItem[] ReturnEffectItems(Effect effect) => [effect];
    public static EffectItem[] ReturnEffectItems(string[] effectNames) => ReturnEffectItems(ReturnEffects(effectNames));
    public static EffectItem[] ReturnEffectItems(Effect?[] effects) => [.. effects.OfType<Effect>().Select(effect => (EffectItem)effect)];

    public void ChangeLOD(EffectLOD newLOD)
    {
        currentSetLOD = newLOD;
        onLODChangeDelegate.Raise(newLOD);
    }

    public EffectController[] ReturnEffectControllers(string[] categories) =>
        [.. effectControllers.Values.Where(controller => categories.Contains(controller.category))];

    public EffectController[] FindEffectControllers(SceneObject[] objects) =>
        [.. objects.Select(o => o.Get<EffectController>()).OfType<EffectController>()];

    public void StopMusic(float fadeDuration) => AudioManager.Music.Stop(fadeDuration);
    public void StopAmbience(float fadeDuration) => AudioManager.Ambience.Stop(fadeDuration);

    /// <summary>A developer's tool: sets all volumes that are not muted to <see cref="manualVolume"/>.</summary>
    public void SetMasterVolume()
    {
        AudioManager.MasterVolume = manualVolume;
        AudioManager.MusicVolume = UnlessMuted(AudioManager.MUSIC_CURRENT_VOLUME_SAVE_KEY);
        AudioManager.AmbientVolume = UnlessMuted(AudioManager.AMBIENT_CURRENT_VOLUME_SAVE_KEY);
        AudioManager.SoundEffectsVolume = UnlessMuted(AudioManager.SOUNDEFFECTS_CURRENT_VOLUME_SAVE_KEY);
        QvLog.LogError("Mixer Volume manually overridden, please update/impliment volume settings in the Audio Manager");

        float UnlessMuted(string key) => QvPlayerPrefs.GetBool(key) ? 0 : manualVolume;
    }

    public void UpdateControllerCategories()
    {
        for (var i = 0; i < allCategories.Length; i++)
            if (Array.IndexOf(allCategories, allCategories[i]) < i)
                BECSLog.Warning($"Category item {i} is a duplicate: {allCategories[i]}");
        setCategories = [.. allCategories.Distinct()];
        ControllerCategories.Categories = [.. setCategories];
    }
}
