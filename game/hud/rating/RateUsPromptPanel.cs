using Engine.Core;

namespace Nerith;

/// <summary>The visitors' book. Closing it in any way is a no.</summary>
public class RateUsPromptPanel : Panel, IInjectable
{
    /// <summary>The address where ratings are given; empty while the game has no such page.</summary>
    public string storePageAddress = "";

    [Data] PushButton confirmButton;

    IAnalyticsService _analyticsService;
    IRateUsService? _rateUsService;

    public void Inject(IResolver resolver)
    {
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        _rateUsService = resolver.CanResolve<IRateUsService>() ? resolver.Resolve<IRateUsService>() : null;
    }

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton.onClickActions.Add(Confirm);
    }

    protected override void OnShow()
    {
        base.OnShow();
        SetConfirmButtonInteractable(true);
    }

    public void SetConfirmButtonInteractable(bool interactable) => confirmButton.Interactable = interactable;

    void Confirm()
    {
        SetConfirmButtonInteractable(false);
        Hide();
        _rateUsService?.ShowRatingPanel();
        _analyticsService.SendActionEvent("RateGame", "close");
    }

    protected override void ClosePanel()
    {
        // The question gets one answer, however often the key is hit while the panel fades.
        if (confirmButton.Interactable) _rateUsService?.DeclineShowRatingPanel();
        SetConfirmButtonInteractable(false);
        base.ClosePanel();
    }
}
