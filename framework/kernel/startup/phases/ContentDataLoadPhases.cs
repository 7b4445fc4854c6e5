/*
 * Loads or clears the authored records of the current content through the data loader service. The
 * caller passes a retrieval function to Initialize; Load then calls Run, which works out the
 * content's id, fetches its records and hands them to the subclass's ProcessData. If no records
 * are found, loading falls back to the main game, while clearing only logs an error.
 */
namespace Vantor.Implementation;

/// <summary>Works on the authored records of the content that is current.</summary>
public abstract class BaseContentDataLoadPhase : LoadPhase, IContentDataLoadPhase
{
    Func<string, IStaticData[]>? _staticDataRetrievalFunc;
    protected IDataLoaderService _dataLoaderService;
    protected IEventService _eventService;
    protected IActionService _actionService;
    protected IUserSavedData _userSavedData;

    public override void Inject(IResolver resolver)
    {
        _dataLoaderService = resolver.Resolve<IDataLoaderService>();
        _eventService = resolver.Resolve<IEventService>();
        _actionService = resolver.Resolve<IActionService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    public virtual void Initialize(Func<string, IStaticData[]> staticDataRetrievalFunc) => _staticDataRetrievalFunc = staticDataRetrievalFunc;
    public override void Cleanup() => _staticDataRetrievalFunc = null;

    protected override void Run() => TryProcessCurrentContent();

    protected bool TryProcessCurrentContent()
    {
        var contentInstanceId = _userSavedData.contentInstanceId;
        // An event's instance has an id of its own, from which the service gives the id of its
        // content. On null the instance id is itself the content id.
        var contentId = _eventService.GetEventContentId(contentInstanceId) ?? contentInstanceId;
        // A missing function, a null result and an empty array all count as failure and lead to
        // the error below.
        if (_staticDataRetrievalFunc?.Invoke(contentId) is { Length: > 0 } staticData)
        {
            ProcessData(staticData);
            return true;
        }
        VantorLog.LogError("Could not load/unload content id: " + contentId);
        return false;
    }

    protected abstract void ProcessData(IStaticData[] staticData);
}

public class LoadContentDataLoadPhase : BaseContentDataLoadPhase, ILoadContentDataLoadPhase
{
    IResolver _resolver;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver;
    }

    protected override void Run()
    {
        var mainGameContentId = _resolver.Resolve<IStartup>().mainGameContentId;
        // Stops on success, and also when the main game itself was the content that failed, since
        // there is nothing further to fall back to.
        if (TryProcessCurrentContent() || _userSavedData.contentInstanceId == mainGameContentId) return;
        // A content that is no longer shipped: the player goes on in the main game.
        var action = _actionService.Get<SetContentStateAction>();
        action.Initialize(mainGameContentId);
        _actionService.Dispatch(action);
        // Reads contentInstanceId afresh, so the dispatch above must have changed the saved data
        // by now. A second failure is only logged.
        TryProcessCurrentContent();
    }

    protected override void ProcessData(IStaticData[] staticData) => _dataLoaderService.LoadData(staticData);
}

public class ClearContentDataLoadPhase : BaseContentDataLoadPhase, IClearContentDataLoadPhase
{
    protected override void ProcessData(IStaticData[] staticData) => _dataLoaderService.ClearData(staticData);
}
