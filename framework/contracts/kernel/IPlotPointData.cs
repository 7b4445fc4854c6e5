namespace Vantor.Framework;

/// <summary>Marks every authored record of a story.</summary>
public interface IPlotPointData : IStaticData;

public interface IPlotPointSequenceData : IPlotPointData;

public interface IPlotPointFrameData : IPlotPointData;

public interface IPlotPointSequenceCollectionData : IPlotPointData
{
    /// <summary>Which sequences of the stage were completed; set by whoever loads the collection.</summary>
    IPlotPointSequenceCollectionSavedData? savedData { get; set; }
}

public interface IPlotPointSequenceCollectionSavedData : ISavedData
{
    string[] completedSequenceIds { get; }
}
