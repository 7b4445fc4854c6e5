/*
 * Builds the records that the tests play. TestGame's start-up loads Global for everything and
 * Content for each content id, and Content leads to MainGame or EventGame. Both put their stages
 * together with Stage, which makes the rooms, unit targets and goal lists from a few arguments.
 * Records refer to each other by id text alone, so an id changed in one place must be changed
 * wherever it is named, also in the tests.
 */
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests;

/// <summary>
/// A whole game of three short episodes and one live event, with every kind of goal and reward. Each goal pays one mark,
/// each episode's end a hundred and each milestone a thousand, so the marks tell whether anything was lost or paid twice.
/// </summary>
static class SmallShip
{
    /// <summary>
    /// Event names the content whose records are loaded, and EventRun the running instance that a
    /// player switches to. For the main game one id serves as both.
    /// </summary>
    public const string Main = "mg_content", Event = "ev-TS_content", EventRun = "ev-TS_run1", EventSettings = "ev-TS_settings";
    /// <summary>
    /// The two currencies with "shrd" come from Global and are shared by the main game and the
    /// event; the others belong to one content.
    /// </summary>
    public const string Marks = "shrd_marks", Hard = "shrd_hard", Soft = "mg_soft", Cook = "mg_cook", Points = "ev-TS_points";
    public const string Nap = "mg_nap", Trunk = "mg_trunk", Trade = "mg_trade";
    /// <summary>
    /// TestGame.MarksEarned works out its sum with the same constants, so a changed value stays in
    /// step with the rewards. The steps are far enough apart to read a balance: 2110 is two
    /// milestones, one finished episode and its ten goals.
    /// </summary>
    public const int GoalMarks = 1, AscensionMarks = 100, MilestoneMarks = 1000;

    const string SoftTag = "shrd_tag_soft", HardTag = "shrd_tag_hard", CardTag = "shrd_tag_card";
    /// <summary>
    /// GoalReward is a crate of two slots. The first holds nothing but the mark, so a goal's mark
    /// doesn't depend on chance; the second draws cards or hard money, weighted 3 to 1.
    /// </summary>
    const string GoalReward = "mg_rw_goal", HardReward = "shrd_rw_hard", MilestoneReward = "shrd_rw_milestone", Rate = "shrd_rate";

    /// <summary>
    /// Both ascension groups pay the hundred marks, and the one from 1000 adds one hard. The score
    /// therefore never changes the marks, and a test may ascend with any score from 0 up. The mark
    /// rewards have equal bounds for the same reason: their amounts are fixed.
    /// </summary>
    public static IStaticData[] Global() =>
    [
        new TagData(SoftTag), new TagData(HardTag), new TagData(CardTag),
        new ModifierGroupData("shrd_group_payout", ModifierGroupOperation.MULTIPLY),
        new GeneratorPayoutModifierFormulaData("shrd_formula_payout", "base * shrd_group_payout"),
        new CurrencyData(Marks, null, false, 1),
        new CurrencyData(Hard, null, false, 5, HardTag),
        new ExchangeRateMultiplierData(Rate, 1),
        new CurrencyRewardData(HardReward, Hard, 1, 1),
        new CurrencyRewardData("shrd_rw_mark", Marks, GoalMarks, GoalMarks),
        new CurrencyRewardData("shrd_rw_marks", Marks, AscensionMarks, AscensionMarks),
        new CurrencyRewardData(MilestoneReward, Marks, MilestoneMarks, MilestoneMarks),
        new AscensionRewardData("shrd_rw_ascension", [new AscensionRewardGroup(0, "shrd_rw_marks"), new AscensionRewardGroup(1000, "shrd_rw_marks", HardReward)]),
        new EventSettingsData(EventSettings, Event, EventRun, Main,
            [.. Enumerable.Range(1, 3).Select(i => new MilestoneRewardPair("ev-TS_milestone" + i, MilestoneReward))], [], []),
    ];

    /// <param name="episodes">More than three are an update that adds new ones.</param>
    public static IStaticData[] Content(string contentId, int episodes = 3) => contentId == Main ? MainGame(episodes) : contentId == Event ? EventGame() : [];

