using Engine.Core;
using Nerith.LoadingAnalytics;
using Platform;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Starts the game from the catalogues in the bundles, and is its source of records and stories.</summary>
public abstract class NerithStartupBase : Startup
{
    /// <summary>Runs of live events that get records ahead of their time: the program may stay open for weeks.</summary>
    const int ComingRuns = 8;

    [Data] DataAssetAssetReference _entitiesDatabaseAssetReference = new(), _sequenceDatabasesReference = new();

    protected IContent? _content;
    protected IStage? _stage;

    MonoContext? _context;
    IStaticData[]? globalData;
    bool hasSubscribed;
    ActionListeners? listeners;

    public EntitiesDatabasesAsset? _entitiesDatabasesAsset { get; set; }
    public SequenceDatabasesAsset? _sequenceDatabasesAsset { get; set; }

    /// <summary>Whether a content is loaded, and nothing is loading.</summary>
    public bool IsPlaying { get; protected set; }

    public override string mainGameContentId => NerithIdManager.MainGameContentId;
    public override List<string> contentIds => [.. _entitiesDatabases.Select(database => database?.contentDataAsset?.id).OfType<string>()];

    protected override IContext context => SceneContext;
    protected IContainer Container => SceneContext.container;
    protected NerithEntitiesDatabase?[] _entitiesDatabases => _entitiesDatabasesAsset?._entitiesDatabases ?? [];
    protected NerithEntitiesDatabase? _globalEntitiesDatabase => _entitiesDatabasesAsset?._globalEntitiesDatabase;

    MonoContext SceneContext => _context ??= Get<MonoContext>()!;

    protected override void HandleFirstFrame() => FirstStart();

    protected virtual void FirstStart()
    {
        globalData = null;
        // The first phases come before the one that binds the screen, and the screen must not go meanwhile.
        LoadingScreenManager.Instance?.SetFirstLoad(true);
        LoadingScreenManager.Instance?.AddLoadInProgress(LoadingScreenManager.StartupInProgressLoadKey);
        LoadingAnalyticsManager.Instance?.OnLoadingStart(mainGameContentId + "_startup");
        StartGame();
    }

    public override void SwitchContent(string contentId)
    {
        LoadingAnalyticsManager.Instance?.OnLoadingStart(contentId);
        base.SwitchContent(contentId);
    }

    public override void ClearLoadPhases()
    {
        IsPlaying = false;
        UnsubscribeActions();
        base.ClearLoadPhases();
    }

    public override void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        SubscribeActions();
        base.Load(onProgress, onComplete);
    }

    protected override bool ShowsAfter(ILoadPhase phase) => phase is NerithInitializeLoadingPanelLoadPhase { ComesIntoView: true };

    protected override void OnLoadComplete(IAsyncLoadable loadable)
    {
        IsPlaying = true;
        base.OnLoadComplete(loadable);
        LoadingAnalyticsManager.Instance?.OnLoadingEnd();
        var action = actionService.Get<ChangeStageCompleteAction>();
        action.Initialize(_content!);
        actionService.Dispatch(action);
    }

    /// <summary>Called when one of the catalogues could not be had from the bundles.</summary>
    public abstract void OnCatalogueMissing();

    protected virtual void SubscribeActions()
    {
        if (hasSubscribed)
        {
            NerithLog.LogError("SubscribeActions already subscribed");
            return;
        }
        hasSubscribed = true;
        listeners = new ActionListeners(actionService)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StageInitializedAction>(OnStageInitialized);
    }

    protected virtual void UnsubscribeActions()
    {
        hasSubscribed = false;
        listeners?.Stop();
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action) => _content = action.content;
    protected virtual void OnStageInitialized(StageInitializedAction action) => _stage = action.stage;

    /// <summary>Appends a phase to the list that is being built, and gives it for its parameters.</summary>
    protected T AddPhase<T>() where T : class, ILoadPhase
    {
        var phase = Container.Resolve<T>();
        AddLoadPhase(phase);
        return phase;
    }

    protected override void SetInitializationLoadPhases()
    {
        AddPhase<InitialiseAssetBundleManagerLoadPhase>();
        AddPhase<NerithInitializeLoadingPanelLoadPhase>().Initialize(mainGameContentId);
        AddPhase<InitialiseAssetBundleCatalogsLoadPhase>().Initialise(this, _entitiesDatabaseAssetReference, _sequenceDatabasesReference);
        AddPhase<InitialiseAssetBundleEventLoadPhase>();
        if (Container.CanResolve<CloudSavesLoadPhase>()) AddPhase<CloudSavesLoadPhase>();
        AddPhase<SerializerServiceLoadPhase>();
        AddPhase<NerithAppTrackingLoadPhase>();
        AddPhase<NerithInjectComponentsLoadPhase>().Initialize(SceneContext);
        base.SetInitializationLoadPhases();
    }

    /// <summary>A start always loads the main game, also for a player who left during an event.</summary>
    protected override void SetLoadContentLoadPhases(string? contentId) =>
        base.SetLoadContentLoadPhases(string.IsNullOrEmpty(contentId) ? mainGameContentId : contentId);

    protected virtual void SetPlotPointsLoadPhases() => AddPhase<NerithLoadPlotPointDataLoadPhase>().Initialize(GetSequenceDatabaseAssetReference);

    /// <summary>The records are made once for each start: what is cleared must be what was loaded, whatever the date by then.</summary>
    protected override IStaticData[] GetGlobalData() => globalData ??= WithRuns(_globalEntitiesDatabase?.staticData ?? []);

    /// <summary>Each run of a live event has settings of its own, copied from the authored ones.</summary>
    static IStaticData[] WithRuns(IStaticData[] authored)
    {
        var runs = LiveEventPlan.Current.RunsAround(QvNetServerTime.Instance?.ServerTime ?? ServerTime.Current.Now, ComingRuns);
        return [.. authored, .. authored.OfType<EventSettingsData>().SelectMany(settings => runs.Select(run => settings.ForRun(run.Suffix)))];
    }

    protected override IStaticData[] GetContentData(string contentId)
    {
        if (Array.Find(_entitiesDatabases, database => database?.contentDataAsset?.id == contentId) is { } found) return found.staticData;
        NerithLog.LogError($"No static data found for content id: {contentId}");
        return [];
    }

    public virtual DataAssetAssetReference? GetSequenceDatabaseAssetReference(string stageId)
    {
        if (_sequenceDatabasesAsset is not { } catalogue) return null;
        if (catalogue.SequenceDatabaseAssetReferenceDictionary.TryGetValue(stageId, out var reference)) return reference;
        if (_content is not IEventContent)
        {
            NerithLog.LogError($"No sequence database found for stageid: {stageId}", LogLevel.Warning);
            return null;
        }
        if (Container.Resolve<IEventService>().GetEventSettings(_content.instanceId)?.eventSettingsData.eventThemeId is not { } theme) return null;
        if (catalogue.EventSequenceDatabaseReferenceDictionary.TryGetValue(theme, out reference)) return reference;
        NerithLog.LogError($"No event sequence database found in database with event theme id: {theme}", LogLevel.Warning);
        return null;
    }

    /// <summary>The triggers of a stage's stories; null when it has none.</summary>
    public BasePlotPointActivationConditionDataAsset[]? GetSequenceActivationConditionAssets(string stageId) =>
        (GetSequenceDatabaseAssetReference(stageId)?.LoadAsset() as SequenceDatabase)?.activationConditions;
}
