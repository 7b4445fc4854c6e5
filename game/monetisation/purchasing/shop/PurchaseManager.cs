using System.Collections;
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Talks to the shop: opens it, starts one purchase at a time, tells the listeners how it ends, and confirms what is safely kept.</summary>
public class PurchaseManager : PersistentSingleton<PurchaseManager>, IShopListener
{
    /// <summary>Real seconds. Those in which the shop's sheet waits for the player don't count.</summary>
    const float TimeOut = 30;

    public string environment = "production";

    protected AnalyticsContext? purchaseContext;
    readonly List<IPurchaseListener> listeners = [];
    LocalShop? controller;
    Routine? timeOutRoutine;
    Action<bool>? onPurchaseComplete;
    bool expectingPurchase, purchaseManagerInitialized;

    public static event Action? OnPurchaseManagerInitialized;

    public static bool StoreListenerInitialized => Instance?.controller is not null;
    /// <summary>Whether the shop has opened, or has said that it won't in this run.</summary>
    protected bool HasShopAnswered { get; private set; }

    public static void Subscribe(IPurchaseListener listener) => Instance?.listeners.Add(listener);
    public static void Unsubscribe(IPurchaseListener listener) => Instance?.listeners.Remove(listener);

    /// <summary>Opens the shop, once in a run however often the game starts over.</summary>
    public static bool InitializePurchases()
    {
        if (Instance is not { } manager) NerithLog.LogError("No Instance of PurchaseManager has been included");
        else if (manager.listeners.Count == 0) NerithLog.LogError("No purchase listeners have been subscribed!");
        else
        {
            if (manager.purchaseManagerInitialized) return true;
            manager.purchaseManagerInitialized = true;
            LocalShop.Current.Environment = manager.environment;
            LocalShop.Current.Initialize(manager, manager.LoadProducts());
            return true;
        }
        return false;
    }

    /// <summary>Everything on sale is used up, so there is nothing to restore.</summary>
    public static void RestorePurchases() { }

    public static void PurchaseItem(string itemName, AnalyticsContext? context, Action<bool>? onComplete)
    {
        if (Instance is { } manager) manager.BeginPurchase(itemName, context, onComplete);
        else
        {
            NerithLog.LogError("PurchaseFailed No Instance of PurchaseManager has been included");
            onComplete?.Invoke(false);
        }
    }

    void BeginPurchase(string itemName, AnalyticsContext? context, Action<bool>? onComplete)
    {
        purchaseContext = context;
        expectingPurchase = true;
        onPurchaseComplete = onComplete;
        ConfigureContext(ProductManager.GetProduct(itemName));
        timeOutRoutine?.Stop();
        timeOutRoutine = StartRoutine(WaitForAnswer(itemName));
        Tell(listener => listener.OnPurchaseStart(itemName));
        InitiatePurchase(itemName);
    }

    IEnumerator WaitForAnswer(string itemName)
    {
        for (var end = Clock.RealNow + TimeOut; Clock.RealNow < end;)
        {
            yield return null;
            if (controller is { IsAsking: true }) end = Clock.RealNow + TimeOut;
        }
        OnPurchaseTimeout(itemName);
    }

    protected virtual List<ProductDefinition> LoadProducts() => [];
    protected virtual void InitiatePurchase(string itemName) => controller?.Purchase(itemName);
    protected virtual void ConfigureContext(Product? product) { }
    /// <returns>Whether all that was granted so far is on the disk.</returns>
    protected virtual bool SaveAndWait() => false;

    public virtual void OnInitialized(LocalShop controller)
    {
        this.controller = controller;
        HasShopAnswered = true;
        ProductManager.InitializeProducts(controller);
        OnPurchaseManagerInitialized.Raise();
    }

    public virtual void OnInitializeFailed(InitializationFailureReason reason, string? message)
    {
        HasShopAnswered = true;
        NerithLog.LogError($"PurchaseManager failed to initialize: {reason}", LogLevel.Warning);
        if (message is not null) NerithLog.LogError($"PurchaseManager detailed error message: {message}", LogLevel.Warning);
    }

    public virtual void ProcessPurchase(Product product)
    {
        ConfigureContext(product);
        // A purchase that was granted before comes again if the game ended or couldn't save. A player who waits for a new one has bought nothing.
        if (!KeptTransactions.Has(product.TransactionId)) OnPurchaseSuccess(product);
        else if (expectingPurchase) OnPurchaseFailed(product, PurchaseFailureReason.DuplicateTransaction);
        if (KeptTransactions.Has(product.TransactionId) && SaveAndWait()) controller?.Confirm(product);
    }

    void OnPurchaseSuccess(Product product) =>
        End(true, listener => listener.OnPurchaseSuccess(product, !expectingPurchase, purchaseContext ??= new()));

    public virtual void OnPurchaseFailed(Product product, PurchaseFailureReason reason)
    {
        End(false, listener => listener.OnPurchaseFailed(product.Definition.Id, reason, !expectingPurchase, purchaseContext));
        // Unless it is confirmed, a forged purchase would come back for ever.
        if (reason == PurchaseFailureReason.SignatureInvalid) controller?.Confirm(product);
    }

    void OnPurchaseTimeout(string itemName) => End(false, listener => listener.OnPurchaseTimeout(itemName, purchaseContext));

    void End(bool success, Action<IPurchaseListener> news)
    {
        onPurchaseComplete.Raise(success);
        Tell(news);
        OnPurchaseComplete();
    }

    void OnPurchaseComplete()
    {
        timeOutRoutine?.Stop();
        timeOutRoutine = null;
        onPurchaseComplete = null;
        expectingPurchase = false;
    }

    /// <summary>A listener's failure must not leave the purchase without its end.</summary>
    void Tell(Action<IPurchaseListener> news)
    {
        foreach (var listener in listeners.ToArray()) news.Raise(listener);
    }
}
