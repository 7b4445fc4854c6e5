namespace Vantor.Framework;

public delegate void OnSequenceQueued(IPlotPointSequenceData sequenceData);
public delegate void OnSequenceLoaded(IPlotPointSequenceData sequenceData);
public delegate void OnSequenceStarted(IPlotPointSequenceData sequenceData);
public delegate void OnSequenceCompleted(IPlotPointSequenceData sequenceData);
public delegate void OnSequenceEnded(IPlotPointSequenceData sequenceData);
public delegate void OnFramePlayed(IPlotPointFrameData frameData, int index);
public delegate void OnFrameSet(int index);

/// <summary>Plays sequences, one after another.</summary>
public interface IPlotPointController
{
    event OnSequenceLoaded? onSequenceLoaded;
    event OnSequenceStarted? onSequenceStarted;
    event OnSequenceQueued? onSequenceQueued;
    /// <summary>Comes when a sequence was seen to its last frame.</summary>
    event OnSequenceCompleted? onSequenceCompleted;
    /// <summary>Comes when a sequence is over, whether it was completed or stopped.</summary>
    event OnSequenceEnded? onSequenceEnded;
    event OnFramePlayed? onFramePlayed;
    int currentFrameIndex { get; }
    void SetFrameIndex(int index);
    void Cleanup();
    /// <param name="sequenceData">Null only goes on with what waits.</param>
    void Play(IPlotPointSequenceData? sequenceData);
    void Resume();
    void Pause();
}

public enum PlotPointActionState
{
    Pending = 0,
    Processing = 1,
    Complete = 2,
}

/// <summary>Something that happens in a frame: a pan, a wait, the step to the next one.</summary>
public interface IPlotPointAction
{
    PlotPointActionState state { get; }
    /// <summary>For display.</summary>
    string name { get; }
    /// <summary>0 to 1.</summary>
    float progress { get; }
    void Execute(Action<IPlotPointAction>? onComplete);
    void Reset();
    void Skip();
}
