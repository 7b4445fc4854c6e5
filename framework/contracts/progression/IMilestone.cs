namespace Vantor.Framework;

/// <summary>A step of an event or track: an amount of one currency to gather.</summary>
public interface IMilestone : IActivatable
{
    IMilestoneData milestoneData { get; }
    IMilestoneSavedData milestoneSavedData { get; }
    double targetProgression { get; }
    double currentProgression { get; }
    /// <summary>0 to 1.</summary>
    double normalizedProgress { get; }
    /// <summary>Stays true once the target is reached: who uses the milestone remembers its completion.</summary>
    bool canClaim { get; }
    /// <summary>Begins at the saved progress or at the given one, whichever is larger.</summary>
    void Activate(double initialProgress);
}

public interface IMilestoneData : IActivatableData, ISavedDataProvider
{
    string currencyId { get; }
    double targetAmount { get; }
}

public interface IMilestoneSavedData : ISavedData, IInjectable
{
    double progression { get; }
    void Progress(double value);
    void SetProgression(double value);
    bool isActive { get; }
    void Activate();
    void Deactivate();
}

public interface IMilestoneDataAsset<out T> : IGuidReferenceableAsset<T> where T : IMilestoneData
{
}
