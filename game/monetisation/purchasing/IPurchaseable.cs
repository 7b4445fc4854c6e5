namespace Nerith;

/// <summary>Anything that is bought with money. While it is loaded, the purchasing service finds it by its product's name.</summary>
public interface IPurchaseable : IEntity, IInjectable
{
    string IapName { get; }
    /// <summary>The kind of item, as analytics name it.</summary>
    string ItemType { get; }
    double ItemAmount { get; }
    /// <summary>Grants what was bought.</summary>
    void ApplyPurchase(AnalyticsContext analyticsContext);
}
