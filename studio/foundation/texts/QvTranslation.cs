using System.Runtime.CompilerServices;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Finds texts by term, and fills the names in braces of a text that a view is just localising.</summary>
/// <remarks>The replacing methods belong into the modify hook of a <see cref="LocalisedText"/>: they edit <see cref="Terms.Current"/>.</remarks>
public static partial class QvTranslation
{
    /// <summary>Gets each name and its value after it was filled in.</summary>
    public static Action<string, string>? onKeywordReplacement;

    /// <summary>The term itself where it has no text.</summary>
    public static string Get(string term, params object?[] parameters)
    {
        var made = MakeTerm(term, parameters);
        return Terms.Translate(made) ?? made;
    }

    /// <summary>Write the name of the fallback in the call: without it, it counts as the first parameter.</summary>
    [OverloadResolutionPriority(-1)]
    public static string Get(string term, string? fallback, params object?[] parameters) => Terms.Translate(MakeTerm(term, parameters)) ?? fallback ?? "";

    public static bool Has(string term, params object?[] parameters) => Terms.Translate(MakeTerm(term, parameters)) is not null;

    public static string MakeTerm(string term, params object?[]? parameters) => parameters is { Length: > 0 } ? string.Format(term, parameters) : term;

    /// <returns>Whether the term has a text.</returns>
    public static bool CheckMakeTerm(string termbase, out string term, params object?[] parameters)
    {
        term = MakeTerm(termbase, parameters);
        return Terms.Translate(term) is not null;
    }

    /// <summary>A term without a text leaves what is shown.</summary>
    public static bool SetTermOnLocalizeComponent(LocalisedText localize, string termbase, params object?[] parameters)
    {
        if (!CheckMakeTerm(termbase, out var term, parameters)) return false;
        localize.Term = term;
        return true;
    }

    public static string[] GetTermsList(string term) => [.. Terms.InCategory(term)];
    public static string[] GetTranslationList(string term) => Array.ConvertAll(GetTermsList(term), found => Get(found));

    /// <summary>The name that players read; the id where there is none.</summary>
    public static string EntityIdToName(string entityId) => Get(Key.BalanceData.DynamicName, fallback: entityId, entityId);
    public static string TagIdToName(string tagId) => EntityIdToName(tagId);
    public static string EntityIdToLocalizationKey(string entityId) => MakeTerm(Key.BalanceData.DynamicName, entityId);

    /// <summary>"a, b and c": the final delimiter stands before the last one.</summary>
    public static string StringBuilder(string[]? tags, string delimiter = "", string finalDelimiter = "", Func<string, string>? tagTransformer = null)
    {
        string[] texts = tagTransformer is null ? tags ?? [] : [.. (tags ?? []).Select(tagTransformer)];
        return texts.Length < 2 ? string.Concat(texts) : string.Join(delimiter, texts[..^1]) + finalDelimiter + texts[^1];
    }

    public static string TargetStringBuilder(string[]? tags, string delimiter = "", string finalDelimiter = "") =>
        StringBuilder(tags, delimiter, finalDelimiter, TagIdToName);

    public static void KeywordReplacement(string key, string? value)
    {
        Terms.Current = Terms.Current.Replace($"{{{key}}}", value);
        onKeywordReplacement?.Invoke(key, value ?? "");
    }

