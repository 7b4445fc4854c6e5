/*
 * Leads a live event's content through its milestones in their listed order. Inject loads the
 * milestones and finds the settings of the run; Initialize starts the first one that is not
 * claimable. When that one reports that it can be claimed, UpdateMilestone checks it against the
 * settings, and CompleteMilestone closes it, records the time and starts the next. The end of the
 * event stops the current milestone, while Cleanup also unloads the milestones and lets go of the
 * settings.
 */
namespace Vantor.Implementation;

/// <summary>
/// The content of one run of a live event. One milestone is active at a time; when it is reached, its time is noted in
/// the event's settings and the next one begins, with the surplus when both count the same currency.
/// </summary>
public class EventContent(string instanceId, string staticDataId) : Content(instanceId, staticDataId), IEventContent
{
    protected IEventContentData _eventContentData;
    protected IMilestone[] _milestones = [];
    protected IEventSettings? _eventSettings;
    protected ITimerService _timerService;
    /// <summary>
    /// Kept apart because the milestone listeners are replaced with each milestone, while the end
    /// listener lives until Cleanup.
    /// </summary>
    ActionListeners? _endListeners, _milestoneListeners;

    public virtual IEventContentData eventContentData => _eventContentData;
    public virtual IMilestone[] milestones => _milestones;
    protected virtual IMilestone activeMilestone => throw new NotImplementedException();
    public virtual IEventContentSavedData eventContentSavedData => throw new NotImplementedException();

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
        _eventContentData = resolver.Resolve<IEventContentData>(_staticDataId)!;
        // Looked up by the instance id, which is the uniqueEventContentId of the run's settings.
        // Without settings a milestone still starts, but UpdateMilestone refuses to complete it.
        _eventSettings = resolver.Resolve<IEventService>().GetEventSettings(_instanceId);
        _milestones = _entityLoaderService.LoadEntities<IMilestone, IMilestoneData>(_eventContentData.milestoneDataIds);
    }

    public override void Initialize()
    {
        base.Initialize();
        if (_eventSettings == null)
            VantorLog.LogException(new DataNotFoundException($"_eventSettings is not found for this {nameof(IEventContent)} with instanceId {instanceId}."));
        InitializeCurrentMilestone(0);
        if (_eventSettings != null)
            _endListeners = new ActionListeners(_actionService).On<EventEndedStateAction>(OnEventEnded, _eventSettings);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _endListeners?.Stop();
        // Must run before the array is emptied, as the current milestone is searched in it. After
        // an ended event this is a second Deactivate for the same milestone.
        CleanupMilestone(GetCurrentMilestone());
        entityLoaderService.UnloadEntities(_milestones);
        _milestones = [];
        _eventSettings = null;
        _eventContentData = null!;
        _timerService = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// The position is not stored but read from the milestones: with canClaim true, false, false
    /// the result is 1, and with all true it is -1.
    /// </summary>
    public virtual int GetCurrentMilestoneIndex() => Array.FindIndex(_milestones, milestone => !milestone.canClaim);

    public virtual IMilestone? GetCurrentMilestone() => Array.Find(_milestones, milestone => !milestone.canClaim);

    public int GetMilestoneIndex(IMilestone milestone)
    {
        var index = Array.IndexOf(_milestones, milestone);
        if (index < 0)
            VantorLog.Log("Milestone is not available in the list of milestones");
        return index;
    }

    protected virtual void OnMilestoneClaimable(MilestoneClaimableAction action) => UpdateMilestone(action.milestone);
    protected virtual void OnMilestoneProgress(ProgressMilestoneStateAction action) => UpdateMilestone(action.milestone);
    protected virtual void OnEventEnded(EventEndedStateAction action) => CleanupMilestone(GetCurrentMilestone());

    protected virtual void UpdateMilestone(IMilestone? milestone)
    {
        if (milestone == null)
            VantorLog.LogError("Cannot update a IMilestone that is null.");
        else if (_eventSettings?.CanCompleteMilestone(milestone) == true)
            CompleteMilestone(milestone);
        else
            VantorLog.LogError("Cannot complete IMilestone " + milestone.milestoneData.id);
    }

    protected virtual void CompleteMilestone(IMilestone? milestone)
    {
        if (milestone == null)
        {
            VantorLog.LogError("Cannot complete a IMilestone that is null.");
            return;
        }
        CleanupMilestone(milestone);
        _eventSettings!.SetMilestoneCompletionTime(milestone, _timerService.gameTimestamp);
        // The finished milestone must already be claimable here, or the search would return it
        // again.
        if (GetCurrentMilestone() is not { } next)
            return;
        var countsTheSame = next.milestoneData.currencyId == milestone.milestoneData.currencyId;
        // At a progression of 120 and a target of 100, the next milestone starts with 20. Both are
        // read after Deactivate, which therefore must leave them as they are.
        InitializeCurrentMilestone(countsTheSame ? milestone.currentProgression - milestone.targetProgression : 0);
    }

    protected virtual void InitializeCurrentMilestone(double initialProgress)
    {
        if (GetCurrentMilestone() is not { } milestone)
        {
            VantorLog.Log("No currentMilestone to initialize.");
            return;
        }
        _milestoneListeners?.Stop();
        // Bound before Activate, so that a milestone which the surplus already fills can report it
        // and be heard.
        _milestoneListeners = new ActionListeners(_actionService).On<MilestoneClaimableAction>(OnMilestoneClaimable, milestone);
        milestone.Activate(initialProgress);
    }

    protected virtual void CleanupMilestone(IMilestone? milestone)
    {
        if (milestone == null)
        {
            VantorLog.Log("Cannot cleanup a IMilestone that is null.");
            return;
        }
        _milestoneListeners?.Stop();
        milestone.Deactivate();
    }
}
