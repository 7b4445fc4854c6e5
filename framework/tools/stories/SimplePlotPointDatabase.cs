/*
 * Gathers the assets of one stage's stories and hands out their data as one flat list. The stage
 * is known only through the sequence collection, which may be missing.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>All that one stage has to tell.</summary>
[Unused]
public class SimplePlotPointDatabase : SimpleDatabase
{
    [Data] IPlotPointSequenceCollectionDataAsset? _sequenceCollection;
    [Data] IPlotPointSequenceDataAsset[] _sequences = [];
    [Data] IPlotPointActivationConditionDataAsset[] _activationConditions = [];
    [Data, ReadOnly] IPlotPointFrameDataAsset[] _frames = [];
    [Data, ReadOnly] IPlotPointActionDataAsset[] _actions = [];

    public IPlotPointSequenceCollectionDataAsset? sequenceCollection => _sequenceCollection;
    public IPlotPointSequenceDataAsset[] sequences => _sequences;
    public IPlotPointActivationConditionDataAsset[] activationConditions => _activationConditions;
    public IPlotPointFrameDataAsset[] frames => _frames;
    public IPlotPointActionDataAsset[] actions => _actions;
    /// <summary>
    /// Null as long as no collection is assigned.
    /// </summary>
    public string? associatedStageId => _sequenceCollection?.data.associatedStageId;

    /// <summary>
    /// Put together anew at each read, so callers that go through it repeatedly should keep the
    /// result. A missing collection adds no entry, and the collection's data comes first otherwise.
    /// </summary>
    public override IStaticData[] staticData =>
    [
        .. _sequenceCollection is { } collection ? [collection.data] : Array.Empty<IStaticData>(),
        .. FetchStaticData<IPlotPointSequenceData>(_sequences),
        .. FetchStaticData<IPlotPointActivationConditionData>(_activationConditions),
        .. FetchStaticData<IPlotPointFrameData>(_frames),
        .. FetchStaticData<IPlotPointActionData>(_actions),
    ];
}
