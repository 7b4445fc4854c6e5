/*
 * Feeds the framework's start-up with records from databases set in the scene, and adds the scene
 * injection and story phases to its load sequences. Lookups go by id: content records by content
 * id, story records by stage id. The phases come from the container, where SimpleInstaller binds
 * them, and are initialized each time they are added, because their Cleanup drops what Initialize
 * gave them.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Starts the game from databases that the scene names.</summary>
[Unused]
public class SimpleStartup : Startup
{
    [Data] string _mainGameContentId = "";
    /// <summary>The records of each content.</summary>
    [Data] SimpleEntitiesDatabase[] _entitiesDatabases = [];
    /// <summary>The records that all contents share.</summary>
    [Data] SimpleEntitiesDatabase? _globalEntitiesDatabase;
    /// <summary>Shows the stories; without one they are passed over.</summary>
    [Data] Component? _plotPointController;
    /// <summary>The stories of each stage that has any.</summary>
    [Data] SimplePlotPointDatabase[] _plotPointDatabases = [];

    MonoContext? _context;

    public override string mainGameContentId => _mainGameContentId;
    /// <summary>
    /// Null when the field is empty or its component is no IPlotPointController; SimpleInstaller
    /// then binds its dummy.
    /// </summary>
    public virtual IPlotPointController? plotPointController => _plotPointController as IPlotPointController;
    protected override IContext context => sceneContext;
    protected MonoContext sceneContext => _context ??= Get<MonoContext>()!;

    /// <summary>
    /// Databases without a content asset are left out, so an unfilled slot in the scene adds no id.
    /// </summary>
    public override List<string> contentIds => [.. _entitiesDatabases.Select(database => database.contentDataAsset?.data.id).OfType<string>()];

    protected override void HandleFirstFrame() => StartGame();

    protected override IStaticData[] GetGlobalData() => _globalEntitiesDatabase?.staticData ?? [];

    protected override IStaticData[] GetContentData(string contentId)
    {
        // The first database with this id wins. An unknown id is logged as an error and gives an
        // empty array, not null.
        if (Array.Find(_entitiesDatabases, database => database.contentDataAsset?.id == contentId) is { } database) return database.staticData;
        VantorLog.LogError($"No static data found for content id: {contentId}");
        return [];
    }

    /// <summary>
    /// A stage without stories is a normal case, so this gives an empty array and logs nothing,
    /// unlike GetContentData.
    /// </summary>
    protected virtual IStaticData[] GetPlotPointData(string stageId) =>
        Array.Find(_plotPointDatabases, database => database.sequenceCollection is not null && database.associatedStageId == stageId)?.staticData ?? [];

    protected override void SetInitializationLoadPhases()
    {
        var injectComponents = context.container.Resolve<InjectComponentsLoadPhase>();
        injectComponents.Initialize(sceneContext);
        // Added before the base adds its own phases, so the scene's components are queued for
        // their services first.
        AddLoadPhase(injectComponents);
        base.SetInitializationLoadPhases();
    }

    protected override void SetLoadContentLoadPhases(string? contentId)
    {
        base.SetLoadContentLoadPhases(contentId);
        // Added after the base phases, here and on a stage switch, because the story phase reads
        // the current stage from the content's saved data.
        AddPlotPointLoadPhase();
    }

    protected override void SetSwitchStageLoadPhases()
    {
        base.SetSwitchStageLoadPhases();
        AddPlotPointLoadPhase();
    }

    void AddPlotPointLoadPhase()
    {
        var loadPlotPointData = context.container.Resolve<LoadPlotPointDataLoadPhase>();
        // Passes the method itself, not its result: the stage id is known only when the phase
        // runs.
        loadPlotPointData.Initialize(GetPlotPointData);
        AddLoadPhase(loadPlotPointData);
    }
}
