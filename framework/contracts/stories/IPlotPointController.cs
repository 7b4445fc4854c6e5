namespace Vantor.Framework;

[Unused]
public delegate void OnSequenceQueued(IPlotPointSequenceData sequenceData);
[Unused]
public delegate void OnSequenceLoaded(IPlotPointSequenceData sequenceData);
[Unused]
public delegate void OnSequenceStarted(IPlotPointSequenceData sequenceData);
[Unused]
public delegate void OnSequenceCompleted(IPlotPointSequenceData sequenceData);
[Unused]
public delegate void OnSequenceEnded(IPlotPointSequenceData sequenceData);
[Unused]
public delegate void OnFramePlayed(IPlotPointFrameData frameData, int index);
[Unused]
public delegate void OnFrameSet(int index);

/// <summary>Plays sequences, one after another.</summary>
[Unused]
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

[Unused]
public enum PlotPointActionState
{
    Pending = 0,
    Processing = 1,
    Complete = 2,
}

/// <summary>Something that happens in a frame: a pan, a wait, the step to the next one.</summary>
[Unused]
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
