/*
 * Shows a title, a bar and a percentage for the loadable whose progress action came last, and
 * hides itself on a completion action. Initialize must run first: it shows the view and ties the
 * listeners to one action service and one startup. Calling it again with the same service only
 * shows the view.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Covers the screen while the start-up loads, and names what it loads.</summary>
[Unused]
public class CanvasLoadingView : Component
{
    [Data] Label _titleText;
    [Data] Slider _progressSlider;
    [Data] Label _progressText;

    IStartup _startup;
    IActionService? _actionService;
    ActionListeners? _listeners;

    public virtual void Initialize(IStartup startup, IActionService actionService)
    {
        Object.SetActive(true);
        // A reset brings a new bus.
        if (_actionService == actionService) return;
        _startup = startup;
        _actionService = actionService;
        // The old listeners stop first, or actions on the former bus could still move the bar or
        // hide the view.
        _listeners?.Stop();
        _listeners = new ActionListeners(_actionService)
            .On<AsyncLoadProgressAction>(OnAsyncLoadProgress, _startup)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
    }

    protected virtual void OnAsyncLoadProgress(AsyncLoadProgressAction action) => OnLoadProgress(action.loadable, action.progress);
    protected virtual void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => OnLoadComplete(action.loadable);
    protected virtual void OnLoadProgress(IAsyncLoadable loadable, float progress) => UpdateProgress(loadable, progress);
    protected virtual void OnLoadComplete(IAsyncLoadable loadable) => Object.SetActive(false);

    protected virtual void UpdateProgress(IAsyncLoadable loadable, float progress)
    {
        _titleText.Text = $"Loading - {loadable.GetType().Name}";
        _progressSlider.Value = progress;
        // The slider takes the bare fraction, the text a percentage: 0.256 reads as 25.60%.
        _progressText.Text = $"{progress * 100:F2}%";
    }
}
