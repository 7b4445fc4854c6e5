using System.Collections;
using Engine.Controls;
using Engine.Core;
using StorySequence;

namespace Nerith;

// Shows the frames of a story, and leads from one to the next.
partial class StorySequencePanel
{
    /// <summary>Covers the screen: a click anywhere leads on.</summary>
    [Data] EngineCanvasNextFrameButton _nextFrameButton;
    [Data] float _nextFrameButtonDelaySeconds = 3, _nextFrameSkipDelaySeconds = 0.2f;
    /// <summary>Stories begin while the player is clicking on a room, and go on while they click on what a hand has shown. Those clicks must not turn the page that comes.</summary>
    [Data] float deafSeconds = 0.8f;
    [Data] PushButton _confirmButton;
    [Data] PushButton? _debugSkipButton;
    [Data] Label? _debugLabel;
    [Data] BaseCaption? _caption;
    /// <summary>Found by their names.</summary>
    [Data] Transform[] _speechBubblePositions = [];
    [Data] FTUHand ftuHand;

    readonly Dictionary<ITextStyleData, ITextStyle?> _textStyleInstances = [];
    ITextStyle? _currentTextStyle;
    Routine? showSpeechRoutine;
    SceneEvent? buttonEvent;
    bool _needsInit = true, hasNextFrameClicked, isForced;
    /// <summary>The player has gone on from a hand that had nothing to point at, as its screen was closed.</summary>
    bool hasLeftTheWay;
    /// <summary>The next frame comes in a moment.</summary>
    bool isTurningPage;
    double deafSince, frameBegan;

    /// <summary>The last lesson in which something was not done that a hand had asked for.</summary>
    IStorySequenceScript? unfinished;

    /// <summary>The hand insists on its control, which nobody has clicked yet.</summary>
    bool IsHandWaiting => hasStarted && !isTurningPage && _storySequencePlayer is { } player
        && _script?.Frames.ElementAtOrDefault(player.CurrentFrameIndex) is { FTUHand: true, FTUHandForceInteraction: true };

    /// <summary>The click of the control under the hand.</summary>
    public SceneEvent? ButtonEvent
    {
        get => buttonEvent;
        set
        {
            RemoveNextFrameClicked();
            buttonEvent = value;
        }
    }

    public void Initialize()
    {
        if (!_needsInit) return;
        _needsInit = false;
        _caption?.Hide();
        _nextFrameButton.AddOnClickCallback(HandleClickAnywhere);
        _confirmButton.onClickActions.Add(HandleNextFrameClicked);
        if (Utils.ShowDebug) _debugSkipButton?.onClickActions.Add(SkipAllSequences);
        else Destroy(_debugSkipButton?.Object);
    }

    protected override void HandleQuit() => _nextFrameButton.Hide();

    public Transform? FindSpeechBubbleParent(string name) => Array.Find(_speechBubblePositions, place => place.Name == name);

    public void HandleNextFrameClicked()
    {
        RemoveNextFrameClicked();
        hasLeftTheWay |= ftuHand is { FTUActive: true, OriginalTarget: null };
        isTurningPage = hasStarted;
        if (hasStarted) _storySequencePlayer?.NextFrame();
    }

    void HandleClickAnywhere()
    {
        if (Clock.RealNow - deafSince < deafSeconds) return;
        // The way past a control that can't be used, such as one too dear. Where there is none, nothing is left to do.
        if (IsHandWaiting && ftuHand.OriginalTarget != null) unfinished = _script;
        HandleNextFrameClicked();
    }

    public void AddNextFrameClicked()
    {
        if (hasNextFrameClicked || buttonEvent is null) return;
        buttonEvent.Add(HandleNextFrameClicked);
        hasNextFrameClicked = true;
    }

    void RemoveNextFrameClicked()
    {
        if (hasNextFrameClicked) buttonEvent!.Remove(HandleNextFrameClicked);
        hasNextFrameClicked = false;
    }

    public void SkipAllSequences() => StartRoutine(SkipAllSequencesRoutine());

    IEnumerator SkipAllSequencesRoutine()
    {
        while (IsShowingSequence)
        {
            HandleNextFrameClicked();
            yield return Wait.RealSeconds(_nextFrameSkipDelaySeconds);
        }
    }

    void HandleFrameChanged(IStorySequenceFrame frame, IStorySequenceFrame? priorFrame)
    {
        ClearFrame();
        isTurningPage = false;
        frameBegan = Clock.RealNow;
        if (priorFrame is { FTUHand: true }) deafSince = frameBegan;
        // The second half of a double click would turn a page that nobody has read.
        Pointer.TellOfNew(_nextFrameButton.Object);
        Pointer.TellOfNew(_confirmButton.Object);
        // An explainer has keys of its own.
        var hasOwnKeys = !frame.FTUHand && LastScriptName.Contains("EXP");
        FTUForceInteraction(hasOwnKeys || frame is { FTUHand: true, FTUHandForceInteraction: true }, frame.RequiresInput());
        _confirmButton.Object.SetActive(!frame.FTUHand && !hasOwnKeys && frame.RequiresInput());
        if (_debugSkipButton != null) _debugSkipButton.Object.SetActive(_confirmButton.Object.Active);

        hasLeftTheWay &= frame.FTUHand && !ftuHand.Sees(frame.FTUHandTarget);
        if (frame.FTUHand) ftuHand.ShowFTUHand(frame.FTUHandTarget, frame.FTUHandOrientation, frame.FTUHandForceInteraction);
        else showSpeechRoutine = StartRoutine(ShowSpeech(frame));
        UpdateLabelText();
        frame.BlurBackground();
        // The next hands on that screen would wait in vain, with the whole game under a cover that nobody sees.
        if (hasLeftTheWay) HandleNextFrameClicked();
    }

    void ClearFrame()
    {
        _nextFrameButton.Hide();
        showSpeechRoutine?.Stop();
        _currentTextStyle?.Deactivate(this);
        _currentTextStyle = null;
        ButtonEvent = null;
        ftuHand.Hide();
    }

    void FTUForceInteraction(bool force, bool offersKey = true)
    {
        isForced = force;
        _nextFrameButton.Button.CanInteract = !force;
        _nextFrameButton.Hide();
        if (!force && offersKey) _nextFrameButton.Show(_nextFrameButtonDelaySeconds - (float)(Clock.RealNow - frameBegan));
    }

    void FollowHand()
    {
        if (ftuHand.IsLost && !isTurningPage)
        {
            if (ftuHand.IsNeedless(_script!.Frames[_storySequencePlayer!.CurrentFrameIndex].FTUHandTarget)) HandleNextFrameClicked();
            else LeaveLesson();
        }
        else if (ftuHand.FTUActive && ftuHand.IsForcing != isForced) FTUForceInteraction(ftuHand.IsForcing);
    }

    IEnumerator ShowSpeech(IStorySequenceFrame frame)
    {
        if (frame.TextStyle is not { } data) yield break;
        if (frame.CameraAnimationData is { HasTarget: true } move) yield return Wait.Seconds(move.DurationInSeconds);
        if (!_textStyleInstances.TryGetValue(data, out _currentTextStyle)) _textStyleInstances[data] = _currentTextStyle = data.Instantiate();
        if (_currentTextStyle is not null) frame.Speak(_currentTextStyle, this, _locale);
    }

    void UpdateLabelText()
    {
        if (_debugLabel != null) _debugLabel.Text = $"{LastScriptName}   {_storySequencePlayer?.CurrentFrameIndex + 1}/{_script?.Frames.Length}";
    }
}
