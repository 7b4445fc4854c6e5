/*
 * Shows one offer as a key with an icon, a title and a running countdown, and asks for the offer's
 * panel when it is clicked. Configure may be called again at any refresh; it restarts the
 * countdown only for another offer or when none is running. Two things run side by side: a routine
 * that rewrites the label and an OfferTimer that hides the key at the end. DisposeSubscriptions
 * ends both, and the key calls it when it is disabled, reused or out of time.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Nerith.Offers;

/// <summary>The key of an offer, with the time that is left. The key goes when that is over.</summary>
public class OfferAreaItem : Component
{
    [Data] Image buttonIcon;
    [Data] LocalisedText offerTitle;
    /// <summary>The label's parent is the countdown's frame.</summary>
    [Data] Label offerTimeRemaining;

    IOffer? _offer;
    DateTime _offerEndTime;
    OfferTimer? timer;
    Routine? _timeLeftUpdateCoroutine;
    IActionService _actionService;
    ITimerService _timerService;
    IEventSchedulerQvNetService _eventSchedulerService;

    public void Configure(IOffer offer, IActionService actionService, ITimerService timerService, IEventSchedulerQvNetService eventSchedulerService)
    {
        // For the same offer the running timer and routine are kept, so a refresh doesn't start a
        // second pair.
        if (_offer != offer) DisposeSubscriptions();
        _offer = offer;
        _actionService = actionService;
        _timerService = timerService;
        _eventSchedulerService = eventSchedulerService;
        if (UIDatabaseContainer.Instance?.GetOfferUIData(offer.instanceId) is { } look)
        {
            offerTitle.Term = look.TitleTextKey;
            buttonIcon.Sprite = look.Icon;
        }
        buttonIcon.On = buttonIcon.KeepAspect = true;
        _offerEndTime = offer.OfferEndTime;

        var isCounting = offer.IsCountingDown(timerService.gameTime);
        offerTimeRemaining.Object.Parent!.SetActive(isCounting);
        // HandleDisable drops the countdown, so one begun on an inactive key would have nothing to
        // end it. The next Configure on an active key starts it.
        if (!isCounting || timer is not null || !Object.ActiveInScene) return;
        // The routine and the timer field are both set before Set runs, because Set calls
        // OnTimerEnded within the call if the end has passed, and DisposeSubscriptions must then
        // find both.
        _timeLeftUpdateCoroutine = StartRoutine(UpdateTimeLeft());
        (timer = new(timerService, OnTimerEnded)).Set(_offerEndTime);
    }

    public void OnClicked()
    {
        if (_offer is null) return;
        var request = _actionService.Get<OfferPanelRequestAction>();
        request.Offer = _offer;
        _actionService.Dispatch(request);
    }

    IEnumerator UpdateTimeLeft()
    {
        // Has no end of its own; DisposeSubscriptions stops it. The time is worked out anew from
        // the game clock at each step, so late waits don't add up.
        while (true)
        {
            offerTimeRemaining.Text = Utils.TimeFormat.TimerOutput(OfferCountdown.Remaining(_offerEndTime, _timerService.gameTime, _eventSchedulerService));
            yield return Wait.Seconds(1);
        }
    }

    void OnTimerEnded()
    {
        DisposeSubscriptions();
        Object.SetActive(false);
    }

    protected override void HandleDisable() => DisposeSubscriptions();

    void DisposeSubscriptions()
    {
        // Clearing the fields makes a second call harmless and lets Configure see that nothing is
        // running.
        timer?.Stop();
        _timeLeftUpdateCoroutine?.Stop();
        timer = null;
        _timeLeftUpdateCoroutine = null;
    }
}
