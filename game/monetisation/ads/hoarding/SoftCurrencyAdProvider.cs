using System.Collections;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Puts up the hoarding on deck whenever its cooldown has passed. Any answer to it, yes or no, takes it down again.</summary>
public class SoftCurrencyAdProvider : NerithBehaviour, IInjectable
{
    const int SoftCurrencyAdUnlockStageIndex = 3;

    [Data] Transform contentParent;
    /// <summary>Seconds of game time between two looks at the clock.</summary>
    [Data] float adCheckTime = 5;
    [Data] Slider? timerSlider;
    [Data] bool debugSliderVisible;

    ITimerService timerService;
    ActionListeners? listeners;
    IContent? content;
    SoftCurrencyAdView? adView;
    Routine? checking;
    long secondsRequired, lastSoftCurrencyAdTime;
    bool unlocked, revealed;

    public void Inject(IResolver resolver)
    {
        timerService = resolver.Resolve<ITimerService>();
        // A reset injects anew, and the new player has not earned the hoarding.
        unlocked = false;
        checking?.Stop();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => content = action.content)
            .On<PreClearContentAction>(_ => checking?.Stop())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<AscensionCompleteStateAction>(_ => CheckUnlockedStatus(content!.currentStageIndex + 1));
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    /// <param name="isVisible">Has no effect: the scene decides.</param>
    public void UpdateSliderVisibility(bool isVisible) => timerSlider?.Object.SetActive(debugSliderVisible);

    public void OnSoftCurrencyAdButtonClicked() => PanelManager.Instance!.GetPanel<SoftCurrencyAdWatchPanel>()?.Show(ResetOffer, ResetOffer);

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (content is null) return;
        if (content is not IEventContent) CheckUnlockedStatus(content.currentStageIndex);
        secondsRequired = content.contentData.softCurrencyAdCooldownDuration;
        lastSoftCurrencyAdTime = content.contentSavedData.lastSoftCurrencyAdOffer;
        SetRevealed(false);
        CreateView();
        checking?.Stop();
        checking = StartRoutine(KeepChecking());
    }

    /// <summary>Each content may have a hoarding of its own. A new one is down.</summary>
    void CreateView()
    {
        if (adView != null) Destroy(adView.Object);
        adView = UIDatabaseContainer.Instance!.GetSoftCurrencyAdView() is { } template ? Clone(template, contentParent.Object) : null;
        if (adView == null) NerithLog.LogError("Can not create the soft currency ad view as the prefab is null");
        else adView.Configure(this);
    }

    void CheckUnlockedStatus(int stageIndex)
    {
        if (unlocked) return;
        var wasUnlocked = QvPlayerPrefs.GetBool(Utils.Prefs.SoftCurrencyAdUnlocked);
        unlocked = wasUnlocked || stageIndex >= SoftCurrencyAdUnlockStageIndex;
        QvPlayerPrefs.SetBool(Utils.Prefs.SoftCurrencyAdUnlocked, unlocked);
        if (unlocked && !wasUnlocked) SetLastSoftCurrencyAdTime(timerService.gameTimestamp - secondsRequired * TimerUtil.MILLISECONDS_IN_SECOND);
    }

    IEnumerator KeepChecking()
    {
        while (true)
        {
            CheckIfSoftAdReady();
            yield return Wait.Seconds(adCheckTime);
        }
    }

    void CheckIfSoftAdReady() => SetRevealed(IsSoftAdReady());

    /// <summary>A stored time in the future can't be right, and must not keep the hoarding away.</summary>
    bool IsSoftAdReady() => unlocked && timerService.gameTimestamp - lastSoftCurrencyAdTime is var passed
        && (passed < 0 || passed / TimerUtil.MILLISECONDS_IN_SECOND >= secondsRequired);

    void SetRevealed(bool shown)
    {
        if (revealed == shown) return;
        revealed = shown;
        if (shown) DoinkerManager.Instance?.AddNotification(Transform);
        else DoinkerManager.Instance?.RemoveNotification(Transform);
        if (adView != null) adView.SetAdActive(shown);
    }

    void ResetOffer()
    {
        SetRevealed(false);
        SetLastSoftCurrencyAdTime(timerService.gameTimestamp);
    }

    void SetLastSoftCurrencyAdTime(long milliseconds)
    {
        if (content?.contentSavedData is { } saved) saved.lastSoftCurrencyAdOffer = lastSoftCurrencyAdTime = milliseconds;
    }
}
