namespace Vantor.Framework;

/// <summary>A modifier that can be switched on and off.</summary>
public interface IBoost : IModifier, IEntity
{
    IBoostSavedData boostSavedData { get; }
    bool isActive { get; }
    void Activate();
    void Deactivate();
}

public interface IBoostData : IModifierDataCollection, IEntityData, ISavedDataProvider
{
}

public interface IBoostSavedData : ISavedData
{
    bool isActive { get; }
    void Activate();
    void Deactivate();
}

/// <summary>A boost that ends on the game clock.</summary>
public interface ITimedBoost : IBoost
{
    ITimedBoostData timedBoostData { get; }
    ITimedBoostSavedData timedBoostSavedData { get; }
    /// <summary>Milliseconds, never below 0.</summary>
    long timeRemaining { get; }
}

public interface ITimedBoostData : IBoostData
{
    /// <summary>Milliseconds that one activation adds.</summary>
    long duration { get; }
    /// <summary>Milliseconds that may remain at most.</summary>
    long maxDuration { get; }
}

public interface ITimedBoostSavedData : IBoostSavedData
{
    /// <summary>Game time at which the boost ends; 0 while it is off.</summary>
    long timeCompleted { get; }
    void SetEndTime(long newEndTimestamp);
}
