using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>A cheat with one button. It changes progress only as play does, so what it does is saved and reported.</summary>
public abstract class CanvasDebugTool : Component, IInjectable
{
    [Data] protected Button _button;
    protected IActionService _actionService;
    /// <summary>The tool's listeners, until it is injected anew.</summary>
    protected ActionListeners _listeners;

    protected override void HandleWake() => _button.onClick.Add(HandleButtonClick);
    protected override void HandleDestroy() => _button.onClick.Remove(HandleButtonClick);

    protected abstract void HandleButtonClick();

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _listeners?.Stop();
        _listeners = new(_actionService);
    }

    /// <summary>Shows or hides the tool.</summary>
    public virtual void Initialize(bool active) => Object.SetActive(active);

    /// <summary>For a reward that can be claimed. Gives what was granted.</summary>
    protected CurrencyAmount[] Grant(IReward reward)
    {
        var grant = _actionService.Get<DebugGrantRewardStateAction>();
        grant.Initialize(reward);
        _actionService.Dispatch(grant, reward);
        return grant.payoutResults ?? [];
    }
}
