using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Bellhaven;

/// <summary>Base of the screens over the game. It lies in the scene below the <see cref="PanelManager"/>, switched off until it is shown.</summary>
public class Panel : Component, IPanel
{
    /// <summary>Has no effect.</summary>
    public bool logPanelEnableDisable;
    public PushButton? closeButton;
    /// <summary>The game's time stands still while the panel is on top.</summary>
    public bool pauseTime;
    /// <summary>Needs an animator whose trigger "Close" leads to a clip that calls <see cref="HideComplete"/>.</summary>
    public bool HideWithAnimation;
    public PanelShowType panelShowType;
    public DisplayPriority displayPriority;
    public EngineObject? panelCanOverlapAtSameTime;
    public EngineObject? panelCanOverlapAtAnyTime;
    /// <summary>Shows the picture behind the panel.</summary>
    public SceneObject? blackTint;

    /// <summary>Runs once, after the panel was closed and not only hidden.</summary>
    protected Action? onClosed;
    protected Action? closingAction;
    /// <summary>Runs once, when the next hiding is complete.</summary>
    protected Action? hideAction;
    protected bool isBeingPresented;
    protected Animator? panelAnimator;
    protected PanelBackButtonAction backButtonAction;

    EffectController? effectController;
    bool hasEffectController;
    Vector2? cachedInitialPosition;
    bool isClosing;
    /// <summary>It was asked for while it closed, and comes back when it has.</summary>
    PanelBackButtonAction? shownWhileClosing;
    /// <summary>Belongs to that showing, not to the one that is ending.</summary>
    Action? nextHideAction;

    public PanelShowType ShowType => panelShowType;
    public DisplayPriority DisplayPriority => displayPriority;
    public IPanel? PanelCanOverlapAtSameTime => PanelOf(panelCanOverlapAtSameTime);
    public IPanel? PanelCanOverlapAtAnyTime => PanelOf(panelCanOverlapAtAnyTime);
    public virtual bool PauseTime { get => pauseTime; set => pauseTime = value; }
    public bool ContainsBlackTint => blackTint != null;

    protected bool IsActiveAndPresented => isBeingPresented && Object.ActiveInScene;
    /// <summary>Switched off by others, a panel never gets to the end of its animation.</summary>
    bool IsClosing => isClosing && Object.ActiveInScene;
    /// <summary>Shared by all panels; null where the manager has none.</summary>
    protected EffectController? EffectController { get { TryGetEffectController(); return effectController; } }
    protected Vector2 InitialPosition => cachedInitialPosition ??= RectTransform.AnchoredPosition;

    static IPanel? PanelOf(EngineObject? o) => o as IPanel ?? (o as SceneObject)?.Get<IPanel>();

    public virtual void LoadPanel() { }

    protected override void HandleWake() => Initialise();
    protected override void HandleDestroy() => Deinitialise();
    protected override void HandleEnable() => Enabled();
    protected override void HandleDisable() => Disabled();

    protected virtual void Initialise()
    {
        panelAnimator = Get<Animator>();
        if (closeButton != null) closeButton.onClickActions.Add(HandleCloseButton);
        TryGetEffectController();
        // Until there is a picture to show.
        EnableBlackTint(false);
    }

    protected virtual void Deinitialise()
    {
        if (closeButton != null) closeButton.onClickActions.Remove(HandleCloseButton);
        effectController = null;
        hasEffectController = false;
    }

    void TryGetEffectController()
    {
        if (hasEffectController || !PanelManager.Exists) return;
        effectController = PanelManager.Instance!.EffectController;
        hasEffectController = effectController != null;
    }

    public void Show() => Show(PanelBackButtonAction.Close);

    public void Show(Action hideAction, PanelBackButtonAction backButtonAction)
    {
        if (IsClosing) nextHideAction += hideAction;
        else this.hideAction += hideAction;
        Show(backButtonAction);
    }

