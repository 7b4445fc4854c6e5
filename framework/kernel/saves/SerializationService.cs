using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Decides when the marked records are written, and which of them belong to one content only.</summary>
public class SerializationService : IService, IInjectable, ITimerListener, Preferences.IKeeper
{
    /// <summary>A virus scanner or a backup may make one or two passes fail.</summary>
    const int FailuresUntilTold = 3;

    ISerializer _serializer;
    ITimerService? _timerService;
    IActionService _actionService;
    ActionListeners? _listeners;
    IDataResolver _dataResolver;
    IUserSavedData _userSavedData;
    SerializedDataCache _serializedDataCache;
    ITimerSubscription? _timerSubscription;
    IContent? _content;
    long _serializationInterval = 500;
    /// <summary>The content that has paid the reward of a stage, but not left that stage yet. Saved like that, the reward could be taken again.</summary>
    IContent? _ascending;
    bool _isContentLoaded;
    bool _isPassAskedFor;
    bool _isInPass;
    bool _hasToldOfFailures;
    int _failuresSeen;
    bool _hasToldOfLoss;

    IFileSerializer? files => _serializer as IFileSerializer;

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
        _listeners = new ActionListeners(_actionService)
            .On<EnginePausedAction>(OnEnginePaused, 250)
            .On<EngineTerminatedAction>(OnEngineTerminated)
            .On<EntityAddedAction>(OnEntityAdded)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<AscensionCompleteStateAction>(OnAscensionComplete, int.MaxValue)
            .On<AdvanceStageStateAction>(OnAdvanceStage, 0)
            .On<PreClearContentAction>(OnPreClearContent, int.MaxValue)
            .On<EngineLateUpdatedAction>(OnFrameEnded, 0);
    }

    public void Cleanup()
    {
        WriteSilently();
        ReleasePreferences();
        _listeners?.Stop();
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

    void OnFrameEnded(EngineLateUpdatedAction action) => SaveIfAsked();

    public void SaveIfAsked()
    {
        if (_isPassAskedFor) OnTimerEnded(1);
    }

    public void OnTimerEnded(long count)
    {
        // A slow disk delays the next pass, never a frame.
        if (_serializer.isWriting) return;
        // A load may still fail, and must have written nothing then.
        if (_isContentLoaded && _ascending is null) SavePass();
    }

    void OnEnginePaused(EnginePausedAction action)
    {
        if (action.pauseStatus) SaveAndWait();
    }

    void OnEngineTerminated(EngineTerminatedAction action)
    {
        LeaveAscendedStage();
        SaveAndWait();
        // Whatever was loading can't fail any more.
        _isContentLoaded = true;
    }

    void OnAscensionComplete(AscensionCompleteStateAction action) => _ascending = action.content;

    /// <summary>Moves on to the next stage for a player who goes before that one is loaded: they will come back to it.</summary>
    void LeaveAscendedStage()
    {
        Guard(() => _ascending?.AdvanceStage(onlyAdvanceId: true));
        _ascending = null;
    }

    // The old stage's records have just gone; the new stage's id must not come later than that.
    void OnAdvanceStage(AdvanceStageStateAction action)
    {
        _ascending = null;
        SavePass();
    }

    /// <summary>Saves all records and the settings now, and waits for the disk. For what must not be lost: a purchase, a gift, an upload.</summary>
    /// <remarks>Call it when a change is complete, not from the middle of one.</remarks>
    /// <returns>Whether everything is on disk. What is not stays marked for the next pass.</returns>
    public bool SaveAndWait()
    {
        // The change is not complete before the next stage has begun, and that saves.
        if (_ascending is not null) return false;
        SavePass();
        Guard(_serializer.WaitForWrites);
        TellOfFailures();
        return files is null or { isClosed: false, failedPasses: 0 };
    }

    void SavePass()
    {
        // A listener of the announcements may ask for a pass itself.
        if (_isInPass)
        {
            Guard(_serializer.SerializeDirty);
            return;
        }
        _isInPass = true;
        Guard(() =>
        {
            var pre = _actionService.Get<PreSerializationAction>();
            pre.savedDatas = _serializer.dirtyData;
            _actionService.Dispatch(pre);
        });
        Guard(() =>
        {
            if (_content is not null && _serializer.hasDirtyData) _actionService.Dispatch<LogLastActiveTimeStateAction>();
        });
        Guard(WriteAndAnnounce);
        _isInPass = _isPassAskedFor = false;
        TellOfFailures();
    }

    void WriteAndAnnounce()
    {
        if (files is { } store)
        {
            store.SerializeDirty(Announce);
            return;
        }
        Guard(_serializer.SerializeDirty);
        Announce();

        void Announce()
        {
            var post = _actionService.Get<PostSerializationAction>();
            post.savedDatas = _serializer.dirtyData;
            _actionService.Dispatch(post);
        }
    }

    void WriteSilently()
    {
        Guard(_serializer.SerializeDirty);
        Guard(_serializer.WaitForWrites);
    }

    void Preferences.IKeeper.SaveSoon() => _isPassAskedFor = true;

    void Preferences.IKeeper.SaveNow()
    {
        if (_ascending is null) WriteSilently();
    }

    void ReleasePreferences()
    {
        if (Preferences.Keeper == this) Preferences.Keeper = null;
    }

    /// <summary>Tells of failures only once, until a pass has worked again.</summary>
    void TellOfFailures()
    {
        if (files is not { } store) return;
        if (_isContentLoaded && store.hasLostRecord && !_hasToldOfLoss)
        {
            _hasToldOfLoss = true;
            Trouble.Report(new Trouble(TroubleKind.RecordLost, store.folder));
        }
        var wasTold = _hasToldOfFailures;
        _hasToldOfFailures = store.failedPasses >= FailuresUntilTold;
        var isNew = store.failedPasses != _failuresSeen;
        _failuresSeen = store.failedPasses;
        if (!isNew || store.failedPasses == 0) return;
        var kind = Trouble.KindOf(store.lastFailure!, store.folder);
        if (kind == TroubleKind.DiskFull) Disk.MakeRoom();
        if (_hasToldOfFailures && !wasTold) Trouble.Report(new Trouble(kind, store.folder));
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

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        _isContentLoaded = true;
        // Not earlier: before the game is loaded, a swap of its files notes each step in the settings at once.
        if (files is not null) Preferences.Keeper = this;
        TellOfFailures();
    }

    void OnPreClearContent(PreClearContentAction action)
    {
        LeaveAscendedStage();
        _isContentLoaded = false;
    }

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

    /// <summary>Deletes the save folder with every second copy. The settings stay, and are written by themselves from now on.</summary>
    public void ResetUser()
    {
        _serializer.DeleteAll();
        ReleasePreferences();
    }

    /// <summary>After the files were exchanged, before a content is loaded: nothing of the old save is left to be written over them.</summary>
    public void ReloadAfterSwap()
    {
        files?.Forget();
        (_userSavedData as UserSavedData)?.Load();
        _serializedDataCache.Load();
    }
}
