/*
 * Turns the state of the connection, the advert service and the boost into one of five button
 * states. While there is a connection, HandleFrame picks the state on each frame; when it is lost,
 * OnConnectionStatusChanged sets the state, as HandleFrame then returns early. Both go through
 * ChangeButtonState, which repaints only on a change. The listeners set up in Inject supply the
 * content and the loading flag, and nothing is offered before both are in place.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The key that leads to the good mood. It tells whether a newsreel is at hand, and how long the mood will last.</summary>
public class AdButton : Component, IInjectable
{
    const string UNIT_ICON_RECOLOR = "UnitIcon_Recolour";
    /// <summary>With less time left than this, a whole newsreel's worth fits in.</summary>
    const int BadgeBelowHours = 8;

    public enum AdButtonState { NeedsInit, NoQvNetConnection, NoAdsAvailable, AdsAvailableTimerActive, AdsAvailableTimerInactive }

    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    [Data] PushButton generationAdWatchButton;
    [Data] Image backgroundRegular, backgroundTimer, adButtonIcon;
    [Data] Sprite adSpriteDisabled;
    [Data] Label countdown;
    [Data] SceneObject notification;

    ActionListeners? listeners;
    IStandardContent? content;
    bool currentlyLoading = true;
    /// <summary>
    /// Starts at a count that no remaining time of zero or more can give, so the first pass writes
    /// the countdown.
    /// </summary>
    long shownMinutes = -1;

    public AdButtonState buttonState { get; private set; } = AdButtonState.NoQvNetConnection;

    protected override void HandleWake()
    {
        generationAdWatchButton.onClickActions.Add(HandleClick);
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => content = action.content as IStandardContent)
            .On<PreClearContentAction>(_ => currentlyLoading = true)
            .On<AdvanceStageStateAction>(_ => currentlyLoading = true)
            .On<AsyncLoadCompleteAction>(_ => currentlyLoading = false, resolver.Resolve<IStartup>());
        currentlyLoading = true;
        // Set directly, not through ChangeButtonState. No call asks for NeedsInit, so the next
        // state is sure to differ and be painted, even NoQvNetConnection, which the property
        // starts with.
        buttonState = AdButtonState.NeedsInit;
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void HandleDestroy()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        listeners?.Stop();
    }

    void OnConnectionStatusChanged(bool connected)
    {
        // A connection that returns needs no work here, as the next HandleFrame picks the state.
        if (!connected) ChangeButtonState(AdButtonState.NoQvNetConnection);
    }

    protected override void HandleFrame()
    {
        if (!Utils.NetworkConnection.HasQvNetConnection) return;
        // Content that is not IStandardContent was stored as null, so it ends here too, like a
        // load in progress.
        if (currentlyLoading || content?.videoAdBoost is not { } boost || !QvAdManager.RewardedAdAvailable)
        {
            ChangeButtonState(AdButtonState.NoAdsAvailable);
            return;
        }
        var left = TimeSpan.FromMilliseconds(boost.timeRemaining);
        ChangeButtonState(left == TimeSpan.Zero ? AdButtonState.AdsAvailableTimerInactive : AdButtonState.AdsAvailableTimerActive);
        notification.SetActive(left.Hours < BadgeBelowHours);
        // The text is rebuilt only when the whole minute changes: 7 h 59 m 30 s is cut to 479
        // minutes and reads "7h 59m" until 478 is reached.
        if (shownMinutes == (long)left.TotalMinutes) return;
        shownMinutes = (long)left.TotalMinutes;
        countdown.Text = $"{left.Hours:D0}h {left.Minutes:D0}m";
    }

    void ChangeButtonState(AdButtonState newState)
    {
        if (newState == buttonState) return;
        buttonState = newState;
        var running = newState == AdButtonState.AdsAvailableTimerActive;
        var offered = running || newState == AdButtonState.AdsAvailableTimerInactive;
        // Without a connection the key stays live, so that HandleClick can tell the player why
        // nothing plays.
        generationAdWatchButton.Interactable = newState != AdButtonState.NoAdsAvailable;
        backgroundRegular.Object.SetActive(!running);
        backgroundTimer.Object.SetActive(running);
        countdown.Object.SetActive(running);
        if (offered)
        {
            var looks = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId!);
            adButtonIcon.Sprite = running ? looks?.AdButtonEnabled : looks?.AdButtonAvailable;
            backgroundRegular.Colour = backgroundTimer.Colour = UIColourController.Instance?.ReturnColourFromStringId(UNIT_ICON_RECOLOR, null) ?? Colour.White;
            return;
        }
        adButtonIcon.Sprite = adSpriteDisabled;
        // The timer background is hidden in these states, so greying the regular one is enough.
        backgroundRegular.Colour = grey;
        // HandleFrame returns before it reaches the notification in these states, so it must be
        // cleared here.
        notification.SetActive(false);
    }

    static void HandleClick()
    {
        if (Utils.NetworkConnection.HasQvNetConnection) PanelManager.Instance!.ShowPanel<GenerationAdWatchPanel>(clearActive: false);
        else GenericPopupPanel.ShowPanel(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
    }
}
