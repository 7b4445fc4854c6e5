namespace Vantor.Tools;

/// <summary>The editor's player: it shows a frame without running its actions until it is told to, and never lets its sequence go.</summary>
[Unused]
public class EditorPlotPointController : BasePlotPointController
{
    bool _paused = true;

    public override bool isPlaying => !_paused;

    public void Initialize(IEngineEventListener engineEventListener, IPlotPointDataProvider dataProvider) => Connect(engineEventListener, dataProvider);

    public override void LoadSequence(IPlotPointSequenceData? newSequence, int frameIndex)
    {
        _paused = true;
        base.LoadSequence(newSequence, frameIndex);
    }

    public override void Play(IPlotPointSequenceData? sequenceData)
    {
        // The frame begins anew, and an action that still ran would start its followers a second time.
        ResetActions(currentFrameIndex);
        _paused = false;
        SetFrameIndex(currentFrameIndex);
    }

    public override void Pause()
    {
        _paused = true;
        ResetActions(currentFrameIndex);
    }

    public override void Resume() { }
    public override void Stop() { }
}
