/*
 * Steps through the frames one at a time, and starts and pauses play through the controller.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class PlaybackPanel : CanvasGroupContextReceiver
{
    [Data] EditorPlotPointController _controller;
    [Data] Button _previousButton, _nextButton, _playButton, _pauseButton;

    protected override void HandleWake()
    {
        _controller.onFrameSet += HandleFrameSet;
        _previousButton.onClick.Add(HandlePreviousButton);
        _nextButton.onClick.Add(HandleNextButton);
        _playButton.onClick.Add(HandlePlayButton);
        _pauseButton.onClick.Add(HandlePauseButton);
    }

    void HandleFrameSet(int index)
    {
        // The step handlers do not check the range themselves but rely on these states. With three
        // frames, index 0 switches off the previous button and index 2 the next one.
        _previousButton.CanInteract = index > 0;
        _nextButton.CanInteract = index < _controller.frames.Length - 1;
    }

    void HandlePreviousButton() => _controller.SetFrameIndex(_controller.currentFrameIndex - 1);
    void HandleNextButton() => _controller.SetFrameIndex(_controller.currentFrameIndex + 1);
    void HandlePlayButton() => _controller.Play(null);
    void HandlePauseButton() => _controller.Pause();
}
