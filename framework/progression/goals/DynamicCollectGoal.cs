/*
 * Works out a collecting goal's target from what the player's generators are expected to earn in
 * the record's duration. Activation fixes the target through CreateGoalStateAction, which reads
 * targetProgression and so runs the projection, then the fallback if that gives nothing. A result
 * of 0 leaves the goal inactive, and it then waits for a payout change to activate again.
 * Subclasses decide through IsEligible which currencies count.
 */
namespace Vantor.Implementation;

/// <summary>
/// Asks for what the player will earn in a given time. The amount is worked out when the goal is first activated;
/// while nothing is produced yet, it is worked out again with the next purchase.
/// </summary>
public abstract class DynamicCollectGoal<T>(string instanceId, string staticDataId) : CollectGoal<T>(instanceId, staticDataId), IDynamicGoal
    where T : class, IGoalData
{
    protected IProjectionService _projectionService;
    protected ICurrencyService _currencyService;
    protected ITimerService _timerService;
    /// <summary>While nothing is produced yet.</summary>
    ActionListeners? _payoutListeners;

    /// <summary>
    /// The type constraint only asks for IGoalData, so the record of a new dynamic kind must also
    /// implement IDynamicGoalData or this cast throws.
    /// </summary>
    public virtual IDynamicGoalData dynamicGoalData => (IDynamicGoalData)_goalData;

    /// <summary>
    /// Until a target is saved, each read runs the projection again and may give another number;
    /// afterwards the saved one is returned.
    /// </summary>
    public override double targetProgression =>
        _goalSavedData.targetProgression > 0 ? _goalSavedData.targetProgression : GenerateDynamicTargetProgression();

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _projectionService = resolver.Resolve<IProjectionService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public override void Activate()
    {
        base.Activate();
        // An active goal has its target saved and needs no payout listener.
        if (isActive)
            return;
        // A purchase counts in the payout only after its own listeners have run.
        _payoutListeners = new ActionListeners(_actionService).On<GeneratorPayoutChangedAction>(OnPayoutChanged);
    }

    /// <summary>
    /// Null until an activation has ended without a target, hence the conditional call.
    /// </summary>
    protected override void CleanupSubscriptions()
    {
        base.CleanupSubscriptions();
        _payoutListeners?.Stop();
    }

    /// <summary>
    /// Runs the whole activation again. If the target is still 0, Activate sets up a new payout
    /// listener for the next change.
    /// </summary>
    void OnPayoutChanged(GeneratorPayoutChangedAction action)
    {
        Deactivate();
        Activate();
    }

    protected virtual double GenerateDynamicTargetProgression()
    {
        // Game time and duration are both in milliseconds, so 60 authored seconds put the end
        // 60000 after now.
        var endTime = _timerService.gameTimestamp + dynamicGoalData.duration;
        var projected = _projectionService.GetProjectedEarnings(endTime, true)
            .Where(earning => _currencyService.GetCurrency(earning.currencyId) is { } currency && IsEligible(currency))
            .Sum(earning => earning.currencyAmount);
        if (projected > 0)
            return projected;
        VantorLog.Log("Goal: " + staticDataId + " - No automated generator that produce the targeted currencies was found. " +
            "Using the average payout from the purchased generators that produce the target currencies as fallback.");
        return GenerateFallbackTargetProgression();
    }

    /// <summary>
    /// Averages the payout per millisecond over the bought, eligible generators and multiplies it
    /// by the duration. Payouts of 2 and 4 over 1000 ms give 6 / 2 * 1000 = 3000. The test for a
    /// positive sum also keeps an empty list from being divided by 0; the result is then 0, which
    /// leaves the goal without a target.
    /// </summary>
    protected virtual double GenerateFallbackTargetProgression()
    {
        var payouts = _entityResolver.ResolveAll<IGeneratorEntity>()
            .Where(generator => generator.IsBought() && IsEligible(generator))
            .Select(generator => generator.payoutAmountPerMillisecond).ToArray();
        var sum = payouts.Sum();
        if (sum > 0)
            return sum / payouts.Length * dynamicGoalData.duration;
        VantorLog.LogError("Goal: " + staticDataId + " - No purchased generator that produces the targeted currencies was found in this stage.");
        return sum * dynamicGoalData.duration;
    }

    protected virtual bool IsEligible(IGeneratorEntity generatorEntity) =>
        generatorEntity.payoutEntity is ICurrency currency && IsEligible(currency);
}
