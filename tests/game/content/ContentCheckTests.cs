/*
 * Proves that the content checks find mistakes, by making one in a copy of the real content and
 * looking for the expected message. Each row names a file, the passage to replace, its replacement
 * and a part of the message. The test copies the content into its data folder, changes that one
 * passage, reloads the assets and gathers the problems from both the file reader and the rules of
 * ContentTests. As the rows quote the real content, a change to the records can make a row out of
 * date without any rule being broken.
 */
using Engine.Core;

namespace Tests.Content;

/// <summary>Copies of the records with one mistake each: the check must refuse them, and name the place and the cure.</summary>
public class ContentCheckTests : GameTest
{
    /// <summary>
    /// Points the game at the copy instead of the real content, so a broken record never touches
    /// the real files. The folder is empty until the test has filled it.
    /// </summary>
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    /// <summary>
    /// The passage must match the file to the letter, with its spaces and line breaks, and only its
    /// first occurrence is replaced; that is why many rows quote the record's id along with the
    /// field. An empty replacement takes the passage out. The message may name another file than
    /// the changed one: a tag removed from the tags is reported at the card that uses it. Numbers
    /// are chosen to cross a limit: a first room at 55 against a start of 50, or a nap of 10800
    /// seconds, 3 hours, under a text that promises four.
    /// </summary>
    [Theory]
    [InlineData("a missing tag", "records/global/tags.records.json", """  "generator.TagDataAsset": { "_data": { "_id": "shrd_tag_generator" } },""", "",
        "records/main/cards.records.json, line 3: mg_card_generator01: no tag \"shrd_tag_generator\"")]
    [InlineData("a misspelt currency", "records/main/chapter-2.records.json", "\"currencyId\": \"mg_currency_game\"", "\"currencyId\": \"mg_curency_game\"",
        "records/main/chapter-2.records.json, line 3: mg_stage002: no currency \"mg_curency_game\"; did you mean \"mg_currency_game\"?")]
    [InlineData("a reference to another bundle", "records/catalogue.EntitiesDatabasesAsset.json", "\"records\", \"AssetName\": \"records/main\"", "\"rooms\", \"AssetName\": \"records/main\"",
        "\"records/main\" lies in the bundle \"records\", not in \"rooms\"")]
    [InlineData("a database that is left out", "records/catalogue.EntitiesDatabasesAsset.json", "\"records/regatta\"", "\"records/main\"",
        "the game never loads \"records/regatta\"")]
    [InlineData("a misspelt field", "records/main/chapter-1.records.json", "_numberOfGoalsRequired", "_numberOfGoalRequired",
        "StageData has no field \"_numberOfGoalRequired\"; did you mean \"_numberOfGoalsRequired\"?")]
    [InlineData("a job that is locked", "records/main/chapter-2.records.json", "\"_id\": \"mg_goal_2a3\", \"_generatorId\": \"mg_generator01\"", "\"_id\": \"mg_goal_2a3\", \"_generatorId\": \"mg_generator03\"",
        "mg_goal_2a3: \"mg_generator03\" can't be entrusted in mg_stage002")]
    [InlineData("a job about a room of another chapter", "records/main/chapter-1.records.json", "\"_id\": \"mg_goal_1a5\", \"_generatorId\": \"mg_generator03\"", "\"_id\": \"mg_goal_1a5\", \"_generatorId\": \"mg_generator04\"",
        "mg_goal_1a5: \"mg_generator04\" is not in mg_stage001; did you mean \"mg_generator01\"?")]
    [InlineData("one id for two records", "records/main/rewards.records.json", "\"_id\": \"mg_reward_soft_004\"", "\"_id\": \"mg_reward_soft_003\"",
        "records/main/rewards.records.json, line 3: mg_reward_soft_003: another record has this id")]
    [InlineData("a formula with a wrong name", "records/global/formulas.records.json", "\"base * shrd_group_cost_product\"", "\"base * shrd_group_costs_product\"",
        "shrd_formula_cost: no modifier group \"shrd_group_costs_product\"; did you mean \"shrd_group_cost_product\"?")]
    [InlineData("a formula with a sign too many", "records/global/formulas.records.json", "\"base * shrd_group_payout_product\"", "\"base * * shrd_group_payout_product\"",
        "shrd_formula_payout: \"base * * shrd_group_payout_product\" can't be worked out")]
    [InlineData("a dead end", "records/main/chapter-2.records.json",
        "\"mg_goal_2a1\", \"mg_goal_2a2\", \"mg_goal_2a3\", \"mg_goal_2a4\", \"mg_goal_2a5\", \"mg_goal_2a6\", \"mg_goal_2a7\", \"mg_goal_2a8\"] },\n"
        + "      { \"_goalIds\": [\"mg_goal_2b1\", \"mg_goal_2b2\", \"mg_goal_2b3\", \"mg_goal_2b4\", \"mg_goal_2b5\", \"mg_goal_2b6\", \"mg_goal_2b7\", \"mg_goal_2b8\"] },\n"
        + "      { \"_goalIds\": [\"mg_goal_2c1\", \"mg_goal_2c2\", \"mg_goal_2c3\", \"mg_goal_2c4\", \"mg_goal_2c5\", \"mg_goal_2c6\", \"mg_goal_2c7\", \"mg_goal_2c8\", \"mg_goal_2c9\", \"mg_goal_2c10\"] }",
        "\"mg_goal_2a3\", \"mg_goal_2a1\"] }, { \"_goalIds\": [\"mg_goal_2a5\", \"mg_goal_2b1\"] }",
        "mg_stage002: players who have only mg_goal_2a3, mg_goal_2a5 left in their slots can do none of them yet")]
    [InlineData("a job that players may be at", "records/main/chapter-3.records.json", "\"mg_goal_3c6\", ", "",
        "records/shipped.md, line 9: mg_goal_3c6: it has shipped")]
    [InlineData("a chapter that can't begin", "records/main/rooms.records.json", "\"_id\": \"mg_balance01\", \"_costToBuy\": 10", "\"_id\": \"mg_balance01\", \"_costToBuy\": 55",
        "mg_stage001: it starts with 50 \"mg_currency_game\", but its first room costs 55")]
    [InlineData("a slot that may stay empty", "records/main/crates.records.json", "{ \"_rewardId\": \"mg_reward_soft_010_020\", \"_weight\": 100 }", "{ \"_rewardId\": \"mg_reward_soft_010_020\", \"_weight\": 0 }",
        "mg_crate_aunt: slot 2 needs an amount of one currency, with a weight above 0, beside its draws")]
    [InlineData("marks that fall", "records/main/rooms.records.json", "\"_id\": \"mg_mark_025\", \"_generatorUnitAmount\": 25", "\"_id\": \"mg_mark_025\", \"_generatorUnitAmount\": 5",
        "mg_marks: \"mg_mark_025\" is at 5 units, but the one before it at 10")]
    [InlineData("a card that nobody gets", "records/main/chapter-2.records.json", ", \"mg_worker_01\"]", "]",
        "mg_worker_01: no chapter lists it in \"_availableCurrencyIds\"")]
    [InlineData("a prize that only the outing has", "records/global/events.records.json", "\"shrd_reward_hard_015\"", "\"ev-LR_reward_soft_015\"",
        "ev-LR_settings: \"ev-LR_reward_soft_015\" belongs to one content; prizes are claimed in another")]
    [InlineData("another outing's id", "records/regatta/currencies.records.json", "\"_id\": \"ev-LR_currency_soft\"", "\"_id\": \"ev-JS_currency_soft\"",
        "ev-JS_currency_soft: \"ev-JS_currency_soft\" must begin with the outing's own \"ev-LR_\"")]
    [InlineData("a record that is never loaded", "records/main/content.records.json", "\"swap-1.TradeDataAsset\"", "\"swap-1.MilestoneDataAsset\"",
        "mg_trade_1: no database lists it")]
    [InlineData("a job without words", "texts/records.terms.csv", "BalanceData/GoalDescription/mg_goal_1a7", "BalanceData/GoalDescription/mg_goal_1a8",
        "mg_goal_1a7: there is no text \"BalanceData/GoalDescription/mg_goal_1a7\"")]
    [InlineData("crew without a look", "uidata/main/crew.records.json", "\"mg_worker_03\"", "\"mg_worker_30\"",
        "mg_worker_03: it has no UpgradeableCurrencyUIDataAsset in \"uidata\"")]
    [InlineData("a look of another rank", "uidata/regatta/crew.records.json", "shrd_rarity_common", "shrd_rarity_epic",
        "ev-LR_worker_01: it is \"shrd_rarity_common\", but looks \"shrd_rarity_epic\"")]
    [InlineData("a rank without a look", "uidata/global/ranks.records.json", "\"shrd_rarity_rare\"", "\"shrd_rarity_scarce\"",
        "shrd_rarity_rare: it has no UpgradeableCurrencyRarityUIDataAsset")]
    [InlineData("a parcel without a look", "uidata/main/crates.records.json", "\"mg_crate_aunt\"", "\"mg_crate_uncle\"",
        "mg_crate_aunt: it has no CrateUIDataAsset")]
    [InlineData("a chapter without a game", "records/main/chapter-1.records.json", "shrd_tag_minigame_kettle", "shrd_tag_nap",
        "mg_stage001: its \"_miniGameTypeTagId\" must be one of")]
    [InlineData("a chapter without cards to sell", "records/main/chapter-2.records.json", ", \"_currencyPoolId\": \"mg_pool_2\"", "",
        "mg_stage002: its \"_currencyPoolId\" must name a pool with three cards")]
    [InlineData("a nap among the jars", "records/global/store.records.json", "[\"shrd_tag_store_nap\"]", "[\"shrd_tag_store_nuts\"]",
        "shrd_store_nap_1: its first tag must be \"shrd_tag_store_nap\"")]
    [InlineData("a rarity that nobody sells", "records/main/store.records.json", "\"shrd_tag_store_card\", \"shrd_rarity_uncommon\"", "\"shrd_tag_store_card\"",
        "mg_pool_3: 0 items of the store sell its cards of \"shrd_rarity_uncommon\"")]
    [InlineData("a room that the shelf forgets", "records/main/chapter-3.records.json", "\"mg_card_generator05\", \"mg_card_generator06\",\n", "\"mg_card_generator06\",\n",
        "mg_pool_3: it lacks \"mg_card_generator05\", which \"mg_generator05\" needs in mg_stage003")]
    [InlineData("a keeper without an answer", "texts/entrusting.terms.csv", "Line/mg_worker_06", "Line/mg_worker_60",
        "mg_worker_06: there is no text \"UI/GeneratorAutomatePanel/Line/mg_worker_06\"")]
    [InlineData("crew that nobody introduces", "stories/introductions.CharacterIntroductionSequenceData.json", "\"mg_worker_06\"", "\"mg_worker_60\"",
        "mg_worker_06: it has no story in \"stories/introductions")]
    [InlineData("an offer for a job of another chapter", "records/main/offers.records.json", "\"mg_goal_4a3\"", "\"mg_goal_3a3\"",
        "mg_offer_2_condition: \"mg_goal_3a3\" is no job of mg_stage004")]
    [InlineData("two offers with one condition", "records/main/offers.records.json", "\"mg_offer_4_condition\"", "\"mg_offer_1_condition\"",
        "it needs an \"_activationConditionId\" that no other offer has")]
    [InlineData("an offer that shows one amount and pays another", "records/main/offers.records.json", "mg_reward_soft_300", "mg_reward_soft_150_250",
        "mg_offer_1: it holds fixed amounts and parcels, which \"mg_reward_soft_150_250\" is not")]
    [InlineData("a cook who helps every room unseen", "records/main/cards.records.json",
        "\"_modifiableId\": \"mg_generator01\", \"_modifierGroupId\": \"shrd_group_ascension", "\"_affectAll\": true, \"_modifierGroupId\": \"shrd_group_ascension",
        "mg_worker_01: its entries have different targets")]
    [InlineData("a card behind a job that is never shown", "records/main/chapter-xx.records.json", "mg_crate_brown", "mg_reward_worker_12_1",
        "mg_goal_Xb1: nobody can claim it, so \"mg_worker_12\" would wait for ever")]
    [InlineData("a nap that is shorter than its text says", "records/global/store.records.json", "\"_secondsToSkip\": 14400", "\"_secondsToSkip\": 10800",
        "Purchases/Description/shrd_store_nap_2: \"Four hours\" is 4 hours, and the records hold 3")]
    [InlineData("a coat that helps one room, and not every one", "records/main/costumes.records.json",
        "\"_affectAll\": true, \"_modifierGroupId\": \"shrd_group_payout_product\", \"_amounts\": [2] }]\n  } },\n  \"gus", "\"_modifiableId\": \"mg_generator02\", \"_modifierGroupId\": \"shrd_group_payout_product\", \"_amounts\": [2] }]\n  } },\n  \"gus",
        "Offers/Subtitle/mg_offer_2: \"pays double\" is 2 times in every room, and the records hold nothing about it")]
    [InlineData("a discount that is none", "uidata/main/offers.records.json", "\"discountPercentage\": \"20\"", "\"discountPercentage\": \"60\"",
        "mg_offer_4 saves 22 %, and not 60")]
    [InlineData("a chapter that can be left without its cat", "records/main/chapter-6.records.json", "\"_numberOfGoalsRequired\": 25", "\"_numberOfGoalsRequired\": 22",
        "mg_goal_6b5: players may leave mg_stage006 without it, and never get its card")]
    [InlineData("one swap that is called several", "records/main/chapter-5.records.json", "\"_id\": \"mg_goal_5b3\", \"_amount\": 2", "\"_id\": \"mg_goal_5b3\", \"_amount\": 1",
        "mg_goal_5b3: its text speaks of several")]
    public void Is_refused(string what, string sheet, string right, string wrong, string message)
    {
        // The copy has no art, and the rules read its records as the game would.
        LoggedErrors.Expect(", line ", "InvalidFormulaException");
        // The real content, found from the root: ContentFolder can't be used here, as it already
        // means the copy.
        var content = Path.Combine(Root, "content");
        // Only these folders are copied, with all that lies below them. A rule that reads from
        // another folder would find nothing there in any row, so a folder that the rules come to
        // need has to be added to this list.
        foreach (var file in new[] { "records", "texts", "uidata", "products", "shop", "stories", "staging" }.SelectMany(part => Directory.GetFiles(Path.Combine(content, part), "*", SearchOption.AllDirectories)))
        {
            var copy = Path.Combine(ContentFolder, Path.GetRelativePath(content, file));
            // Copying a file doesn't create its folder. For a folder that exists already this does
            // nothing, so it can run for every file.
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Throws if the target is already there, so each row needs a data folder without an
            // earlier copy.
            File.Copy(file, copy);
        }
        // The row gives the file relative to the content folder, with forward slashes.
        var broken = Path.Combine(ContentFolder, sheet);
        var text = File.ReadAllText(broken);
        // Compared character by character, without the rules of any language, so the same place is
        // found on every machine.
        var place = text.IndexOf(right, StringComparison.Ordinal);
        // Without this check a passage that is gone would give -1, and Remove would throw without
        // a word about the row. So whoever edits the records learns which row has to follow, and
        // which passage it looks for.
        Assert.True(place >= 0, $"{what}: the records no longer have {right}");
        // Cuts the passage out and puts the new one in at the same place; all other text stays as
        // it was, later occurrences of the same passage included. For the first room,
        // "_costToBuy": 10 turns into 55 for mg_balance01 alone. The line numbers in the messages
        // stay true as long as the two passages have equally many line breaks before the reported
        // place.
        File.WriteAllText(broken, text.Remove(place, right.Length).Insert(place, wrong));

        // Has to come after the change and before the rules: they look at the loaded records,
        // which must be those of the broken copy.
        Assets.Reload();
        // A misspelt field shows when a file is read, a wrong reference or amount when the rules
        // compare records, so both lists are joined and a row needn't say which of them finds its
        // mistake. The reader is given the folder, while the rules take the records that the game
        // has loaded.
        string[] problems = [.. ContentCheck.Read(ContentFolder).Select(p => p.ToString()), .. ContentTests.Check()];
        // One mistake may set off several rules, so it is enough that one problem contains the
        // message; the others are not looked at. If none does, the first 20 are printed, which
        // usually shows whether the wording has changed or the mistake went unnoticed.
        Assert.True(problems.Any(problem => problem.Contains(message, StringComparison.Ordinal)), $"{what} gives only:\n{string.Join('\n', problems.Take(20))}");
    }
}
