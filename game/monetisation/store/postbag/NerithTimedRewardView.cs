/*
 * Shows a timer trunk either filling or ready to claim, and follows a claim through to its reveal.
 * UpdateUI picks the state from CanClaim, and HandleFrame moves the bar and the time between those
 * updates. A click only calls Claim; the claim action, when it arrives, locks the button,
 * schedules a notification, closes the store and opens the rewards panel. The store panel is told
 * of the connection and the unlocking on each network change and at the end of UpdateUI.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The Post Bag: a countdown while it fills, a key when it is full.</summary>
public class NerithTimedRewardView : NerithEntityView<ITimerTrunk>
{
    [Data] PushButton _claimButton;
    [Data] Slider timerBarFull;
    /// <summary>The bar with its time, in sight while the bag fills.</summary>
    [Data] SceneObject timerBarEmpty;
    [Data] Label _timeRemainingText;
    [Data] CurrencyRewardDisplay softCurrencyReward;
    [Data] StoreGachaChipSummary chipRewardDisplay;
    [Data] SceneObject panelImage;

    IRewardService _rewardService;
    ICurrencyService _currencyService;
    /// <summary>
    /// Null where the resolver has no such service; nothing is scheduled then.
    /// </summary>
    INotificationService? _notificationService;
    ActionListeners? listeners;

    static PanelManager Panels => PanelManager.Instance!;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _notificationService = resolver.CanResolve<INotificationService>() ? resolver.Resolve<INotificationService>() : null;
        listeners?.Stop();
        // Claims are listened for twice: here for the reveal, and in FindEntities, together with
        // the entity, for the button and the notification.
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<ClaimTimedRewardStateAction>(OnClaimTimedReward);
    }

    protected override void Initialise()
    {
        base.Initialise();
        _claimButton.onClickActions.Add(OnClaimTrunkButton);
        Utils.NetworkConnection.ConnectionStatusChanged += UpdateStoreVisibility;
        // The event tells only of changes, so the present state is passed on once by hand.
        UpdateStoreVisibility(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void Deinitialise()
    {
        // Must mirror the subscription in Initialise, or the event would go on calling a view that
        // is gone.
        Utils.NetworkConnection.ConnectionStatusChanged -= UpdateStoreVisibility;
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override void FindEntities() => EntityListeners
        .On<TimedRewardAvailableAction>(OnTimedRewardAvailable, Entity)
        .On<TimedRewardStartAction>(OnTimedRewardStartAction, Entity)
        .On<ClaimTimedRewardStateAction>(OnTimedRewardClaimed, Entity);

    protected override void FillView() => UpdateUI();

    protected override void CleanupView() => DisableUI();

    protected virtual void UpdateUI()
    {
        if (_entity is null) return;
        var isFull = _entity.CanClaim(ignoreFallback: false);
        panelImage.SetActive(_entity.isUnlocked);
        timerBarEmpty.SetActive(!isFull);
        _claimButton.Object.SetActive(isFull);
        // Switched on again here because DisableUI and a claim switch it off.
        _claimButton.Interactable = isFull;
        // When no parcel is found, both reward displays keep what they showed before.
        if (_rewardService.GetReward<IGachaReward>(_entity.timedRewardData.rewardId)?.gachaRewardData is { } parcel)
        {
            softCurrencyReward.Configure(NerithIdManager.SoftCurrencyId!, 0, GachaRewardUtilities.GetPotentialMaxVessium(parcel, _rewardService));
            // Only the count is needed, so the list of cards is dropped.
            GachaRewardUtilities.GetPotentialUpgradeableCurrencies(parcel, _rewardService, _currencyService, out var mostCards);
            chipRewardDisplay.Configure((int)mostCards);
        }
        // The trunk may have been unlocked since the last call, which no network change would tell
        // the store.
        UpdateStoreVisibility(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected virtual void DisableUI()
    {
        _timeRemainingText.Text = "";
        timerBarFull.Value = 0;
        _claimButton.Interactable = false;
    }

    /// <summary>
    /// Without an entity the trunk counts as locked. Either panel may be missing, and the call is
    /// then skipped.
    /// </summary>
    void UpdateStoreVisibility(bool connected) =>
        PanelManager.Instance?.GetPanel<StorePanel>()?.ShowTimedReward(connected, _entity is { timerTrunkSavedData.unlocked: true });

    // Cards become known in the course of a chapter.
    protected override void HandleEnable()
    {
        base.HandleEnable();
        // Enabling may come before an entity is set; UpdateUI then returns at once.
        UpdateUI();
    }

    protected override void HandleFrame()
    {
        // At zero the bar and the time stop at their last values; the change to the button comes
        // with TimedRewardAvailableAction, not from here.
        if (_entity is not { timedRewardSavedData: not null, durationRemaining: > 0 and var remaining }) return;
        timerBarFull.Value = _entity.progress;
        _timeRemainingText.Text = Utils.TimeFormat.StandardOutput(TimeSpan.FromMilliseconds(remaining));
    }

    protected virtual void OnTimedRewardAvailable(TimedRewardAvailableAction action) => UpdateUI();
    protected virtual void OnTimedRewardStartAction(TimedRewardStartAction action) => UpdateUI();
    /// <summary>
    /// Covers a trunk that is already filling when loading ends, for which no claim would schedule
    /// anything.
    /// </summary>
    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => ScheduledNotification();

    protected virtual void OnTimedRewardClaimed(ClaimTimedRewardStateAction action)
    {
        // Locks the button at once, so that it can't be pressed again before the next UpdateUI
        // decides its state.
        _claimButton.Interactable = false;
        ScheduledNotification();
    }

    /// <summary>
    /// Changes nothing in the view itself; that is left to the actions listened for above.
    /// </summary>
    protected virtual void OnClaimTrunkButton() => _entity?.Claim();

    static void OnClaimTimedReward(ClaimTimedRewardStateAction action)
    {
        // The store is closed even when there is no rewards panel to open after it.
        Panels.ClosePanel<StorePanel>();
        if (Panels.GetPanel<RewardsPanel>() is { } reveal) reveal.Show(action.payoutResults, reveal.TimedCrateType);
    }

    void ScheduledNotification()
    {
        // A locked trunk, or one with no time left, has no moment to announce.
        if (_entity is not { isUnlocked: true, durationRemaining: > 0 and var remaining }) return;
        var (type, text) = EventManager.IsInEvent ? (LocalNotificationTypes.Event_Timer_Trunk, "EventTimedTrunk") : (LocalNotificationTypes.Timer_Trunk, "TimedTrunk");
        // Turns milliseconds into whole seconds and drops the rest: 90,500 ms become 90 s.
        _notificationService?.Schedule(type, (int)(remaining / TimerUtil.MILLISECONDS_IN_SECOND), text);
    }
}
