using System.Collections;
using System.Text.Json;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for a platform's store. It asks in a sheet of its own, takes no money, and delivers until it is confirmed.</summary>
public sealed class LocalShop : Component
{
    public enum Troubles
    {
        None,
        /// <summary>The payment is refused.</summary>
        Declined,
        /// <summary>A purchase fails without a reason.</summary>
        Failing,
        /// <summary>The product is paid for, and not delivered before the next start or <see cref="DeliverOpenTransactions"/>.</summary>
        NoAnswer,
        /// <summary>The shop doesn't open, or sells nothing if it is open already.</summary>
        Unavailable,
    }

    const string SheetFile = "shop/sheet", RatingFile = "shop/rating";

    readonly Dictionary<string, Product> products = [];
    OpenTransactions open;
    ShopListing? listing;
    IShopListener? listener;
    ShopSheet? sheet;
    RatingSheet? ratingSheet;

    /// <summary>The shop of the running program.</summary>
    public static LocalShop Current { get; private set; } = null!;

    /// <summary>For tests and the debug panel.</summary>
    public Troubles Trouble { get; set; }
    /// <summary>Only kept: there is one shop for all of them.</summary>
    public string Environment { get; set; } = "";
    /// <summary>Whether the sheet is up, and waits for the player.</summary>
    public bool IsAsking => sheet is { IsActive: true };
    public int OpenTransactionCount => open.All.Count;

    /// <summary>A transaction is about to be closed.</summary>
    public event Action<Product>? Confirming;

    [BeforeFirstScene(0)]
    static void Create()
    {
        var node = new SceneObject(nameof(LocalShop));
        Scenes.Keep(node);
        Current = node.Add<LocalShop>();
        Current.open = new(App.DataFolder);
    }

    public void Initialize(IShopListener shopListener, IReadOnlyList<ProductDefinition> definitions) => Later(() =>
    {
        listing = Trouble == Troubles.Unavailable ? null : Assets.Load<ShopListing>(ShopListing.File);
        if (listing is null)
        {
            shopListener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable, "The shop is shut.");
            return;
        }
        foreach (var definition in definitions)
            products[definition.Id] = new(definition, listing.Find(definition.StoreId) is { } entry ? listing.PriceOf(entry) : null);
        if (!products.Values.Any(product => product.IsAvailable))
        {
            shopListener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable, null);
            return;
        }
        listener = shopListener;
        listener.OnInitialized(this);
        DeliverOpenTransactions();
    });

    public Product? Find(string id) => products.GetValueOrDefault(id);

    public void Purchase(string id)
    {
        var product = Find(id) ?? new(new(id, "", ProductType.Consumable), null);
        if (Trouble == Troubles.Unavailable) Fail(product, PurchaseFailureReason.PurchasingUnavailable);
        else if (!product.IsAvailable) Fail(product, PurchaseFailureReason.ProductUnavailable);
        else if (IsAsking) Fail(product, PurchaseFailureReason.ExistingPurchasePending);
        // Nobody pays a second time for what has not arrived yet.
        else if (open.All.FirstOrDefault(entry => entry.StoreId == product.Definition.StoreId) is { } paid) Answer(product, paid);
        else Ask(product);
    }

    /// <summary>The game has kept what it was given for this product.</summary>
    public void Confirm(Product product)
    {
        Confirming?.Invoke(product);
        if (open.Close(product.TransactionId) && product.Definition.Type == ProductType.Consumable) product.Receipt = null;
    }

    /// <summary>Delivers what was paid for. Products that the game didn't ask about wait for a version that does.</summary>
    public void DeliverOpenTransactions()
    {
        foreach (var paid in open.All)
            if (products.Values.FirstOrDefault(product => product.Definition.StoreId == paid.StoreId) is { } product)
                Deliver(product, paid);
    }

    /// <summary>In place of the page on which players rate the game.</summary>
    /// <param name="onGiven">Not called when the player thinks better of it.</param>
    public void AskForStars(Action onGiven)
    {
        if (ratingSheet == null) ratingSheet = Clone(Assets.Load<SceneObject>(RatingFile)!, Object).Get<RatingSheet>()!;
        ratingSheet.Ask(onGiven);
    }

    void Ask(Product product)
    {
        if (sheet == null) sheet = Clone(Assets.Load<SceneObject>(SheetFile)!, Object).Get<ShopSheet>()!;
        sheet.Ask(listing!.Find(product.Definition.StoreId)!, product.Price!, buys =>
        {
            if (buys) Pay(product);
            else Fail(product, PurchaseFailureReason.UserCancelled);
        });
    }

    void Pay(Product product)
    {
        // Not from the game's own chance, which repeats with its seed: no two transactions may ever share an id.
        var paid = new OpenTransactions.Entry($"{Guid.NewGuid():N}", $"SHOP.{Guid.NewGuid():N}", product.Definition.StoreId);
        if (Trouble == Troubles.Declined) Fail(product, PurchaseFailureReason.PaymentDeclined);
        else if (Trouble == Troubles.Failing || !open.Open(paid)) Fail(product, PurchaseFailureReason.Unknown);
        else Answer(product, paid);
    }

    void Answer(Product product, OpenTransactions.Entry paid)
    {
        if (Trouble != Troubles.NoAnswer) Later(() => Deliver(product, paid));
    }

    void Deliver(Product product, OpenTransactions.Entry paid)
    {
        if (!open.All.Contains(paid)) return;
        var order = JsonSerializer.Serialize(new { orderId = paid.OrderId, productId = paid.StoreId });
        product.TransactionId = paid.Id;
        product.Receipt = JsonSerializer.Serialize(new { Payload = JsonSerializer.Serialize(new { json = order }) });
        listener?.ProcessPurchase(product);
    }

    void Fail(Product product, PurchaseFailureReason reason) => Later(() => listener?.OnPurchaseFailed(product, reason));

    void Later(Action answer)
    {
        StartRoutine(InTheNextFrame());

        IEnumerator InTheNextFrame()
        {
            yield return null;
            answer();
        }
    }
}
