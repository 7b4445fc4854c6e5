using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface ILumaroomStageData : IStageData
{
    /// <summary>The tag of the tapping game that ends the chapter.</summary>
    string MiniGameTypeTagId { get; }
    /// <summary>The pool of cards that the store offers during the chapter; empty for none.</summary>
    string CurrencyPoolId { get; }
    /// <summary>Soft currency that one advertisement pays.</summary>
    int SoftCurrencyAdReward { get; }
}

public class LumaroomStageData : StageData, ILumaroomStageData
{
    [Data] string _miniGameTypeTagId = "";
    [Data] string _currencyPoolId = "";
    [Data] int _softCurrencyAdReward;

    public LumaroomStageData()
    {
    }

    public LumaroomStageData(string id, CurrencyAmount[] startingCurrencyAmounts, string[] availableCurrencyIds, string[] generatorEntityIds,
        GoalDataSequence[] goalDataSequences, int numberOfGoalsRequired, string ascensionRewardId, string miniGameTypeTagId)
        : base(id, startingCurrencyAmounts, availableCurrencyIds, generatorEntityIds, goalDataSequences, numberOfGoalsRequired, ascensionRewardId) =>
        _miniGameTypeTagId = miniGameTypeTagId;

    public string MiniGameTypeTagId => _miniGameTypeTagId;
    public string CurrencyPoolId => _currencyPoolId;
    public int SoftCurrencyAdReward => _softCurrencyAdReward;

    public override IEntity CreateEntity(string instanceId) => new LumaroomStage(instanceId, _id);
}

[GuidReferenceable(typeof(IStageData))]
public class LumaroomStageDataAsset : StaticDataAsset<LumaroomStageData>, IStageDataAsset<LumaroomStageData>;
