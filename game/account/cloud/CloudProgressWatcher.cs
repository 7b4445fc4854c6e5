using Vantor.Implementation;

namespace Nerith;

/// <summary>Notes when the player has achieved something. What entrusted rooms earn does not count: any copy of the save earns it again.</summary>
public class CloudProgressWatcher(CloudContext context) : CloudBehaviour(context)
{
    ActionListeners listeners;

    // The listeners come ahead of all that may save or upload on hearing of progress.
    public override void Initialize() => listeners = new ActionListeners(Context.ActionService)
        .On<CurrencyChangedAction>(OnCurrencyChanged, int.MaxValue)
        .On<CollectFromBaseCollectorStateAction>(OnCollected, int.MaxValue)
        .On<ToggleTimedBoostStateAction>(OnBoostToggled, int.MaxValue)
        .On<ClaimSpecifiedGoalRewardStateAction>(_ => CloudSyncState.NoteProgress(), int.MaxValue)
        .On<AdvanceStageStateAction>(_ => CloudSyncState.NoteProgress(), int.MaxValue)
        .On<SetCostumeChangedAction>(_ => CloudSyncState.NoteProgress(), int.MaxValue)
        .On<IapItemPurchasedAction>(_ => CloudSyncState.NoteProgress(), int.MaxValue);

    public override void Cleanup()
    {
        listeners.Stop();
        base.Cleanup();
    }

    static void OnCurrencyChanged(CurrencyChangedAction action)
    {
        var isCollection = action is { context: null, difference: > 0 } && action.currency.instanceId == NerithIdManager.GameCurrencyId;
        if (!isCollection && action.newValue != action.oldValue) CloudSyncState.NoteProgress();
    }

    /// <summary>The end of a boost is no progress: it runs out in any copy of the save.</summary>
    static void OnBoostToggled(ToggleTimedBoostStateAction action)
    {
        if (action.active) CloudSyncState.NoteProgress();
    }

    static void OnCollected(CollectFromBaseCollectorStateAction action)
    {
        if (action.baseCollectorEntity is not IGeneratorEntity room || !room.IsAutomated()) CloudSyncState.NoteProgress();
    }
}
