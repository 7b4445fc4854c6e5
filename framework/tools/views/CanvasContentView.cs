/*
 * Builds the screen of a content from panels, one for each kind of entity. A
 * ContentInitializedAction starts Initialize, and InitializeView then runs the Populate steps one
 * after another, most of them through Fill, which hands the entities to a panel. A later stage
 * refills the stage panel alone. Both paths set isBuilding, report through
 * OnInitializationProgress and end in OnInitializationComplete, and these dispatch actions with
 * this view as their subject. Cleanup releases the views when the content is cleared.
 */
using System.Collections;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasContentPanel : CanvasEntityPanel<IContent, CanvasContentView>;

/// <summary>Shows all of a content, and builds itself anew for each one that is loaded. It tells its progress as actions on itself.</summary>
[Unused]
public class CanvasContentView : CanvasEntityView<IContent>
{
    [Data] CanvasStagePanel? _stagePanel;
    [Data] CanvasCollectorPanel? _collectorPanel;
    [Data] CanvasCurrencyPanel? _currencyPanel;
    [Data] CanvasUpgradeableCurrencyPanel? _upgradeableCurrencyPanel;
    [Data] CanvasTimedTrackPanel? _timedTrackPanel;
    [Data] CanvasGoalTrackPanel? _goalTrackPanel;
    [Data] CanvasMilestoneTrackPanel? _milestoneTrackPanel;
    [Data] CanvasBoostPanel? _boostPanel;
    [Data] CanvasTimedBoostPanel? _timedBoostPanel;
    [Data] CanvasEventPanel? _eventPanel;
    [Data] CanvasTimedRewardPanel? _timedRewardPanel;
    [Data] CanvasMilestonePanel? _milestonePanel;

    IEventService _eventService;
    /// <summary>
    /// Stays null until its build step has run, and also when there are no trades or no such view
    /// was created, so each use checks for null.
    /// </summary>
    CanvasTradeView? _tradeView;
    CanvasReturnToMainContentView? _returnToMainContentView;

    /// <summary>The build steps, of which each is an equal share of the progress.</summary>
    protected virtual float numViewTypes => 14;

