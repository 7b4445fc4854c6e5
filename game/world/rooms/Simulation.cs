using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A generator's room: its levels, the change from one to the next, and who works in it.</summary>
/// <remarks>It knows nothing of the generator; the <see cref="WorldGeneratorView"/> above it tells it all.</remarks>
public partial class Simulation : Component, ISimulatorStates, ISimulatorWorkerStates
{
    public const int maxGeneratorLevel = 5;

    /// <summary>The room is one picture, which <see cref="UpdateGeneratorArt"/> gives it, and has no levels.</summary>
    [Data] bool usePlaceHolderImplemenation = true;
    [Data] SpriteRenderer floor;
    [Data] bool usesDecal;
    /// <summary>Shown until the generator is bought.</summary>
    [Data] SceneObject decal;
    /// <summary>Shown from then on.</summary>
    [Data] SceneObject lamplight;
    /// <summary>Holds all that is mirrored on the right side of the ship.</summary>
    [Data] Transform container;
    [Data] PropController[] props = [];
    /// <summary>A floor for each level; the last serves all further ones.</summary>
    [Data] Sprite[] floors = [];
    [Data] LevelPropController[] levelPropControllers = [];
    [Data] EffectController? effectController;
    [Data] EffectItem upgradeAudioEffect = new();
    [Data] SimulatorPropController[] simulatorPropControllers = [];
    [Data] ParticleSystem? simulationUpgradeEffect;
    /// <summary>Seconds into a level-up: the next level is there, begins to show, the last one is gone, all is done.</summary>
    [Data] float nextGeneneratorTime = 0.75f, fadeOutTime = 1, prevGeneneratorTime = 1.25f, fadeInTime = 2;
    [Data] HoloCrewController holoCrewController;
    [Data] Transform? automationAnchor;
    [Data] GeneratorAudioFader? generatorAudioFader;
    [Data] GeneratorAmbientAudio? generatorAmbientAudio;
    [Data] GeneratorLevelSFXController? generatorLevelSFXController;

    int currentGeneratorLevel = -1;
    SimulationAnimations[] simulatorAnimations = [];
    /// <summary>Whether the room was automated since it was loaded. Routines that began before must not take that back.</summary>
    bool wasAutomated;

    public event Action? onWaitToPurchase, onWaitToCollect, onPurchase, onCollect, onCollectAutomated, onAutomate;
    public event Action<int>? onUpgradeStart, onUpgradeIn, onUpgradeOut, onLoadComplete, onWorkerUpgrade;
    /// <summary>Comes once for each level-up and each character's upgrade, at its end.</summary>
    public event Action<int>? onUpgradeComplete;
    public event Action<string>? onWorkerPurchased;

    /// <summary>-1 until the room is loaded.</summary>
    public int CurrentGeneratorLevel => currentGeneratorLevel;
    public HoloCrewController HoloCrewController => holoCrewController;
    public Transform? AutomationAnchor => automationAnchor;
    public IReadOnlyList<LevelPropController> Levels => levelPropControllers;

    /// <param name="simulatorAnimations">The idle and the collect clip of each level; the last pair serves all further levels.</param>
    public void LoadSimulationsAnimationsArray(SimulationAnimations[] simulatorAnimations)
    {
        this.simulatorAnimations = simulatorAnimations;
        for (var i = 0; i < levelPropControllers.Length; i++) ConfigureLevel(i);
    }

    void ConfigureLevel(int i)
    {
        if (levelPropControllers[i] == null) ReportMissing(levelPropControllers);
        else if (simulatorAnimations.ElementAtOrDefault(Math.Min(i, simulatorAnimations.Length - 1)) is not { } clips) ReportMissing(simulatorAnimations);
        else
        {
            levelPropControllers[i].ConfigureAnimatorOverrideController();
            levelPropControllers[i].ConfigureAnimatorClipOverrides(clips);
        }

        void ReportMissing(Array list) => NerithLog.LogError($"{list.GetType().Name} missing at index {i} on {Name}");
    }

    public void OnLoad(int level, bool automated, GeneratorAlignment generatorAlignment)
    {
        assignedCrewMemberControllers.Clear();
        container.Face(generatorAlignment);
        StartRoutine(Load(level, automated, generatorAlignment));
    }

    IEnumerator Load(int level, bool automated, GeneratorAlignment alignment)
    {
        SetGeneratorLevel(level, disableOthers: true);
        generatorAudioFader?.SetBoughtState(level > 0);
        holoCrewController.InitializeHoloCrew();
        AnchorHoloCrew();
        ToActive(levelPropControllers, prop => prop.ApplyGeneratorSettings(automated, level, alignment));
        // Only a change before the player's eyes comes out of light.
        ToActive(levelPropControllers, static prop => prop.ShowAtOnce());
        ToActive(simulatorPropControllers, static prop => prop.ShowAtOnce());
        holoCrewController.ShowAtOnce();
        yield return Wait.Seconds(fadeInTime);

        // The player may have opened or entrusted the room meanwhile.
        if (currentGeneratorLevel == Clamped(level)) ToActive(levelPropControllers, prop => prop.OnUpgrade(level, automated || wasAutomated, alignment));
        onLoadComplete?.Invoke(level);
    }

    public void OnUpgrade(int generatorLevel, bool automated, GeneratorAlignment generatorAlignment) =>
        OnUpgrade(generatorLevel, automated, generatorAlignment, whenDone: null);

