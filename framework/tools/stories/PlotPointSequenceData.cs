/*
 * Holds a story sequence as an ordered list of frame ids, with methods to insert, delete and move
 * frames by position. The frames themselves are separate records, named here only by id. The asset
 * class wraps a sequence and starts it with a fresh id.
 */
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class PlotPointSequenceData : IPlotPointSequenceData
{
    [Data] string _id = "";
    [Data, GuidReference(typeof(IPlotPointFrameData))] string[] _frameIds = [];

    public PlotPointSequenceData() { }

    public PlotPointSequenceData(PlotPointSequenceData source)
    {
        _id = Guid.NewGuid().ToString();
        // The copy has its own list but the same ids, so both sequences show the same frames.
        _frameIds = [.. source._frameIds];
    }

    public virtual string id => _id;
    public virtual string[] frameIds => _frameIds;

    public static PlotPointSequenceData Create() => new() { _id = Guid.NewGuid().ToString() };

    public virtual void SetId(string id) => _id = id;
    public virtual void SetFrames(string[] frameIds) => _frameIds = frameIds;
    public virtual void AddFrame(string frameId, int index) => _frameIds = [.. _frameIds[..index], frameId, .. _frameIds[index..]];
    /// <summary>
    /// Joins what lies before and after index: deleting 1 from a, b, c gives a, c. The index must
    /// be that of an existing frame.
    /// </summary>
    public virtual void DeleteFrame(int index) => _frameIds = [.. _frameIds[..index], .. _frameIds[(index + 1)..]];

    public virtual void IncrementFrameOrder(int frameIndex)
    {
        // The last frame has no successor, so with 3 frames only 0 and 1 can move; other indexes
        // are ignored.
        if (frameIndex >= 0 && frameIndex < _frameIds.Length - 1) Swap(frameIndex, frameIndex + 1);
    }

    public virtual void DecrementFrameOrder(int frameIndex)
    {
        // The first frame cannot move further forward, so 0 is ignored like an index out of range.
        if (frameIndex >= 1 && frameIndex < _frameIds.Length) Swap(frameIndex, frameIndex - 1);
    }

    /// <summary>
    /// Works in the array itself, so an array passed to SetFrames or read from frameIds shows the
    /// change too.
    /// </summary>
    void Swap(int one, int other) => (_frameIds[one], _frameIds[other]) = (_frameIds[other], _frameIds[one]);
}

[Unused]
public class PlotPointSequenceDataAsset : PlotPointDataAsset<PlotPointSequenceData, IPlotPointSequenceData>, IPlotPointSequenceDataAsset
{
    public PlotPointSequenceDataAsset() => _data = PlotPointSequenceData.Create();
}
