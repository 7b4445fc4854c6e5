/*
 * Fills the placeholders of a goal's text through KeywordReplacement, which edits Terms.Current,
 * so it must run while that text is being localised, as it does from the hook GoalTranslation. The
 * amount comes first, from the goal, its saved record or its data. The switch on the type of the
 * goal's data then fills in names, sprites, tags and times; a type without a case gets only the
 * amount.
 */
using Vantor.Implementation;

namespace Bellhaven;

static partial class QvTranslation
{
    /// <summary>Fills in what a goal asks for, and how much of it.</summary>
    public static void KeywordReplacementForGoal(IGoal? goal)
    {
        if (goal is null) return;
        if (goal is HitGeneratorUnitTargetsGoal)
        {
            // The goal keeps the number it was fixed to. What it would ask for now shrinks with every mark.
            var target = goal.goalSavedData.targetProgression is > 0 and var kept ? kept : goal.targetProgression;
            // This goal fills {amount} alone, in plain digits, and skips the switch. With 12 saved
            // and a present target of 9 it shows 12; with 0 saved, 9.
            KeywordReplacement(AMOUNT, target.ToString());
            return;
        }

        // A goal that counts up to its amount keeps the one that it was given with, whatever its record says since.
        var amount = goal.targetProgression == goal.goalData.amount && goal.goalSavedData is { targetProgression: > 0 and var given } ? given : goal.goalData.amount;
        // A goal of upgrades counts the levels gained, but its text names the level reached.
        if (goal is GetUpgradesForCurrencyTypeGoal) amount++;
        // With 50 in the data, 50 as the live target and 40 saved, amount is 40; with a live
        // target of 60, the 50 of the data stands. An upgrade goal of 4 levels gets 5.
        KeywordReplacement(AMOUNT, NumberFormatter.FormatDouble(amount, roundDown: true));

        // Some records extend others: the narrower ones stand first.
        switch (goal.goalData)
        {
            case CollectRewardTypeGoalData data:
                ReplaceTargetRewardName(data.targetRewardId);
                KeywordReplacement(REWARD_NAME, data.targetRewardId);
                break;
            case AutomateGeneratorTypeGoalData data:
                ReplaceGeneratorName(data.generatorId);
                break;
            case BuyGeneratorTypeGoalData data:
                ReplaceGeneratorName(data.generatorId);
                break;
            case DynamicCollectCurrenciesWithTagsGoalData data:
                ReplaceTags(data.tagConsumerData);
                ReplaceDuration(data.duration);
                break;
            case CollectCurrenciesWithTagsGoalData data:
                ReplaceTags(data.tagConsumerData);
                break;
            case DynamicCollectCurrencyTypeGoalData data:
                ReplaceCurrencySprite(data.currencyId);
                ReplaceDuration(data.duration);
                // The live target, which can differ from the number that {amount} got above.
                ReplaceDynamicAmount(goal.targetProgression);
                break;
            case CollectUpgradeableCurrencyTypeGoalData data:
                // With any set, a currencyId in the data is ignored.
                ReplaceUpgradableCurrencyName(data.any ? UPGRADEABLE_CURRENCY_ANY : data.currencyId);
                // The icon is the shared one for any upgradeable currency, even where the name is
                // that of a single currency. Collectors and generators below do the same.
                ReplaceUpgradeableCurrencySprite();
                break;
            case CollectCurrencyTypeGoalData data:
                ReplaceCurrencySprite(data.currencyId);
                break;
            case CollectFromCollectorTypeGoalData data:
                ReplaceCollectorName(data.any ? COLLECTOR_ANY : data.collectorId);
                ReplaceCollectorSprite();
                break;
            case CollectFromGeneratorTypeGoalData data:
                ReplaceGeneratorName(data.any ? GENERATOR_ANY : data.generatorId);
                ReplaceGeneratorSprite();
                break;
            case GetGeneratorUnitsForGeneratorsGoalData data:
                KeywordReplacement(GENERATOR_COUNT, data.generatorAmount.ToString());
                break;
            case GetGeneratorUnitsForGeneratorTypeGoalData data:
                ReplaceGeneratorName(data.generatorId);
                break;
            case GetUpgradesForCurrencyTypeGoalData data:
                ReplaceCurrencySprite(data.currencyId);
                ReplaceUpgradableCurrencyName(data.currencyId);
                break;
            case MakeTradeTypeGoalData data:
                // The id goes in as it is, without a look-up of a name.
                KeywordReplacement(TRADE_NAME, data.tradeId);
                break;
            case SpendCurrenciesWithTagsGoalData data:
                ReplaceTags(data.tagConsumerData);
                break;
            case SpendCurrencyTypeGoalData data:
                ReplaceCurrencySprite(data.currencyId);
                break;
            case UpgradeCurrenciesWithTagsGoalData data:
                ReplaceTags(data.tagConsumerData);
                break;
        }
    }

    /// <summary>
    /// Tags a, b and c give "a, b and c" if all are targeted and "a, b or c" if not, each shown by
    /// its name, or by its id where it has none. A single tag stands without a delimiter.
    /// </summary>
    static void ReplaceTags(ITagConsumerData tags) =>
        KeywordReplacement(UPGRADEABLE_CURRENCY_TYPE, TargetStringBuilder(tags.targetTagIds, ", ", tags.targetAll ? " and " : " or "));
}
