/*
 * Connects a player that steps through a script with the controls that show its words. Play
 * subscribes to both and starts the script; each frame change then clears the old line, readies
 * the button and starts a routine that speaks the new line once the camera has moved. A changed
 * script only sets flags, which HandleFrame acts on later. Cleanup, called directly or when the
 * story completes, clears the stage, unsubscribes and reports to the caller.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>The library's own panel: words, caption and the key to the next frame, without the game's queue and tutorial.</summary>
public class StorySequencePanel : Component, IReferenceStorySequencePanel
{
    public const string DEBUG_LABEL_PREFS = "PlayerLabelGizmo";

    [Data] BaseNextFrameButton _nextFrameButton;
    [Data] float _nextFrameButtonDelaySeconds = 10;
    [Data] StorySequenceLetterboxer? _letterboxer;
    [Data] BaseCaption _caption;
    /// <summary>Found by their names; of two with one name, the later.</summary>
    [Data] Transform[] _speechBubblePositions = [];
    [Data] Label _debugLabel;

    /// <summary>
    /// Keyed by the data object and kept across scripts, so frames that share a style also share
    /// its instance.
    /// </summary>
    readonly Dictionary<ITextStyleData, ITextStyle?> _textStyleInstances = [];
    IStorySequenceScript? _script;
    IStorySequenceTranslation? _translation;
    IStorySequencePlayer? _storySequencePlayer;
    Action? _onComplete;
    bool _needsInit = true, _needsSetRebuild, _needsActorRebuild, takingScreenshots;
    ITextStyle? _currentTextStyle;
    Routine? showSpeechRoutine;

    public virtual IStorySequencePlayer? StorySequencePlayer => _storySequencePlayer;

    /// <summary>While screenshots are taken, each line stands there whole at once.</summary>
    public bool TakingScreenshots { set => takingScreenshots = value; }

    protected override void HandleFirstFrame() => Initialize();
    protected override void HandleQuit() => _nextFrameButton.Hide();

    protected override void HandleFrame()
    {
        if (_storySequencePlayer is not { } player) return;
        // Several invalidations before this point lead to one rebuild, with the sets done before
        // the actors.
        if (_needsSetRebuild) player.RebuildSets();
        if (_needsActorRebuild)
        {
            player.RebuildActors();
            // Jumps to the frame it is already on, so that the new actors get that frame's state.
            player.JumpToFrame(player.CurrentFrameIndex);
        }
        _needsSetRebuild = _needsActorRebuild = false;
    }

    public virtual void Initialize()
    {
        if (PlayerPreferencesManager.IsSequenceLabelEnabled.Value) SetDebugLabelVisible(true);
        else MoveLetterboxIn();
        // Play and the first frame both come here, in either order; the flag keeps the click from
        // being subscribed twice and skipping ahead two frames.
        if (!_needsInit) return;
        _needsInit = false;
        HideCaption();
        // Reads the field at the click, so one callback serves each later player and does nothing
        // while there is none.
        _nextFrameButton.AddOnClickCallback(() => _storySequencePlayer?.NextFrame());
    }

    /// <summary>The letterboxer destroys itself on a screen that needs none.</summary>
    void MoveLetterboxIn()
    {
        if (_letterboxer != null) _letterboxer.MoveIn();
    }

    public virtual void Play(IStorySequencePlayer player, IStorySequenceScript? script, IStorySequenceTranslation translation, Action? onComplete,
        int startFrame, bool editMode, bool hideSets)
    {
        ArgumentNullException.ThrowIfNull(script);
        Initialize();
        // Drops the handlers of a story still running, which would otherwise go on driving this
        // panel. Its completion callback isn't called.
        StopListening();
        _script = script;
        _translation = translation;
        _storySequencePlayer = player;
        _onComplete = onComplete;
        script.OnScriptInvalidated += HandleScriptInvalidated;
        player.OnFrameChanged += HandleFrameChanged;
        player.OnStorySequenceComplete += Cleanup;
        MoveLetterboxIn();
        // Comes last, so that the handlers are in place for the first frame that the player
        // announces.
        player.PlayScript(script, startFrame, editMode, hideSets);
    }

    public virtual void Cleanup()
    {
        // Otherwise the last line would stay without a speaker.
        ClearFrame();
        _storySequencePlayer?.Cleanup();
        // Done before the callback, which may call Play again; afterwards this would cut off the
        // new story.
        StopListening();
        _onComplete?.Invoke();
    }

    protected override void HandleDestroy() => StopListening();

    void StopListening()
    {
        _script?.OnScriptInvalidated -= HandleScriptInvalidated;
        _storySequencePlayer?.OnFrameChanged -= HandleFrameChanged;
        _storySequencePlayer?.OnStorySequenceComplete -= Cleanup;
        _script = null;
        _storySequencePlayer = null;
    }

    void HandleScriptInvalidated()
    {
        // Sets are rebuilt only if the player reports some missing, while actors are rebuilt after
        // each change. Without a player the comparison with false gives false.
        _needsSetRebuild = _storySequencePlayer?.IsAllSetsInstantiated() == false;
        _needsActorRebuild = true;
    }

    void HandleFrameChanged(IStorySequenceFrame frame, IStorySequenceFrame? priorFrame)
    {
        ClearFrame();
        // The delay holds back only the button's appearance.
        if (DoesFrameRequireInput(frame)) _nextFrameButton.Show(_nextFrameButtonDelaySeconds);
        _currentTextStyle = GetTextStyle(frame.TextStyle);
        if (_currentTextStyle is { } style) showSpeechRoutine = StartRoutine(ShowSpeech(frame, style));
        UpdateLabelText();
        frame.BlurBackground();
    }

    void ClearFrame()
    {
        _nextFrameButton.Hide();
        // Stopped before the style is deactivated, or a routine still waiting for the camera would
        // show the old line over the new frame.
        showSpeechRoutine?.Stop();
        _currentTextStyle?.Deactivate(this);
        _currentTextStyle = null;
    }

    IEnumerator ShowSpeech(IStorySequenceFrame frame, ITextStyle style)
    {
        // A move of 1.5 seconds holds the words back for 1.5 seconds. Without a named target, or
        // for screenshots, they come without this wait.
        if (!takingScreenshots && frame.CameraAnimationData is { HasTarget: true } move) yield return Wait.Seconds(move.DurationInSeconds);
        frame.Speak(style, this, _translation?.Locale);
        // Finishes the tweens that are running, so the picture shows the line complete.
        if (takingScreenshots) Tween.CompleteAll();
    }

    public virtual bool DoesFrameRequireInput(IStorySequenceFrame frame) => frame.RequiresInput();

    /// <summary>Each style is made once, when it is first asked for.</summary>
    public virtual ITextStyle? GetTextStyle(ITextStyleData? data)
    {
        if (data is null) return null;
        // A null from Instantiate is stored too, so such data isn't asked again; users of the
        // dictionary must allow for null styles.
        if (!_textStyleInstances.TryGetValue(data, out var style)) _textStyleInstances[data] = style = data.Instantiate();
        return style;
    }

    public virtual void InternalUpdateAllTextStyles(float deltaSeconds)
    {
        foreach (var style in _textStyleInstances.Values) style?.InternalUpdateTextStyleDecorater(deltaSeconds);
    }

    /// <summary>
    /// Gives null when no place has that name.
    /// </summary>
    public virtual Transform? FindSpeechBubbleParent(string name) => Array.FindLast(_speechBubblePositions, place => place.Name == name);
    public virtual string[] GetSpeechBubblePositionNames() => Array.ConvertAll(_speechBubblePositions, place => place.Name);
    public virtual void ShowCaption(string text) => _caption.Show(text);
    public virtual void HideCaption() => _caption.Hide();

    public virtual void SetDebugLabelVisible(bool visible)
    {
        _debugLabel.On = visible;
        UpdateLabelText();
    }

    /// <summary>
    /// Index 1 of 12 frames reads as 2/12. The player can't be null when the script is set, because
    /// Play sets both and StopListening clears both.
    /// </summary>
    void UpdateLabelText() => _debugLabel.Text =
        _script is null ? "..." : $"{_script.Name}   {_storySequencePlayer!.CurrentFrameIndex + 1}/{_script.Frames.Length}";
}
