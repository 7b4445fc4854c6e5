/*
 * Looks up the current stage of the player's content, fetches that stage's records through a given
 * function and puts them into the provider. It does all this within Load, so progress goes
 * straight to 1 and completion follows in the same call. Inject and Initialize come before Load;
 * Cleanup drops the function, so each new run needs Initialize again.
 */
namespace Vantor.Implementation;

/// <summary>Gives the stories of the current stage to the service, then tells that they are there.</summary>
[Unused]
public class LoadPlotPointDataLoadPhase : ILoadPhase
{
    IPlotPointDataProvider _plotPointDataProvider;
    IPlotPointService _plotPointService;
    IActionService _actionService;
    IUserSavedData _userSavedData;
    IEntityResolver _entityResolver;
    Func<string, IStaticData[]>? _dataRetrieveFunc;

    public void Inject(IResolver resolver)
    {
        _plotPointDataProvider = resolver.Resolve<IPlotPointDataProvider>();
        _plotPointService = resolver.Resolve<IPlotPointService>();
        _actionService = resolver.Resolve<IActionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    /// <param name="dataRetrieveFunc">Gives the records of a stage by its id.</param>
    public void Initialize(Func<string, IStaticData[]> dataRetrieveFunc) => _dataRetrieveFunc = dataRetrieveFunc;

    public void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        // Unresolved content and a missing stage id both become an empty string, which is logged
        // and then looked up like any other id.
        var stageId = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)?.contentSavedData.currentStageId ?? "";
        if (stageId == "") VantorLog.LogError("currentStageId is IsNullOrEmpty.");
        var records = _dataRetrieveFunc?.Invoke(stageId) ?? [];
        if (records.Length > 0)
        {
            // The order matters: the provider is filled before the service loads, and the action
            // goes out last, so its listeners find both done.
            foreach (var data in records.OfType<IPlotPointData>()) _plotPointDataProvider.AddData(data);
            _plotPointService.LoadPlotPoints();
            _actionService.Dispatch<PlotPointsLoadedAction>();
        }
        else VantorLog.Log($"No IPlotPointData associated with the IStage: {stageId}.");
        // Reached with or without records, so a stage without stories does not hold up the
        // sequence.
        onProgress?.Invoke(this, 1);
        onComplete?.Invoke(this);
    }

    public void CancelLoad() { }
    public void Cleanup() => _dataRetrieveFunc = null;
}
