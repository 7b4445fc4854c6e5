/*
 * Announces what happens to the program as a whole: time away, saving, and the engine's updates,
 * pauses and end. The offline and saving classes keep the one-type list of BaseAction, so each is
 * dispatched as its own class only, while every engine action is also dispatched as EngineAction.
 * A reset clears what an action carries, so a listener that needs it later has to keep it itself.
 */
namespace Vantor.Framework;

public abstract class OfflineAction : BaseAction
{
    /// <summary>The listeners whose time ended while the player was away.</summary>
    public ITimerListener[] timerListeners { get; set; }

    public override void ResetAction() => timerListeners = null!;
}

public class OfflineProgressStartAction : OfflineAction
{
    /// <summary>In milliseconds.</summary>
    public long timeOffline { get; set; }

    public override void ResetAction()
    {
        // Drops the listener array held by OfflineAction, which this override would otherwise
        // leave in place.
        base.ResetAction();
        timeOffline = 0;
    }
}

public class OfflineProgressEndAction : OfflineAction
{
    /// <summary>In milliseconds.</summary>
    public long timeOffline { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        timeOffline = 0;
    }
}

public abstract class SerializationAction : BaseAction
{
    public ISavedData[] savedDatas { get; set; }

    public override void ResetAction() => savedDatas = null!;
}

public class PreSerializationAction : SerializationAction;

/// <summary>Names the records that are still unwritten: none after a complete pass.</summary>
public class PostSerializationAction : SerializationAction;

public abstract class EngineAction : BaseAction
{
    /// <summary>
    /// GetType is the runtime class, so one constructor serves all subclasses: an
    /// EngineUpdatedAction gets [EngineAction, EngineUpdatedAction], with the shared type first.
    /// </summary>
    protected EngineAction() => _typesToDispatchAs = [typeof(EngineAction), GetType()];

    /// <summary>
    /// Made abstract again, so that a concrete subclass must supply a reset and can't silently
    /// inherit the empty one.
    /// </summary>
    public abstract override void ResetAction();
}

public class EngineUpdatedAction : EngineAction
{
    public float deltaTime { get; set; }
    public float unscaledDeltaTime { get; set; }

    public override void ResetAction() => deltaTime = unscaledDeltaTime = 0;
}

public class EngineLateUpdatedAction : EngineAction
{
    public float deltaTime { get; set; }
    public float unscaledDeltaTime { get; set; }

    public override void ResetAction() => deltaTime = unscaledDeltaTime = 0;
}

public class EngineFixedUpdatedAction : EngineAction
{
    public float fixedDeltaTime { get; set; }

    public override void ResetAction() => fixedDeltaTime = 0;
}

public class EnginePausedAction : EngineAction
{
    /// <summary>True when pausing, false when resuming.</summary>
    public bool pauseStatus { get; set; }

    public override void ResetAction() => pauseStatus = false;
}

public class EngineTerminatedAction : EngineAction
{
    public override void ResetAction() { }
}
