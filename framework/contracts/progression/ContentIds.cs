namespace Vantor.Framework;

/// <summary>The records and stories that code names by itself. The content check tells when one is missing.</summary>
/// <remarks>An id that only a scene needs to know is a field there, and no constant.</remarks>
public static class ContentIds
{
    public const string MainContent = "mg_content";
    /// <summary>The last chapter that comes with the program; later ones may have to be downloaded.</summary>
    public const string LastBuiltInStage = "mg_stage005";
    /// <summary>The placeholder behind the last chapter.</summary>
    public const string PlaceholderStage = "mg_stageXX";

    public const string Galley = "mg_generator01";
    public const string Bakery = "mg_generator03";

    public const string Nuts = "mg_currency_soft";
    public const string Drops = "shrd_currency_hard";
    public const string CatNap = "shrd_currency_timeskip_tier2";

    public const string GameCurrencyTag = "shrd_tag_currency_game";
    public const string SoftCurrencyTag = "shrd_tag_currency_soft";
    public const string HardCurrencyTag = "shrd_tag_currency_hard";
    public const string GeneratorTag = "shrd_tag_generator";
    public const string CharacterTag = "shrd_tag_associate";
    public const string CollectorTag = "shrd_tag_collector";
    public const string CostumeTag = "shrd_tag_costume";
    public const string PrizeCharacterTag = "shrd_tag_prize_char";

    public const string Common = "shrd_rarity_common";
    public const string Uncommon = "shrd_rarity_uncommon";
    public const string Rare = "shrd_rarity_rare";
    public const string Epic = "shrd_rarity_epic";
    public const string Legendary = "shrd_rarity_legendary";
    public const string CostumeRarity = "shrd_rarity_costume";

    public const string CollectorPayout = "shrd_group_collector_payout_product";
    public const string CollectorSpeed = "shrd_group_collector_speed_product";

    public const string NapLesson = "EP003_FTU_TimeSkip";
}
