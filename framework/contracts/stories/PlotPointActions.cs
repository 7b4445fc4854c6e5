/*
 * Carries story playback news to listeners as action objects. The sequence actions share a base
 * that holds the sequence concerned, and the others carry a frame, a collection, a playback flag
 * or nothing. Whoever sends one fills its properties first, and ResetAction puts them back to
 * their empty state.
 */
namespace Vantor.Framework;

[Unused]
public abstract class PlotPointSequenceAction : BaseAction
{
    public IPlotPointSequenceData sequenceData { get; set; }

    public override void ResetAction() => sequenceData = null!;
}

[Unused]
public class PlotPointSequenceQueuedAction : PlotPointSequenceAction;

[Unused]
public class PlotPointSequenceLoadedAction : PlotPointSequenceAction;

[Unused]
public class PlotPointSequenceStartedAction : PlotPointSequenceAction;

[Unused]
public abstract class PlotPointSequenceStoppedAction : PlotPointSequenceAction
{
    /// <summary>
    /// Lists the shared base beside the concrete class, which GetType() takes from the actual
    /// instance, so ended and completed actions both name PlotPointSequenceStoppedAction as a type
    /// to dispatch as.
    /// </summary>
    protected PlotPointSequenceStoppedAction() => _typesToDispatchAs = [typeof(PlotPointSequenceStoppedAction), GetType()];
}

[Unused]
public class PlotPointSequenceEndedAction : PlotPointSequenceStoppedAction;

[Unused]
public class PlotPointSequenceCompletedAction : PlotPointSequenceStoppedAction;

[Unused]
public class PlotPointFramePlayedAction : BaseAction
{
    public int index { get; set; } = -1;
    public IPlotPointFrameData plotPointFrameData { get; set; }

    public override void ResetAction()
    {
        // Back to -1 and not 0, since 0 is a valid index.
        index = -1;
        plotPointFrameData = null!;
    }
}

public class PlotPointsLoadedAction : BaseAction;

[Unused]
public class PlotPointsClearedAction : BaseAction;

/// <summary>The stories of a stage are there.</summary>
public class SequenceCollectionLoadedAction : BaseAction
{
    public IPlotPointSequenceCollectionData plotPointSequenceCollectionData { get; set; }

    public override void ResetAction() => plotPointSequenceCollectionData = null!;
}

public class SetPlotPointPlaybackAvailabilityAction : BaseAction
{
    public bool canPlay { get; set; }

    public override void ResetAction() => canPlay = false;
}
