/*
 * Keeps the stage of one loaded sequence: its frames, their actions, the scenery and the actors.
 * LoadSequence resets the old sequence, builds the new frames and actions and goes to a frame
 * through SetFrameIndex. That skips or resets actions between the old and new frame, sets the
 * stage and, while playing, starts the first action; each finished action calls back to start the
 * next. The continue button moves on one frame or completes the sequence. Subclasses call Connect
 * before loading and decide on playing, pausing and stopping.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Shows a sequence frame by frame, and runs the actions of a frame one after another. When that happens is up to its subclasses.</summary>
[Unused]
public abstract class BasePlotPointController : Component, IPlotPointController
{
    /// <summary>The templates of the actors. They stand outside the actors' root, switched off.</summary>
    [Data] PlotPointImageActor _imageActor;
    [Data] PlotPointTextActor _textActor;
    [Data] PlotPointSpeechBubbleActor _speechBubbleActor;
    [Data] RectTransform _panContainer, _sceneryRoot, _actorRoot;
    [Data] Button? _continueButton;

    readonly PlotPointActorPool _actorPool = new();
    /// <summary>
    /// One clone per template name, so two templates with the same name share the first clone.
    /// </summary>
    readonly Dictionary<string, SceneObject> _sceneryPool = [];
    IEngineEventListener _engineEventListener;
    IPlotPointDataProvider _dataProvider;
    protected IPlotPointSequenceData? _activeSequence;
    PlotPointFrameData[] _frames = [];
    /// <summary>
    /// Runs parallel to _frames: the entry at an index holds the actions of the frame at that
    /// index.
    /// </summary>
    IPlotPointAction[][] _actions = [];
    int _currentFrameIndex, _currentActionIndex;

    public event OnSequenceLoaded? onSequenceLoaded;
    public event OnSequenceStarted? onSequenceStarted;
    public event OnSequenceQueued? onSequenceQueued;
    public event OnSequenceCompleted? onSequenceCompleted;
    public event OnSequenceEnded? onSequenceEnded;
    public event OnFramePlayed? onFramePlayed;
    public event OnFrameSet? onFrameSet;

    public abstract bool isPlaying { get; }
    public virtual IPlotPointSequenceData? activeSequence => _activeSequence;
    public virtual PlotPointFrameData[] frames => _frames;
    /// <summary>The actions of each frame.</summary>
    public virtual IPlotPointAction[][] actions => _actions;
    public virtual int currentFrameIndex => _currentFrameIndex;
    public virtual RectTransform panContainer => _panContainer;
    public Vector2 panPosition => _panContainer.LocalPosition.AsVector2();
    /// <summary>The actors on the stage, in the order of the tree.</summary>
    public PlotPointBaseActor[] actors => [.. _actorRoot.InChildren<PlotPointBaseActor>(inactive: true).Where(actor => actor.Object.Active)];

    public abstract void Play(IPlotPointSequenceData? sequenceData);
    public abstract void Resume();
    public abstract void Pause();
    public abstract void Stop();

    protected override void HandleWake() => _continueButton?.onClick.Add(HandleContinueButtonClick);

    protected void Connect(IEngineEventListener engineEventListener, IPlotPointDataProvider dataProvider)
    {
        _engineEventListener = engineEventListener;
        _dataProvider = dataProvider;
        // The prototypes belong to the data types and not to this controller, so the controller
        // connected last provides the templates. They have to be set before SetActors creates an
        // actor.
        PlotPointImageActorData.prototype = _imageActor.Object;
        PlotPointTextActorData.prototype = _textActor.Object;
        PlotPointSpeechBubbleActorData.prototype = _speechBubbleActor.Object;
    }

    protected void RaiseQueued(IPlotPointSequenceData sequence) => onSequenceQueued?.Invoke(sequence);
    protected void RaiseStarted(IPlotPointSequenceData sequence) => onSequenceStarted?.Invoke(sequence);
    protected void RaiseEnded(IPlotPointSequenceData sequence) => onSequenceEnded?.Invoke(sequence);

    public virtual void Cleanup()
    {
        // The scene may go before the services do.
        if (!this.IsAlive()) return;
        // Has to run while _actions still holds the actions that need a reset.
        ResetPlayer();
        _activeSequence = null;
        _frames = [];
        _actions = [];
        // The children are listed before the first one is destroyed, so the walk does not depend
        // on a tree that is changing.
        foreach (var made in _sceneryRoot.Object.Children.Concat(_actorRoot.Object.Children).ToList()) Destroy(made);
        // The pools would otherwise hand out actors and scenery that were just destroyed.
        _actorPool.Clear();
        _sceneryPool.Clear();
    }

    public virtual void LoadSequence(IPlotPointSequenceData? newSequence, int frameIndex)
    {
        if (newSequence is null)
        {
            VantorLog.LogWarning($"<b>[PLOT POINT]</b>: Attempted to {nameof(LoadSequence)} with a null {typeof(IPlotPointSequenceData).FullName}. Aborting...");
            return;
        }
        // Resets the old sequence before its actions are replaced and returns to frame 0. A start
        // at frame 2 thus skips the actions of frames 0 and 1.
        ResetPlayer();
        _activeSequence = newSequence;
        LoadFrames();
        LoadActions();
        // Raised before SetFrameIndex, so listeners hear of the sequence before its first frame is
        // set, or before it ends for want of frames.
        onSequenceLoaded?.Invoke(newSequence);
        SetFrameIndex(frameIndex);
    }

    /// <summary>
    /// Data of another type is dropped, so frame indexes count the frames kept here and not the ids
    /// in the sequence.
    /// </summary>
    protected virtual void LoadFrames() => _frames = [.. _dataProvider.GetData<IPlotPointFrameData>(_activeSequence!.frameIds).OfType<PlotPointFrameData>()];

    protected virtual void LoadActions() => _actions = Array.ConvertAll(_frames, frame =>
        Array.ConvertAll(_dataProvider.GetData<IPlotPointActionData>(frame.actionIds), data => data.CreateAction(this, _engineEventListener)));

    public virtual void SetFrameIndex(int index)
    {
        // A sequence without frames ends here even at index 0.
        if (index < 0 || index >= _frames.Length)
        {
            VantorLog.LogWarning("<b>[PLOT POINT]</b>: Attempted to set Plot Point frame index out of bounds. Plot Point sequence ended.");
            Stop();
            return;
        }
        // Both calls need the old index, so it changes afterwards. Going from 1 to 3 skips the
        // actions of frames 1 and 2; going from 3 to 1 resets those of frames 3, 2 and 1. The same
        // index does neither.
        if (index > _currentFrameIndex) SkipActions(index);
        else if (index < _currentFrameIndex) ResetActions(index);
        _currentFrameIndex = index;
        SetScenery(_frames[index].sceneryPrefab);
        SetPanPosition(_frames[index].panPosition);
        SetActors(_frames[index].actors);
        onFrameSet?.Invoke(index);
        // Comes last, so the actions find the scenery, pan and actors of the new frame in place.
        if (isPlaying) ExecuteAction(0);
    }

    /// <summary>Resets actions from the present frame back to the given one, the last action first.</summary>
    protected virtual void ResetActions(int downTo)
    {
        // The end of a range is exclusive, so the 1 takes in the present frame. Take cuts the
        // range to what exists, which makes this harmless before anything is loaded.
        foreach (var action in _actions.Take(downTo..(_currentFrameIndex + 1)).SelectMany(ofFrame => ofFrame).Reverse())
            if (action.state != PlotPointActionState.Pending) action.Reset();
    }

    /// <summary>Skips actions from the present frame up to the one before the given frame.</summary>
    protected virtual void SkipActions(int upTo)
    {
        foreach (var action in _actions.Take(_currentFrameIndex..upTo).SelectMany(ofFrame => ofFrame))
            if (action.state != PlotPointActionState.Complete) action.Skip();
    }

    protected virtual void ExecuteAction(int index)
    {
        // Set before Execute, because an action may call back at once and ExecuteNextAction then
        // reads this index.
        _currentActionIndex = index;
        // A frame without actions raises no onFramePlayed and stays until the frame is changed
        // from elsewhere, such as by the continue button.
        if (_actions[_currentFrameIndex] is []) return;
        var sequence = _activeSequence;
        _actions[_currentFrameIndex][index].Execute(ExecuteNextAction);
        // The action may have ended the sequence.
        if (index == 0 && sequence == _activeSequence) onFramePlayed?.Invoke(_frames[_currentFrameIndex], _currentFrameIndex);
    }

    protected virtual void ExecuteNextAction(IPlotPointAction previous)
    {
        // A NextFramePlotPointAction ends the chain, as does the last action: with three actions,
        // index 2 gives 3 < 3.
        if (previous is not NextFramePlotPointAction && _currentActionIndex + 1 < _actions[_currentFrameIndex].Length) ExecuteAction(_currentActionIndex + 1);
    }

    protected virtual void ReleaseActors()
    {
        // The actors property builds a new array from the active actors, so clearing them does not
        // disturb the walk.
        foreach (var actor in actors)
        {
            actor.Clear();
            _actorPool.AddActor(actor);
        }
    }

    protected virtual void SetActors(IPlotPointActorData[] actorData)
    {
        // Comes first, so the actors of the last frame are in the pool when the new frame looks
        // for some to reuse. One is created where the pool gives null.
        ReleaseActors();
        foreach (var data in actorData)
            if (_actorPool.GetActor(data) is { } reused) reused.Set(data);
            else data.CreateActor(_actorRoot);
    }

    protected virtual void SetScenery(SceneObject? template)
    {
        if (template != null && !_sceneryPool.ContainsKey(template.Name)) _sceneryPool[template.Name] = Clone(template, _sceneryRoot.Object);
        // A null template matches no name, which switches all scenery off.
        foreach (var (name, scenery) in _sceneryPool) scenery.SetActive(name == template?.Name);
    }

    public virtual void SetPanPosition(Vector2 position) => _panContainer.LocalPosition = new(position, 0);

    public virtual void HandleContinueButtonClick()
    {
        if (!isPlaying) return;
        // With three frames, a click at index 1 goes to 2, and a click at 2 completes the
        // sequence. Completion is raised before Stop, while the sequence is still active.
        if (_currentFrameIndex + 1 < _frames.Length) SetFrameIndex(_currentFrameIndex + 1);
        else
        {
            onSequenceCompleted?.Invoke(_activeSequence!);
            Stop();
        }
    }

    public virtual void ResetPlayer()
    {
        // Needs the present frame index, so it runs before that goes back to zero.
        ResetActions(0);
        _currentFrameIndex = _currentActionIndex = 0;
        ReleaseActors();
    }
}
