using Engine.Core;
using Vantor.Implementation;

namespace Tests.Economy;

public class RecordFileTests
{
    [Fact]
    public void An_authored_room()
    {
        var asset = RecordJson.Read<GeneratorBalanceDataAsset>("""
            { "_data": {
                "_id": "mg_room01_balance", "_costToBuy": 1e12, "_buyCurrencyId": "mg_soft", "_baseDurationInSeconds": 2.5,
                "_upgradeableCurrencyAutomationRequirements": [ { "_upgradeableCurrencyId": "mg_cook", "_upgradeableCurrencyLevel": 2 } ],
                "_modifierDatas": [ { "_modifiableId": "mg_room01", "_modifierGroupId": "payout", "_amounts": [1, 2] } ]
            } }
            """)!;
        var data = asset.data;
        Assert.Equal(("mg_room01_balance", 1e12, 2500), (asset.id, data.costToBuy, data.baseDuration));
        Assert.Equal(2, data.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyLevel);
        Assert.Equal(2, data.modifierDatas[0].GetAmount(9));
        Assert.Empty(data.upgradeableCurrencyBuyRequirements);
        Assert.Equal(1, RecordJson.Read<GeneratorBalanceData>("{}")!.baseDuration);
    }

    [Theory]
    [InlineData("""{ "_boostModifierDatas": [{}], "_durationInSeconds": 60, "_maxDurationInSeconds": 90 }""")]
    [InlineData("""{ "_modifierDatas": [{}], "_duration": 60, "_maxDuration": 90 }""")]
    public void A_timed_boost_by_its_present_and_its_former_names(string json)
    {
        var boost = RecordJson.Read<TimedBoostData>(json)!;
        Assert.Equal((1, 60_000, 90_000), (boost.modifierDatas.Length, boost.duration, boost.maxDuration));
    }

    /// <summary>The keys are those of every game saved so far.</summary>
    [Fact]
    public void The_saved_record_of_a_room() =>
        Assert.Equal("""{"_timeCreated":0,"_timeModified":0,"_isPurchased":false,"_timeStarted":0,"_generatorUnit":0,"_isAutomated":false,"_generatorUnitTargetHit":0}""",
            RecordJson.Write(new GeneratorEntitySavedData()));

    [Fact]
    public void The_saved_record_of_a_card() =>
        Assert.Equal("""{"_timeCreated":0,"_timeModified":0,"_amount":0,"_available":false,"_obtained":false,"_dateObtained":2650467743999999999,"_upgradeLevel":0}""",
            RecordJson.Write(new UpgradeableCurrencySavedData()));

    [Fact]
    public void The_saved_record_of_a_timed_boost() =>
        Assert.Equal("""{"_timeCreated":0,"_timeModified":0,"_isActive":false,"_timeCompleted":0}""", RecordJson.Write(new TimedBoostSavedData()));
}
