using Engine.Core;

namespace Engine.Controls;

/// <summary>Shows and moves the visible part of something longer.</summary>
public class ScrollBar : Track
{
    /// <summary>From 0 to 1.</summary>
    [Data] public float Value { get; set => Set(ref field, Stepped(value), tell: true); }

    /// <summary>The handle's share of the line.</summary>
    [Data] public float Size { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 0.2f;

    /// <summary>Number of places at which it may stand; below 2 it moves freely.</summary>
    [Data] public int Steps { get; set; }

    public event Action<float>? Changed;

    protected override (float From, float To) Part => (Value * (1 - Size), Value * (1 - Size) + Size);
    protected override RectTransform? Line => Handle?.Parent as RectTransform;
    protected override void MoveTo(float share) => Value = Size >= 1 ? 0 : (share - Size / 2) / (1 - Size);
    protected override void Show() => Span(Handle, Part.From, Part.To);

    float Stepped(float value) => Steps < 2 ? Math.Clamp(value, 0, 1) : MathF.Round(Math.Clamp(value, 0, 1) * (Steps - 1)) / (Steps - 1);

    void Set(ref float field, float value, bool tell = false)
    {
        if (field == value) return;
        field = value;
        Show();
        if (tell && IsAwake) Changed.Raise(value);
    }
}
