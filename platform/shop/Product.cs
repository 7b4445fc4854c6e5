namespace Platform;

public enum ProductType { Consumable, NonConsumable, Subscription }

/// <param name="Id">The game's name for the product.</param>
/// <param name="StoreId">The name in the shop's listing.</param>
public sealed record ProductDefinition(string Id, string StoreId, ProductType Type);

public sealed record ProductPrice(string Text, decimal Amount, string IsoCurrencyCode);

/// <summary>Something that the game has asked the shop about, with its latest transaction.</summary>
public sealed class Product(ProductDefinition definition, ProductPrice? price)
{
    public ProductDefinition Definition => definition;
    /// <summary>Null when the shop doesn't list it.</summary>
    public ProductPrice? Price => price;
    public bool IsAvailable => price is not null;
    public string? TransactionId { get; internal set; }
    /// <summary>JSON. That of a consumable goes when it is confirmed.</summary>
    public string? Receipt { get; internal set; }
    public bool HasReceipt => Receipt is not null;
}
