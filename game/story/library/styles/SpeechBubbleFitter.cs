using Engine.Controls;
using Engine.Core;

namespace StorySequence;

/// <summary>Makes a bubble as high as its line, and its name plate as wide as the name.</summary>
public class SpeechBubbleFitter : Component
{
    /// <summary>Each of these labels fills its parent but for a margin, so the parent is what gets a new size.</summary>
    public Label line;
    public Label? speaker;
    /// <summary>A line that needs more than the greatest height is set smaller.</summary>
    public float leastHeight, greatestHeight = 400;

    public void Fit()
    {
        var body = line.Object.Parent!.RectTransform;
        var needed = line.Measure(line.Text, line.RectTransform.Size.X).Y - line.RectTransform.SizeDelta.Y;
        body.SetSize(body.Size.X, Math.Clamp(MathF.Ceiling(needed), leastHeight, greatestHeight));
        if (speaker == null) return;
        var plate = speaker.Object.Parent!.RectTransform;
        plate.SetSize(MathF.Ceiling(speaker.Measure(speaker.Text).X - speaker.RectTransform.SizeDelta.X), plate.Size.Y);
    }
}
