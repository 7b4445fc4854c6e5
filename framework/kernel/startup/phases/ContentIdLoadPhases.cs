/*
 * Changes which content is current, and clears saved event data, by dispatching state actions; the
 * phases themselves write nothing to the save. SetContentIdLoadPhase needs Initialize before each
 * Load, because its Cleanup drops the id to load. The other two need no preparation beyond Inject.
 */
namespace Vantor.Implementation;

/// <summary>Makes a content the current one; for an event that is over, the main game.</summary>
public class SetContentIdLoadPhase : LoadPhase, ISetContentIdLoadPhase
{
    string _contentIdToLoad;
    string _mainGameContentId;
    IActionService _actionService;
    IEventService _eventService;

    public override void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _eventService = resolver.Resolve<IEventService>();
    }

    public virtual void Initialize(string contentIdToLoad, string mainGameContentId)
    {
        _contentIdToLoad = contentIdToLoad;
        _mainGameContentId = mainGameContentId;
    }

    public override void Cleanup() => _contentIdToLoad = null!;

    protected override void Run()
    {
        // Without settings for this id the comparison is null == true, which is false, so the id
        // is kept. Only an event marked as complete is exchanged for the main game.
        if (_eventService.GetEventSettings(_contentIdToLoad)?.eventSettingsSavedData.isComplete == true) _contentIdToLoad = _mainGameContentId;
        var action = _actionService.Get<SetContentStateAction>();
        // The action is filled before it is dispatched, as its handlers read the id from it.
        action.Initialize(_contentIdToLoad);
        _actionService.Dispatch(action);
    }
}

public class ClearContentIdLoadPhase : LoadPhase, IClearContentIdLoadPhase
{
    IActionService _actionService;

    public override void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();
    protected override void Run() => _actionService.Dispatch<ClearContentIdStateAction>();
}

/// <summary>Deletes what was saved in events that are over.</summary>
public class ProcessEventsSavedDataLoadPhase : LoadPhase, IProcessEventsSavedDataLoadPhase
{
    IActionService _actionService;

    public override void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();
    protected override void Run() => _actionService.Dispatch<ClearEventsSavedDataStateAction>();
}
