/*
 * Passes clicks on to callbacks and fades in a hint that the reader can go on. The hint and the
 * clicks are independent, so hiding it removes no callback.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

public class EngineCanvasNextFrameButton : BaseNextFrameButton
{
    [Data] Button _button;
    /// <summary>The part that fades in.</summary>
    [Data] CanvasGroup? _continueGroup;
    [Data] float _fadeInDurationSeconds = 0.3f;

    Action? _onClickCallbacks;

    public Button Button => _button;

    /// <summary>
    /// The delegate is read at the click, so callbacks may come and go after waking.
    /// </summary>
    protected override void HandleWake() => _button.onClick.Add(() => _onClickCallbacks?.Invoke());

    public override void AddOnClickCallback(Action onClickCallback) => _onClickCallbacks += onClickCallback;
    public override void RemoveOnClickCallback(Action onClickCallback) => _onClickCallbacks -= onClickCallback;

    public override void Show(float delaySeconds) => _continueGroup?.TweenAlpha(1, _fadeInDurationSeconds).Delay(delaySeconds);

    public override void Hide()
    {
        if (_continueGroup == null) return;
        _continueGroup.Alpha = 0;
        // Stops a fade that is still waiting out its delay, which would otherwise bring the hint
        // back.
        Tween.Kill(_continueGroup);
    }
}
