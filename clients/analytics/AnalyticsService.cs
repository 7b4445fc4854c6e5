/*
 * Passes reports on to the analytics modules, mostly through three delegates that AddModule fills.
 * Inject must come before Initialize, which creates the modules, starts the pause helper and
 * begins to listen for game actions; Cleanup takes all of that down. Reports from callers and from
 * the action handlers meet in SendEvent and SendEventWithCurrency, which complete a table with
 * common data and give that same table to the modules. The handlers also store the progress of the
 * main game in QvPlayerPrefs, where GetUserData reads the stage.
 */
using Engine.Core;
using Vantor.Implementation;
using PlayerID = Corvelle.Services.PlayerID.PlayerID;

namespace Nerith;

/// <summary>Hands every report to all sinks, and makes those of its own about currencies, chapters and sessions.</summary>
/// <remarks>Only this service writes down how far the main game has come, so it runs whatever the consent and the sinks.</remarks>
public class AnalyticsService : IAnalyticsService
{
    public delegate void SendEventAction(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter);
    public delegate void SendEventWithCurrencyAction(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>> earned, List<Dictionary<string, object?>> spent, List<string>? providerFilter);
    public delegate void HandlePauseAction(bool paused);

    public const string MainGameCurrentStage = Utils.Prefs.MainGameCurrentStage, LevelCompletedKey = Utils.Prefs.LevelCompletedKey;
    public const string AssetBundleVersion = Utils.Prefs.AssetBundleVersion, DeviceSpecificAppId = Utils.Prefs.DeviceSpecificAppId;
    /// <summary>Numbers of chapters.</summary>
    public const int TutorialCompleteStage = 4, EventsUnlockedStage = 5;

    IResolver resolver;
    ICurrencyService currencyService;
    IActionService? actionService;
    ActionListeners? listeners;
    IStartup _startup;
    ApplicationPauseHelper? pauseHelper;
    /// <summary>
    /// Serves the calls that have no delegate, such as SendLevelCompleteEvent. The delegates below
    /// hold the same modules, so AddModule and Cleanup must change both together.
    /// </summary>
    readonly List<AnalyticsModule> modules = [];
    SendEventAction? sendEventAction;
    SendEventWithCurrencyAction? sendEventWithCurrencyAction;
    HandlePauseAction? handlePauseAction;

    public IContent? currentContent { get; private set; }

    /// <summary>
    /// Also false until the first content has initialized, as currentContent is null till then.
    /// </summary>
    bool InEvent => currentContent is IEventContent;

    public void Inject(IResolver resolver)
    {
        this.resolver = resolver;
        currencyService = resolver.Resolve<ICurrencyService>();
        actionService = resolver.Resolve<IActionService>();
        _startup = resolver.Resolve<IStartup>();
    }

    /// <summary>The sinks, in the order in which they get each report.</summary>
    protected virtual IEnumerable<AnalyticsModule> CreateModules(IResolver resolver) =>
    [
        new OstrelAnalyticsModule(this, resolver), new SingularAnalyticsModule(this),
        new QvNetAnalyticsModule(this, resolver), new FacebookBusinessAnalyticsModule(this),
    ];

