namespace Nerith.Collectors;

public interface ICollectorService : IService
{
    /// <summary>The collector that produces for a pet's card; null for any other card.</summary>
    ICollectorEntity? GetCollectorEntityForCurrency(string currencyId);
}
