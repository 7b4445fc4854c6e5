/*
 * Finds costumes by a tag whose id contains CostumeTag; null tags are skipped.
 */
namespace Nerith;

public static class CostumeCurrencyExtensions
{
    public static bool IsCostume(this ICurrency currency) => currency.tagDatas.Any(tag => tag?.id.Contains(ContentIds.CostumeTag, StringComparison.Ordinal) == true);
}
