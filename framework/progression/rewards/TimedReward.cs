/*
 * Runs a countdown from saved timestamps and lets the wrapped reward be paid once it has run out.
 * Inject fetches the static data, the saved data and the reward service, and must come before
 * Initialize. Initialize stores the first countdown if none was saved, then Start restarts the
 * timer and announces it. Claim dispatches an action that pays and stores the next end time, then
 * calls Start again. The entity doesn't write the timestamps itself: state actions do, and EndTime
 * reads them back.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Pays the reward it wraps each time its countdown has run out. The next countdown begins with the claim.</summary>
public class TimedReward(string instanceId, string staticDataId) : TimedEntity(instanceId, staticDataId), ITimedReward
{
    ITimedRewardData _timedRewardData;
    ITimedRewardSavedData _timedRewardSavedData;
    IRewardService _rewardService;

    public virtual ITimedRewardData timedRewardData => _timedRewardData;
    public virtual IRewardData rewardData => _timedRewardData;
    public virtual IPayoutEntityData payoutEntityData => _timedRewardData;
    public virtual ITimedRewardSavedData timedRewardSavedData => _timedRewardSavedData;

    public virtual float progress
    {
        get
        {
            var remaining = durationRemaining;
            // With 10000 between start and end and 2500 left, this gives 1 - 0.25 = 0.75; the cast
            // to float keeps the division from being cut to a whole number. The early 1 also keeps
            // a countdown of length zero that has run out from dividing by zero.
            return remaining < 1 ? 1 : 1 - (float)remaining / (_timedRewardSavedData.timeCompleted - _timedRewardSavedData.timeStarted);
        }
    }

    public virtual long durationRemaining => TimeLeft;
    protected override long EndTime => _timedRewardSavedData.timeCompleted;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timedRewardData = resolver.Resolve<ITimedRewardData>(_staticDataId)!;
        _timedRewardSavedData = resolver.Resolve<ITimedRewardSavedData>(_instanceId)!;
        _rewardService = resolver.Resolve<IRewardService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _timedRewardData = null!;
        _timedRewardSavedData = null!;
        _rewardService = null!;
        base.Cleanup(entityLoaderService);
    }

    public override void Initialize()
    {
        // A reward with a saved start keeps its end time, so the countdown goes on across
        // sessions. The start action is therefore dispatched on load too, not only after a claim.
        if (!_timedRewardSavedData.hasStarted)
        {
            var initialize = _actionService.Get<TimedRewardInitializeStateAction>();
            initialize.Initialize(this);
            _actionService.Dispatch(initialize, this);
        }
        Start();
    }

    public override void OnTimerEnded(long count)
    {
        var available = _actionService.Get<TimedRewardAvailableAction>();
        available.timedReward = this;
        _actionService.Dispatch(available, this);
    }

    /// <summary>
    /// A reward the service returns as null counts as not claimable.
    /// </summary>
    public virtual bool CanClaim(bool ignoreFallback) =>
        durationRemaining <= 0 && _rewardService.GetReward<IReward>(_timedRewardData.rewardId)?.CanClaim(ignoreFallback) == true;

    public virtual void Claim()
    {
        if (!CanClaim(false))
            return;
        var claim = _actionService.Get<ClaimTimedRewardStateAction>();
        claim.Initialize(this);
        // The claim must be applied before Start, because RestartTimer would otherwise work with
        // the end time already passed.
        _actionService.Dispatch(claim, this);
        Start();
    }

    /// <summary>
    /// CanClaim has already shown that the reward exists, hence the lookup without a null check.
    /// </summary>
    public virtual CurrencyAmount[] CalculatePayouts() =>
        CanClaim(false) ? _rewardService.GetReward<IReward>(_timedRewardData.rewardId)!.CalculatePayouts() : this.PayNothing();

    protected virtual void Start()
    {
        RestartTimer();
        var start = _actionService.Get<TimedRewardStartAction>();
        start.timedReward = this;
        _actionService.Dispatch(start, this);
    }

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) => throw new NotImplementedException();
}

public class TimedRewardData : ITimedRewardData
{
    [Data, ReadOnly] protected string _id = "";
    [Data, GuidReference(typeof(IRewardData))] protected string _rewardId = "";
    [Data] protected float _durationInSeconds;
    /// <summary>The length of the first countdown.</summary>
    [Data] protected float _initialDurationInSeconds;
    /// <summary>Whether each content has a countdown of its own.</summary>
    [Data] protected bool _isContentSpecific;

    public TimedRewardData() { }

    public TimedRewardData(string id, string rewardId, float durationInSeconds, float initialDurationInSeconds, bool isContentSpecific)
    {
        _id = id;
        _rewardId = rewardId;
        _durationInSeconds = durationInSeconds;
        _initialDurationInSeconds = initialDurationInSeconds;
        _isContentSpecific = isContentSpecific;
        // Negative durations are logged but kept. Data made with the parameterless constructor
        // skips these checks; the state actions check the duration again when they use it.
        if (durationInSeconds < 0)
            VantorLog.LogException(new DataException($"{GetType().Name} with id {id} cannot have {nameof(_durationInSeconds)} < 0 "));
        if (initialDurationInSeconds < 0)
            VantorLog.LogException(new DataException($"{GetType().Name} with id {id} cannot have {nameof(_initialDurationInSeconds)} < 0 "));
    }

    public TimedRewardData(TimedRewardData other)
        : this(other._id, other._rewardId, other._durationInSeconds, other._initialDurationInSeconds, other._isContentSpecific)
    {
    }

    public virtual string id => _id;
    public virtual string rewardId => _rewardId;
    /// <summary>
    /// The data is set in seconds, while timestamps and durations count milliseconds: 1.5 becomes
    /// 1500.
    /// </summary>
    public virtual long duration => TimerUtil.SecondsToMilliseconds(_durationInSeconds);
    public virtual long initialDuration => TimerUtil.SecondsToMilliseconds(_initialDurationInSeconds);
    public virtual bool isContentSpecific => _isContentSpecific;

    public virtual IEntity CreateEntity(string instanceId) => new TimedReward(instanceId, _id);
    public virtual ISavedData CreateSavedData(string savedId) => new TimedRewardSavedData(savedId);
}

[GuidReferenceable(typeof(ITimedRewardData))]
[Unused]
public class TimedRewardDataAsset : RewardDataAsset<TimedRewardData>;
