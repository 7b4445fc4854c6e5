/*
 * Turns game events into requests for a cloud save. Each class subscribes to one source in
 * Initialize, filters the event where not all of its kind matter, and calls Save, which leads to
 * the callback of the context it was given. The manager chooses that callback, so the same Save
 * may mean a normal save, a forced one or the sending of unsent progress.
 */
using Nerith.CloudSaves.UserAuthentication;
using Vantor.Implementation;

namespace Nerith.CloudSaves.ConditionActivators.Activators;

/// <summary>
/// Listens to the login service and not to the action listeners, so it has to unsubscribe by itself
/// in Cleanup, with the same method it subscribed.
/// </summary>
class FirstLoginActivator(ConditionActivatorContext context, IUserLoginService userLoginService) : ConditionActivator(context)
{
    public override void Initialize() => userLoginService.SubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);

    public override void Cleanup()
    {
        userLoginService.UnsubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        base.Cleanup();
    }

    void OnQvNetConnectionComplete(QvNetLoginResponse response)
    {
        // Other login responses, such as that of a returning player, ask for nothing here.
        if (response == QvNetLoginResponse.FIRST_TIME_NEW_USER) Save();
    }
}

class PurchaseCompleteActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<IapItemPurchasedAction>(OnIapItemPurchased);

    void OnIapItemPurchased(IapItemPurchasedAction action) => Save();
}

/// <summary>
/// The manager creates this while it handles the first load and asks for that save itself; this one
/// is there for loads that complete afterwards.
/// </summary>
class LoadCompleteActivator(ConditionActivatorContext context, IStartup startup) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<AsyncLoadCompleteAction>(_ => Save(), startup);
}

class TimedIntervalActivator(ConditionActivatorContext context, ITimerService timerService) : ConditionActivator(context), ITimerListener
{
    /// <summary>
    /// Multiplied by 1000 for the subscription, which gives 60,000 for each round of the loop.
    /// </summary>
    const long DurationToSaveSeconds = 60;

    public ITimerSubscription? timerSubscription { get; private set; }

    public override void Initialize()
    {
        // The subscription is set before Subscribe hands this object over, so the service finds it
        // filled in. It counts on gameTime and loops, so one subscription asks for a save again
        // and again.
        timerSubscription = new TimerSubscription(DurationToSaveSeconds * 1000, timerService.gameTime, loop: true);
        timerService.Subscribe(this);
    }

    public override void Cleanup()
    {
        timerService.Unsubscribe(this);
        base.Cleanup();
    }

    public void OnTimerEnded(long count) => Save();
}

/// <summary>Comes after the game has saved.</summary>
class GameLeftActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    /// <summary>
    /// Pausing and termination both count as leaving, as a game may end without one of them. The
    /// manager gives this class SendUnsent as its callback, which waits for a running save and then
    /// sends what is still unsent.
    /// </summary>
    public override void Initialize() => Listeners.On<EnginePausedAction>(OnEnginePaused, priority: 0).On<EngineTerminatedAction>(_ => Save(), priority: 0);

    void OnEnginePaused(EnginePausedAction action)
    {
        // The same action also reports the return, with pauseStatus false; GameReturnedActivator
        // takes that half.
        if (action.pauseStatus) Save();
    }
}

/// <summary>Another device may have played on meanwhile. A save looks for that first, before the player does anything here.</summary>
class GameReturnedActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<EnginePausedAction>(OnEnginePaused, priority: 0);

    void OnEnginePaused(EnginePausedAction action)
    {
        if (!action.pauseStatus) Save();
    }
}

class TimedCrateOpenedActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<TimerTrunkUnlockedStateAction>(OnTimedTrunkUnlocked);

    void OnTimedTrunkUnlocked(TimerTrunkUnlockedStateAction action) => Save();
}

/// <summary>Earning counts as much as spending.</summary>
class HardCurrencySpentActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<CurrencyChangedAction>(OnCurrencyChanged);

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // Changes of other currencies ask for no save of their own; their progress goes along with
        // the next one.
        if (action.currency.instanceId == NerithIdManager.HardCurrencyId) Save();
    }
}

class UpgradableUpgradedActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<UpgradeCurrencyStateAction>(OnUpgradeCurrency);

    void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => Save();
}

class EventRewardsClaimedActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<EventRewardsClaimedAction>(OnEventRewardsClaimed);

    void OnEventRewardsClaimed(EventRewardsClaimedAction action)
    {
        // A claim that brought nothing asks for no save.
        if (action.HasRewards) Save();
    }
}

class EventMilestoneCompletedActivator(ConditionActivatorContext context) : ConditionActivator(context)
{
    public override void Initialize() => Listeners.On<MilestoneClaimableAction>(OnMilestoneClaimable);

    void OnMilestoneClaimable(MilestoneClaimableAction action) => Save();
}
