/*
 * Holds a timed reward back behind a saved unlock flag. While the flag is false, Initialize does
 * nothing, so no countdown is stored and no timer is started. Unlock sets the flag through an
 * action and calls Initialize again, which now reaches the base and begins the first countdown.
 * When the flag is already set on load, Initialize goes straight to the base. The stage id is only
 * carried in the data: the caller of Unlock decides when the stage is reached.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A timed reward that begins to count only once the player has reached a certain stage.</summary>
public class TimerTrunk(string instanceId, string staticDataId) : TimedReward(instanceId, staticDataId), ITimerTrunk
{
    ITimerTrunkSavedData _timerTrunkSavedData;
    ITimerTrunkData _timerTrunkData;

    public virtual ITimerTrunkSavedData timerTrunkSavedData => _timerTrunkSavedData;
    public virtual ITimerTrunkData timerTrunkData => _timerTrunkData;
    public virtual bool isUnlocked => _timerTrunkSavedData.unlocked;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerTrunkData = resolver.Resolve<TimerTrunkData>(_staticDataId)!;
        _timerTrunkSavedData = resolver.Resolve<TimerTrunkSavedData>(_instanceId)!;
    }

    public override void Initialize()
    {
        if (isUnlocked)
            base.Initialize();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _timerTrunkData = null!;
        _timerTrunkSavedData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// The flag is needed because a trunk that hasn't started has a saved end of 0, which by itself
    /// looks like a countdown long over.
    /// </summary>
    public override bool CanClaim(bool ignoreFallback) => isUnlocked && base.CanClaim(ignoreFallback);

    public virtual bool Unlock()
    {
        // False tells the caller that nothing changed: a second call leaves the running countdown
        // alone.
        if (isUnlocked)
            return false;
        var unlock = _actionService.Get<TimerTrunkUnlockedStateAction>();
        unlock.Initialize(this);
        _actionService.Dispatch(unlock, this);
        // Relies on the dispatch having set the flag; otherwise Initialize would return without
        // starting anything.
        Initialize();
        return true;
    }
}

public class TimerTrunkData : TimedRewardData, ITimerTrunkData
{
    [Data, GuidReference(typeof(IStageData))] string _unlockStageId = "";

    public TimerTrunkData() { }

    public TimerTrunkData(string id, string rewardId, float durationInSeconds, float initialDurationInSeconds, string unlockStageId, bool isContentSpecific)
        : base(id, rewardId, durationInSeconds, initialDurationInSeconds, isContentSpecific) =>
        _unlockStageId = unlockStageId;

    public TimerTrunkData(TimedRewardData other) : base(other) { }

    public virtual string unlockStageId => _unlockStageId;

    public override IEntity CreateEntity(string instanceId) => new TimerTrunk(instanceId, _id);
    public override ISavedData CreateSavedData(string savedId) => new TimerTrunkSavedData(savedId);
}

[GuidReferenceable(typeof(ITimerTrunkData))]
public class TimerTrunkDataAsset : RewardDataAsset<TimerTrunkData>;
