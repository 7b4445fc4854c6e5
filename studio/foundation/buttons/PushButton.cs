using System.Collections;
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Bellhaven;

/// <summary>The button of every screen: it shows its state by sprites and an animator, rings, and can wait for its animation.</summary>
/// <remarks>All buttons but a few can be locked at once, to guide the player; see <see cref="LockButtons"/>.</remarks>
public partial class PushButton : Selectable, IPointerClick, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, ISubmit
{
    /// <summary>Real seconds. An animator that never answers must not keep the button locked.</summary>
    const float LongestWait = 1;

    /// <summary>Has no effect.</summary>
    public bool debugText;
    /// <summary>Works once, until its object is switched on again.</summary>
    public bool disableOnClick;
    /// <summary>Any drag ends the press, also where nothing scrolls.</summary>
    public bool deselectOnDrag;
    public Image? targetImage;
    public Sprite? defaultSprite, pressedSprite, disabledSprite;
    /// <summary>For a face that is dark at rest and light while the button is off: the text that changes with it.</summary>
    public Label? targetText;
    public Colour textColour, disabledTextColour;
    public Animator? buttonAnimator;
    /// <summary>Lets the animator rest while nothing changes.</summary>
    public bool shouldDisableAnimator = true;
    /// <summary>The click counts when the release has been shown.</summary>
    public bool waitForAnimation;
    public EffectItem? clickSound;
    /// <summary>Answers a press while the button is greyed out.</summary>
    public EffectItem? lockedSound;
    /// <summary>Each click plays the next of <see cref="sequentialClickSounds"/>.</summary>
    public bool useSequentialSounds;
    public EffectItem[] sequentialClickSounds = [];
    public SceneEvent onClickActions = new();

    public event Action<bool>? OnInteractableChanged;

    EffectController? effectController;
    bool groupsAllowInteraction = true;
    bool pressed, locked;
    Vector2 startPosition;
    /// <summary>A copied button keeps this name, or it would add its details to those of the original.</summary>
    [Data] string initialButtonName = "";

    protected bool GroupsAllowInteraction => groupsAllowInteraction;

    public bool Interactable
    {
        get => CanInteract;
        set
        {
            var changed = CanInteract != value;
            CanInteract = value;
            if (changed) OnInteractableChanged.Raise(value);
            if (!value && pressed) buttonAnimator?.SetTriggerAndEnable("ClickButton");
            RefreshInteractableState();
        }
    }

    protected override void HandleWake()
    {
        onLockStateUpdate += OnLockStateUpdate;
        buttonAnimator ??= Get<Animator>();
        buttonAnimator?.SetBoolAndEnable("ShouldDisableAnimator", shouldDisableAnimator);
        if (IsGiven(clickSound)) CheckForEffectController();
        RefreshInteractableState();
    }

    protected override void HandleDestroy()
    {
        onLockStateUpdate -= OnLockStateUpdate;
        ClearEffectController();
    }

    protected override void HandleEnable()
    {
        base.HandleEnable();
        locked = pressed = false;
        if (buttonAnimator is { } animator)
        {
            animator.On = true;
            animator.SetBoolAndEnable("ShouldDisableAnimator", shouldDisableAnimator);
            animator.Update(0);
        }
        UpdateSpriteState();
    }

    /// <param name="force">Has no effect.</param>
    public void RefreshInteractableState(bool force = false)
    {
        UpdateSpriteState();
        buttonAnimator?.SetBoolAndEnable("Interactable", Interactable);
    }

    protected void UpdateSpriteState()
    {
        if (targetImage == null) return;
        // Code may grey the button out before it wakes.
        defaultSprite ??= targetImage.Sprite;
        var isOff = !Interactable || !groupsAllowInteraction;
        targetImage.Sprite = (isOff ? disabledSprite : pressed ? pressedSprite : defaultSprite) ?? defaultSprite;
        targetText?.Colour = isOff ? disabledTextColour : textColour;
    }

    /// <summary>Takes what the image shows now as the sprite at rest.</summary>
    public void UpdateDefaultSprite() => defaultSprite = targetImage?.Sprite;

    /// <summary>Tells buttons apart that were made from one template.</summary>
    public void AppendDetailsToObjectName(string details)
    {
        if (initialButtonName.Length == 0) initialButtonName = Object.Name;
        Object.Name = initialButtonName + details;
    }

    /// <summary>Gives the colours to a control that still shows its state by them.</summary>
    public void SetStateColours()
    {
        Colours.normal = Colours.highlighted = Colours.pressed = Colour.White;
        Colours.disabled = new(0.78f, 0.78f, 0.78f, 0.5f);
    }

    protected override void OnCanvasGroupChanged()
    {
        base.OnCanvasGroupChanged();
        var allowed = AreGroupsInteractable();
        if (allowed == groupsAllowInteraction) return;
        groupsAllowInteraction = allowed;
        UpdateSpriteState();
    }