    /// <summary>
    /// The inner arrays given to Stage are goal slots, each a sequence of its own. The first two
    /// stages have slots of 4, 3 and 3 goals, the third has 2 and 1, and between them they cover
    /// the goal kinds. Goals name rooms by the ids that Stage makes, such as "mg_stage1_room1", so
    /// a goal can't name a room beyond the stage's count.
    /// </summary>
    static IStaticData[] MainGame(int episodes)
    {
        // The placeholder comes last, so that the ascension from the last real episode ends there.
        // With 3 episodes its index is 3; with 4, "mg_stage4" takes that index and the placeholder
        // moves to 4.
        string[] stages = [.. Enumerable.Range(1, episodes).Select(i => "mg_stage" + i), StandardContent.StageXXId];
        // The card has 100 upgrade levels and 100 modifier values, and the two counts belong
        // together. The values start at 1, which changes nothing, and grow by 0.1, so index 5
        // gives 1.5. The boost's 2 goes into the same group, which multiplies.
        List<IStaticData> data =
        [
            new StandardContentData(Main, stages, [new(Soft, 10), new(Hard, 5), new(Cook, 1)], 60, ["mg_collector_entity"], Rate, Rate, 30, 1, Trunk, [Trade], "mg_boost"),
            new CurrencyData(Soft, null, true, 1, SoftTag),
            new UpgradeableCurrencyData(Cook, null, true, [.. Enumerable.Range(0, 100).Select(_ => new UpgradeLevelData([new UpgradeRequirement(Cook, 1)]))],
                [new ModifierData(true, "", "shrd_group_payout", [.. Enumerable.Range(0, 100).Select(level => 1 + level * 0.1)])], 10, CardTag),
            new CurrencyRewardData("mg_rw_cook", Cook, 1, 3),
            new GachaRewardData(GoalReward, [new GachaSlot([new GachaItem("shrd_rw_mark", 1)]), new GachaSlot([new GachaItem("mg_rw_cook", 3), new GachaItem(HardReward, 1)])]),
            new TimedRewardData(Nap, HardReward, 20, 10, true),
            new TimerTrunkData(Trunk, "mg_rw_cook", 40, 20, "mg_stage2", true),
            new TradeData(Trade, [SoftTag], [HardTag], Rate, 5),
            new TimedBoostData("mg_boost", [new ModifierData(true, "", "shrd_group_payout", 2)], true, 60, 120),
            new CollectorBalanceData("mg_collector_balance", 5, Soft, [], 3, false, 5, Soft), new CollectorData("mg_collector"),
            new CollectorEntityData("mg_collector_entity", true, "mg_collector", "mg_collector_balance"),
            .. Stage("mg_stage1", Soft, 4,
                [
                    new BuyGeneratorTypeGoalData("mg_stage1_buy", GoalReward, 1, "mg_stage1_room1"),
                    new GetTotalGeneratorUnitsGoalData("mg_stage1_units", GoalReward, 5),
                    new AutomateGeneratorTypeGoalData("mg_stage1_automate", GoalReward, 1, "mg_stage1_room1"),
                    new HitGeneratorUnitTargetsGoalData("mg_stage1_targets", GoalReward, 2),
                ],
                [
                    new CollectCurrencyTypeGoalData("mg_stage1_collect", GoalReward, Soft, 50),
                    new DynamicCollectCurrencyTypeGoalData("mg_stage1_earn", GoalReward, Soft, 20),
                    new SpendCurrencyTypeGoalData("mg_stage1_spend", GoalReward, Soft, 30),
                ],
                [
                    new CollectFromGeneratorTypeGoalData("mg_stage1_visit", GoalReward, 3, "", true),
                    new CollectRewardTypeGoalData("mg_stage1_nap", GoalReward, 1, Nap),
                    new GetUpgradesForCurrencyTypeGoalData("mg_stage1_cook", GoalReward, Cook, 1),
                ]),
            .. Stage("mg_stage2", Soft, 4,
                [
                    new GetGeneratorUnitsForGeneratorTypeGoalData("mg_stage2_one", GoalReward, 6, "mg_stage2_room1"),
                    new GetGeneratorUnitsForGeneratorsGoalData("mg_stage2_two", GoalReward, 4, 2),
                    new GetGeneratorUnitsForAllGeneratorsGoalData("mg_stage2_all", GoalReward, 3),
                    new AutomateGeneratorsGoalData("mg_stage2_automate", GoalReward, 2),
                ],
                [
                    new CollectCurrenciesWithTagsGoalData("mg_stage2_collect", GoalReward, 50, new TagConsumerData(true, SoftTag)),
                    new SpendCurrenciesWithTagsGoalData("mg_stage2_spend", GoalReward, 30, new TagConsumerData(false, SoftTag, HardTag)),
                    new DynamicCollectCurrenciesWithTagsGoalData("mg_stage2_earn", GoalReward, 20, new TagConsumerData(false, SoftTag)),
                ],
                [
                    new CollectFromCollectorTypeGoalData("mg_stage2_collector", GoalReward, 2, "", true),
                    new UpgradeAnyCurrencyGoalData("mg_stage2_upgrade", GoalReward, 1),
                    new UpgradeCurrenciesWithTagsGoalData("mg_stage2_card", GoalReward, 1, new TagConsumerData(true, CardTag)),
                ]),
            .. Stage("mg_stage3", Soft, 2,
                [
                    new MakeAnyTradeGoalData("mg_stage3_trade", GoalReward, 1),
                    new MakeTradeTypeGoalData("mg_stage3_same", GoalReward, Trade, 1),
                ],
                [
                    new CollectUpgradeableCurrencyTypeGoalData("mg_stage3_card", GoalReward, Cook, 1, true),
                ]),
            .. Stage(StandardContent.StageXXId, Soft, 0),
        ];
        // Runs only for an update, since 3 episodes give no round. Each added stage has two rooms
        // and one goal, so it is worth 101 marks.
        for (var i = 4; i <= episodes; i++)
            data.AddRange(Stage("mg_stage" + i, Soft, 2, [new BuyGeneratorTypeGoalData($"mg_stage{i}_buy", GoalReward, 1, $"mg_stage{i}_room1")]));
        return [.. data];
    }

