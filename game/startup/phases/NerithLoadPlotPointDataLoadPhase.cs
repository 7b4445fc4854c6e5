/*
 * Fetches the data asset of the current stage, fills the plot point provider from it and lets the
 * plot point service load. The stage id comes from the saved content, and the function given to
 * Initialize turns it into an asset reference. Await in the base class holds the phase open until
 * the asset has come.
 */
using Engine.Core;
using Vantor.Logging;

namespace Nerith;

/// <summary>Hands the stories of the current stage to the service that plays them.</summary>
public class NerithLoadPlotPointDataLoadPhase : WaitingLoadPhase
{
    IResolver _resolver;
    IPlotPointDataProvider _plotPointDataProvider;
    IActionService _actionService;
    IUserSavedData _userSavedData;
    IEntityResolver _entityResolver;
    Func<string, DataAssetAssetReference?>? _dataRetrieveFuncAssetRef;

    public override void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _plotPointDataProvider = resolver.Resolve<IPlotPointDataProvider>();
        _actionService = resolver.Resolve<IActionService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public void Initialize(Func<string, DataAssetAssetReference?> dataRetrieveFuncAssetRef) => _dataRetrieveFuncAssetRef = dataRetrieveFuncAssetRef;

    protected override void Begin()
    {
        // An unknown content or a missing stage id becomes an empty string, which is logged but
        // still looked up.
        var stageId = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)?.contentSavedData.currentStageId ?? "";
        if (stageId.Length == 0) VantorLog.LogError("currentStageId is IsNullOrEmpty.");
        // Without a reference nothing is awaited: the handler logs at once, and the phase
        // completes when Begin returns.
        if (_dataRetrieveFuncAssetRef!(stageId) is not { } reference) OnDatabaseLoaded(null);
        else Await(reference, OnDatabaseLoaded);

        void OnDatabaseLoaded(DataAsset? asset)
        {
            // Null, another asset type and an empty list all stop here, so
            // StorySequencesLoadedAction is not sent.
            if (asset is not SequenceDatabase { staticData: { Length: > 0 } entries })
            {
                VantorLog.Log($"No IPlotPointData associated with the IStage: {stageId}.");
                return;
            }
            foreach (var entry in entries.OfType<IPlotPointData>()) _plotPointDataProvider.AddData(entry);
            // The provider must be filled before this call, and listeners hear of it only
            // afterwards.
            _resolver.Resolve<IPlotPointService>().LoadPlotPoints();
            _actionService.Dispatch<StorySequencesLoadedAction>();
        }
    }

    public override void Cleanup()
    {
        _dataRetrieveFuncAssetRef = null;
        base.Cleanup();
    }
}
