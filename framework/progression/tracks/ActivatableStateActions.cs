/*
 * Carries the changes that milestones, tracks and timed activatables make to their saved data.
 * Initialize names the target, Apply calls the matching step on its saved data, and ResetAction
 * lets go of the target. Derived actions are also dispatched under a base type, so one listener
 * can follow a whole family. The two claim actions pay the rewards as well, before they mark them
 * as claimed.
 */
namespace Vantor.Implementation;

public class ProgressMilestoneStateAction : BaseAction, IStateAction
{
    public virtual IMilestone milestone { get; private set; }
    public virtual double progress { get; private set; }

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IMilestone milestone, double progress)
    {
        this.milestone = milestone;
        this.progress = progress;
    }

    public virtual void Apply() => milestone.milestoneSavedData.Progress(progress);

    public override void ResetAction()
    {
        milestone = null!;
        progress = 0;
    }
}

/// <summary>Sets the whole progress, where its base adds a step.</summary>
public class SetMilestoneProgressStateAction : ProgressMilestoneStateAction
{
    /// <summary>
    /// MilestoneTrack listens for the base type, so a progress set outright can complete a
    /// milestone too. Its handler asks canClaim and doesn't read the amount, which means something
    /// different in the two actions.
    /// </summary>
    public SetMilestoneProgressStateAction() => _typesToDispatchAs = [typeof(ProgressMilestoneStateAction), typeof(SetMilestoneProgressStateAction)];

    public override void Apply() => milestone.milestoneSavedData.SetProgression(progress);
}

/// <summary>Something is switched on or off.</summary>
public abstract class ToggleActivatableStateAction : BaseAction, IStateAction
{
    /// <summary>
    /// Set by the subclasses in Initialize and put back to false in their ResetAction.
    /// </summary>
    protected bool _activate;

    public virtual bool activate => _activate;

    public virtual void Inject(IResolver resolver) { }
    public abstract void Apply();
    /// <summary>
    /// Made abstract again, so a concrete subclass doesn't compile until it has a reset of its own
    /// for its target and _activate.
    /// </summary>
    public abstract override void ResetAction();
}

public class ToggleMilestoneStateAction : ToggleActivatableStateAction
{
    /// <summary>
    /// Also dispatched as the base type, for listeners that follow any switch, whatever its target.
    /// </summary>
    public ToggleMilestoneStateAction() => _typesToDispatchAs = [typeof(ToggleMilestoneStateAction), typeof(ToggleActivatableStateAction)];

    public virtual IMilestone milestone { get; private set; }

    public virtual void Initialize(IMilestone milestone, bool activate)
    {
        this.milestone = milestone;
        _activate = activate;
    }

    public override void Apply()
    {
        if (_activate) milestone.milestoneSavedData.Activate();
        else milestone.milestoneSavedData.Deactivate();
    }

    public override void ResetAction()
    {
        milestone = null!;
        _activate = false;
    }
}

public class ToggleTrackStateAction : ToggleActivatableStateAction
{
    public ToggleTrackStateAction() => _typesToDispatchAs = [typeof(ToggleTrackStateAction), typeof(ToggleActivatableStateAction)];

    public virtual ITrack track { get; private set; }

    public virtual void Initialize(ITrack track, bool activate)
    {
        this.track = track;
        _activate = activate;
    }

    public override void Apply()
    {
        if (_activate) track.trackSavedData.Activate();
        else track.trackSavedData.Deactivate();
    }

    public override void ResetAction()
    {
        track = null!;
        _activate = false;
    }
}

public class ToggleTimedActivatableStateAction : ToggleActivatableStateAction
{
    ITimerService _timerService;

    public ToggleTimedActivatableStateAction() =>
        _typesToDispatchAs = [typeof(ToggleTimedActivatableStateAction), typeof(ToggleActivatableStateAction)];

    public virtual ITimedActivatable timedActivatable { get; private set; }

    public override void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Initialize(ITimedActivatable timedActivatable, bool activate)
    {
        this.timedActivatable = timedActivatable;
        _activate = activate;
    }

    public override void Apply()
    {
        var savedData = timedActivatable.timedActivatableSavedData;
        if (!_activate) savedData.Deactivate();
        else if (!timedActivatable.isActive) savedData.SetEndTime(_timerService.gameTimestamp + timedActivatable.timedActivatableData.duration);
    }

    public override void ResetAction()
    {
        timedActivatable = null!;
        _activate = false;
    }
}

/// <summary>A track goes on to its next activatable.</summary>
public class ProgressTrackStateAction : BaseAction, IStateAction
{
    public virtual ITrack track { get; private set; }

    public virtual void Inject(IResolver resolver) { }
    public virtual void Initialize(ITrack track) => this.track = track;
    public virtual void Apply() => track.trackSavedData.CompleteCurrentActivatable();
    public override void ResetAction() => track = null!;
}

/// <summary>
/// Takes the place of a plain TrackCompletedAction because the end of a milestone track must also
/// be saved: its rewards can't be claimed before. Listeners for the base type still hear it.
/// </summary>
public class CompleteMilestoneTrackStateAction : TrackCompletedAction, IStateAction
{
    public CompleteMilestoneTrackStateAction() => _typesToDispatchAs = [typeof(CompleteMilestoneTrackStateAction), typeof(TrackCompletedAction)];

    public virtual void Inject(IResolver resolver) { }
    public virtual void Initialize(IMilestoneTrack track) => entity = track;
    /// <summary>
    /// The cast needs an IMilestoneTrack, and Initialize accepts nothing else.
    /// </summary>
    public virtual void Apply() => ((IMilestoneTrack)track).milestoneTrackSavedData.SetTrackComplete();
}

public class ClaimMilestoneTrackRewardsStateAction : GrantRewardStateAction
{
    public ClaimMilestoneTrackRewardsStateAction() => _typesToDispatchAs = [typeof(ClaimMilestoneTrackRewardsStateAction), typeof(GrantRewardStateAction)];

    public virtual IMilestoneTrack track { get; private set; }

    public virtual void Initialize(IMilestoneTrack track) => this.track = track;

    public override void Apply()
    {
        // The ids are those of the milestones already passed. Marking comes after paying, so an
        // exception while granting leaves the claim open; once marked, CanClaimRewards of the
        // track refuses a second one.
        GrantRewards(track.GetRewardIds(), _randomService.GetRandomSeed(), new AnalyticsContext());
        track.milestoneTrackSavedData.SetRewardsClaimed();
    }

    public override void ResetAction()
    {
        base.ResetAction();
        track = null!;
    }
}

public class ClaimTimedTrackRewardsStateAction : GrantRewardStateAction
{
    public ClaimTimedTrackRewardsStateAction() => _typesToDispatchAs = [typeof(ClaimTimedTrackRewardsStateAction), typeof(GrantRewardStateAction)];

    public virtual ITimedTrack timedTrack { get; private set; }

    public virtual void Initialize(ITimedTrack timedTrack) => this.timedTrack = timedTrack;

    public override void Apply()
    {
        // Pays before marking, in the same order as the milestone claim. Apply doesn't check
        // whether the rewards may be claimed, so that has to be settled before the dispatch.
        GrantRewards(timedTrack.GetRewardIds(), _randomService.GetRandomSeed(), new AnalyticsContext());
        timedTrack.timedTrackSavedData.SetRewardsClaimed();
    }

    public override void ResetAction()
    {
        base.ResetAction();
        timedTrack = null!;
    }
}