    public void Show(PanelBackButtonAction backButtonAction)
    {
        // Nothing may take the player out of a tutorial step.
        var isGuided = PanelManager.Instance!.GetPanel<StorySequencePanel>() is { IsDisplayingFtueCutscene: true };
        this.backButtonAction = isGuided ? PanelBackButtonAction.Ignore : backButtonAction;
        if (IsInSight(backButtonAction)) return;
        if (PanelManager.QueueDisplay(this)) OnQueue();
        else Present();
    }

    public void ShowFromQueue() => Show(backButtonAction);

    public void ShowIgnoreQueue()
    {
        if (!IsInSight(backButtonAction)) Present();
    }

    bool IsInSight(PanelBackButtonAction backButtonAction)
    {
        if (IsClosing) shownWhileClosing = backButtonAction;
        else if (IsActiveAndPresented) OnResume();
        else return false;
        return true;
    }

    void Present()
    {
        isBeingPresented = true;
        isClosing = false;
        shownWhileClosing = null;
        TakeNextHideAction();
        InstantShow();
        PanelManager.Instance!.ShowPanelInternal(this);
        OnShow();
    }

    public bool Queue()
    {
        if (!PanelManager.QueueDisplay(this)) return false;
        OnQueue();
        return true;
    }

    public virtual void Hide()
    {
        if (panelShowType == PanelShowType.AlwaysShow) return;
        PanelManager.Instance!.RemoveActivePanel(this);
        shownWhileClosing = null;
        TakeNextHideAction();
        if (IsClosing) return;
        if (HideWithAnimation && Object.ActiveInScene && panelAnimator is { IsActive: true } animator)
        {
            animator.SetTrigger("Close");
            // An animator that does not know the trigger would never end the hiding.
            isClosing = animator.IsSet("Close");
        }
        if (!IsClosing) HideComplete();
    }

    /// <summary>For panels that are filled anew before they show: what the last showing still has to do must not meet the new content.</summary>
    protected void FinishClosing()
    {
        if (IsClosing) HideComplete();
    }

    public virtual void HideComplete()
    {
        isClosing = false;
        Object.SetActive(false);
        isBeingPresented = false;
        var hidden = hideAction;
        hideAction = null;
        hidden?.Invoke();
        PanelManager.Instance!.PanelHidden(this);
        OnHide();
        if (shownWhileClosing is not { } wanted) return;
        shownWhileClosing = null;
        TakeNextHideAction();
        Show(wanted);
    }

    void TakeNextHideAction()
    {
        hideAction += nextHideAction;
        nextHideAction = null;
    }

    public void Close() => ClosePanel();

    protected virtual void HandleCloseButton() => ClosePanel();

    protected virtual void ClosePanel()
    {
        Hide();
        closingAction = onClosed;
        onClosed = null;
        closingAction?.Invoke();
        closingAction = null;
    }

    protected void CloseThenDo(Action action)
    {
        hideAction += action;
        ClosePanel();
    }

    public virtual void OnBackPressed()
    {
        if (backButtonAction == PanelBackButtonAction.QuitGame) PanelManager.Instance!.ShowPanel<QuitPanel>(clearActive: false);
        else if (backButtonAction == PanelBackButtonAction.Close) ClosePanel();
    }

    public virtual void InstantShow() => Object.SetActive(true);
    public virtual void InstantHide() => Object.SetActive(false);

    /// <summary>It waits in the manager's queue now.</summary>
    protected virtual void OnQueue() { }
    protected virtual void OnShow() { }
    /// <summary>It was to be shown and is in sight already.</summary>
    protected virtual void OnResume() { }
    protected virtual void OnHide() { }
    protected virtual void Enabled() { }
    protected virtual void Disabled() { }

    public void SetPanelOffset(int offset) => Object.Layer = offset;

    public void SetBlackTintRenderTexture(RenderTexture? blackTintRenderTexture)
    {
        if (blackTint?.Get<RawImage>() is { } picture) picture.Texture = blackTintRenderTexture;
    }

    public void EnableBlackTint(bool enable)
    {
        if (blackTint?.Get<RawImage>() is { } picture) picture.On = enable;
    }
}
