/*
 * Carries a purchase with money from the request to the grant, the confirmation and the analytics.
 * Inject listens to the game's actions and subscribes to PurchaseManager, whose answers arrive
 * through the OnPurchase methods. PurchaseProcess grants an item at once, or parks it under a
 * content's id when no content is loaded or the item can't be found. The paths share two fields:
 * _content, which decides whether granting is possible, and confirmed, which ties a success panel
 * to the name struck off when it closes. A finished load or a closed confirmation then brings up
 * the oldest untold purchase that can be found.
 */
using System.Collections;
using Engine.Core;
using Platform;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The game's side of every purchase with money. It also keeps an entity for each of the store's records.</summary>
public class PurchasingService : IPurchasingService, IPurchaseListener
{
    IEntityResolver _entityResolver;
    IActionService? _actionService;
    ActionListeners? listeners;
    IEntityLoaderService _entityLoaderService;
    IAnalyticsService _analyticsService;
    /// <summary>Null between two contents.</summary>
    IContent? _content;
    /// <summary>What the confirmation in sight is about, or the one that waits for its turn.</summary>
    IPurchaseable? confirmed;

    /// <summary>
    /// Translated anew at each read, so the text isn't kept from start-up.
    /// </summary>
    public static string UnavailableString => QvTranslation.Get("Purchases/Unavailable");

    /// <summary>
    /// Null while no panel manager exists. Purchases are still granted then, only without their
    /// panels.
    /// </summary>
    static PanelManager? Panels => PanelManager.Instance;

