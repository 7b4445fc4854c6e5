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

    readonly PanelPresentation presentation;
    EffectController? effectController;
    bool hasEffectController;
    Vector2? cachedInitialPosition;

    public Panel() => presentation = new(this, OnQueue, OnShow, OnResume, OnHide);

    /// <summary>Runs once, after the panel was closed and not only hidden.</summary>
    protected Action? onClosed { get => presentation.onClosed; set => presentation.onClosed = value; }
    /// <summary>Runs once, when the next hiding is complete.</summary>
    protected Action? hideAction { get => presentation.hideAction; set => presentation.hideAction = value; }
    protected PanelBackButtonAction backButtonAction { get => presentation.backButtonAction; set => presentation.backButtonAction = value; }
    protected bool isBeingPresented => presentation.isBeingPresented;
    protected Animator? panelAnimator { get; private set; }

    public PanelShowType ShowType => panelShowType;
    public DisplayPriority DisplayPriority => displayPriority;
    public IPanel? PanelCanOverlapAtSameTime => PanelPresentation.PanelOf(panelCanOverlapAtSameTime);
    public IPanel? PanelCanOverlapAtAnyTime => PanelPresentation.PanelOf(panelCanOverlapAtAnyTime);
    public virtual bool PauseTime { get => pauseTime; set => pauseTime = value; }
    public bool ContainsBlackTint => blackTint != null;

    protected bool IsActiveAndPresented => presentation.IsActiveAndPresented;
    /// <summary>Shared by all panels; null where the manager has none.</summary>
    protected EffectController? EffectController { get { TryGetEffectController(); return effectController; } }
    protected Vector2 InitialPosition => cachedInitialPosition ??= RectTransform.AnchoredPosition;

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
        // The tint stays off until there is a picture to show.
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
        presentation.RunAfterNextShowing(hideAction);
        Show(backButtonAction);
    }

    public void Show(PanelBackButtonAction backButtonAction) => presentation.Show(backButtonAction);

    public void ShowFromQueue() => Show(backButtonAction);
    public void ShowIgnoreQueue() => presentation.ShowIgnoreQueue();
    public bool Queue() => presentation.Queue();
    public virtual void Hide() => presentation.Hide(HideWithAnimation ? panelAnimator : null);

    /// <summary>Ends the last showing at once. A panel that is filled anew calls this first, so that nothing left over meets the new content.</summary>
    protected void FinishClosing() => presentation.FinishClosing();

    public virtual void HideComplete() => presentation.HideComplete();

    public void Close() => ClosePanel();

    protected virtual void HandleCloseButton() => ClosePanel();

    protected virtual void ClosePanel() => presentation.Close();

    protected void CloseThenDo(Action action)
    {
        hideAction += action;
        ClosePanel();
    }

    public virtual void OnBackPressed() => presentation.OnBackPressed();
    public virtual void InstantShow() => Object.SetActive(true);
    public virtual void InstantHide() => Object.SetActive(false);

    /// <summary>Runs when the panel has to wait in the manager's queue.</summary>
    protected virtual void OnQueue() { }
    protected virtual void OnShow() { }
    /// <summary>Runs instead of <see cref="OnShow"/> when the panel is in sight already.</summary>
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
