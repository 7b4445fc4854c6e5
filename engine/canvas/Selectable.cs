using Engine.Core;

namespace Engine.Controls;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>Colours that a control lays over its graphic, one for each state.</summary>
public sealed record ControlColours
{
    public Colour normal = Colour.White, highlighted = Colour.White, pressed = new(0.78f, 0.78f, 0.78f);
    public Colour selected = Colour.White, disabled = new(0.78f, 0.78f, 0.78f, 0.5f);
    public float multiplier = 1;
    /// <summary>Seconds from one colour to the next, whatever speed the game's time has.</summary>
    public float fade = 0.1f;

    public Colour Of(ControlState state)
    {
        var colour = state switch
        {
            ControlState.Highlighted => highlighted,
            ControlState.Pressed => pressed,
            ControlState.Selected => selected,
            ControlState.Disabled => disabled,
            _ => normal,
        };
        return new(colour.R * multiplier, colour.G * multiplier, colour.B * multiplier, colour.A);
    }
}

/// <summary>Base of everything that a player can press or move.</summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    static readonly List<Selectable> fading = [];

    [Data] Graphic? targetGraphic;
    bool groupsAllow = true, isFading;
    (Colour From, Colour To, float Done) fade;

    /// <summary>Whether the player may use this control; the groups above may forbid it, too.</summary>
    [Data] public bool CanInteract { get; set { if (field == value) return; field = value; Refresh(); } } = true;

    /// <summary>The graphic that takes the state's colour: the one on the same object, if none is given.</summary>
    public Graphic? TargetGraphic { get => targetGraphic ?? Object?.Get<Graphic>(); set => targetGraphic = value; }
    /// <summary>Replace the whole record to change a colour: the present state then takes it at once.</summary>
    [Data] public ControlColours Colours { get; set { if (field == value) return; field = value; Refresh(instant: true); } } = new();

    public ControlState State { get; private set; }
    public bool IsInteractable => CanInteract && groupsAllow;
    protected bool IsPressed { get; private set; }
    protected bool IsUnderPointer { get; private set; }
    protected virtual bool IsSelected => false;

    /// <summary>Called when a group above changed one of its flags, or the control became active or moved.</summary>
    protected virtual void OnCanvasGroupChanged()
    {
        var allow = CanvasGroup.Allows(Object);
        if (groupsAllow == allow) return;
        groupsAllow = allow;
        Refresh();
    }

    internal void GroupChanged() => Call(static c => ((Selectable)c).OnCanvasGroupChanged());

    /// <summary>Shows a state; at once where nobody saw the one before.</summary>
    protected virtual void DoStateTransition(ControlState state, bool instant)
    {
        if (TargetGraphic is not { } graphic) return;
        fade = (graphic.Tint, Colours.Of(state), instant || Colours.fade <= 0 ? 1 : 0);
        if (fade.Done == 1) graphic.Tint = fade.To;
        else if (!isFading && fade.From != fade.To)
        {
            isFading = true;
            fading.Add(this);
        }
    }

    public virtual void OnPointerDown(PointerEvent e) { IsPressed = true; Refresh(); }
    public virtual void OnPointerUp(PointerEvent e) { IsPressed = false; Refresh(); }
    public virtual void OnPointerEnter(PointerEvent e) { IsUnderPointer = true; Refresh(); }
    public virtual void OnPointerExit(PointerEvent e) { IsUnderPointer = false; Refresh(); }

    protected override void HandleEnable()
    {
        OnCanvasGroupChanged();
        Refresh(instant: true);
    }

    protected override void HandleDisable() => IsPressed = IsUnderPointer = false;

    protected override void HandleParentChange()
    {
        if (IsActive) OnCanvasGroupChanged();
    }

    private protected void Refresh(bool instant = false)
    {
        if (!IsActive) return;
        var state = CurrentState();
        if (state == State && !instant) return;
        State = state;
        DoStateTransition(state, instant);
    }

    ControlState CurrentState()
    {
        if (!IsInteractable) return ControlState.Disabled;
        if (IsPressed && IsUnderPointer) return ControlState.Pressed;
        if (IsSelected) return ControlState.Selected;
        return IsUnderPointer ? ControlState.Highlighted : ControlState.Normal;
    }

    internal static void StepFades()
    {
        for (var i = fading.Count - 1; i >= 0; i--)
        {
            var control = fading[i];
            ref var fade = ref control.fade;
            fade.Done = control.IsActive ? Math.Min(1, fade.Done + Clock.RealDelta / control.Colours.fade) : 1;
            if (control.TargetGraphic is { } graphic) graphic.Tint = Colour.Lerp(fade.From, fade.To, fade.Done);
            if (fade.Done < 1) continue;
            control.isFading = false;
            fading.RemoveAt(i);
        }
    }
}
