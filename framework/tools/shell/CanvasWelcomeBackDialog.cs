using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>Tells what the automated generators earned while the player was away.</summary>
[Unused]
public class CanvasWelcomeBackDialog : CanvasView
{
    const double DISPLAY_THRESHOLD_TIME_MS = 5000;

    [Data] SceneObject _dialog, _bg;
    [Data] Label _bodyText;
    [Data] Button _button;
    public string bodyPrefix = "";

    /// <summary>Listeners that serve while the time away is made up for.</summary>
    ActionListeners _collectListeners;
    ITimerService _timerService;
    /// <summary>The currencies gained, in the order in which they came.</summary>
    readonly List<(string CurrencyId, double Amount)> _gains = [];
    /// <summary>Milliseconds.</summary>
    long _timeOffline;
    readonly HashSet<IGeneratorEntity> _targetGenerators = [];

    public event Action? onClose;

    protected override void HandleWake() => _button.onClick.Add(Hide);

    protected override void OnInject(IResolver resolver)
    {
        _collectListeners = new(resolver.Resolve<IActionService>());
        _timerService = resolver.Resolve<ITimerService>();
        Listeners
            .On<ClearContentAction>(OnClearContent)
            .On<OfflineProgressStartAction>(OnOfflineProgress)
            .On<OfflineProgressEndAction>(OnOfflineProgressEnd);
    }

    public virtual void Cleanup()
    {
        StopListening();
        Hide();
    }

    public virtual void Hide()
    {
        _dialog.SetActive(false);
        _bg.SetActive(false);
        _gains.Clear();
        _bodyText.Text = "";
        _timeOffline = 0;
        onClose?.Invoke();
    }

    protected virtual void OnClearContent(ClearContentAction action)
    {
        if (Object.Active) Hide();
    }

    protected virtual void OnOfflineProgress(OfflineProgressStartAction action)
    {
        // Gains of a time too short to be told of; what can still be read is added to.
        if (!_dialog.Active) _gains.Clear();
        foreach (var generator in action.timerListeners.OfType<AutoCollectState>().Select(state => state.generatorEntity).OfType<IGeneratorEntity>())
        {
            _timeOffline = action.timeOffline;
            if (_targetGenerators.Add(generator)) _collectListeners.On<CollectFromGeneratorStateAction>(OnCollect, generator);
        }
    }

    protected virtual void OnCollect(CollectFromGeneratorStateAction action)
    {
        var generator = action.generatorEntity;
        var id = generator.baseCollectorBalanceData.payoutEntityId;
        var amount = generator.payoutAmount * action.count;
        var place = _gains.FindIndex(gain => gain.CurrencyId == id);
        if (place < 0) _gains.Add((id, amount));
        else _gains[place] = (id, _gains[place].Amount + amount);
    }

    protected virtual void OnOfflineProgressEnd(OfflineProgressEndAction action)
    {
        if (_targetGenerators.Count > 0)
        {
            // The clock may still stand where the last boost ran out; what came after it belongs to the sum.
            _timerService.ForceUpdateServerTime();
            _timerService.SetGameTimestamp(_timerService.gameTimestamp);
        }
        _collectListeners.Stop();
        _targetGenerators.Clear();
        DisplayDialog();
    }

    protected virtual void DisplayDialog()
    {
        if (_timeOffline < DISPLAY_THRESHOLD_TIME_MS || _gains.Count == 0) return;
        _dialog.SetActive(true);
        _bg.SetActive(true);
        var body = new StringBuilder($"{bodyPrefix}\n Away Time: {ControlTexts.Time(_timeOffline)}");
        foreach (var (id, amount) in _gains) body.Append($"\n{id}: {NumberFormatter.FormatDouble(amount, roundDown: true)}");
        _bodyText.Text = body.ToString();
    }
}
