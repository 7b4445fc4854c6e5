using Vantor.Implementation;

namespace Nerith;

/// <summary>Collects the jobs whose kind is new to the player, and introduces them one by one when nothing else is open.</summary>
public class NewGoalTypeQueueManager : Singleton<NewGoalTypeQueueManager>, IInjectable
{
    const float LookSeconds = 1.5f;

    /// <summary>Seconds of game time.</summary>
    public float delayToShowPopup = 0.15f;

    readonly Queue<IGoal> loadingQueue = [];
    readonly List<IGoal> goalsToDisplayQueue = [];
    IActionService _actionService;
    IContent? _content;
    bool _loading = true;
    ActionListeners? listeners;

    static GoalTypePanel? Panel => PanelManager.Instance?.GetPanel<GoalTypePanel>();

    /// <summary>Outings introduce nothing, and the chapter after the last does not show its jobs.</summary>
    bool Introduces => _content is not null and not IEventContent && !Utils.Stage.StageIdIsXX(_content.currentStageId);

    protected override void Initialise()
    {
        base.Initialise();
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
    }

    protected override void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
        listeners?.Stop();
        base.Deinitialise();
    }

    public void Inject(IResolver resolver)
    {
        _loading = true;
        _content = null;
        _actionService = resolver.Resolve<IActionService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(action => _content = action.content)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<NewGoalAttainedAction>(OnNewGoalAttained)
            .On<CreateGoalStateAction>(OnCreateGoal)
            .On<ProgressGoalStateAction>(OnGoalProgressed)
            .On<UpgradeableCurrencyVFXUpdatedAction>(OnPresentation)
            .On<PreClearContentAction>(_ => BeginLoading())
            .On<AdvanceStageStateAction>(_ => BeginLoading());
    }

    public void ShowNextGoalInQueue()
    {
        // A job may have been done while it waited, or another of its kind introduced.
        IGoal[] waiting = [.. goalsToDisplayQueue.Select(FindUnfinished).OfType<IGoal>().Where(IsNew).Distinct()];
        goalsToDisplayQueue.Clear();
        goalsToDisplayQueue.AddRange(waiting);
        if (goalsToDisplayQueue is not [var next, ..])
        {
            if (Panel is { Object.Active: true } open) open.Close();
            return;
        }
        goalsToDisplayQueue.RemoveAt(0);
        Panel?.Show(next);
    }

    /// <summary>The job itself, or another of its kind on the list: nobody needs to hear how to do what is done.</summary>
    IGoal? FindUnfinished(IGoal goal) => _content?.currentStage?.activeGoals.Where(job => job is { canClaim: false } && IsSameKind(job, goal)).MaxBy(job => job == goal);

    static bool IsNew(IGoal goal) => UserSettingsManager.Exists && !IsTaughtByHand(goal) && !UserSettingsManager.Instance!.CheckGoalShown(goal);

    /// <summary>The tutorial has the player do these, and a card could only explain afterwards what was just done.</summary>
    public static bool IsTaughtByHand(IGoal goal) => goal is GetGeneratorUnitsForGeneratorTypeGoal or AutomateGeneratorTypeGoal;

    static bool IsSameKind(IGoal? one, IGoal other) => one?.GetType() == other.GetType();

    void BeginLoading()
    {
        _loading = true;
        loadingQueue.Clear();
        goalsToDisplayQueue.Clear();
        if (Panel is not { } panel) return;
        PanelManager.Instance!.RemovePanelFromQueue(panel);
        if (PanelManager.Instance.GetActivePanels().Contains(panel)) panel.Hide();
        panel.goalTypeView.Reset();
    }

    void OnCreateGoal(CreateGoalStateAction created)
    {
        var action = _actionService.Get<NewGoalAttainedAction>();
        action.Initialize(created.goal, false);
        _actionService.Dispatch(action);
    }

    void OnNewGoalAttained(NewGoalAttainedAction action)
    {
        if (!IsNew(action.Goal)) return;
        // Which content the job belongs to is known only when the load is complete.
        if (_loading) loadingQueue.Enqueue(action.Goal);
        else Add(action.Goal, action.DisplayImmediately);
    }

    void OnGoalProgressed(ProgressGoalStateAction action)
    {
        if (action.goal.canClaim && Panel?.goalTypeView.EntityOrNull == action.goal) TakeBackIfWaiting();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        _loading = false;
        while (loadingQueue.TryDequeue(out var goal)) Add(goal, displayImmediately: false);
    }

    void Add(IGoal goal, bool displayImmediately)
    {
        if (!Introduces) return;
        // One card speaks for all jobs of its kind.
        if (!goalsToDisplayQueue.Exists(waiting => IsSameKind(waiting, goal)) && !IsSameKind(Panel?.goalTypeView.EntityOrNull, goal)) goalsToDisplayQueue.Add(goal);
        if (displayImmediately) ShowSoon();
    }

    void ShowSoon() => ShowIn(delayToShowPopup);

    void ShowIn(float seconds)
    {
        if (goalsToDisplayQueue.Count > 0) CoroutineHelper.WaitForSeconds(seconds, ShowIfNothingIsOpen);
    }

    void ShowIfNothingIsOpen()
    {
        if (this == null || _loading || !Introduces || AscensionWatch.Begun || Panel is not { goalTypeView.EntityOrNull: null }) return;
        if (FreeMoment.IsPlayerFree) ShowNextGoalInQueue();
    }

    /// <summary>A card over what the world presents would hide it, and one that comes at its end would leave no time to look.</summary>
    void OnPresentation(UpgradeableCurrencyVFXUpdatedAction action)
    {
        if (!action.Playing) ShowIn(LookSeconds);
    }

    void OnPanelHidden(IPanel panel)
    {
        // The view keeps its job while it fades.
        if (panel is GoalTypePanel introduction) introduction.goalTypeView.Reset();
        ShowSoon();
    }

    /// <summary>An introduction that still waits for its turn steps back for whatever else is shown.</summary>
    void OnPanelShown(IPanel shown)
    {
        if (shown is not (GoalTypePanel or StorySequencePanel)) TakeBackIfWaiting();
    }

    void TakeBackIfWaiting()
    {
        if (Panel is not { } panel || !PanelManager.Instance!.GetQueuedPanels().Contains(panel)) return;
        if (PanelManager.Instance.GetActivePanels().Contains(panel)) return;
        if (panel.goalTypeView.EntityOrNull is { } goal) goalsToDisplayQueue.Insert(0, goal);
        panel.goalTypeView.Reset();
        PanelManager.Instance.RemovePanelFromQueue(panel);
    }
}