    public void Initialize(Action<IService>? onInitialized = null)
    {
        foreach (var module in CreateModules(resolver)) AddModule(module);
        pauseHelper = new SceneObject(nameof(ApplicationPauseHelper)).Add<ApplicationPauseHelper>();
        pauseHelper.OnGamePaused += HandlePause;
        listeners = new ActionListeners(actionService!)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<CurrencyChangedAction>(OnCurrencyChanged)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup)
            // This listener comes ahead of the screens that switch the stage: a chapter counts as done before the next one is saved.
            .On<AscensionCompleteStateAction>(OnAscensionCompleteStateAction);
    }

    public void AddModule(AnalyticsModule module)
    {
        // Init runs before the module joins the delegates, so a report sent during Init doesn't
        // reach this module.
        module.Init();
        modules.Add(module);
        sendEventWithCurrencyAction += module.SendEventWithCurrency;
        sendEventAction += module.SendEvent;
        handlePauseAction += module.HandlePause;
    }

    /// <summary>
    /// Also works when Initialize never ran: the list is empty then, and the helper and the
    /// listeners are null.
    /// </summary>
    public void Cleanup()
    {
        foreach (var module in modules) module.Deinit();
        modules.Clear();
        sendEventAction = null;
        sendEventWithCurrencyAction = null;
        handlePauseAction = null;
        if (pauseHelper != null)
        {
            pauseHelper.OnGamePaused -= HandlePause;
            EngineObject.Destroy(pauseHelper.Object);
        }
        pauseHelper = null;
        listeners?.Stop();
    }

    public void SendActionEvent(string name, string source, List<string>? providerFilter = null) =>
        SendEvent(AnalyticsContext.EventNameAction, new() { ["name"] = name, [AnalyticsContext.Source] = source }, providerFilter);

    /// <summary>
    /// The caller's table is filled in place, not copied, so it comes back with the version fields
    /// and whatever listeners added; null gets a new table. Without modules the report goes
    /// nowhere, but the append action is still dispatched.
    /// </summary>
    public void SendEvent(string eventName, Dictionary<string, object?>? eventData, List<string>? providerFilter = null)
    {
        var data = AppendCommonData(eventData);
        sendEventAction?.Invoke(eventName, data, providerFilter);
    }

    /// <summary>The game currency moves too often for the lists: each of its movements is a report of its own.</summary>
    public void SendEventWithCurrency(Dictionary<string, object?>? eventData, CurrencyAmount[]? earned, CurrencyAmount[]? spent,
        AnalyticsContext context, string eventName, List<string>? providerFilter = null)
    {
        // Tabulate sends the reports about game currency itself, so those go out before the
        // combined report below.
        var earnedTables = Tabulate(earned, context.currencyInContext, AnalyticsContext.EventNameIdleIn);
        var spentTables = Tabulate(spent, context.currencyOutContext, AnalyticsContext.EventNameIdleOut);
        var data = AppendCommonData(eventData);
        sendEventWithCurrencyAction?.Invoke(eventName, data, earnedTables, spentTables, providerFilter);
    }

    /// <summary>
    /// Splits the amounts in two: each one tagged as game currency is sent at once as its own
    /// report, and the rest come back as tables for the combined report. Null amounts give an empty
    /// list. An id that GetCurrency doesn't know has no tags, so it lands among the tables.
    /// </summary>
    List<Dictionary<string, object?>> Tabulate(CurrencyAmount[]? amounts, AnalyticsContext.Context side, string idleEventName)
    {
        List<CurrencyEventData> listed = [];
        foreach (var amount in amounts ?? [])
        {
            var tags = currencyService.GetCurrency(amount.currencyId)?.tagDatas;
            var entry = new CurrencyEventData(amount, tags, side, currencyService.GetCurrencyAmount(amount.currencyId), InEvent);
            if (tags?.Any(tag => tag?.id == CurrencyEventData.game_currency_tag) == true)
                SendEvent((InEvent ? AnalyticsContext.SourceEventPrefix : "") + idleEventName, entry.GetCurrencyTable());
            else listed.Add(entry);
        }
        return CurrencyEventData.GetHashTables(listed);
    }

    Dictionary<string, object?> AppendCommonData(Dictionary<string, object?>? data)
    {
        data = WithVersions(data ?? []);
        // Listeners write into this very table, so their additions reach the modules only if they
        // are made before Dispatch returns.
        actionService!.Dispatch(new AnalyticsAppendAction { AnalyticsTable = data });
        return data;
    }

    /// <summary>
    /// Static, so that LoadingAnalyticsManager can use it without this service. Values that the
    /// table already holds under these two keys are overwritten.
    /// </summary>
    public static Dictionary<string, object?> WithVersions(Dictionary<string, object?> data)
    {
        data["levelVersion"] = 1;
        data["assetVersion"] = QvPlayerPrefs.GetString(AssetBundleVersion);
        return data;
    }

    public void HandlePause(bool paused) => handlePauseAction?.Invoke(paused);

    /// <summary>The facts about the player that the publisher gets with each report.</summary>
    public static Dictionary<string, object?> GetUserData() => new()
    {
        ["id"] = PlayerID.GetPlayerID(),
        ["level"] = QvPlayerPrefs.HasKey(MainGameCurrentStage) ? QvPlayerPrefs.GetInt(MainGameCurrentStage) + 1 : 0,
    };

    /// <summary>
    /// Currencies a and b that hold 5 and 20 give "a,5|b,20"; without any currency of that tag the
    /// text is empty.
    /// </summary>
    public string FormatInventoryCurrencyAmountByTag(ICurrencyService currencyService, string tag) =>
        string.Join('|', currencyService.GetCurrenciesWithTag(tag).Select(currency => $"{currency.instanceId},{currency.currencySavedData.amount}"));

    /// <summary>
    /// Has the same form with levels for amounts; currencies with the tag that can't be upgraded
    /// are left out.
    /// </summary>
    public string FormatInventoryUpgradeableCurrencyLevelByTag(ICurrencyService currencyService, string tag) =>
        string.Join('|', currencyService.GetCurrenciesWithTag(tag).OfType<IUpgradeableCurrency>().Select(card => $"{card.instanceId},{card.level}"));

    void OnContentInitialized(ContentInitializedAction action)
    {
        // Set before the modules are called, so that whatever they read from this service already
        // belongs to the new content.
        currentContent = action.content;
        foreach (var module in modules) module.SendInstallEvent();
        HandlePause(paused: false);
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // The index counts from 0: stage 3 is stored as 3, and GetUserData reports it as level 4.
        // An event, or no content yet, leaves the stored stage of the main game as it was.
        if (currentContent is not (null or IEventContent)) QvPlayerPrefs.SetInt(MainGameCurrentStage, currentContent.currentStageIndex);
    }

    void OnAscensionCompleteStateAction(AscensionCompleteStateAction action)
    {
        var content = action.content;
        if (content.currentStageId == ContentIds.PlaceholderStage) return;
        SendActionEvent(AnalyticsContext.SourceReset, content.currentStageId!);
        // Chapters count from 1, so the stage with index 0 is chapter 1.
        var chapter = content.currentStageIndex + 1;
        // The reset report above goes out for events and repeats as well. A completed level is
        // reported only for the main game, and only if the chapter differs from the last one
        // stored, so the same chapter twice in a row counts once.
        if (content is IEventContent || QvPlayerPrefs.GetInt(LevelCompletedKey) == chapter) return;
        // Stored before the modules hear of it, so the chapter counts as done even if one of them
        // throws.
        QvPlayerPrefs.SetInt(LevelCompletedKey, chapter);
        foreach (var module in modules) module.SendLevelCompleteEvent(chapter);
    }

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // A change that comes without a context is not reported.
        if (action.context is not { } context) return;
        // The direction lies in the choice of list, so the amount itself is positive: a difference
        // of -30 is reported as 30 spent.
        CurrencyAmount[] moved = [new(action.currency.currencyData.id, Math.Abs(action.difference))];
        var isEarned = action.difference > 0;
        SendEventWithCurrency(null, isEarned ? moved : null, isEarned ? null : moved, context, "currency");
    }
}
