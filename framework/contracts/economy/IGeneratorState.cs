namespace Vantor.Framework;

/// <summary>A phase in the life of a producer, and what the player may do with it then.</summary>
public interface IGeneratorState : IInjectable
{
    string generatorStateType { get; }
    bool canBuy { get; }
    bool canIncrementGeneratorUnit { get; }
    bool canCollect { get; }
    bool canAutomate { get; }
    /// <summary>0 to 1 through the running cycle.</summary>
    float progress { get; }
    void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState);
    void Exit(IGeneratorState? nextState);
    /// <summary>To be called when the producer's duration has changed.</summary>
    void RefreshTimer();
}

public interface IWaitToBuyState : IGeneratorState
{
}

public interface IProduceState : IGeneratorState
{
}

public interface IWaitToCollectState : IGeneratorState
{
}

public interface IAutoCollectState : IGeneratorState
{
}

public interface IProduceShortDurationState : IGeneratorState
{
}
