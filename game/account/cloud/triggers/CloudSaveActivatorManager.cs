/*
 * Connects the game's events to the cloud save service. Inject resolves the services and waits for
 * the load to complete; the first completion creates the activators, initialises them and asks for
 * a save. From then on the activators call back into the service through their contexts, until
 * Cleanup stops the listeners and cleans up each activator.
 */
using Nerith.CloudSaves.ConditionActivators.Activators;
using Nerith.CloudSaves.UserAuthentication;

namespace Nerith.CloudSaves.ConditionActivators;

/// <summary>Sets up the triggers when the game has loaded, and asks for the first save.</summary>
public class CloudSaveActivatorManager : ICloudSaveUtility
{
    /// <summary>Comes after the usual listeners, among them the one that writes the save's summary.</summary>
    const int LoadPriority = 250;

    ICloudSaveService _cloudSaveService;
    IActionService? _actionService;
    ActionListeners? listeners;
    IStartup _startup;
    IUserLoginService _userLoginService;
    ITimerService _timerService;
    /// <summary>
    /// True from Inject until the first load has been handled, so that later loads don't create a
    /// second set of activators beside the subscribed one.
    /// </summary>
    bool _firstLoad;
    ConditionActivatorContext _saveContext, _forceSaveContext;
    ConditionActivator[] _activators = [];

    public void Inject(IResolver resolver)
    {
        _userLoginService = resolver.Resolve<IUserLoginService>();
        _timerService = resolver.Resolve<ITimerService>();
        _actionService = resolver.Resolve<IActionService>();
        _startup = resolver.Resolve<IStartup>();
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        _firstLoad = true;
        // A repeated Inject drops the earlier subscription, or one load would be handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup, LoadPriority);
    }

    public void Cleanup()
    {
        listeners?.Stop();
        _actionService = null;
        foreach (var activator in _activators) activator.Cleanup();
        // Emptied so that a second Cleanup doesn't clean up the same activators again.
        _activators = [];
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (!_firstLoad) return;
        CreateActivators();
        Save();
        _firstLoad = false;
    }

    void CreateActivators()
    {
        // The context decides the kind of save: a first login and a purchase are forced, leaving
        // the game sends what is unsent through a context of its own, and the rest ask for a
        // normal save.
        _saveContext = new(Save, _actionService!);
        _forceSaveContext = new(ForceSave, _actionService!);
        _activators =
        [
            new FirstLoginActivator(_forceSaveContext, _userLoginService),
            new PurchaseCompleteActivator(_forceSaveContext),
            new LoadCompleteActivator(_saveContext, _startup),
            new TimedIntervalActivator(_saveContext, _timerService),
            new GameLeftActivator(new(_cloudSaveService.SendUnsent, _actionService!)),
            new GameReturnedActivator(_saveContext),
            new TimedCrateOpenedActivator(_saveContext),
            new HardCurrencySpentActivator(_saveContext),
            new UpgradableUpgradedActivator(_saveContext),
            new EventRewardsClaimedActivator(_saveContext),
            new EventMilestoneCompletedActivator(_saveContext),
        ];
        // Subscribing is a separate step after the whole array is stored, so Cleanup can reach
        // each activator that has subscribed.
        foreach (var activator in _activators) activator.Initialize();
    }

    void Save() => _cloudSaveService.AttemptSave();
    void ForceSave() => _cloudSaveService.AttemptForceSave();
}
