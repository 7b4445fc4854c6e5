using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Lets the image on its object appear out of nothing.</summary>
public class MaterialiserAnimation : Component
{
    public float effectTime = 1;
    /// <summary>How much of the image is there, and how opaque it is, over the share of the time.</summary>
    public Curve lerpControl = Curve.Linear, alphaControl = Curve.Linear;

    public void MaterialiseIn()
    {
        StopRoutines();
        if (IsActive) StartRoutine(ReplicateOverTime(effectTime));
    }

    /// <summary>Cut short, the image must not stay half there.</summary>
    protected override void HandleDisable() => Show(1);

    IEnumerator ReplicateOverTime(float seconds)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += Clock.Delta)
        {
            Show(elapsed / seconds);
            yield return null;
        }
        Show(1);
    }

    void Show(float share)
    {
        if (Get<Image>()?.Material is not { } material) return;
        material.SetFloat("_AlphaSlider", alphaControl.At(share));
        material.SetFloat("_LerpMaterialiser", lerpControl.At(share));
    }
}