    /// <summary>Groups that are switched off count too.</summary>
    bool AreGroupsInteractable()
    {
        for (var o = Object; o != null; o = o.Parent)
        {
            var groups = o.GetAll<CanvasGroup>();
            if (Array.Exists(groups, group => !group.Interactable)) return false;
            if (Array.Exists(groups, group => group.IgnoreParents)) return true;
        }
        return true;
    }

    protected override void DoStateTransition(ControlState state, bool instant) => UpdateSpriteState();

    bool CanBeUsed => Interactable && groupsAllowInteraction && !locked && !IsButtonLocked(this);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if ((!Interactable || !groupsAllowInteraction) && IsGiven(lockedSound) && CheckForEffectController()) effectController!.StartEffect(lockedSound);
        if (pressed || !CanBeUsed) return;
        pressed = true;
        startPosition = e.Position;
        buttonAnimator?.ResetTriggerAndEnable("ClickButton");
        buttonAnimator?.ResetTriggerAndEnable("Release");
        buttonAnimator?.SetTriggerAndEnable("Pressed");
        UpdateSpriteState();
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        CancelPress();
    }

    void CancelPress()
    {
        if (!pressed) return;
        pressed = false;
        buttonAnimator?.ResetTriggerAndEnable("Pressed");
        buttonAnimator?.SetTriggerAndEnable("Release");
        UpdateSpriteState();
    }

    /// <summary>Clicks the button by code, also when nobody pressed it.</summary>
    public void Clicked() => OnPointerClick(null, fakeClick: true);
    public virtual void OnSubmit(PointerEvent e) => Clicked();
    public virtual void OnPointerClick(PointerEvent e) => OnPointerClick(e, fakeClick: false);

    void OnPointerClick(PointerEvent? e, bool fakeClick)
    {
        if (!CanBeUsed || !pressed && !fakeClick) return;
        if (!fakeClick && buttonAnimator is { } animator)
        {
            if (animator.State == "Button Pressed") animator.ResetTriggerAndEnable("Pressed");
            animator.SetTriggerAndEnable("Release");
        }
        PlayClickEffect();
        if (Object.ActiveInScene) StartRoutine(OnPressedRoutine());
        pressed = false;
        UpdateSpriteState();
        onPushButtonClicked.Raise(this);
    }

    protected virtual IEnumerator OnPressedRoutine()
    {
        locked = true;
        if (waitForAnimation && buttonAnimator is { } animator)
        {
            var end = Clock.RealNow + LongestWait;
            while (Clock.RealNow < end && (animator.IsSet("ClickButton") || animator.IsSet("Release"))) yield return null;
        }
        if (!disableOnClick) locked = false;
        onClickActions.Invoke();
    }

    public virtual void TriggerAnimationOnEnable() => Animate("Enable", "Enabled");
    public virtual void TriggerAnimationOnDisable() => Animate("Disable", "Disabled");

    void Animate(string trigger, string done)
    {
        if (buttonAnimator is not { } animator) return;
        Log.Info($"{done} Interactable: {Interactable} Button Name : {Object.Name}");
        animator.ResetTriggerAndEnable(trigger);
        animator.SetTriggerAndEnable(trigger);
    }

    static bool IsGiven(EffectItem? sound) => sound is { effectName.Length: > 0 };

    /// <summary>Whether a controller stands here or above.</summary>
    public bool CheckForEffectController()
    {
        if (effectController == null) effectController = InParents<EffectController>();
        return effectController != null;
    }

    protected void ClearEffectController() => effectController = null;

    protected virtual void PlayClickEffect()
    {
        if (useSequentialSounds && !IsGiven(clickSound)) clickSound = sequentialClickSounds.FirstOrDefault();
        if (!IsGiven(clickSound) || !CheckForEffectController()) return;
        effectController!.StartEffect(clickSound);
        if (useSequentialSounds && sequentialClickSounds.Length > 0)
            clickSound = sequentialClickSounds[(sequentialClickSounds.GetItemIndex(clickSound, -1) + 1) % sequentialClickSounds.Length];
    }

    // A button in a list lets the list be dragged by it.
    SceneObject? Above => Object.Parent;

    public virtual void OnPotentialDrag(PointerEvent e) => Pointer.HandUp<IPotentialDrag>(Above, e);

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (Above == null || pressed && Vector2.Distance(e.Position, startPosition) < Pointer.DragThreshold) return;
        if (Pointer.HandUp<IBeginDrag>(Above, e) || deselectOnDrag) CancelPress();
    }

    public virtual void OnDrag(PointerEvent e) => Pointer.HandUp<IDrag>(Above, e);
    public virtual void OnEndDrag(PointerEvent e) => Pointer.HandUp<IEndDrag>(Above, e);
}
