/*
 * Sends records through RecordJson and back, to show that content survives being kept as text. The
 * first test looks up the one asset class that holds each record's type, writes the record as that
 * asset's "_data" and compares what is read with what was written. The second reads a reward whose
 * score stands under another field name.
 */
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests;

public class RecordFileTests
{
    /// <summary>Content is authored in such files: a field that isn't data would be lost without a word.</summary>
    [Fact]
    public void Every_record_can_be_written_in_a_file()
    {
        // The small ship supplies the kinds it uses, and the rest are added by hand. Only what is
        // listed here is checked, so a new kind of record belongs here or in SmallShip.
        IStaticData[] records =
        [
            .. SmallShip.Global(), .. SmallShip.Content(SmallShip.Main), .. SmallShip.Content(SmallShip.Event),
            new EventThemeData("theme", "name"),
            new CurrencyUnlockRewardData("unlock", "card", 1, 2, 3, 4),
            new RandomObtainedCurrencyRewardData("known", 1, 2, new TagConsumerData(true, "tag"), "fallback"),
            new RandomUnobtainedCurrencyRewardData("new", 1, 2, new TagConsumerData(false, "tag"), "fallback"),
            new GoalTrackData("track", ["goal"], true, true, "content"), new PassiveGoalTrackData("track", ["goal"], true, true, "content"),
            new MilestoneTrackData("track", ["m"], true, true, "content", "other", ["reward"]),
            new TimedGoalTrackData("timed", "track", 60, true, true), new TimedMilestoneTrackData("timed", "track", 60, true, true),
            new PlotPointSequenceCollectionData("stories", "stage", new PlotPointActivatorData("condition", "story")), new PlotPointSequenceData(new()), Frame(),
            new BuyGeneratorActivationConditionData("condition", "room"), new NumGoalsClaimedActivationConditionData("condition", 3),
        ];
        var assets = typeof(StageDataAsset).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(DataAsset)) && !type.IsAbstract).ToArray();
        foreach (var record in records)
        {
            // The type must match exactly, and Single fails on none as well as on two: a record
            // without an asset class of its own, or with a rival, stops the test here.
            var asset = Assert.Single(assets, type => DataFields.Of(type).Any(field => field.Name == "_data" && field.Type == record.GetType()));
            var text = $$"""{"_data":{{RecordJson.Write(record)}}}""";
            var read = (IGuidReferenceableAsset<IStaticData>)RecordJson.Read(text, asset)!;
            Assert.Equal(record.id, read.id);
            // Strict also fails when the record read has members that the written one lacks.
            Assert.Equivalent(record, read.data, strict: true);
        }
    }

    /// <summary>
    /// Holds one action and one actor, because empty lists would come back equal even if their
    /// contents could not be written.
    /// </summary>
    static PlotPointFrameData Frame()
    {
        var frame = PlotPointFrameData.Create();
        frame.AddAction("pan", 0);
        frame.AddActor(new PlotPointTextActorData());
        return frame;
    }

    [Fact]
    public void A_score_under_its_former_name_still_counts()
    {
        // The 5 is given as _ascendPowerRequired and must arrive in ascensionScoreRequired. If the
        // name were passed over, the group would lose its threshold.
        var data = RecordJson.Read<AscensionRewardData>("""{"_id":"a","_ascensionRewardGroups":[{"_ascendPowerRequired":5,"_rewardIds":["r"]}]}""")!;
        Assert.Equal(5, data.ascensionRewardGroups[0].ascensionScoreRequired);
    }
}