    /// <summary>
    /// The services must be resolved first: the listeners are built on _actionService, and their
    /// handlers use the entity loader and resolver.
    /// </summary>
    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        listeners = new ActionListeners(_actionService)
            .On<StaticDataAddedAction>(OnStaticDataAdded)
            .On<StaticDataRemovedAction>(OnStaticDataRemoved)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<PreClearContentAction>(OnPreClearContent)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>(), priority: 250);

        PanelManager.onPanelHidden += OnPanelHidden;
        if (NerithPurchaseManager.NerithInstance is { } manager)
        {
            // From here on the shop's answers reach the OnPurchase methods. The manager also gets
            // this service and the resolver, which it needs before OnAsyncLoadComplete calls it.
            PurchaseManager.Subscribe(this);
            manager.SetResolvedFields(_entityResolver, this, resolver.Resolve<SerializationService>());
        }
        else NerithLog.LogError("NerithPurchaseManager does not exist when the PurchasingService tries to set it up.");
    }

    public void Initialize(Action<IService>? onInitialized = null) { }

    /// <summary>
    /// Undoes what Inject hooked up. The panel event and the subscription are static, so they would
    /// otherwise keep this service alive and let it go on answering.
    /// </summary>
    public void Cleanup()
    {
        listeners?.Stop();
        PanelManager.onPanelHidden -= OnPanelHidden;
        PurchaseManager.Unsubscribe(this);
    }

    /// <summary>
    /// Makes an entity for each store record in the new data. Only then can Find see the packs
    /// among them, so a purchase that comes earlier is parked.
    /// </summary>
    void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IStorePurchase, IStorePurchaseData>(action.GetIds<IStorePurchaseData>());

    /// <summary>
    /// OfType drops the ids that resolve to nothing, and ToArray fixes the list before unloading
    /// starts to change what is resolved.
    /// </summary>
    void OnStaticDataRemoved(StaticDataRemovedAction action) =>
        _entityLoaderService.UnloadEntities(_entityResolver.ResolveAll<IStorePurchase>(action.GetIds<IStorePurchaseData>()).OfType<IStorePurchase>().ToArray());

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;
    /// <summary>
    /// From now until the next content is initialised, PurchaseProcess grants nothing directly and
    /// parks under the main game's id instead.
    /// </summary>
    void OnPreClearContent(PreClearContentAction action) => _content = null;

    /// <summary>
    /// Does nothing until a content has been initialised. Purchases are initialised first, then the
    /// manager gets the content, and the untold confirmation comes last, when the content's items
    /// can be found.
    /// </summary>
    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (NerithPurchaseManager.NerithInstance is not { } manager || _content is null) return;
        PurchaseManager.InitializePurchases();
        manager.OnAsyncLoadComplete(_content);
        ShowUntoldPurchase();
    }

    public void AttemptIAPPurchase(string iapName, AnalyticsContext analyticsContext) => AttemptIAPPurchase(iapName, analyticsContext, null);

    public void AttemptIAPPurchase(string iapName, AnalyticsContext analyticsContext, Action<bool>? onCompleteAction) =>
        PurchaseManager.PurchaseItem(iapName, analyticsContext, onCompleteAction);

    public string GetIAPPurchaseCost(string iapName) => ProductManager.GetItemPriceString(iapName) ?? UnavailableString;
    public string GetIAPPurchaseCost(string iapName, bool discount) => ProductManager.GetItemPriceString(iapName, discount) ?? GetIAPPurchaseCost(iapName);
    public bool IsItemAvailable(string iapName) => ProductManager.IsItemAvailable(iapName);

    /// <summary>
    /// Leaves the active panels open beneath the spinner. Each outcome takes it away again, through
    /// HideWaiting or HideIfAskedFor.
    /// </summary>
    public void OnPurchaseStart(string itemName) => Panels?.ShowPanel<LoadingSpinnerModal>(clearActive: false);

    public void OnPurchaseSuccess(string itemName, bool backgroundPurchase, AnalyticsContext context)
    {
        // Null means that nothing was granted, so no success is reported for a parked or failed
        // purchase.
        if (PurchaseProcess(itemName, backgroundPurchase, context) is { } bought) SendAnalyticsEventForSuccessfulPurchase(context, itemName, bought);
    }

    /// <summary>
    /// Does the same for a shop product, whose definition id serves as the item's name. The product
    /// is put into the context before sending, so that the event carries it.
    /// </summary>
    public void OnPurchaseSuccess(Product product, bool backgroundPurchase, AnalyticsContext context)
    {
        if (PurchaseProcess(product.Definition.Id, backgroundPurchase, context) is not { } bought) return;
        context.eventDataContext.SetValue("product", product);
        SendAnalyticsEventForSuccessfulPurchase(context, product.Definition.Id, bought);
    }

    /// <returns>What was granted; null when it was parked, or is left with the shop.</returns>
    IPurchaseable? PurchaseProcess(string itemName, bool backgroundPurchase, AnalyticsContext context)
    {
        // May be null. The grant below works without a product, and then no transaction id is
        // kept; parking needs one and fails without it.
        var product = ProductManager.GetProduct(itemName);
        // Both are needed: without a content an entity that is still loaded must not be granted
        // to, and without an entity there is nothing to apply.
        if (_content is not null && Find(itemName) is { } item)
        {
            item.ApplyPurchase(context);
            KeptTransactions.Add(product?.TransactionId);
            MarkItemAsPurchased(item);
            // Noted before the panel is shown, so that a game which ends while the panel is open
            // can show it again after the next load.
            UntoldPurchases.Add(item.IapName);
            ShowSuccessPanel(item);
            return item;
        }
        // Reached when no content is loaded or no loaded item bears the name, as with an event's
        // pack when another content is running.
        if (HandlePendingEventPurchases(itemName))
        {
            KeptTransactions.Add(product?.TransactionId);
            HideWaiting();
            // Between two contents there is nothing to say: the purchase is granted as soon as the next has loaded.
            if (_content is not null)
                GenericPopupPanel.ShowPanel(NerithPurchaseManager.PENDING_CONTENT_SPECIFIC_PURCHASE_NOTIFICATION_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
            return null;
        }
        NerithLog.LogToExternalCrashAnalytics(
            "Failed to handle pending purchase for an event content, can not store purchase for delayed reward. Potential payment without reward!");
        // Neither granted nor parked. The transaction id is not kept, so a later delivery isn't
        // taken for one that was already handled.
        OnPurchaseFailed(itemName, PurchaseFailureReason.ProductUnavailable, backgroundPurchase, context);
        return null;
    }

    /// <summary>
    /// Files the purchase under the content that is to grant it, and returns false when there is no
    /// such content, no manager or no product. PurchaseProcess then treats the purchase as failed.
    /// </summary>
    bool HandlePendingEventPurchases(string itemName)
    {
        // Without a content the main game gets it. With one loaded, the item was not found there,
        // so it is put down to the event entered last.
        var contentId = _content is null ? NerithIdManager.MainGameContentId : LastEventContentId();
        if (contentId is null || NerithPurchaseManager.NerithInstance is not { } manager || ProductManager.GetProduct(itemName) is not { } product) return false;
        var transactionId = NerithPurchaseManager.GetTransactionID(product);
        var parked = manager.LoadPendingPurchaseDictionary();
        // Adds to the end and keeps what is parked already: with two purchases under this id the
        // list becomes three, and with none it starts with this one. The currency code is null
        // when the product has no price.
        parked[contentId] = [.. parked.GetValueOrDefault(contentId) ?? [], new(itemName, transactionId, product.Price?.IsoCurrencyCode)];
        CrashReports.LeaveBreadcrumb("A purchase was added to the pending purchase dictionary, implying a crash during purchase. "
            + $"Item Purchased: {itemName}, TransactionID: {transactionId}");
        manager.SavePendingPurchaseDictionary(parked);
        return true;
    }

    /// <summary>
    /// Null when no event was entered or its settings can't be resolved any more. The preference
    /// holds the event's id, while parking needs the id of its content, hence the step through the
    /// settings.
    /// </summary>
    string? LastEventContentId() =>
        QvPlayerPrefs.GetString(Utils.Prefs.LastEventEnteredId) is { Length: > 0 } id && _entityResolver.CanResolve<IEventSettings>(id)
            ? _entityResolver.Resolve<IEventSettings>(id)!.eventSettingsData.eventContentId
            : null;

    /// <summary>
    /// Tells the rest of the game by an action, for every item bought. Only a store item whose
    /// record is flagged as once per content is also written into the content's save.
    /// </summary>
    public void MarkItemAsPurchased(IPurchaseable purchasable)
    {
        var action = _actionService!.Get<IapItemPurchasedAction>();
        if (purchasable is IStorePurchase { storePurchaseData.purchasableOncePerContentInstance: true })
        {
            _content?.contentSavedData.MarkItemAsPurchased(purchasable.instanceId);
            action.PurchasableOncePerContentInstance = true;
        }
        action.ID = purchasable.instanceId;
        _actionService.Dispatch(action, this);
    }

    /// <summary>What belongs to an outing waits until that is played again.</summary>
    void ShowUntoldPurchase()
    {
        // Goes through the names from the oldest on and passes over those without an entity. With
        // an event's pack first and a loaded pack second, the second is shown and the first stays
        // in the list.
        if (UntoldPurchases.All.Select(Find).FirstOrDefault(item => item is not null) is { } item) ShowSuccessPanel(item);
    }

    /// <summary>
    /// Closing a confirmation is what counts as told. Other panels are ignored, and so is a
    /// confirmation panel when nothing waits to be confirmed.
    /// </summary>
    void OnPanelHidden(IPanel panel)
    {
        if (confirmed is null || panel is not (GenericPurchaseConfirmationPanel or OfferPurchaseConfirmationPanel)) return;
        // Takes out a single entry, so a pack that was bought twice still has one left to confirm.
        // The field is cleared next, as GoOnAfter shows nothing while it is set.
        UntoldPurchases.Remove(confirmed.IapName);
        confirmed = null;
        CoroutineHelper.Instance?.StartRoutine(GoOnAfter((Component)panel));
    }

    /// <summary>A panel that is only beginning to hide counts as shown, and would take the next purchase with it.</summary>
    IEnumerator GoOnAfter(Component panel)
    {
        while (panel != null && panel.Object.Active) yield return null;
        // Checked again after the wait, since a new purchase may have set confirmed or the content
        // may have been cleared in the meantime.
        if (confirmed is null && _content is not null) ShowUntoldPurchase();
    }

    /// <summary>
    /// Clears the waiting panels first, then remembers the item before its panel is shown, so that
    /// OnPanelHidden knows which name to strike off. A pack shows its first reward, and an offer is
    /// shown whole.
    /// </summary>
    void ShowSuccessPanel(IPurchaseable purchasedItem)
    {
        HideWaiting();
        confirmed = purchasedItem;
        if (purchasedItem is IIapStorePurchase pack) Panels?.GetPanel<GenericPurchaseConfirmationPanel>()?.Show(pack.Rewards[0]);
        else if (purchasedItem is IOffer offer) Panels?.GetPanel<OfferPurchaseConfirmationPanel>()?.Show(offer);
    }

    /// <summary>
    /// A failure panel may be left from an earlier try, or from a timeout whose purchase went
    /// through after all. It must not stand beside the success.
    /// </summary>
    static void HideWaiting()
    {
        HideIfAskedFor<PaymentFailedPanel>();
        HideIfAskedFor<LoadingSpinnerModal>();
    }

    /// <summary>
    /// Takes the panel out of the queue as well, or one that is still waiting its turn would appear
    /// after the purchase is settled. Hide is called only on a panel that is active.
    /// </summary>
    static void HideIfAskedFor<T>() where T : class, IPanel
    {
        if (Panels?.GetPanel<T>() is not { } panel) return;
        Panels.RemovePanelFromQueue(panel);
        if (Panels.GetActivePanels().Contains(panel)) panel.Hide();
    }

    /// <summary>
    /// Cost and revenue carry the same price text. The item is reported by its product id, whereas
    /// the price is looked up by the name in the catalogue.
    /// </summary>
    public void SendAnalyticsEventForSuccessfulPurchase(AnalyticsContext analyticsContext, string itemName, IPurchaseable purchasedItem)
    {
        var report = analyticsContext.eventDataContext;
        var price = $"{ProductManager.GetItemPriceDecimal(itemName)}";
        report.ItemName = ProductManager.GetProductID(itemName);
        report.SetValue("cost", price);
        report.SetValue("revenue", price);
        Describe(purchasedItem, report);
        _analyticsService.SendEvent(AnalyticsContext.EventNamePurchase, report.data);
    }

    /// <summary>
    /// Logs and reports each failure, but shows panels only for a purchase in the foreground: one
    /// in the background has no spinner of its own, and the player isn't waiting for it. A null
    /// context skips the analytics.
    /// </summary>
    public void OnPurchaseFailed(string itemName, PurchaseFailureReason reason, bool backgroundPurchase, AnalyticsContext? context)
    {
        // Changing one's mind is nobody's fault.
        var message = $"[Purchasing Service]{(backgroundPurchase ? "Background " : "")}Purchase failed for {itemName}, {reason}";
        if (reason == PurchaseFailureReason.UserCancelled) NerithLog.Log(message);
        else NerithLog.LogError(message, LogLevel.Warning);
        if (context is not null && Find(itemName) is null) NerithLog.LogError($"Purchase failed. NULL IPurchaseable entity for {itemName}");
        ReportFailure(itemName, $"{reason}", context);
        if (backgroundPurchase) return;
        HideIfAskedFor<LoadingSpinnerModal>();
        Panels?.GetPanel<PaymentFailedPanel>()?.ShowGenericFailure();
    }

    /// <summary>
    /// Has no flag for the background, so the spinner goes and the timeout is shown each time.
    /// </summary>
    public void OnPurchaseTimeout(string itemName, AnalyticsContext? context)
    {
        ReportFailure(itemName, "timeout", context);
        HideIfAskedFor<LoadingSpinnerModal>();
        Panels?.GetPanel<PaymentFailedPanel>()?.ShowTimeoutError();
    }

    public void OnRestoreStart() { }
    public void OnRestoreComplete(bool success, int restoreCount) { }

    /// <summary>
    /// Sends nothing without a context. An item that can't be found is still reported, only without
    /// its type and amount.
    /// </summary>
    void ReportFailure(string itemName, string reason, AnalyticsContext? context)
    {
        if (context?.eventDataContext is not { } report) return;
        if (Find(itemName) is { } item) Describe(item, report);
        report.SetValue("failureReason", reason);
        _analyticsService.SendEvent(AnalyticsContext.EventNamePurchaseFailed, report.data);
    }

    static void Describe(IPurchaseable item, AnalyticsContext.Context report)
    {
        report.ItemType = item.ItemType;
        report.ItemAmount = item.ItemAmount;
    }

    /// <summary>
    /// Searches all resolvable purchaseables for an exact match and returns the first, or null.
    /// Since it sees only what is loaded now, the answer for one name can change with the content.
    /// </summary>
    IPurchaseable? Find(string itemName) => Array.Find(_entityResolver.ResolveAll<IPurchaseable>(), item => item.IapName == itemName);
}
