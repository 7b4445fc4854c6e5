/*
 * Describes an episode: its starting balances, currencies, generators, goals and the number of
 * claims that ends it. It also creates the Stage entity and the record that go with it. Stage
 * loads its entities from the ids given here, and Content gathers availableCurrencyIds from this
 * stage and the ones before it.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class StageData : IStageData
{
    [Data, ReadOnly] protected string _id = "";
    /// <summary>Balances that a new stage starts with.</summary>
    [Data] protected CurrencyAmount[] _startingCurrencyAmounts = [];
    /// <summary>Currencies that are available from this stage on.</summary>
    [Data, GuidReference(typeof(ICurrencyData))] protected string[] _availableCurrencyIds = [];
    [Data, GuidReference(typeof(IGeneratorEntityData))] protected string[] _generatorEntityIds = [];
    /// <summary>The goals of each slot.</summary>
    [Data] protected GoalDataSequence[] _goalDataSequences = [];
    /// <summary>Claimed goals, over all slots, that end the episode.</summary>
    [Data] protected int _numberOfGoalsRequired;
    [Data, GuidReference(typeof(IAscensionRewardData))] protected string _ascensionRewardId = "";

    public StageData()
    {
    }

    /// <summary>
    /// The arrays are kept as they are passed in, not copied.
    /// </summary>
    public StageData(string id, CurrencyAmount[] startingCurrencyAmounts, string[] availableCurrencyIds, string[] generatorEntityIds,
        GoalDataSequence[] goalDataSequences, int numberOfGoalsRequired, string ascensionRewardId)
    {
        _id = id;
        _startingCurrencyAmounts = startingCurrencyAmounts;
        _availableCurrencyIds = availableCurrencyIds;
        _generatorEntityIds = generatorEntityIds;
        _goalDataSequences = goalDataSequences;
        _numberOfGoalsRequired = numberOfGoalsRequired;
        _ascensionRewardId = ascensionRewardId;
    }

    public virtual string id => _id;
    /// <summary>
    /// The same as id, so whatever modifies a stage addresses it by its static data id.
    /// </summary>
    public virtual string modifiableId => _id;
    public virtual CurrencyAmount[] startingCurrencyAmounts => _startingCurrencyAmounts;
    public string[] availableCurrencyIds => _availableCurrencyIds;
    public virtual string[] generatorEntityIds => _generatorEntityIds;
    public virtual GoalDataSequence[] goalDataSequences => _goalDataSequences;
    public virtual int numberOfGoalsRequired => _numberOfGoalsRequired;
    public virtual string ascensionRewardId => _ascensionRewardId;
    public virtual bool isContentSpecific => true;

    public virtual IEntity CreateEntity(string instanceId) => new Stage(instanceId, _id);
    /// <summary>
    /// The record gets one counter per sequence, all at 0. StageSavedData.Load cuts or extends the
    /// saved counters to this number, so a slot added by an update starts at its first goal.
    /// </summary>
    public virtual ISavedData CreateSavedData(string instanceId) => new StageSavedData(instanceId, _goalDataSequences.Length);
}

[GuidReferenceable(typeof(IStageData))]
[Unused]
public class StageDataAsset : StaticDataAsset<StageData>, IStageDataAsset<StageData>;
