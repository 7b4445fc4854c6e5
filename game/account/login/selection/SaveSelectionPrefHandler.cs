using Vantor.Implementation;
using static Bellhaven.Utils.CloudSaves.SaveSelection;

namespace Nerith.CloudSaves;

/// <summary>Writes the summary of the save with every save pass. It travels with the cloud copy, and can be fetched alone.</summary>
/// <remarks>On an outing the chapter and the soft currency are the outing's own, and those of the main game wait as they were.</remarks>
public class SaveSelectionPrefHandler : ICloudSaveUtility
{
    ICurrencyService _currencyService;
    ITimerService _timerService;
    ActionListeners? listeners;
    IContent? _content;
    bool _isLoading = true;
    int _progressAtStart;

    bool ShouldSetPrefValues => !_isLoading && _content is not null;

    public void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _progressAtStart = CloudSyncState.ProgressCount;
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => _content = action.content)
            .On<AdvanceStageStateAction>(_ => _isLoading = true)
            .On<PreClearContentAction>(_ => _isLoading = true)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete)
            .On<PostSerializationAction>(_ => AttemptSetPrefValues());
    }

    public void Cleanup() => listeners?.Stop();

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        _isLoading = false;
        AttemptSetPrefValues();
    }

    void AttemptSetPrefValues()
    {
        if (ShouldSetPrefValues) SetPrefValues();
    }

    void SetPrefValues()
    {
        string[] values = [.. QvPlayerPrefs.GetStringArray(Utils.Prefs.SaveSelectionButtonKey).Concat(Enumerable.Repeat("", SelectionValueCount)).Take(SelectionValueCount)];
        if (_content!.instanceId == NerithIdManager.MainGameContentId)
        {
            values[IndexEpisode] = $"{_content.currentStageIndex + 1}";
            SetBalance(ref values[IndexVessium], NerithIdManager.SoftCurrencyId);
        }
        // A save that was only opened, perhaps to be asked about, isn't newer for that.
        if (values[IndexLastSave] == "" || CloudSyncState.ProgressCount != _progressAtStart) values[IndexLastSave] = $"{_timerService.systemTime:G}";
        SetBalance(ref values[IndexZerrium], NerithIdManager.HardCurrencyId);
        QvPlayerPrefs.SetStringArray(Utils.Prefs.SaveSelectionButtonKey, values);
    }

    /// <summary>A currency that is not loaded keeps its last balance.</summary>
    void SetBalance(ref string value, string? currencyId)
    {
        if (currencyId is not null && _currencyService.GetCurrency(currencyId) is not null) value = $"{_currencyService.GetCurrencyAmount(currencyId)}";
    }
}
