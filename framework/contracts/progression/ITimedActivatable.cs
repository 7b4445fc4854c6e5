/*
 * Describes an activatable that wraps another one and limits how long it runs. The authored record
 * names the wrapped activatable by id and gives the length of the window. The saved record holds
 * the moment the window ends and whether it is over.
 */
namespace Vantor.Framework;

/// <summary>Opens one window of time in which another activatable is active.</summary>
public interface ITimedActivatable : IActivatable, ITimerListener
{
    IActivatable? activatable { get; }
    ITimedActivatableData timedActivatableData { get; }
    ITimedActivatableSavedData timedActivatableSavedData { get; }
    /// <summary>Milliseconds.</summary>
    long timeRemaining { get; }
}

public interface ITimedActivatableData : IActivatableData, ISavedDataProvider
{
    bool defaultActive { get; }
    string activatableId { get; }
    /// <summary>Milliseconds.</summary>
    long duration { get; }
}

public interface ITimedActivatableSavedData : ISavedData
{
    long timeCompleted { get; }
    bool isComplete { get; }
    void SetEndTime(long newEndTimestamp);
    void Deactivate();
}

[Unused]
public interface ITimedActivatableDataAsset<out T> : IGuidReferenceableAsset<T> where T : ITimedActivatableData
{
}
