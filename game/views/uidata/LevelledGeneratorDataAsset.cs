using Engine.Core;

namespace Nerith;

public class LevelledGeneratorData : BaseUIData
{
    [Data] string id = "";

    public override string Id => id;
}

/// <summary>The looks of one room, from its lowest level up.</summary>
public class LevelledGeneratorDataAsset : BaseUIDataAsset<LevelledGeneratorData>
{
    [Data] string id = "";
    public TrainingProgramDataAsset[] trainingPrograms = [];

    public override string Id => id;

    /// <summary>The last one also serves every level behind it.</summary>
    public TrainingProgramDataAsset? GetTrainingProgram(int level) => trainingPrograms.ElementAtOrDefault(Math.Min(level, trainingPrograms.Length - 1));
}
