namespace Vantor.Framework;

/// <summary>Marks every authored record of a story.</summary>
public interface IPlotPointData : IStaticData;

/// <summary>The stories of a stage: which event starts which sequence.</summary>
public interface IPlotPointSequenceCollectionData : IPlotPointData
{
    string associatedStageId { get; }
    /// <summary>The completed sequences of the stage; set by the code that loads the collection.</summary>
    IPlotPointSequenceCollectionSavedData? savedData { get; set; }
    IPlotPointActivatorData[] activators { get; }
    bool Contains(string sequenceID);
}

public interface IPlotPointSequenceCollectionSavedData : ISavedData
{
    string[] completedSequenceIds { get; }
    void AddCompletedSequence(string sequenceId);
}

/// <summary>An event of a stage, and the sequence that it starts.</summary>
public interface IPlotPointActivatorData
{
    string plotPointActivationConditionId { get; }
    string storySequenceId { get; }
}

public interface IPlotPointSequenceData : IPlotPointData
{
    /// <summary>In the order of play.</summary>
    string[] frameIds { get; }
}

[Unused]
public interface IPlotPointFrameData : IPlotPointData
{
    /// <summary>The actions run one after another.</summary>
    string[] actionIds { get; }
}

[Unused]
public interface IPlotPointActionData : IPlotPointData
{
    IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay);
}

public interface IPlotPointActivationConditionData : IPlotPointData
{
    IPlotPointActivationCondition CreateCondition();
}
