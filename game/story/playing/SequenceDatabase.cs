using Engine.Core;
using StorySequence;
using Vantor.Implementation;
using Vantor.Tools;

namespace Nerith;

/// <summary>The stories of a stage or an outing, with their triggers.</summary>
public class SequenceDatabase : SimpleDatabase
{
    /// <summary>Only the first collection counts.</summary>
    [Data] PlotPointSequenceCollectionDataAsset[] _sequenceCollections = [];
    [Data] StorySequenceScript[] _sequences = [];
    [Data] BasePlotPointActivationConditionDataAsset[] _activationConditions = [];
    [Data] string _associatedStageId = "";

    public PlotPointSequenceCollectionDataAsset[] sequenceCollections => _sequenceCollections;
    public StorySequenceScript[] sequences => _sequences;
    public BasePlotPointActivationConditionDataAsset[] activationConditions => _activationConditions;
    public string associatedStageId => _associatedStageId;

    /// <summary>Leaves out the places that are empty.</summary>
    public override IStaticData[] staticData =>
    [
        .. FetchStaticData<IPlotPointSequenceCollectionData>(_sequenceCollections).OfType<IStaticData>(),
        .. _sequences.OfType<IStaticData>(),
        .. FetchStaticData<IPlotPointActivationConditionData>(_activationConditions).OfType<IStaticData>(),
    ];
}
