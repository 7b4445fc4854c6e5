namespace Vantor.Implementation;

/// <summary>Plays sequences in the order in which they come. Its object is switched on only meanwhile.</summary>
[Unused]
public class PlotPointController : BasePlotPointController, IInjectable
{
    readonly Queue<IPlotPointSequenceData> _queuedSequences = [];
    /// <summary>Keeps the next sequence from starting, and no more.</summary>
    bool _pausing;

    public override bool isPlaying => _activeSequence is not null;
    public virtual bool canPlay => !_pausing && !isPlaying;
    public virtual bool hasQueuedSequences => _queuedSequences.Count > 0;

    public virtual void Inject(IResolver resolver) => Connect(resolver.Resolve<IEngineEventListener>(), resolver.Resolve<IPlotPointDataProvider>());

    public override void Play(IPlotPointSequenceData? sequenceData)
    {
        if (sequenceData is not null)
        {
            _queuedSequences.Enqueue(sequenceData);
            RaiseQueued(sequenceData);
        }
        if (!canPlay) VantorLog.Log($"<b>[PLOT POINT]</b>: {nameof(PlotPointController)} {nameof(canPlay)}: {canPlay}.");
        else if (_queuedSequences.TryDequeue(out var next)) Start(next);
        else VantorLog.LogWarning("<b>[PLOT POINT]</b>: PlotPointController.Play() called but there is no queued sequences.");
    }

    void Start(IPlotPointSequenceData sequence)
    {
        LoadSequence(sequence, 0);
        // A sequence without frames is over by now, and would leave an empty stage that takes every click.
        if (_activeSequence != sequence) return;
        Object.SetActive(true);
        RaiseStarted(sequence);
    }

    public override void Pause()
    {
        _pausing = true;
        if (isPlaying) return;
        ResetActions(currentFrameIndex);
        Object.SetActive(false);
    }

    public override void Resume()
    {
        _pausing = false;
        if (hasQueuedSequences) Play(null);
    }

    public override void Stop()
    {
        ResetPlayer();
        if (_activeSequence is { } ended)
        {
            _activeSequence = null;
            RaiseEnded(ended);
        }
        Resume();
    }

    public override void ResetPlayer()
    {
        base.ResetPlayer();
        Object.SetActive(false);
    }

    public override void Cleanup()
    {
        _queuedSequences.Clear();
        _pausing = false;
        base.Cleanup();
    }
}
