/*
 * Moves through the frames of one script and hands each to the stage, the music and the listeners
 * of OnFrameChanged. Load comes first, as it builds the sets and actors. AdvanceFrame and
 * JumpToFrame both end in MoveTo, which shows a frame or, past the last one and outside edit mode,
 * completes the script. NextFrame is the guarded way on and takes its step one engine frame later.
 */
using System.Collections;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>Steps through a script: stage, camera and music of each frame. Words and clicks are the panel's business.</summary>
public abstract class StorySequencePlayerBase : Component, IStorySequencePlayer
{
    public enum FrameState { Playing, WaitingForAdvance, Complete }

    [Data] StorySequenceMasterConfig? _masterConfig;
    /// <summary>Two sources, between which the music fades.</summary>
    [Data] AudioSource[] _audioSources = [];
    [Data] float _stopFadeTime = 1.2f;

    protected readonly StoryStage stage = new();
    Camera? _storySequenceCamera;
    FrameState _frameState;
    IStorySequenceScript? _script;
    /// <summary>
    /// -1 means no frame: ElementAtOrDefault gives null for it.
    /// </summary>
    int _frameIndex = -1, _priorFrameIndex = -1;
    bool _editMode = true;
    Routine? advancing;

    public event OnFrameChangedDelegate? OnFrameChanged;
    public event Action? OnStorySequenceComplete;

    public Camera? Camera => _storySequenceCamera;
    /// <summary>The script stays when it is over.</summary>
    public IStorySequenceScript? CurrentStorySequenceScript => _script;
    public string CurrentScriptName => _script?.Name ?? "";
    public int CurrentFrameIndex => _frameIndex;
    /// <summary>
    /// The setter keeps the old index as the prior one: at 3, setting 5 leaves 3 as prior and 5 as
    /// current. It shows nothing by itself.
    /// </summary>
    public int FrameIndex { get => _frameIndex; set => (_priorFrameIndex, _frameIndex) = (_frameIndex, value); }
    public IStorySequenceSet? CurrentSet => stage.CurrentSet;
    public int Length => _script?.Frames.Length ?? 0;
    public bool IsComplete => _frameState == FrameState.Complete;
    public int ActorInstanceCount => stage.ActorCount;

    protected StoryMusic Music => field ??= new(_audioSources);

    public abstract void PlayScript(IStorySequenceScript script, int startFrame, bool editMode, bool hideSets);

    /// <summary>Builds all that the script needs; no frame shows yet.</summary>
    protected void Load(IStorySequenceScript script, bool editMode)
    {
        // A step still waiting from the script before would move the new one on.
        advancing?.Stop();
        _script = script;
        _editMode = editMode;
        _frameState = FrameState.Playing;
        _frameIndex = -1;
        // The camera is cloned once and serves later scripts too, until Cleanup lets it go.
        if (_storySequenceCamera == null && _masterConfig?.StorySequenceCamera is { } template) _storySequenceCamera = Clone(template);
        RebuildSets();
        RebuildActors();
    }

    public void RebuildSets() => stage.BuildSets(_script);
    public void RebuildActors() => stage.BuildActors(_script);
    public bool IsAllSetsInstantiated() => _script?.Frames.All(frame => frame.Set is null || stage.Has(frame.Set)) ?? true;
    public IActor? FindActorByID(string id, int index) => stage.FindActor(id, index);

    public void NextFrame()
    {
        // A second click while a step waits finds WaitingForAdvance and is dropped, so two quick
        // clicks move one frame. ProcessFrameChange opens the way again.
        if (_frameState != FrameState.Playing || _script is null) return;
        _frameState = FrameState.WaitingForAdvance;
        advancing = StartRoutine(Advance());

        // The click that leads on must be over before its control goes.
        IEnumerator Advance()
        {
            yield return null;
            advancing = null;
            AdvanceFrame(1);
        }
    }

    public virtual void AdvanceFrame(int deltaFrames) => MoveTo(_frameIndex + deltaFrames);
    public virtual void JumpToFrame(int frameIndex) => MoveTo(frameIndex);

    protected void MoveTo(int index)
    {
        if (_script is not { } script) return;
        // Length is a legal index, one past the end: with 4 frames, 3 shows the last, and 4 finds
        // none and completes the script. An empty script completes at once.
        FrameIndex = Math.Clamp(index, 0, Length);
        if (script.Frames.ElementAtOrDefault(_frameIndex) is { } frame) ProcessFrameChange(frame);
        else if (!_editMode) Complete(script);
    }

    protected virtual void ProcessFrameChange(IStorySequenceFrame frame)
    {
        _frameState = FrameState.Playing;
        var set = stage.SetStageToFrame(frame, _storySequenceCamera);
        UpdateMusic(frame, isStaged: set is not null);
        // A frame with no line and no ensured pause leads on by itself when the set's movement
        // ends.
        if (!_editMode && !frame.IsPauseEnsured && frame.TextStyle is null && set is { HasMovement: true }) set.CallOnNextMovementComplete(NextFrame);
        OnFrameChanged?.Invoke(frame, _script!.Frames.ElementAtOrDefault(_priorFrameIndex));
    }

    protected virtual void UpdateMusic(IStorySequenceFrame frame, bool isStaged)
    {
        if (frame.SequenceMusic is { } clip) Music.Play(clip, frame.SequenceMusicCrossFadeTime);
    }

    protected void StopAllMusic() => Music.Stop(_stopFadeTime);

    protected virtual void Complete(IStorySequenceScript script)
    {
        // Set before the event, so that listeners already find IsComplete true.
        _frameState = FrameState.Complete;
        // The music stops before anybody is told: the next story may begin at once, with music of its own.
        StopAllMusic();
        OnStorySequenceComplete.Raise();
    }

    public virtual void Cleanup()
    {
        advancing?.Stop();
        StopAllMusic();
        stage.Clear();
        if (_storySequenceCamera == null) return;
        _storySequenceCamera.On = false;
        Destroy(_storySequenceCamera.Object);
        _storySequenceCamera = null;
    }

    /// <summary>
    /// IndexOf gives -1 for a frame that isn't in the script, and Max turns that into 0, the index
    /// of the first frame.
    /// </summary>
    public string GetDialogueTerm(IStorySequenceFrame frame) =>
        StorySequenceScript.DialogueTerm(CurrentScriptName, Math.Max(0, Array.IndexOf(_script?.Frames ?? [], frame)));

    public string GetActorTerm(IStorySequenceFrame frame) => StorySequenceScript.ActorTerm(GetDialogueTerm(frame));
}
