/*
 * Loads or clears the records that belong to no single content, through the data loader service.
 * The caller gives a retrieval function to Initialize, Load runs it, and the subclass's
 * ProcessData decides whether the records are loaded or cleared. Cleanup drops the function, so it
 * has to be given again before the next load.
 */
namespace Vantor.Implementation;

public abstract class BaseGlobalDataLoadPhase : LoadPhase, IGlobalDataLoadPhase
{
    Func<IStaticData[]>? _staticDataRetrievalFunc;
    protected IDataLoaderService _dataLoaderService;

    public override void Inject(IResolver resolver) => _dataLoaderService = resolver.Resolve<IDataLoaderService>();
    public virtual void Initialize(Func<IStaticData[]> staticDataRetrievalFunc) => _staticDataRetrievalFunc = staticDataRetrievalFunc;
    public override void Cleanup() => _staticDataRetrievalFunc = null;

    protected override void Run()
    {
        // No function, a null result and an empty array are treated alike: a warning is logged and
        // the phase still completes.
        if (_staticDataRetrievalFunc?.Invoke() is { Length: > 0 } staticData) ProcessData(staticData);
        else VantorLog.LogWarning("No global data loaded in IGlobalDataLoadPhase. If you do not use global data you can safely remove this load phase.");
    }

    protected abstract void ProcessData(IStaticData[] staticData);
}

public class LoadGlobalDataLoadPhase : BaseGlobalDataLoadPhase, ILoadGlobalDataLoadPhase
{
    protected override void ProcessData(IStaticData[] staticData) => _dataLoaderService.LoadData(staticData);
}

public class ClearGlobalDataLoadPhase : BaseGlobalDataLoadPhase, IClearGlobalDataLoadPhase
{
    protected override void ProcessData(IStaticData[] staticData) => _dataLoaderService.ClearData(staticData);
}
