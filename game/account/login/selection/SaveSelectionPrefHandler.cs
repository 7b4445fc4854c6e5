using Vantor.Implementation;
using static Bellhaven.Utils.CloudSaves.SaveSelection;

namespace Nerith.CloudSaves;

/// <summary>Writes the summary of the main game with every save pass. It travels with the cloud copy, and can be fetched alone.</summary>
public class SaveSelectionPrefHandler : ICloudSaveUtility
{
    readonly string[] selectionValues = [.. Enumerable.Repeat("", SelectionValueCount)];
    ICurrencyService _currencyService;
    ITimerService _timerService;
    ActionListeners? listeners;
    IContent? _content;
    bool _isLoading = true;

    bool ShouldSetPrefValues => !_isLoading && _content?.instanceId == NerithIdManager.MainGameContentId;

    public void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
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
        SetEpisodeValue();
        SetLastSaveValue();
        SetVessiumValue();
        SetZerriumValue();
        QvPlayerPrefs.SetStringArray(Utils.Prefs.SaveSelectionButtonKey, selectionValues);
    }

    void SetEpisodeValue() => selectionValues[IndexEpisode] = $"{_content!.currentStageIndex + 1}";
    void SetLastSaveValue() => selectionValues[IndexLastSave] = $"{_timerService.systemTime:G}";
    void SetVessiumValue() => SetBalance(IndexVessium, NerithIdManager.SoftCurrencyId);
    void SetZerriumValue() => SetBalance(IndexZerrium, NerithIdManager.HardCurrencyId);

    void SetBalance(int index, string? currencyId)
    {
        if (currencyId is not null && _currencyService.GetCurrency(currencyId) is not null) selectionValues[index] = $"{_currencyService.GetCurrencyAmount(currencyId)}";
    }
}
