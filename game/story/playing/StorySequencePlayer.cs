using System.Collections;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Nerith;

/// <summary>Steps through a script: stage, camera and music of each frame. Words and clicks are the panel's business.</summary>
public class StorySequencePlayer : Component, IStorySequencePlayer, IInjectable
{
    public enum FrameState { Playing, WaitingForAdvance, Complete }

    [Data] StorySequenceMasterConfig? _masterConfig;
    /// <summary>Two, between which the music fades.</summary>
    [Data] AudioSource[] _audioSources = [];
    [Data] float _stopFadeTime = 1.2f;

    readonly StoryStage stage = new();
    Camera? _storySequenceCamera;
    FrameState _frameState;
    IStorySequenceScript? _script;
    int _frameIndex = -1, _priorFrameIndex = -1;
    bool _editMode = true;
    double frameTime;
    Routine? advancing;
    IAnalyticsService? analyticsService;

    public event OnFrameChangedDelegate? OnFrameChanged;
    /// <summary>Comes before <see cref="OnSequenceCompleted"/>, so that the panel is free for the next story.</summary>
    public event Action? OnStorySequenceComplete;
    public event Action<IStorySequenceScript>? OnSequenceLoaded, OnSequenceStarted, OnSequenceCompleted;
    public event Action<IStorySequenceFrame, int>? OnFramePlayed;
    public event Action<int>? OnFrameSet;

    public Camera? Camera => _storySequenceCamera;
    /// <summary>It stays when it is over.</summary>
    public IStorySequenceScript? CurrentStorySequenceScript => _script;
    public string CurrentScriptName => _script?.Name ?? "";
    public int CurrentFrameIndex => _frameIndex;
    public int FrameIndex { get => _frameIndex; set => (_priorFrameIndex, _frameIndex) = (_frameIndex, value); }
    public IStorySequenceSet? CurrentSet => stage.CurrentSet;
    public int Length => _script?.Frames.Length ?? 0;
    public bool IsComplete => _frameState == FrameState.Complete;
    public int ActorInstanceCount => stage.ActorCount;

    StoryMusic Music => field ??= new(_audioSources);

    public void Inject(IResolver resolver) => analyticsService = resolver.Resolve<IAnalyticsService>();

    public void PlayScript(IStorySequenceScript script, int startFrame, bool editMode, bool hideSets)
    {
        advancing?.Stop();
        (_script, _editMode, _frameState, _frameIndex) = (script, editMode, FrameState.Playing, -1);
        if (_storySequenceCamera == null && _masterConfig?.StorySequenceCamera is { } template) _storySequenceCamera = Clone(template);
        RebuildSets();
        RebuildActors();
        OnSequenceLoaded.Raise(script);
        frameTime = Clock.RealNow;
        MoveTo(startFrame);
        // One without frames is over by now.
        if (_script != script || IsComplete) return;
        OnSequenceStarted.Raise(script);
        if (script.Name.Contains("_FTU_")) ReportTutorial(script);
    }

    public void RebuildSets() => stage.BuildSets(_script);
    public void RebuildActors() => stage.BuildActors(_script);
    public bool IsAllSetsInstantiated() => _script?.Frames.All(frame => frame.Set is null || stage.Has(frame.Set)) ?? true;
    public IActor? FindActorByID(string id, int index) => stage.FindActor(id, index);

    public void NextFrame()
    {
        if (_frameState != FrameState.Playing || _script is null) return;
        _frameState = FrameState.WaitingForAdvance;
        advancing = StartRoutine(Advance());

        // The click that asked for it must be over before its control goes.
        IEnumerator Advance()
        {
            yield return null;
            advancing = null;
            AdvanceFrame(1);
        }
    }

    public void AdvanceFrame(int deltaFrames)
    {
        if (_script is null) return;
        if (deltaFrames > 0) ReportFrame();
        frameTime = Clock.RealNow;
        MoveTo(_frameIndex + deltaFrames);
    }

    public void JumpToFrame(int frameIndex)
    {
        if (_script is null) return;
        MoveTo(frameIndex);
        OnFrameSet.Raise(frameIndex);
    }

    void MoveTo(int index)
    {
        FrameIndex = Math.Clamp(index, 0, Length);
        ProcessFrameChange(_script!);
    }

    void ProcessFrameChange(IStorySequenceScript script)
    {
        if (script.Frames.ElementAtOrDefault(_frameIndex) is not { } frame)
        {
            if (!_editMode) Complete(script);
            return;
        }
        _frameState = FrameState.Playing;
        SetStageToFrame(frame);
        OnFrameChanged?.Invoke(frame, script.Frames.ElementAtOrDefault(_priorFrameIndex));
        OnFramePlayed?.Invoke(frame, _frameIndex);
    }

    void SetStageToFrame(IStorySequenceFrame frame)
    {
        if (stage.Show(frame, _storySequenceCamera) is not { } set) return;
        UpdateMusic(frame);
        if (!_editMode && !frame.IsPauseEnsured && frame.TextStyle is null && set.HasMovement) set.CallOnNextMovementComplete(NextFrame);
    }

    void UpdateMusic(IStorySequenceFrame frame)
    {
        // What plays over the running game leaves the game's own music alone.
        if (CurrentScriptName.Contains("_FTU") || CurrentScriptName.Contains("_EXP") || CurrentScriptName.Contains("_LI")) Music.Stop(_stopFadeTime);
        else if (frame.SequenceMusic is { } clip) Music.Play(clip, frame.SequenceMusicCrossFadeTime);
    }

    void Complete(IStorySequenceScript script)
    {
        _frameState = FrameState.Complete;
        // Before anybody is told: the next story may begin at once, with music of its own.
        Music.Stop(_stopFadeTime);
        OnStorySequenceComplete.Raise();
        OnSequenceCompleted.Raise(script);
    }

    public void Cleanup()
    {
        advancing?.Stop();
        Music.Stop(_stopFadeTime);
        stage.Clear();
        if (_storySequenceCamera == null) return;
        _storySequenceCamera.On = false;
        Destroy(_storySequenceCamera.Object);
        _storySequenceCamera = null;
    }

    public string GetDialogueTerm(IStorySequenceFrame frame) =>
        StorySequenceScript.DialogueTerm(CurrentScriptName, Math.Max(0, Array.IndexOf(_script?.Frames ?? [], frame)));

    public string GetActorTerm(IStorySequenceFrame frame) => StorySequenceScript.ActorTerm(GetDialogueTerm(frame));

    void ReportTutorial(IStorySequenceScript script)
    {
        var number = (FTUSequenceList.Instance?.GetSequenceIndex(script) ?? -1) + 1;
        analyticsService?.SendEvent(AnalyticsContext.EventNameTutorial, new()
        {
            ["name"] = AnalyticsContext.EventNameTutorial, ["chainName"] = $"{script.Name}|{number:000}", ["chainNumber"] = number,
        });
    }

    void ReportFrame() => analyticsService?.SendEvent(AnalyticsContext.EventNameDialogueEvent, new()
    {
        ["name"] = CurrentScriptName, ["plotPoint"] = _frameIndex, ["dialogScreen"] = _frameIndex, ["totalDialog"] = Length,
        ["duration"] = (int)MathF.Round((float)(Clock.RealNow - frameTime)),
    });
}
