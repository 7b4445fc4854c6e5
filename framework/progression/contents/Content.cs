/*
 * Keeps a campaign running: it loads the stage named by the save record and replaces it when the
 * player advances. Inject has to run before Initialize, which already reads the record and uses
 * the services. Progress is kept in _contentSavedData.currentStageId, while _currentStage is the
 * loaded entity and, as long as it is set, decides what currentStageId returns. First start and
 * advancing are carried out by state actions dispatched through the action service. Cleanup ends
 * the stage and then drops the references that Inject has set.
 */
namespace Vantor.Implementation;

/// <summary>A campaign. It holds the stage being played and moves the player from one to the next.</summary>
public class Content(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IContent
{
    protected IContentData? _contentData;
    protected IContentSavedData _contentSavedData;
    protected IStage? _currentStage;
    protected IActionService _actionService;
    protected IEntityLoaderService _entityLoaderService;
    protected IDataResolver _dataResolver;
    protected ISerializer _serializer;
    protected SerializationService _serializationService;

    public virtual IContentData contentData => _contentData!;
    public virtual IContentSavedData contentSavedData => _contentSavedData;
    public virtual IStage? currentStage => _currentStage;

    /// <summary>
    /// Null on the last stage, and also when the current id isn't in the list. With three stages,
    /// index 1 gives stageIds[2] and index 2 gives null.
    /// </summary>
    public virtual string? nextStageId
    {
        get
        {
            var index = currentStageIndex;
            return index >= 0 && index + 1 < _contentData!.stageIds.Length ? _contentData.stageIds[index + 1] : null;
        }
    }

    /// <summary>
    /// -1 before Inject and after Cleanup, when there is no data, and for an id that the data
    /// doesn't list.
    /// </summary>
    public virtual int currentStageIndex => _contentData == null ? -1 : Array.IndexOf(_contentData.stageIds, currentStageId);

    /// <summary>
    /// The loaded stage wins over the saved id. After an advance without reload the record is
    /// therefore one stage ahead of what this returns, until EndStage clears _currentStage.
    /// </summary>
    public virtual string? currentStageId
    {
        get
        {
            if (_currentStage != null)
                return _currentStage.staticDataId;
            if (!string.IsNullOrEmpty(_contentSavedData.currentStageId))
                return _contentSavedData.currentStageId;
            if (_contentData!.stageIds.Length > 0)
                return _contentData.stageIds[0];
            VantorLog.LogException(new DataException("This contentData <b>" + _contentData.id + "</b> contains no stageIds."));
            return null;
        }
    }

    public override void Inject(IResolver resolver)
    {
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _actionService = resolver.Resolve<IActionService>();
        _dataResolver = resolver.Resolve<IDataResolver>();
        _serializer = resolver.Resolve<ISerializer>();
        _serializationService = resolver.Resolve<SerializationService>();
        _contentData = resolver.Resolve<IContentData>(_staticDataId);
        _contentSavedData = resolver.Resolve<IContentSavedData>(_instanceId)!;
    }

    public override void Initialize()
    {
        // Has to come before BeginStage, which loads whatever stage the record names.
        if (_contentSavedData is { hasStarted: false, timeModified: 0 }) TakeStageFromOtherRecords();
        BeginStage();
        if (!_contentSavedData.hasStarted)
        {
            var begin = _actionService.Get<NewContentStateAction>();
            begin.Initialize(this);
            _actionService.Dispatch(begin, this);
        }
        var initialized = _actionService.Get<ContentInitializedAction>();
        initialized.content = this;
        _actionService.Dispatch(initialized);
        // Bound by the game, not by the framework.
        if (_actionService.Get<ContentPostInitializedAction>() is { } postInitialized)
        {
            postInitialized.content = this;
            _actionService.Dispatch(postInitialized);
        }
    }

    /// <summary>A content that has lost its own record goes on in the stage that still has one: the player leaves none behind.</summary>
    void TakeStageFromOtherRecords()
    {
        // Searches from the end, so the furthest stage with a record wins: with records for the
        // first and third of four stages, the third goes on. Without any, the content starts as a
        // new one.
        if (Array.FindLast(_contentData!.stageIds, HasRecord) is not { } stageId) return;
        VantorLog.LogWarning($"The record {_contentSavedData} has gone. {stageId} goes on, as that one's is still there.");
        // Also keeps Initialize from dispatching NewContentStateAction, which would grant the
        // initial currencies once more.
        _contentSavedData.hasStarted = true;
        _contentSavedData.currentStageId = stageId;

        // Only the success of the read counts; the record itself is discarded here.
        bool HasRecord(string id) => _serializer.Deserialize<StageSavedData>(_serializationService.GenerateContentSpecificSavedId(id), out _);
    }

    protected virtual void BeginStage()
    {
        // A stage that can't be loaded is accepted only while the record names none; otherwise
        // this throws.
        _currentStage = _entityLoaderService.LoadEntity<IStage, IStageData>(currentStageId ?? "");
        // Going on with another stage would mix the two.
        if (_currentStage is null && !string.IsNullOrEmpty(_contentSavedData.currentStageId))
            throw new InvalidDataException($"The record {_contentSavedData} is damaged or from a newer version: there is no stage \"{currentStageId}\".");
        SetAvailableCurrencies();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Needs the entity loader, so it has to run before the fields are cleared.
        EndStage();
        _contentData = null;
        _contentSavedData = null!;
        _actionService = null!;
        _entityLoaderService = null!;
        _dataResolver = null!;
        _serializer = null!;
        _serializationService = null!;
    }

    protected virtual void EndStage()
    {
        if (_currentStage != null)
            _entityLoaderService.UnloadEntity(_currentStage);
        _currentStage = null;
    }

    /// <summary>
    /// Start and end follow at once, with a score of 0. A subclass whose score comes later
    /// overrides this and leaves EndAscension to be called then.
    /// </summary>
    public virtual void BeginAscension()
    {
        StartAscension();
        EndAscension(0);
    }

    protected void StartAscension()
    {
        var start = _actionService.Get<AscensionStartAction>();
        start.content = this;
        _actionService.Dispatch(start, this);
    }

    /// <summary>
    /// Pays the rewards and leaves the stage loaded; moving on is left to AdvanceStage.
    /// </summary>
    public virtual void EndAscension(double ascensionScore)
    {
        var complete = _actionService.Get<AscensionCompleteStateAction>();
        complete.Initialize(this, ascensionScore);
        _actionService.Dispatch(complete, _currentStage!);
    }

    /// <summary>
    /// With onlyAdvanceId the record moves on but the old stage stays loaded.
    /// </summary>
    public void AdvanceStage(bool onlyAdvanceId)
    {
        if (onlyAdvanceId)
            AdvanceStageWithoutReload();
        else
            AdvanceStage();
    }

    public virtual void AdvanceStage()
    {
        // The order matters: the action clears the records of the stage still loaded, EndStage
        // unloads it, and only then does currentStageId fall back to the saved id that BeginStage
        // loads. On the last stage that id doesn't change, so the same stage is loaded again.
        AdvanceStageWithoutReload();
        EndStage();
        BeginStage();
    }

    protected virtual void AdvanceStageWithoutReload()
    {
        var advance = _actionService.Get<AdvanceStageStateAction>();
        advance.Initialize(this);
        _actionService.Dispatch(advance);
    }

    /// <summary>Currencies that earlier stages made available stay so.</summary>
    protected virtual void SetAvailableCurrencies()
    {
        // Index 2 takes the first three stages, the current one included; index -1 takes none. A
        // stage whose data isn't found adds nothing.
        var currencyIds = _contentData!.stageIds.Take(currentStageIndex + 1)
            .SelectMany(stageId => _dataResolver.Resolve<IStageData>(stageId)?.availableCurrencyIds ?? []);
        // Applied without a dispatch: nobody needs to hear of what was so before.
        var available = _actionService.Get<SetAvailableCurrenciesStateAction>();
        available.Initialize([.. currencyIds], true);
        available.Apply();
    }
}
