namespace Vantor.Implementation;

/// <summary>Decides when the marked records are written, and which of them belong to one content only.</summary>
public class SerializationService : IService, IInjectable, ITimerListener
{
    ISerializer _serializer;
    ITimerService? _timerService;
    IActionService _actionService;
    IDataResolver _dataResolver;
    IUserSavedData _userSavedData;
    SerializedDataCache _serializedDataCache;
    ITimerSubscription? _timerSubscription;
    IContent? _content;
    long _serializationInterval = 500;

    public long SerializationInterval => _serializationInterval;
    public ITimerSubscription? timerSubscription => _timerSubscription;

    public void Inject(IResolver resolver)
    {
        _serializer = resolver.Resolve<ISerializer>();
        _timerService = resolver.Resolve<ITimerService>();
        _actionService = resolver.Resolve<IActionService>();
        _dataResolver = resolver.Resolve<IDataResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _serializedDataCache = resolver.Resolve<SerializedDataCache>();
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        SubscribeTimer();
        _actionService.Subscribe<EnginePausedAction>(OnEnginePaused, 250);
        _actionService.Subscribe<EngineTerminatedAction>(OnEngineTerminated);
        _actionService.Subscribe<EntityAddedAction>(OnEntityAdded);
        _actionService.Subscribe<ContentInitializedAction>(OnContentInitialized);
        _actionService.Subscribe<AdvanceStageStateAction>(OnAdvanceStage, 0);
    }

    public void Cleanup()
    {
        Guard(_serializer.SerializeDirty);
        Guard(_serializer.WaitForWrites);
        _actionService.Unsubscribe<EnginePausedAction>(OnEnginePaused);
        _actionService.Unsubscribe<EngineTerminatedAction>(OnEngineTerminated);
        _actionService.Unsubscribe<EntityAddedAction>(OnEntityAdded);
        _actionService.Unsubscribe<ContentInitializedAction>(OnContentInitialized);
        _actionService.Unsubscribe<AdvanceStageStateAction>(OnAdvanceStage);
        _timerService?.Unsubscribe(this);
        _serializer = null!;
        _timerService = null;
        _actionService = null!;
        _dataResolver = null!;
        _userSavedData = null!;
        _serializedDataCache = null!;
        _timerSubscription = null;
        _content = null;
    }

    /// <param name="milliseconds">Between two passes; counted from now.</param>
    public void SetSerializationInterval(long milliseconds)
    {
        _serializationInterval = milliseconds;
        SubscribeTimer();
    }

    void SubscribeTimer()
    {
        if (_timerService is null) return;
        _timerService.Unsubscribe(this);
        // After all other timers of a frame.
        _timerSubscription = new TimerSubscription(_serializationInterval, loop: true, priority: 0);
        _timerService.Subscribe(this);
    }

    public void UpdateProgression(float progression) { }

    public void OnTimerEnded(long count)
    {
        // A slow disk delays the next pass, never a frame.
        if (!_serializer.isWriting) SavePass();
    }

    void OnEnginePaused(EnginePausedAction action)
    {
        if (action.pauseStatus) SaveAndWait();
    }

    void OnEngineTerminated(EngineTerminatedAction action) => SaveAndWait();

    // The old stage's records have just gone; the new stage's id must not come later than that.
    void OnAdvanceStage(AdvanceStageStateAction action) => SavePass();

    void SaveAndWait()
    {
        SavePass();
        Guard(_serializer.WaitForWrites);
    }

    void SavePass()
    {
        var pre = _actionService.Get<PreSerializationAction>();
        pre.savedDatas = _serializer.dirtyData;
        _actionService.Dispatch(pre);

        if (_content is not null && _serializer.hasDirtyData) _actionService.Dispatch<LogLastActiveTimeStateAction>();
        Guard(_serializer.SerializeDirty);

        var post = _actionService.Get<PostSerializationAction>();
        post.savedDatas = _serializer.dirtyData;
        _actionService.Dispatch(post);
    }

    /// <summary>A full disk must not stop the clock, the pause or the quit that asked for the pass. The next one tries again.</summary>
    static void Guard(Action write)
    {
        try
        {
            write();
        }
        catch (Exception failure)
        {
            VantorLog.LogException(failure);
        }
    }

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;

    void OnEntityAdded(EntityAddedAction action)
    {
        var entity = action.entity;
        if (_dataResolver.CanResolve<ISavedDataProvider>(entity.staticDataId) &&
            _dataResolver.Resolve<ISavedDataProvider>(entity.staticDataId) is { isContentSpecific: true })
            _serializedDataCache.TryAdd(_userSavedData.contentInstanceId, GenerateContentSpecificSavedId(entity.instanceId));
    }

    public string GenerateContentSpecificSavedId(string instanceId)
    {
        if (_userSavedData.contentInstanceId is { } contentInstanceId) return $"{contentInstanceId}_{instanceId}";
        VantorLog.LogException(new NullReferenceException("Cannot GenerateContentSpecificSavedId as the current contentInstanceId is null."));
        return "";
    }

    public void DeleteContentSpecificSavedData(string contentInstanceId)
    {
        if (string.IsNullOrEmpty(contentInstanceId))
            VantorLog.LogException(new NullReferenceException("contentId passed into DeleteContentSpecificSavedData is empty or null."));
        else if (contentInstanceId == _userSavedData.contentInstanceId)
            VantorLog.LogException(new InvalidOperationException("Cannot delete content specific ISavedData in the current IContent."));
        else
            _serializedDataCache.TryDelete(contentInstanceId);
    }

    public void ResetUser() => _serializer.DeleteAll();
}
