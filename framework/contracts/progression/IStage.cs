using Engine.Core;

namespace Vantor.Framework;

/// <summary>An episode of a content: its generators and its goal slots.</summary>
public interface IStage : IEntity, IInjectable, IModifiable
{
    IGeneratorEntity[] generatorEntities { get; }
    IStageData stageData { get; }
    IStageSavedData stageSavedData { get; }
    bool CanAscend { get; }
    /// <summary>The present goal of each slot, null where its sequence is finished.</summary>
    IGoal?[] activeGoals { get; }
    void ClaimGoal(IGoal goal);
}

public interface IStageData : IEntityData, IStaticData, IModifiableData, ISavedDataProvider
{
    CurrencyAmount[] startingCurrencyAmounts { get; }
    string[] availableCurrencyIds { get; }
    string[] generatorEntityIds { get; }
    GoalDataSequence[] goalDataSequences { get; }
    int numberOfGoalsRequired { get; }
    string ascensionRewardId { get; }
}

public interface IStageSavedData : ISavedData, IInjectable
{
    bool hasStarted { get; }
    /// <summary>For each goal slot how many of its goals were claimed.</summary>
    int[] activeGoalIndices { get; }
    /// <summary>The episode could be ended at some time: an update that asks for more goals takes that from nobody.</summary>
    bool couldAscend { get; }
    void BeginStage();
    void Ascend();
    int GetNumberOfCompletedGoals();
    void ClaimGoal(int slotIndex);
    void AllowAscension();
}

public interface IStageDataAsset<out T> : IGuidReferenceableAsset<T> where T : IStageData
{
}

/// <summary>The goals of one slot, in the order of play.</summary>
public class GoalDataSequence
{
    [Data, GuidReference(typeof(IGoalData))] string[] _goalIds = [];

    public GoalDataSequence()
    {
    }

    public GoalDataSequence(params string[] goalIds) => _goalIds = goalIds;

    public string[] goalIds => _goalIds;
}
