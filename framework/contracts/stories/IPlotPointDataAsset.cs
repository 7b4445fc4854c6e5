/*
 * Wraps each story record in an asset, readable untyped through the base interface or typed
 * through the generic one. Because T is covariant, an asset of any specific record kind can also
 * be handled as an asset of plain IPlotPointData.
 */
namespace Vantor.Framework;

/// <summary>The file that holds one record of a story.</summary>
public interface IPlotPointDataAsset
{
    IPlotPointData plotPointData { get; }
}

public interface IPlotPointDataAsset<out T> : IPlotPointDataAsset, IGuidReferenceableAsset<T> where T : IPlotPointData
{
    string name { get; }
}

public interface IPlotPointSequenceCollectionDataAsset : IPlotPointDataAsset<IPlotPointSequenceCollectionData>;

[Unused]
public interface IPlotPointSequenceDataAsset : IPlotPointDataAsset<IPlotPointSequenceData>;

[Unused]
public interface IPlotPointFrameDataAsset : IPlotPointDataAsset<IPlotPointFrameData>;

[Unused]
public interface IPlotPointActionDataAsset : IPlotPointDataAsset<IPlotPointActionData>;

public interface IPlotPointActivationConditionDataAsset : IPlotPointDataAsset<IPlotPointActivationConditionData>;
