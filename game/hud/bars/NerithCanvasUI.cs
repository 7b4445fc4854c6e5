using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The standard interface: header, jobs and footer. It also takes the game from a chapter that has ended to the next.</summary>
public class NerithCanvasUI : NerithCanvasView, IStandardInterface
{
    [Data] CanvasGroup standardUiCanvasGroup;
    [Data] WorldCover? worldCover;
    [Data] NerithGenericDialogue? _dialog;

    IContent? _content;
    IStartup _startup;
    IActionService _actionService;
    ActionListeners? listeners, contentListeners;

    /// <summary>Whether nothing covers it or is about to, and it has not stepped aside for the world.</summary>
    public static bool IsInSight => FreeMoment.IsScreenFree && !PanelManager.IsAdShown && LoadingScreenManager.Instance is not { IsShown: true };

    public void ShowCanvasGroup(float alpha, bool interactable)
    {
        standardUiCanvasGroup.Alpha = alpha;
        standardUiCanvasGroup.Interactable = standardUiCanvasGroup.BlocksInput = interactable;
        if (worldCover != null) worldCover.Object.SetActive(!interactable);
    }

    public void HideCanvasGroup() => ShowCanvasGroup(0, false);

    public static string GetRewardString(CurrencyAmount[]? amounts) =>
        string.Join("\n", (amounts ?? []).Select(amount => $"{amount.currencyId}: {NumberFormatter.FormatDouble(amount.currencyAmount, roundDown: true)}"));

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _startup = resolver.Resolve<IStartup>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<ClearContentAction>(_ => contentListeners?.Stop());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        contentListeners?.Stop();
        base.Deinitialise();
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        contentListeners?.Stop();
        contentListeners = new ActionListeners(_actionService).On<AscensionCompleteStateAction>(OnAscensionComplete);
        if (_dialog != null) new DeveloperNotices(_dialog, _content).ListenWith(contentListeners);
    }

    void OnAscensionComplete(AscensionCompleteStateAction action)
    {
        var needsDownload = _content!.currentStage!.instanceId == ContentIds.LastBuiltInStage
            && AssetBundles.AssetLoadingController.Instance is not { HasDownloadedAssetsPreviously: true };
        if (needsDownload && _startup is NerithStartup startup) startup.AdvanceStageId();
        else _startup.SwitchStage();
    }
}
