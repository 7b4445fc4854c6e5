/*
 * Follows the gains of one currency towards a target amount. Activate brings the saved progress up
 * to a starting value, then either announces the milestone as claimable or listens to the
 * currency. Each gain passes from OnCurrencyChanged to ProgressMilestone, which ends the listening
 * and sends MilestoneClaimableAction once the target is reached. The milestone does not write its
 * saved data itself but dispatches actions, and it reads canClaim right after a dispatch, so it
 * relies on the action having been applied by then. Inject must run before anything else.
 */
namespace Vantor.Implementation;

/// <summary>Counts every gain of its currency while it is active, and tells when its target is reached.</summary>
public class Milestone(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IMilestone
{
    IMilestoneData _milestoneData;
    IMilestoneSavedData _milestoneSavedData;
    IActionService _actionService;
    ActionListeners? _listeners;
    /// <summary>
    /// May be null when the currency can't be resolved; an activated milestone then listens to
    /// nothing.
    /// </summary>
    ICurrency? _targetCurrency;
    /// <summary>Grows with each activation and deactivation.</summary>
    int _switched;

    public virtual IMilestoneData milestoneData => _milestoneData;
    public virtual IMilestoneSavedData milestoneSavedData => _milestoneSavedData;
    public virtual IActivatableData activatableData => _milestoneData;
    public virtual double currentProgression => _milestoneSavedData.progression;
    public virtual double targetProgression => _milestoneData.targetAmount;
    /// <summary>
    /// Needs a target above 0. With a target of 100, progress of 25 gives 0.25 and progress of 150
    /// gives 1.
    /// </summary>
    public virtual double normalizedProgress => Math.Clamp(_milestoneSavedData.progression / targetProgression, 0, 1);
    public virtual bool canClaim => normalizedProgress >= 1;
    public virtual bool isActive => _milestoneSavedData.isActive;

    public override void Inject(IResolver resolver)
    {
        _milestoneData = resolver.Resolve<IMilestoneData>(_staticDataId)!;
        _milestoneSavedData = resolver.Resolve<IMilestoneSavedData>(_instanceId)!;
        _actionService = resolver.Resolve<IActionService>();
        _targetCurrency = resolver.Resolve<ICurrency>(_milestoneData.currencyId);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _milestoneData = null!;
        _milestoneSavedData = null!;
        _actionService = null!;
        _targetCurrency = null;
    }

    /// <summary>
    /// Deactivates first, so that no gain is counted while the saved data is being reset.
    /// </summary>
    public virtual void Reset()
    {
        Deactivate();
        var reset = _actionService.Get<ResetEntitySavedDataStateAction>();
        reset.Initialize(_milestoneSavedData);
        _actionService.Dispatch(reset, this);
    }

    public virtual void Activate() => Activate(0);

    public virtual void Activate(double initialProgress)
    {
        // Remembers which activation this is, for the check at the end. If a handler of the
        // claimable action deactivates the milestone, the counter goes from 3 to 4, and the final
        // toggle is skipped instead of marking it active again.
        var activation = ++_switched;
        var begin = _actionService.Get<SetMilestoneProgressStateAction>();
        // The larger value wins, so activation never lowers the progress: with 40 saved, a start
        // of 0 keeps 40 and a start of 60 gives 60.
        begin.Initialize(this, Math.Max(initialProgress, _milestoneSavedData.progression));
        _actionService.Dispatch(begin, this);
        if (canClaim)
        {
            VantorLog.Log($"Requirements for newly activated <b>{typeof(IMilestone).FullName}: {instanceId}</b> already satisfied");
            SendMilestoneClaimableAction();
        }
        else
            SubscribeEventListener(_targetCurrency);
        // The owner of the milestone may have gone on to the next one by now.
        if (activation == _switched)
            Toggle(true);
    }

    public virtual void Deactivate()
    {
        // Counted before the dispatch, so an Activate that is still running further up the call
        // stack sees that it has been overtaken.
        _switched++;
        UnsubscribeEventListener();
        Toggle(false);
    }

    void Toggle(bool activate)
    {
        var toggle = _actionService.Get<ToggleMilestoneStateAction>();
        toggle.Initialize(this, activate);
        _actionService.Dispatch(toggle, this);
    }

    protected virtual void SubscribeEventListener(IEntity? target)
    {
        // Stops the earlier listener first, otherwise a second activation would count each gain
        // twice.
        UnsubscribeEventListener();
        if (target != null)
            _listeners = new ActionListeners(_actionService).On<CurrencyChangedAction>(OnCurrencyChanged, target);
    }

    protected virtual void UnsubscribeEventListener() => _listeners?.Stop();

    protected virtual void OnCurrencyChanged(CurrencyChangedAction currencyChangedAction)
    {
        // Spending has a negative difference and is ignored, so it does not take progress away.
        if (currencyChangedAction.difference > 0)
            ProgressMilestone(currencyChangedAction.difference);
    }

    protected virtual void ProgressMilestone(double progression)
    {
        if (progression <= 0)
        {
            VantorLog.Log($"{nameof(progression)}:{progression} passed in is less than 0.");
            return;
        }
        var progress = _actionService.Get<ProgressMilestoneStateAction>();
        progress.Initialize(this, progression);
        _actionService.Dispatch(progress, this);
        if (!canClaim)
            return;
        // Listening ends before the action is sent. A handler may activate this milestone again,
        // and stopping afterwards would end the new subscription.
        UnsubscribeEventListener();
        SendMilestoneClaimableAction();
    }

    protected virtual void SendMilestoneClaimableAction()
    {
        var claimable = _actionService.Get<MilestoneClaimableAction>();
        claimable.milestone = this;
        _actionService.Dispatch(claimable, this);
    }
}
