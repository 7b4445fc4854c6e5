namespace Vantor.Framework;

public interface IGoal : IActivatable
{
    IGoalData goalData { get; }
    IGoalSavedData goalSavedData { get; }
    double currentProgression { get; }
    /// <summary>The target that the goal would ask for now; the saved record holds the one that was fixed.</summary>
    double targetProgression { get; }
    /// <summary>0 to 1.</summary>
    double normalizedProgress { get; }
    bool canClaim { get; }
}

/// <summary>A goal whose target is worked out when it is first activated.</summary>
public interface IDynamicGoal : IGoal
{
}

public interface IGoalData : IActivatableData, ISavedDataProvider
{
    string rewardId { get; }
    double amount { get; }
}

public interface IDynamicGoalData : IGoalData
{
    /// <summary>Milliseconds.</summary>
    long duration { get; }
}

public interface IGoalSavedData : ISavedData, IInjectable
{
    double progression { get; }
    double targetProgression { get; }
    bool canClaim { get; }
    bool claimed { get; }
    double normalizedProgress { get; }
    void Progress(double value);
    void SetProgression(double value);
    void SetTargetProgression(double targetProgression);
    void Claim();
    void Ascend();
}

public interface IGoalDataAsset<out T> : IGuidReferenceableAsset<T> where T : IGoalData
{
}