    /// <summary>From the arrival of a content or stage until everything is shown.</summary>
    public bool isBuilding { get; private set; }

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _eventService = resolver.Resolve<IEventService>();
        Listeners.On<ContentInitializedAction>(OnContentInitialized).On<ClearContentAction>(OnClearContent);
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action)
    {
        // Set before Initialize, whose completion callback clears it. In the other order a build
        // that finished at once would leave the flag on.
        isBuilding = true;
        Initialize(action.content.instanceId, OnInitializationProgress, OnInitializationComplete);
    }

    /// <summary>A new stage ends with the same announcement as a whole build.</summary>
    protected virtual void OnStageInitialized(StageInitializedAction action)
    {
        isBuilding = true;
        // The progress here is that of the stage panel alone and runs to 1 without being divided
        // by the number of steps.
        StartRoutine(Fill(_stagePanel, [action.stage], p =>
        {
            OnInitializationProgress(this, p);
            // The panel reports 1 just once, at its end: the last of n views gives (n - 1) / n *
            // 0.5 + 0.5, which stays below 1, so with one view it is 0.5. The announcement is
            // therefore not repeated. Without a panel Fill reports 1 directly, and the build still
            // completes.
            if (p >= 1) OnInitializationComplete(this);
        }));
    }

    protected virtual void OnInitializationProgress(IAsyncLoadable loadable, float progress)
    {
        var action = _actionService.Get<AsyncLoadProgressAction>();
        action.loadable = loadable;
        action.progress = progress;
        _actionService.Dispatch(action, this);
    }

    protected virtual void OnInitializationComplete(IAsyncLoadable loadable)
    {
        // Cleared before the dispatch, so that a listener that reads isBuilding finds the build
        // finished.
        isBuilding = false;
        var action = _actionService.Get<AsyncLoadCompleteAction>();
        action.loadable = loadable;
        _actionService.Dispatch(action, this);
    }

    protected virtual void OnClearContent(ClearContentAction action) => Cleanup();
    /// <summary>
    /// Empties the stage views when the stage advances; OnStageInitialized fills the panel again
    /// for the new one.
    /// </summary>
    protected virtual void OnAdvanceStage(AdvanceStageStateAction action) => _stagePanel?.CleanupEntityViews();

    protected virtual void OnCurrency(CurrencyAction action)
    {
        // Plain currencies have a panel of their own and do not affect the order of the cards.
        if (action.currency is IUpgradeableCurrency) _upgradeableCurrencyPanel?.ReorderUpgradeableCurrencies();
    }

    /// <summary>
    /// The stage listeners are bound along with the entity and not in OnInject, where the actions
    /// that bring and clear a content are bound.
    /// </summary>
    protected override void FindEntities() => EntityListeners
        .On<CurrencyAction>(OnCurrency)
        .On<StageInitializedAction>(OnStageInitialized)
        .On<AdvanceStageStateAction>(OnAdvanceStage);

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        // The number of entries must match numViewTypes, by which the progress is divided. With 14
        // of each, the last step ends at 14 / 14 = 1; a step added here alone would push the
        // progress past 1.
        Func<Action<float>, IEnumerator>[] steps =
        [
            PopulateStageView, PopulateCollectorViews, PopulateCurrencyViews, PopulateUpgradeableCurrencyViews, PopulateTimedTrackView,
            PopulateGoalTrackView, PopulateMilestoneTrackView, PopulateBoostViews, PopulateTimedBoostViews, PopulateTimedRewardView,
            PopulateTradeViews, PopulateEventViews, PopulateMilestoneViews, PopulateBackToMainContentView
        ];
        for (var k = 0; k < steps.Length; k++)
        {
            // A for loop has one variable for all its rounds, and the lambda would see it change.
            // The copy fixes the share of this step: halfway through the fifth step, done is 4 and
            // the progress is 4.5 / 14, about 0.32.
            var done = k;
            yield return steps[k](p => onProgress?.Invoke((done + p) / numViewTypes));
            // The loading view shows how far it is.
            yield return null;
        }
    }

    protected override void CleanupView()
    {
        // Panels are optional in the scene, hence the null checks. A new panel needs a line here
        // as well as a build step, or its views would stay bound to the old content.
        _stagePanel?.CleanupEntityViews();
        _collectorPanel?.CleanupEntityViews();
        _boostPanel?.CleanupEntityViews();
        _timedBoostPanel?.CleanupEntityViews();
        _upgradeableCurrencyPanel?.CleanupEntityViews();
        _currencyPanel?.CleanupEntityViews();
        _eventPanel?.CleanupEntityViews();
        _timedRewardPanel?.CleanupEntityViews();
        _milestonePanel?.CleanupEntityViews();
        _timedTrackPanel?.CleanupEntityViews();
        _goalTrackPanel?.CleanupEntityViews();
        _milestoneTrackPanel?.CleanupEntityViews();
        _tradeView?.Cleanup();
        _returnToMainContentView?.Cleanup();
    }

    /// <summary>Nothing for a panel that the scene does not have.</summary>
    static IEnumerator Fill<TEntity, TView>(CanvasEntityPanel<TEntity, TView>? panel, TEntity[] entities, Action<float> onProgress)
        where TEntity : class, IEntity where TView : CanvasEntityView<TEntity>
    {
        // A missing panel counts as finished at once, so the overall progress does not stop short
        // and a new stage is still announced.
        if (panel is not null) yield return panel.CreateEntityViews(entities, onProgress);
        else onProgress(1);
    }

    /// <summary>
    /// The current stage must be set by the time this step runs, as the panel reads its instance
    /// id.
    /// </summary>
    protected virtual IEnumerator PopulateStageView(Action<float> onProgress) => Fill(_stagePanel, [Entity.currentStage!], onProgress);
    protected virtual IEnumerator PopulateCollectorViews(Action<float> onProgress) => Fill(_collectorPanel, _entityResolver.ResolveAll<ICollectorEntity>(), onProgress);

    /// <summary>
    /// Upgradeable currencies are left out because the next step gives them their own panel. The
    /// rest are sorted by instance id, from last to first.
    /// </summary>
    protected virtual IEnumerator PopulateCurrencyViews(Action<float> onProgress) => Fill(_currencyPanel,
        [.. _entityResolver.ResolveAll<ICurrency>().Where(currency => currency is not IUpgradeableCurrency)
            .OrderByDescending(currency => currency.instanceId, StringComparer.InvariantCulture)], onProgress);

    protected virtual IEnumerator PopulateUpgradeableCurrencyViews(Action<float> onProgress) =>
        Fill(_upgradeableCurrencyPanel, _entityResolver.ResolveAll<IUpgradeableCurrency>(), onProgress);

    protected virtual IEnumerator PopulateTimedTrackView(Action<float> onProgress) => Fill(_timedTrackPanel, _entityResolver.ResolveAll<ITimedTrack>(), onProgress);

    // A timed track shows the one it runs by itself.
    protected virtual IEnumerator PopulateGoalTrackView(Action<float> onProgress) => Fill(_goalTrackPanel,
        Without(_entityResolver.ResolveAll<IGoalTrack>(), _entityResolver.ResolveAll<TimedGoalTrack>()), onProgress);

    protected virtual IEnumerator PopulateMilestoneTrackView(Action<float> onProgress) => Fill(_milestoneTrackPanel,
        Without(_entityResolver.ResolveAll<IMilestoneTrack>(), _entityResolver.ResolveAll<TimedMilestoneTrack>()), onProgress);

    /// <summary>
    /// Tracks are compared with the very object that a timed track holds, not by id. With goal
    /// tracks a and b, and a timed track whose activatable is b, just a remains.
    /// </summary>
    static T[] Without<T>(T[] tracks, ITimedTrack[] timedTracks) where T : class, ITrack =>
        Array.FindAll(tracks, track => !timedTracks.Any(timed => timed.activatable == track));

    /// <summary>
    /// Timed boosts are filtered out, since the timed panel shows them and they would otherwise
    /// appear twice.
    /// </summary>
    protected virtual IEnumerator PopulateBoostViews(Action<float> onProgress) =>
        Fill(_boostPanel, _entityResolver.ResolveAll<IBoost>(boost => boost is not ITimedBoost), onProgress);

    protected virtual IEnumerator PopulateTimedBoostViews(Action<float> onProgress) => Fill(_timedBoostPanel, [.. _entityResolver.ResolveAll<ITimedBoost>()], onProgress);

    // The first view in the scene is the trunk's, which may be locked.
    protected virtual IEnumerator PopulateTimedRewardView(Action<float> onProgress) =>
        Fill(_timedRewardPanel, [.. _entityResolver.ResolveAll<ITimedReward>().OrderByDescending(reward => reward is ITimerTrunk)], onProgress);

    protected virtual IEnumerator PopulateTradeViews(Action<float> onProgress)
    {
        var trades = _entityResolver.ResolveAll<ITrade>();
        if (trades.Length == 0) VantorLog.Log("Failed to create TradeViews since no trade data was found");
        else
        {
            // A single view takes the whole array of trades. Its creation counts as the first half
            // of this step, and the report after the branch completes it, with or without trades.
            yield return CreateViews<CanvasTradeView>(1, p => onProgress(p / 2), views => _tradeView = views.FirstOrDefault());
            _tradeView?.Initialize(trades, Entity);
        }
        onProgress(1);
    }

    protected virtual IEnumerator PopulateEventViews(Action<float> onProgress)
    {
        var isEvent = _entity is IEventContent;
        yield return Fill(_eventPanel, isEvent ? [] :
            [.. _entityResolver.ResolveAll<IEventSettings>().OrderBy(settings => settings.staticDataId, StringComparer.InvariantCultureIgnoreCase)], onProgress);
        // Inside an event the list is empty, and filling a panel with nothing hides it. It is
        // switched on again here, so this has to follow Fill.
        if (isEvent) _eventPanel?.Object.SetActive(true);
    }

    protected virtual IEnumerator PopulateMilestoneViews(Action<float> onProgress)
    {
        // A content that is not an event yields no milestones, which hides the panel. Milestones
        // that cannot be resolved are dropped.
        var milestones = (_entity as IEventContent)?.milestones ?? [];
        return Fill(_milestonePanel, [.. milestones.Select(milestone => _entityResolver.Resolve<IMilestone>(milestone.staticDataId)).OfType<IMilestone>()], onProgress);
    }

    protected virtual IEnumerator PopulateBackToMainContentView(Action<float> onProgress)
    {
        yield return CreateViews<CanvasReturnToMainContentView>(1, null, views => _returnToMainContentView = views.FirstOrDefault());
        // Settings are looked up for event content alone. Without them, in the main content or
        // when none are found, the view is hidden and not initialized.
        var settings = _entity is IEventContent ? _eventService.GetEventSettings(_entity.instanceId) : null;
        _returnToMainContentView?.Object.SetActive(settings is not null);
        if (settings is not null) _returnToMainContentView?.Initialize(settings);
        onProgress(1);
    }
}
