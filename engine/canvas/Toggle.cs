using Engine.Core;

namespace Engine.Controls;

/// <summary>A switch; a click turns it over.</summary>
public class Toggle : Selectable, IPointerClick
{
    [Data]
    public bool Value
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
            if (IsAwake) Changed.Raise(value);
        }
    }

    /// <summary>Seen while the value is true.</summary>
    [Data] public Graphic? Mark { get; set; }
    /// <summary>Seen while the value is false.</summary>
    [Data] public Graphic? OffMark { get; set; }

    public event Action<bool>? Changed;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable) Value = !Value;
    }

    protected override void HandleEnable()
    {
        base.HandleEnable();
        Show();
    }

    void Show()
    {
        if (Mark is { } mark) mark.On = Value;
        if (OffMark is { } off) off.On = !Value;
    }
}
