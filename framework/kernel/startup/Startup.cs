using System.Collections;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Loads the game, and every later change of what is loaded, as a list of phases.</summary>
/// <remarks>Only one list runs at a time. What is asked for meanwhile waits its turn, and builds its list when that comes.</remarks>
public abstract class Startup : PhaseLoader, IStartup
{
    /// <summary>Seconds without any progress after which a load is given up.</summary>
    const double Patience = 60;

    readonly Queue<Action> _waiting = [];
    bool _isLoading;
    bool _hasFailed;
    Routine? _watch;
    double _stoodStill;
    ILoadPhase? _runningPhase;

    /// <summary>Whether the load waits for the player, and may stand still for any time.</summary>
    protected virtual bool isWaitingForPlayer => false;

    public abstract string mainGameContentId { get; }
    public abstract List<string> contentIds { get; }
    protected abstract IContext context { get; }
    protected virtual IActionService actionService => context.container.Resolve<IActionService>();
    protected virtual IUserSavedData userSavedData => context.container.Resolve<IUserSavedData>();

    public virtual void StartGame() => Request(() =>
    {
        if (!OpenSave()) return;
        ClearLoadPhases();
        context.Bind();
        SetInitializationLoadPhases();
        SetLoadContentLoadPhases(null);
        Load(OnLoadProgress, OnLoadComplete);
    });

    /// <summary>Reads the save, before anything is bound. False ends the request: the player is asked, and "Try again" starts the game anew.</summary>
    protected bool OpenSave()
    {
        if ((context.installer as IVnMonoInstaller)?.OpenSave() is not { } unreadable) return true;
        _waiting.Clear();
        _isLoading = false;
        Trouble.Report(new Trouble(TroubleKind.SaveUnreadable, unreadable, StartGame));
        return false;
    }

    public virtual void ResetGame(bool resetUser) => Request(() =>
    {
        ClearLoadPhases();
        SetClearContentLoadPhases(mainGameContentId, resetUser);
        SetCleanupLoadPhases();
        Load(OnLoadProgress, _ =>
        {
            if (resetUser) context.container.Resolve<SerializationService>().ResetUser();
            Unbind();
            StartGame();
        });
    });

    public virtual void SwitchContent(string contentId) => Request(() =>
    {
        ClearLoadPhases();
        SetClearContentLoadPhases(contentId, true);
        SetLoadContentLoadPhases(contentId);
        Load(OnLoadProgress, OnLoadComplete);
    });

    public virtual void SwitchStage() => Request(() =>
    {
        ClearLoadPhases();
        SetSwitchStageLoadPhases();
        Load(OnLoadProgress, OnLoadComplete);
    });

    /// <summary>Runs an operation that ends in one <see cref="Load"/>, or keeps it until those before it have ended.</summary>
    protected void Request(Action operation)
    {
        _waiting.Enqueue(operation);
        RunNext();
    }

    /// <summary>Empties the container. What still waits was asked of a game that is gone.</summary>
    protected void Unbind()
    {
        _waiting.Clear();
        context.Unbind();
    }

    void RunNext()
    {
        if (_isLoading || _hasFailed || !_waiting.TryDequeue(out var operation)) return;
        _isLoading = true;
        try
        {
            operation();
        }
        catch (Exception failure)
        {
            FailLoad($"{failure}");
        }
    }

