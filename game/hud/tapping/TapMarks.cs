using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Shows a ripple and the tap's count where the tap fell. The marks take turns.</summary>
public class TapMarks : Component
{
    [Data] Animator template;
    [Data] int count = 8;

    readonly List<Animator> marks = [];
    int next;

    public void Show(Vector2 screenPoint, string text)
    {
        if (marks.Count < count) marks.Add(Clone(template, Object));
        var mark = marks[next++ % marks.Count];
        // Switched on anew, the mark plays from its beginning.
        mark.Object.SetActive(false);
        mark.Transform.LocalPosition = new(Canvas.ToLocal(RectTransform, screenPoint), 0);
        mark.Transform.LocalAngles = new(0, 0, RandomSource.Range(-14f, 14f));
        mark.InChildren<Label>(inactive: true)[0].Text = text;
        mark.Object.SetActive(true);
    }

    protected override void HandleDisable()
    {
        foreach (var mark in marks) mark.Object.SetActive(false);
    }
}
