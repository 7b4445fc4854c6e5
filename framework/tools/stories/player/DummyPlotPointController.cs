/*
 * Fills the controller interface with members that do nothing, so callers can use it without a
 * null check. Play drops its sequence, no event is ever raised, and the state reads as not playing
 * throughout.
 */
namespace Vantor.Implementation;

/// <summary>Stands in where a scene has no player of stories: nothing is shown, nothing told.</summary>
[Unused]
public class DummyPlotPointController : IPlotPointController
{
    /// <summary>
    /// The empty accessors accept a handler without keeping it, so nothing has to be removed later.
    /// </summary>
    public event OnSequenceLoaded? onSequenceLoaded { add { } remove { } }
    public event OnSequenceStarted? onSequenceStarted { add { } remove { } }
    public event OnSequenceQueued? onSequenceQueued { add { } remove { } }
    public event OnSequenceCompleted? onSequenceCompleted { add { } remove { } }
    public event OnSequenceEnded? onSequenceEnded { add { } remove { } }
    public event OnFramePlayed? onFramePlayed { add { } remove { } }
    public event OnFrameSet? onFrameSet { add { } remove { } }

    public bool isPlaying => false;
    public IPlotPointSequenceData? activeSequence => null;
    /// <summary>
    /// No frame at all, since 0 would mean the first one.
    /// </summary>
    public int currentFrameIndex => -1;
    public void SetFrameIndex(int index) { }
    public void Cleanup() { }
    public void Play(IPlotPointSequenceData? sequenceData) { }
    public void Resume() { }
    public void Pause() { }
    public void Stop() { }
}