    /// <summary>
    /// The goal here pays hard money and no mark, so during the event the marks stay still until
    /// the milestone rewards are claimed. The third milestone, at 1e12 points, is there to remain
    /// unreached: an event then ends with some rewards earned and one not.
    /// </summary>
    static IStaticData[] EventGame() =>
    [
        new StandardEventContentData(Event, ["ev-TS_stage1"], [new(Points, 10)], 60,
            ["ev-TS_milestone1", "ev-TS_milestone2", "ev-TS_milestone3"], [], Rate, 30, Rate, "", [], ""),
        new CurrencyData(Points, null, true, 1, SoftTag),
        new MilestoneData("ev-TS_milestone1", Points, 100),
        new MilestoneData("ev-TS_milestone2", Points, 300),
        new MilestoneData("ev-TS_milestone3", Points, 1e12),
        .. Stage("ev-TS_stage1", Points, 2, [new GetTotalGeneratorUnitsGoalData("ev-TS_units", "shrd_rw_hard", 5)]),
    ];

    /// <summary>The first room costs nothing: without it there is no way on for who spends all he has.</summary>
    static List<IStaticData> Stage(string id, string currency, int rooms, params GoalData[][] goals)
    {
        // Rooms are counted from 1 in their ids. A count of 0, as for the placeholder, gives a
        // stage without rooms.
        string[] roomIds = [.. Enumerable.Range(1, rooms).Select(i => $"{id}_room{i}")];
        // The number of goals required is the count over all slots, 4 + 3 + 3 = 10 for the first
        // stage, so no goal can be left out. MarksEarned reads the same number. Without goals the
        // stage also has no ascension reward, which is why the placeholder can be repeated without
        // paying marks.
        List<IStaticData> data =
        [
            new StageData(id, [new(currency, 10)], [currency], [.. roomIds.Select(room => room + "_entity")],
                [.. goals.Select(slot => new GoalDataSequence([.. slot.Select(goal => goal.id)]))], goals.Sum(slot => slot.Length), goals.Length > 0 ? "shrd_rw_ascension" : ""),
            new GeneratorUnitTargetData(id + "_target1", 3, HardReward), new GeneratorUnitTargetData(id + "_target2", 8, HardReward),
            new GeneratorUnitTargetSequenceData(id + "_marks", id + "_target1", id + "_target2"),
            .. goals.SelectMany(slot => slot),
        ];
        for (var i = 0; i < rooms; i++)
        {
            data.Add(new GeneratorData(roomIds[i]));
            // The price is the index times 8, so four rooms cost 0, 8, 16 and 24. The 10 that a
            // stage gives at its start is enough for the second room.
            data.Add(new GeneratorBalanceData(roomIds[i] + "_balance", i * 8, currency, [], 20, currency, [], 2 + i, currency, 3, currency, 1.05, 1 + i));
            // The rooms of a stage share one sequence of unit targets, at 3 and 8 units, and each
            // target pays one hard.
            data.Add(new GeneratorEntityData(roomIds[i] + "_entity", true, roomIds[i], roomIds[i] + "_balance", id + "_marks"));
        }
        return data;
    }
}
