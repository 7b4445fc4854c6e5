using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Lights its elements one after the other, each out of white.</summary>
public class KestrixEffect : Component
{
    /// <summary>Real seconds for all of them: panels may stop the game's time.</summary>
    public float kestrixDuration = 0.4f;
    [Data] List<Graphic> kestrixElements = [];
    /// <summary>The share of its step that an element takes to get its colour.</summary>
    [Data] float timingAdjustment = 0.7f;

    Routine? reveal;

    public void HideKestrix()
    {
        reveal?.Stop();
        foreach (var element in kestrixElements)
        {
            // Otherwise a second reveal would take a colour on its way for the element's own.
            Tween.Complete(element);
            element.On = false;
        }
    }

    /// <summary>Null, and nothing happens, while the object is not active.</summary>
    public Routine? StartRevealKestrix()
    {
        if (!Object.ActiveInScene) return null;
        HideKestrix();
        return reveal = StartRoutine(RevealKestrix());
    }

    IEnumerator RevealKestrix()
    {
        var step = kestrixDuration / kestrixElements.Count;
        yield return null;
        foreach (var element in kestrixElements)
        {
            var own = element.Colour;
            element.Colour = Colour.White;
            element.On = true;
            element.TweenColour(own, step * timingAdjustment);
            yield return Wait.RealSeconds(step);
        }
    }
}
