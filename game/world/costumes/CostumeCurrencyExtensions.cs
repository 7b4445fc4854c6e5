namespace Nerith;

public static class CostumeCurrencyExtensions
{
    const string CostumeTag = "shrd_tag_costume";

    public static bool IsCostume(this ICurrency currency) => currency.tagDatas.Any(tag => tag?.id.Contains(CostumeTag, StringComparison.Ordinal) == true);
}
