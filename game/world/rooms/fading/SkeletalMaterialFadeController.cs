/*
 * Supplies MaterialFadeController with a single material, the shared one of the figure's renderer,
 * unless SetFadeMaterial hands in another.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Fades a figure.</summary>
public class SkeletalMaterialFadeController : MaterialFadeController
{
    [Data] FigureRenderer? skeletalMeshRenderer;

    public void SetFadeMaterial(Material? material) => fadeMaterials = [material];

    protected override void CheckInitialised()
    {
        if (skeletalMeshRenderer == null)
        {
            NerithLog.LogError($"Skeletal mesh renderer not set for {Name}");
            // Leaving before the base call keeps initialiseSuccessful false, so later fades do
            // nothing.
            return;
        }
        SetFadeMaterial(skeletalMeshRenderer.SharedMaterial);
        base.CheckInitialised();
    }
}
