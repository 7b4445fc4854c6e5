/*
 * Ties story sequences to a stage and to the conditions that start them, and records which of them
 * are completed. The collection holds an array of activators, each a pair of condition id and
 * sequence id, and edits it by sequence id or by position. What the player has completed is kept
 * apart in the saved-data class, which saves itself at each addition. The asset class wraps a
 * collection as a file.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class PlotPointSequenceCollectionData : IPlotPointSequenceCollectionData
{
    [Data] string _id = "";
    [Data, GuidReference(typeof(IStageData))] string _associatedStageId = "";
    [Data] PlotPointActivatorData[] _activators = [];

    public PlotPointSequenceCollectionData() { }

    public PlotPointSequenceCollectionData(string id, string associatedStageId, params PlotPointActivatorData[] activators)
    {
        _id = id;
        _associatedStageId = associatedStageId;
        // Keeps the array it is given, so a caller who passes one shares it with the collection,
        // and replacing an entry changes it for both.
        _activators = activators;
    }

    public virtual string id => _id;
    public virtual string associatedStageId => _associatedStageId;
    /// <summary>
    /// The array is really one of PlotPointActivatorData, so storing another implementation in it
    /// throws.
    /// </summary>
    public virtual IPlotPointActivatorData[] activators => _activators;
    /// <summary>
    /// Has no Data mark, unlike the fields, and is null until someone sets it.
    /// </summary>
    public virtual IPlotPointSequenceCollectionSavedData? savedData { get; set; }

    public virtual void SetId(string id) => _id = id;
    public virtual void SetStage(string stageId) => _associatedStageId = stageId;

    /// <summary>A sequence has one condition: a new one takes the place of the old.</summary>
    public virtual void AddActivator(string plotPointActivationConditionId, string plotPointSequenceId)
    {
        var activator = new PlotPointActivatorData(plotPointActivationConditionId, plotPointSequenceId);
        var index = Array.FindIndex(_activators, known => known.storySequenceId == plotPointSequenceId);
        // A replaced entry keeps its place: with c1 for s1 and c2 for s2, adding c3 for s1 gives
        // c3 for s1, then c2 for s2.
        if (index < 0) _activators = [.. _activators, activator];
        else _activators[index] = activator;
    }

    /// <summary>
    /// Drops each entry of that sequence; an unknown id leaves the same entries.
    /// </summary>
    public virtual void RemoveActivator(string sequenceId) => _activators = Array.FindAll(_activators, activator => activator.storySequenceId != sequenceId);

    /// <summary>
    /// The index must be that of an existing entry; this cannot append.
    /// </summary>
    public virtual void SetActivatorData(string plotPointActivationConditionId, string plotPointSequenceId, int index) =>
        _activators[index] = new PlotPointActivatorData(plotPointActivationConditionId, plotPointSequenceId);

    public virtual bool Contains(IPlotPointSequenceData sequenceData) => Contains(sequenceData.id);
    public virtual bool Contains(string sequenceId) => _activators.Any(activator => activator.storySequenceId == sequenceId);
}

/// <summary>
/// Has no setters, so a pair is changed by putting a new object in its place. Both ids are strings
/// and the condition comes first; swapped arguments would still compile.
/// </summary>
public class PlotPointActivatorData : IPlotPointActivatorData
{
    [Data, GuidReference(typeof(IPlotPointActivationConditionData))] string _plotPointActivationConditionId = "";
    [Data] string _storySequenceId = "";

    public PlotPointActivatorData() { }

    public PlotPointActivatorData(string plotPointActivationConditionId, string storySequenceId)
    {
        _plotPointActivationConditionId = plotPointActivationConditionId;
        _storySequenceId = storySequenceId;
    }

    public virtual string plotPointActivationConditionId => _plotPointActivationConditionId;
    public virtual string storySequenceId => _storySequenceId;
}

/// <summary>The sequences of one collection that the player has seen, in that order.</summary>
public class PlotPointSequenceCollectionSavedData : BaseSavedData, IPlotPointSequenceCollectionSavedData
{
    [Data] string[] _completedSequenceIds = [];

    public PlotPointSequenceCollectionSavedData() { }

    public PlotPointSequenceCollectionSavedData(string savedId) : base(savedId) { }

    public virtual string[] completedSequenceIds => _completedSequenceIds;
    public virtual string savedId => _savedId;

    public virtual void AddCompletedSequence(string sequenceId)
    {
        // Makes a new array, so one read earlier does not grow. The id is added before Save, so
        // that it is part of what is saved.
        _completedSequenceIds = [.. _completedSequenceIds, sequenceId];
        Save();
    }

    public override void Reset()
    {
        // Emptied before the base reset, which thus already meets the empty list.
        _completedSequenceIds = [];
        base.Reset();
    }
}

public class PlotPointSequenceCollectionDataAsset : PlotPointDataAsset<PlotPointSequenceCollectionData, IPlotPointSequenceCollectionData>,
    IPlotPointSequenceCollectionDataAsset;