    static void ReplaceIfGiven(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value)) KeywordReplacement(key, value);
    }

    static void ReplaceNameIfGiven(string key, string? id)
    {
        if (!string.IsNullOrEmpty(id)) KeywordReplacement(key, EntityIdToName(id));
    }

    public static void ReplaceRewardName(string? rewardId) => ReplaceNameIfGiven(REWARD_NAME, rewardId);
    public static void ReplaceCharacterName(string? characterId) => ReplaceNameIfGiven(CHARACTER_NAME, characterId);
    public static void ReplaceCharacterLevel(string? level) => ReplaceIfGiven(CHARACTER_LEVEL, level);
    public static void ReplaceCostAmount(string? amount) => ReplaceIfGiven(COST_AMOUNT, amount);
    public static void ReplaceMaxValue(string? maxValue) => ReplaceIfGiven(MAX_VALUE, maxValue);
    public static void ReplaceDiscountAmount(string? discount) => ReplaceIfGiven(AMOUNT, discount);

    public static void ReplaceTargetRewardName(string id) => KeywordReplacement(TARGET_REWARD_NAME, EntityIdToName(id));
    public static void ReplaceGeneratorName(string id) => KeywordReplacement(GENERATOR_NAME, EntityIdToName(id));
    public static void ReplaceUpgradableCurrencyName(string id) => KeywordReplacement(UPGRADEABLE_CURRENCY_NAME, EntityIdToName(id));
    public static void ReplaceCollectorName(string id) => KeywordReplacement(COLLECTOR_NAME, EntityIdToName(id));
    public static void ReplaceAnyGeneratorName() => ReplaceGeneratorName(GENERATOR_ANY);
    public static void ReplaceAnyUpgradeableCurrencyName() => ReplaceUpgradableCurrencyName(UPGRADEABLE_CURRENCY_ANY);
    public static void ReplaceAnyCollectorName() => ReplaceCollectorName(COLLECTOR_ANY);

    /// <summary>A tag that shows the currency's icon in the text.</summary>
    public static void ReplaceCurrencySprite(string currencyId) =>
        KeywordReplacement(CURRENCY_SPRITE, Get(Key.BalanceData.DynamicSpriteName, fallback: currencyId, currencyId));
    public static void ReplaceGeneratorSprite() => ReplaceCurrencySprite(GENERATOR_ANY);
    public static void ReplaceUpgradeableCurrencySprite() => ReplaceCurrencySprite(UPGRADEABLE_CURRENCY_ANY);
    public static void ReplaceCollectorSprite() => ReplaceCurrencySprite(COLLECTOR_ANY);

    /// <param name="duration">Milliseconds.</param>
    public static void ReplaceDuration(long duration) =>
        KeywordReplacement(DURATION, Utils.TimeFormat.GenericOutput(TimeSpan.FromMilliseconds(duration)));
    public static void ReplaceDynamicAmount(double amount) => KeywordReplacement(DYNAMIC_AMOUNT, NumberFormatter.FormatDouble(amount));

    // Views use the methods below as modify hooks. A hook also gets the term, which these don't need.
    public static void GoalRewardTranslation(string? rewardId, string term) => ReplaceRewardName(rewardId);

    public static void CharacterRequirementTranslation(string? characterNameId, string? characterRequirementLevel, string term)
    {
        ReplaceCharacterName(characterNameId);
        ReplaceCharacterLevel(characterRequirementLevel);
    }

    public static void CostRequirementTranslation(string currencyId, string? currencyAmount, string term)
    {
        ReplaceCurrencySprite(currencyId);
        ReplaceCostAmount(currencyAmount);
    }

    public static void UpToTranslation(string? maxValue, string term) => ReplaceMaxValue(maxValue);
    public static void DiscountTranslation(string? discount, string term) => ReplaceDiscountAmount(discount);
    public static void GoalTranslation(IGoal? goal, string term) => KeywordReplacementForGoal(goal);

    /// <summary>Tells under which prefix the live event that is being played has names of its own; null in the main game.</summary>
    public static Func<string?>? EventPrefix { get; set; }

    [BeforeFirstScene]
    static void Start()
    {
        onKeywordReplacement = null;
        // A thing that has no name of its own in a live event keeps that of the main game.
        Terms.Substitute = static term => EventPrefix?.Invoke() is { } prefix && term.StartsWith(prefix)
            ? Key.BalanceData.Prefix_BalanceData + term[prefix.Length..]
            : null;
    }
}