    public override void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete) => base.Load(onProgress, loader =>
    {
        _isLoading = false;
        try
        {
            onComplete?.Invoke(loader);
        }
        finally
        {
            RunNext();
        }
    });

    protected override void RunPhase(ILoadPhase phase, Action<IAsyncLoadable, float> onProgress, Action<IAsyncLoadable> onComplete)
    {
        _runningPhase = phase;
        _stoodStill = 0;
        if (_watch is null or { Done: true }) _watch = StartRoutine(WatchLoad());
        void Run() => phase.Load((loadable, progress) =>
        {
            _stoodStill = 0;
            onProgress(loadable, progress);
        }, onComplete);

        try
        {
            if (context.container.CanResolve<IActionService>() && actionService is ActionService bus) bus.RunGuarded(Run);
            else Run();
        }
        catch (Exception failure) when (phase is ISetContentIdLoadPhase or ILoadGlobalDataLoadPhase or ILoadContentDataLoadPhase
            or ILoadContentLoadPhase or IAdvanceStageLoadPhase)
        {
            // Any other phase can be left out; without one of these there is half a game.
            FailLoad($"{failure}");
        }
    }

    /// <summary>Ends a load that stands still: a phase whose routine has failed never says so.</summary>
    IEnumerator WatchLoad()
    {
        while (_isLoading && _stoodStill < Patience)
        {
            var before = Clock.RealNow;
            yield return null;
            // A computer that slept has not waited.
            _stoodStill = isWaitingForPlayer ? 0 : _stoodStill + Math.Min(Clock.RealNow - before, 1);
        }
        if (_isLoading) FailLoad($"{_runningPhase?.GetType().Name} has stood still for {Patience} seconds.");
    }

    /// <summary>Ends loading and saving for good, and tells the player.</summary>
    protected void FailLoad(string reason)
    {
        if (_hasFailed) return;
        _hasFailed = true;
        VantorLog.LogError($"The load can't be finished, and nothing is saved any more. {reason}");
        CancelLoad();
        if (context.container.CanResolve<ISerializer>()) (context.container.Resolve<ISerializer>() as IFileSerializer)?.Close();
        // The settings belong to the same state as the records.
        Preferences.StopWriting();
        if (context.container.CanResolve<ITimerService>()) context.container.Resolve<ITimerService>().Pause();
        Trouble.Report(new Trouble(TroubleKind.LoadFailed, Path.Combine(App.DataFolder, Log.FileName)));
    }

    public override void CancelLoad()
    {
        base.CancelLoad();
        _isLoading = false;
        RunNext();
    }

    protected virtual void SetInitializationLoadPhases()
    {
        AddLoadPhase(context.container.Resolve<IInitializeUserLoadPhase>());
        var loadGlobalData = context.container.Resolve<ILoadGlobalDataLoadPhase>();
        loadGlobalData.Initialize(GetGlobalData);
        AddLoadPhase(loadGlobalData);
    }

    protected virtual void SetCleanupLoadPhases()
    {
        var clearGlobalData = context.container.Resolve<IClearGlobalDataLoadPhase>();
        clearGlobalData.Initialize(GetGlobalData);
        AddLoadPhase(clearGlobalData);
    }

    /// <param name="contentId">Without one the last content is loaded, or the main game.</param>
    protected virtual void SetLoadContentLoadPhases(string? contentId)
    {
        if (string.IsNullOrEmpty(contentId)) contentId = userSavedData.contentInstanceId;
        if (string.IsNullOrEmpty(contentId)) contentId = mainGameContentId;

        var setContentId = context.container.Resolve<ISetContentIdLoadPhase>();
        setContentId.Initialize(contentId, mainGameContentId);
        AddLoadPhase(setContentId);
        AddLoadPhase(context.container.Resolve<IProcessEventsSavedDataLoadPhase>());
        var loadContentData = context.container.Resolve<ILoadContentDataLoadPhase>();
        loadContentData.Initialize(GetContentData);
        AddLoadPhase(loadContentData);
        AddLoadPhase(context.container.Resolve<ILoadContentLoadPhase>());
    }

    /// <summary>Clears the content that is current, whatever the id.</summary>
    protected virtual void SetClearContentLoadPhases(string contentId, bool resetContentId)
    {
        AddLoadPhase(context.container.Resolve<IClearContentLoadPhase>());
        var clearContentData = context.container.Resolve<IClearContentDataLoadPhase>();
        clearContentData.Initialize(GetContentData);
        AddLoadPhase(clearContentData);
        if (resetContentId) AddLoadPhase(context.container.Resolve<IClearContentIdLoadPhase>());
    }

    protected virtual void SetSwitchStageLoadPhases()
    {
        var advanceStage = context.container.Resolve<IAdvanceStageLoadPhase>();
        advanceStage.Initialize(context.container.Resolve<IContent>(userSavedData.contentInstanceId)!);
        AddLoadPhase(advanceStage);
    }

    protected abstract IStaticData[] GetGlobalData();
    protected abstract IStaticData[] GetContentData(string contentId);

    protected override void OnLoadPhaseBegin(ILoadPhase loadPhase) { }

    protected override void OnLoadPhaseComplete(ILoadPhase loadPhase)
    {
        if (loadPhase is not ILoadContentLoadPhase { content: var content }) return;
        if (content is null)
        {
            OnContentMissing();
            return;
        }
        var action = actionService.Get<VantorInitializedAction>();
        action.content = content;
        actionService.Dispatch(action);
    }

    /// <summary>Not even the main game could be loaded.</summary>
    protected virtual void OnContentMissing() => FailLoad("There is no content to play.");

    protected virtual void OnLoadProgress(IAsyncLoadable loadable, float progress)
    {
        var action = actionService.Get<AsyncLoadProgressAction>();
        action.loadable = loadable;
        action.progress = progress;
        actionService.Dispatch(action, this);
    }

    protected virtual void OnLoadComplete(IAsyncLoadable loadable)
    {
        var action = actionService.Get<AsyncLoadCompleteAction>();
        action.loadable = loadable;
        actionService.Dispatch(action, this);
    }
}