    /// <param name="whenDone">For the end of this level-up alone; several may run at once.</param>
    public void OnUpgrade(int generatorLevel, bool automated, GeneratorAlignment generatorAlignment, Action? whenDone)
    {
        onUpgradeStart?.Invoke(generatorLevel);
        StartRoutine(LevelUp(generatorLevel, automated, generatorAlignment, whenDone));
    }

    IEnumerator LevelUp(int level, bool automated, GeneratorAlignment alignment, Action? whenDone)
    {
        var (previous, next) = (currentGeneratorLevel, Clamped(level));
        // A level that follows itself only flashes: fading, it would leave the room empty.
        var suppress = next % 2 == previous % 2;
        var coming = LevelAt(next);

        effectController?.StartEffect(upgradeAudioEffect);
        simulationUpgradeEffect?.Play();
        generatorAmbientAudio?.SetAmbientClip(level);
        generatorAudioFader?.SetBoughtState(true);
        onUpgradeOut?.Invoke(previous);
        ToActive(props, prop =>
        {
            prop.SetUpgrading(true);
            prop.OnUpgradeOut(previous);
        });
        ToActive(levelPropControllers, prop =>
        {
            prop.SetUpgrading(true);
            if (suppress) prop.SuppressNextAlphaFade();
            prop.OnUpgradeOut(previous);
        });
        ToActive(simulatorPropControllers, prop => prop.OnUpgradeOut(previous));
        holoCrewController.OnUpgradeOut();
        ToAssignedCrew(member => member.OnUpgradeOut());
        yield return Wait.Seconds(nextGeneneratorTime);

        ShowPropsForLevel(next, disableOthers: false);
        if (suppress && previous != 0) coming?.SuppressNextAlphaFade();
        coming?.ResetFade();
        yield return Wait.Seconds(fadeOutTime - nextGeneneratorTime);

        onUpgradeIn?.Invoke(next);
        ToActive(props, prop => prop.OnUpgradeIn(next));
        coming?.OnUpgradeIn(next);
        yield return Wait.Seconds(prevGeneneratorTime - fadeOutTime);

        SetGeneratorLevel(next, disableOthers: true);
        holoCrewController.OnUpgradeIn();
        AnchorHoloCrew();
        ToAssignedCrew(member => member.OnUpgradeIn());
        yield return Wait.Seconds(fadeInTime - prevGeneneratorTime);

        ToActive(simulatorPropControllers, prop => prop.OnUpgradeIn(next));
        ToActive(levelPropControllers, prop => prop.OnUpgrade(currentGeneratorLevel, automated || wasAutomated, alignment));
        ToActive(props, prop => prop.SetUpgrading(false));
        ToActive(levelPropControllers, prop => prop.SetUpgrading(false));
        ToAssignedCrew(member => member.Cheer());
        onUpgradeComplete?.Invoke(currentGeneratorLevel);
        whenDone?.Invoke();
    }

    public virtual void SetGeneratorLevel(int level, bool disableOthers)
    {
        if (usePlaceHolderImplemenation) return;
        currentGeneratorLevel = Clamped(level);
        if (floors.Length > 0) floor.Sprite = floors[Math.Min(currentGeneratorLevel, floors.Length - 1)];
        ShowPropsForLevel(currentGeneratorLevel, disableOthers);
        decal.SetActive(level < 1 && usesDecal);
        lamplight.SetActive(level > 0);
    }

    void ShowPropsForLevel(int level, bool disableOthers)
    {
        for (var i = 0; i < levelPropControllers.Length; i++)
            if (i == level || disableOthers)
                levelPropControllers[i]?.Object.SetActive(i == level);
    }

    static int Clamped(int level) => Math.Clamp(level, 0, maxGeneratorLevel);

    LevelPropController? LevelAt(int level) => levelPropControllers.ElementAtOrDefault(level);

    void AnchorHoloCrew()
    {
        if (LevelAt(currentGeneratorLevel) is { } level) holoCrewController.SetHoloCrewAnchors(level.HoloCrewAnchors);
    }

    public void SetInitialAmbientClip() => generatorAmbientAudio?.SetAmbientClip(currentGeneratorLevel);

    /// <summary>Called by each run of the machine.</summary>
    public void PlayWorkSounds() => generatorLevelSFXController?.PlayWork();

    public void UpdateGeneratorArt(Sprite sprite)
    {
        if (usePlaceHolderImplemenation) floor.Sprite = sprite;
    }

    public void OnWaitToPurchase() => Tell(onWaitToPurchase, static part => part.OnWaitToPurchase());
    public void OnWaitToCollect() => Tell(onWaitToCollect, static part => part.OnWaitToCollect());
    public void OnPurchase() => Tell(onPurchase, static part => part.OnPurchase());
    public void OnCollect() => Tell(onCollect, static part => part.OnCollect());
    public void OnCollectAutomated() => Tell(onCollectAutomated, static part => part.OnCollectAutomated());

    public void OnAutomate()
    {
        wasAutomated = true;
        Tell(onAutomate, static part => part.OnAutomate());
    }

    public void OnWorkerPurchased(string workerId) => onWorkerPurchased?.Invoke(workerId);
    public void OnWorkerUpgrade(int workerLevel) => onWorkerUpgrade?.Invoke(workerLevel);

    void Tell(Action? listeners, Action<ISimulatorStates> state)
    {
        listeners?.Invoke();
        ToActive<PropController>(props, state);
        ToActive<LevelPropController>(levelPropControllers, state);
        ToAssignedCrew(state);
    }

    static void ToActive<T>(T[] parts, Action<T> action) where T : Component
    {
        foreach (var part in parts)
            if (part != null && part.Object.ActiveInScene)
                action(part);
    }
}
