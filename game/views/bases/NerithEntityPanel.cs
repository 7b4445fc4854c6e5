/*
 * Joins a group of entity views with the behaviour of a panel. The filling comes from the base
 * class, while showing, queueing, hiding and closing are handed to a PanelPresentation that the
 * panel owns, as a class can have only one base. The presentation gets OnQueue, OnShow, OnResume
 * and OnHide as callbacks, which derived panels override. The effect controller is fetched at
 * initialisation and again at each filling, because cleaning up the views lets go of it.
 */
using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>A group of views that is also a panel. It is filled at each load, whether it is shown or not.</summary>
/// <remarks>Its authored fields and its ways of showing are those of <see cref="Panel"/>.</remarks>
public abstract class NerithEntityPanel<T1, T2> : NerithEntityGroup<T1, T2>, IPanel
    where T1 : class, IEntity where T2 : NerithEntityView<T1>
{
    public bool logPanelEnableDisable, pauseTime, HideWithAnimation;
    public PushButton? closeButton;
    public PanelShowType panelShowType;
    public DisplayPriority displayPriority;
    public EngineObject? panelCanOverlapAtSameTime, panelCanOverlapAtAnyTime;
    public SceneObject? blackTint;

    protected Animator? panelAnimator;
    protected EffectController? effectController;
    readonly PanelPresentation presentation;

    /// <summary>
    /// The delegates are bound to virtual methods, so the overrides of a derived panel are what
    /// gets called.
    /// </summary>
    protected NerithEntityPanel() => presentation = new(this, OnQueue, OnShow, OnResume, OnHide);

    public PanelShowType ShowType => panelShowType;
    public bool ContainsBlackTint => blackTint != null;
    public DisplayPriority DisplayPriority => displayPriority;
    public virtual bool PauseTime { get => pauseTime; set => pauseTime = value; }
    public bool IsActiveAndPresented => presentation.IsActiveAndPresented;
    public IPanel? PanelCanOverlapAtAnyTime => PanelPresentation.PanelOf(panelCanOverlapAtAnyTime);
    public IPanel? PanelCanOverlapAtSameTime => PanelPresentation.PanelOf(panelCanOverlapAtSameTime);

    protected bool hasEffectController => effectController != null;
    protected bool isBeingPresented => presentation.isBeingPresented;
    protected Action? hideAction { get => presentation.hideAction; set => presentation.hideAction = value; }
    protected Action? onClosed { get => presentation.onClosed; set => presentation.onClosed = value; }
    /// <summary>
    /// Looked up at each use. It is null without a tint or without an image on it, and then the
    /// setters below do nothing.
    /// </summary>
    RawImage? Backdrop => blackTint?.Get<RawImage>();

    public virtual void LoadPanel() { }

    protected override void Initialise()
    {
        base.Initialise();
        panelAnimator = Get<Animator>();
        closeButton?.onClickActions.Add(HandleCloseButton);
        TryGetEffectController();
        EnableBlackTint(false);
    }

    protected override void Deinitialise()
    {
        closeButton?.onClickActions.Remove(HandleCloseButton);
        CleanUpEffectController();
        base.Deinitialise();
    }

    public override IEnumerator CreateEntityViews(T1[] entities, Action<float>? onProgress)
    {
        // An earlier cleanup may have dropped the controller, so it is fetched before the views
        // are made. This is an iterator: nothing runs until the caller steps through it.
        TryGetEffectController();
        yield return base.CreateEntityViews(entities, onProgress);
    }

    public override void CleanupEntityViews()
    {
        CleanUpEffectController();
        base.CleanupEntityViews();
    }

    /// <summary>
    /// Keeps a controller already held. If there is no PanelManager yet the field stays null, and
    /// the next call tries again.
    /// </summary>
    protected void TryGetEffectController() => effectController ??= PanelManager.Instance?.EffectController;
    void CleanUpEffectController() => effectController = null;

    public void Show() => Show(PanelBackButtonAction.Close);
    public void Show(PanelBackButtonAction backButtonAction) => presentation.Show(backButtonAction);

    public void Show(Action hideAction, PanelBackButtonAction backButtonAction)
    {
        // Registered first, so that the action is in place when the showing begins.
        presentation.RunAfterNextShowing(hideAction);
        Show(backButtonAction);
    }

    public bool Queue() => presentation.Queue();
    public void ShowFromQueue() => Show(presentation.backButtonAction);
    public void ShowIgnoreQueue() => presentation.ShowIgnoreQueue();
    /// <summary>
    /// Switches just the object on, without going through the presentation as Show does.
    /// </summary>
    public virtual void InstantShow() => Object.SetActive(true);

    public virtual void InstantHide() => Object.SetActive(false);
    /// <summary>
    /// The animator is passed only if HideWithAnimation is set, and is null as well where the
    /// panel's object has none.
    /// </summary>
    public virtual void Hide() => presentation.Hide(HideWithAnimation ? panelAnimator : null);
    public virtual void HideComplete() => presentation.HideComplete();
    public virtual void OnBackPressed() => presentation.OnBackPressed();
    public void Close() => ClosePanel();
    protected virtual void ClosePanel() => presentation.Close();
    protected virtual void HandleCloseButton() => ClosePanel();

    protected void CloseThenDo(Action action)
    {
        // Added before closing, so that the close can find it, and with += so that an action
        // already waiting is kept.
        presentation.hideAction += action;
        ClosePanel();
    }

    protected virtual void OnQueue() { }
    protected virtual void OnShow() { }
    protected virtual void OnResume() { }
    protected virtual void OnHide() { }

    public void SetPanelOffset(int offset) => Object.Layer = offset;
    public void SetBlackTintRenderTexture(RenderTexture? blackTintRenderTexture) => Backdrop?.Texture = blackTintRenderTexture;
    public void EnableBlackTint(bool enable) => Backdrop?.On = enable;
}
