using Engine.Core;
using Engine.Motion;

namespace Engine.Controls;

/// <summary>Sets a number between two ends.</summary>
public class Slider : Track
{
    [Data] public float Least { get; set { if (field == value) return; field = value; Clamp(); Show(); } }
    [Data] public float Greatest { get; set { if (field == value) return; field = value; Clamp(); Show(); } } = 1;
    [Data] public bool WholeNumbers { get; set; }

    /// <summary>A bar from the beginning to the value.</summary>
    [Data] public RectTransform? FillBar { get; set; }

    [Data]
    public float Value
    {
        get;
        set
        {
            // The ends may still be on their way while a scene is read.
            if (IsAwake) value = Settled(value);
            if (field == value) return;
            field = value;
            Show();
            if (IsAwake) Changed.Raise(value);
        }
    }

    public event Action<float>? Changed;

    /// <summary>The value as a share of the way from least to greatest.</summary>
    public float Share
    {
        get => Greatest == Least ? 0 : Math.Clamp((Value - Least) / (Greatest - Least), 0, 1);
        set => Value = Least + (Greatest - Least) * value;
    }

    public Tween TweenValue(float end, double seconds) => Tween.To(this, () => Value, v => Value = v, end, seconds);

    protected override (float From, float To) Part => (Share, Share);
    protected override RectTransform? Line => (Handle ?? FillBar)?.Parent as RectTransform;
    protected override void MoveTo(float share) => Share = share;

    protected override void Show()
    {
        Span(FillBar, 0, Share);
        Span(Handle, Share, Share);
    }

    protected override void HandleWake() => Clamp();

    void Clamp()
    {
        if (IsAwake) Value = Settled(Value);
    }

    float Settled(float value) =>
        Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Math.Min(Least, Greatest), Math.Max(Least, Greatest));
}
