using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Bellhaven;

/// <summary>The way of one panel from hidden through queued, presented and closing. Plain panels and panels of entities share it.</summary>
sealed class PanelPresentation(IPanel panel, Action onQueue, Action onShow, Action onResume, Action onHide)
{
    public Action? onClosed, hideAction;
    public PanelBackButtonAction backButtonAction;
    public bool isBeingPresented;

    bool isClosing;
    /// <summary>Set when the panel was asked for while it closed: it comes back when it has.</summary>
    PanelBackButtonAction? shownWhileClosing;
    /// <summary>The hide action of that next showing, not of the one that is ending.</summary>
    Action? nextHideAction;

    SceneObject Node => ((Component)panel).Object;
    public bool IsActiveAndPresented => isBeingPresented && Node.ActiveInScene;
    /// <summary>Switched off by others, a panel never gets to the end of its animation.</summary>
    bool IsClosing => isClosing && Node.ActiveInScene;

    public static IPanel? PanelOf(EngineObject? o) => o as IPanel ?? (o as SceneObject)?.Get<IPanel>();

    public void RunAfterNextShowing(Action action)
    {
        if (IsClosing) nextHideAction += action;
        else hideAction += action;
    }

    void DropWaitingShow()
    {
        shownWhileClosing = null;
        hideAction += nextHideAction;
        nextHideAction = null;
    }

    public void Show(PanelBackButtonAction wanted)
    {
        backButtonAction = wanted;
        if (!CheckIfAlreadyShown(wanted) && !Queue()) HandleShow();
    }

    public void ShowIgnoreQueue()
    {
        if (!CheckIfAlreadyShown(backButtonAction)) HandleShow();
    }

    bool CheckIfAlreadyShown(PanelBackButtonAction wanted)
    {
        if (IsClosing) shownWhileClosing = wanted;
        else if (IsActiveAndPresented) onResume();
        else return false;
        return true;
    }

    void HandleShow()
    {
        // The player knows a screen that comes back, or that a click has opened. What others wait for has to be read.
        var isKnown = isBeingPresented || Pointer.IsClicking && panel.DisplayPriority == DisplayPriority.IgnorePriority;
        isBeingPresented = true;
        isClosing = false;
        DropWaitingShow();
        panel.InstantShow();
        PanelManager.Instance!.ShowPanelInternal(panel);
        if (panel.ShowType != PanelShowType.AlwaysShow) Pointer.TellOfNew(Node, isKnown);
        onShow();
    }

    public bool Queue()
    {
        if (!PanelManager.QueueDisplay(panel)) return false;
        onQueue();
        return true;
    }

    /// <param name="animator">Plays the closing; without one the panel is gone at once.</param>
    public void Hide(Animator? animator)
    {
        if (panel.ShowType == PanelShowType.AlwaysShow) return;
        PanelManager.Instance!.RemoveActivePanel(panel);
        DropWaitingShow();
        if (IsClosing) return;
        if (Node.ActiveInScene && animator is { IsActive: true })
        {
            animator.SetTrigger("Close");
            // An animator that does not know the trigger would never end the hiding.
            isClosing = animator.IsSet("Close");
        }
        if (!IsClosing) panel.HideComplete();
    }

    public void FinishClosing()
    {
        if (IsClosing) panel.HideComplete();
    }

    public void HideComplete()
    {
        isClosing = false;
        Node.SetActive(false);
        Pointer.TellOfGone(Node);
        isBeingPresented = false;
        var hidden = hideAction;
        hideAction = null;
        if (hidden is not null) PanelManager.Instance!.Follow(panel, hidden);
        PanelManager.Instance!.PanelHidden(panel);
        onHide();
        if (shownWhileClosing is not { } wanted) return;
        DropWaitingShow();
        panel.Show(wanted);
    }

    public void Close()
    {
        panel.Hide();
        var closingAction = onClosed;
        onClosed = null;
        closingAction?.Invoke();
    }

    public void OnBackPressed()
    {
        // Nothing may take the player out of a lesson. The panel may outlast it, and then answers again.
        if (PanelManager.Instance!.IsGuiding) return;
        if (backButtonAction == PanelBackButtonAction.QuitGame) PanelManager.Instance!.AskBeforeQuitting();
        else if (backButtonAction == PanelBackButtonAction.Close) panel.Close();
    }
}
