/*
 * Holds one look of a room as data: its simulation template, animations and pictures.
 * LevelledGeneratorDataAsset lists these assets, and GeneratorUIDataAsset.PictureAt reads the
 * pictures of the first one.
 */
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>
/// T is contravariant, so a program written for a base type also serves where one for a derived
/// type is wanted.
/// </summary>
public interface ITrainingProgram<in T>
{
    void ApplyProgram(T parent);
}

public abstract class BaseProgramDataAsset<T> : DataAsset, ITrainingProgram<T>
{
    public abstract void ApplyProgram(T parent);
}

/// <summary>A look of a room: its template, and the pictures that stand for it on cards.</summary>
public class TrainingProgramDataAsset : BaseProgramDataAsset<Transform>
{
    [Data] Sprite? icon;
    [Data] Simulation? trainingSimulationPrefab;
    [Data] SceneObjectAssetReference trainingSimulationPrefabReference = new();
    /// <summary>
    /// Indexed by level. PictureAt clamps the level, so with three pictures level 5 shows index 2.
    /// </summary>
    [Data] Sprite[] generatorScreenSimulatorSprites = [];
    [Data] SimulationAnimations[] simulationAnimations = [];

    public Sprite? Icon => icon;
    public Simulation? Simulation => trainingSimulationPrefab;
    public SceneObjectAssetReference SimulationReference => trainingSimulationPrefabReference;
    public Sprite[] GeneratorScreenSimulatorSprites => generatorScreenSimulatorSprites;
    public SimulationAnimations[] GetSimulationAnimations => simulationAnimations;

    public override void ApplyProgram(Transform parent) { }
}

public class SimulationAnimations
{
    public Clip? collect, idle;
}
