/*
 * Projects the earnings up to a later game time and adds them to the balances at once.
 * StageInitializedAction runs Initialize again with the last visibility, which takes the proposed
 * seconds from the goals of the new stage. A click turns the typed seconds into an end timestamp,
 * asks IProjectionService for the earnings until then and grants each positive one.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>Gives what the generators would earn in some time. No clock moves.</summary>
public class CanvasDebugTimeSkipTool : CanvasDebugTool
{
    ICurrencyService _currencyService;
    ITimerService _timerService;
    IProjectionService _projectionService;
    IEntityResolver _entityResolver;
    /// <summary>
    /// The last value given to Initialize, so that a new stage doesn't show a hidden tool.
    /// </summary>
    bool _status;
    /// <summary>Seconds.</summary>
    [Data] TextField _inputField;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        _timerService = resolver.Resolve<ITimerService>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _listeners.On<StageInitializedAction>(OnStageInitialized);
    }

    /// <summary>Proposes the longest time that a goal of the stage is about.</summary>
    public override void Initialize(bool active)
    {
        base.Initialize(active);
        _status = active;
        if (!active) return;
        // Inject must have run before this. DefaultIfEmpty gives 0 when there are no goals, where
        // Max alone would throw, and 0 leaves the field as it is.
        var longest = _entityResolver.ResolveAll<DynamicCollectCurrencyTypeGoal>().Select(goal => goal.goalData.amount).DefaultIfEmpty().Max();
        if (longest > 0) _inputField.Text = $"{(int)longest}";
    }

    protected virtual void OnStageInitialized(StageInitializedAction action) => Initialize(_status);

    protected override void HandleButtonClick()
    {
        // The bound keeps the product below well within a long: int.MaxValue seconds are about
        // 2.1E12 milliseconds.
        if (!double.TryParse(_inputField.Text, out var seconds) || !double.IsFinite(seconds) || Math.Abs(seconds) > int.MaxValue)
        {
            VantorLog.LogWarning($"Debug: Cannot parse input seconds: {_inputField.Text}");
            return;
        }
        // The end is in milliseconds: 1.5 seconds add 1500.
        var end = _timerService.gameTimestamp + (long)(seconds * 1000);
        var earnings = Array.FindAll(_projectionService.GetProjectedEarnings(end, true), amount => amount.currencyAmount > 0);
        var context = new AnalyticsContext();
        foreach (var amount in earnings) _currencyService.AddCurrencyAmount(amount, context);
        var granted = earnings.Select(amount => $"{amount.currencyId}: {NumberFormatter.FormatDouble(amount.currencyAmount, true)}");
        VantorLog.Log($"Debug: Skipping {seconds} seconds forwards granting {string.Join('\n', granted)}");
    }
}
