/*
 * Drives one character of a room, drawn either as a skeletal figure or as a plain sprite.
 * Configure comes first, because the fade methods do nothing until it has noted that a fade
 * controller exists. The simulator callbacks all end in UpdateAnimationState, which picks the idle
 * or the collecting clip. A plain sprite only borrows its fade material, and
 * RestoreDefaultMaterial gives the remembered one back.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A character in the room that is theirs: a figure that works while the room does, or a plain sprite in its place.</summary>
public class AssignedCrewMemberController : Component, ISimulatorStates
{
    [Data] Transform upgradeEffectSpawnLocation;
    [Data] SkeletalMaterialFadeController? fadeController;
    [Data] Shader? effectSkeletalShader;
    [Data] FigureRenderer? skeletalMeshRenderer;
    [Data] CrewAnimationController? crewAnimationController;
    /// <summary>Mirrored on the right side.</summary>
    [Data] Transform? animatedCharacterAnchor;
    /// <summary>The picture of a character without a figure.</summary>
    [Data] SpriteRenderer? spriteRenderer;

    bool fadeControllerSet, wearsUpgradeMaterial;
    Material? defaultMaterial;

    public string CurrencyId { get; private set; } = "";
    public Transform UpgradeEffectSpawnLocation => upgradeEffectSpawnLocation;
    public SkeletalMaterialFadeController? FadeController => fadeController;
    public CrewAnimationController? CrewAnimationController => crewAnimationController;
    public bool IsShowing => Object.Active;

    /// <param name="fadeMaterial">The material of a plain sprite until <see cref="RestoreDefaultMaterial"/>.</param>
    public void Configure(string currencyId, Material? fadeMaterial)
    {
        CurrencyId = currencyId;
        fadeControllerSet = fadeController != null;
        if (skeletalMeshRenderer?.SharedMaterial is { } material)
        {
            // The material is shared, so the new shader shows on all that is drawn with it. The
            // same instance goes to the fade controller next, so that fades write to what the
            // figure really wears.
            material.Shader = effectSkeletalShader;
            fadeController?.SetFadeMaterial(material);
        }
        else if (spriteRenderer != null && fadeMaterial != null)
        {
            // Remembered only while the sprite wears its own material. A second Configure before a
            // restore would otherwise store the fade material as the default.
            if (!wearsUpgradeMaterial) defaultMaterial = spriteRenderer.SharedMaterial;
            spriteRenderer.SharedMaterial = fadeMaterial;
            wearsUpgradeMaterial = true;
        }
    }

    public void RestoreDefaultMaterial()
    {
        // Without an earlier swap defaultMaterial may still be null, and restoring it would strip
        // the sprite. The flag also proves that spriteRenderer was there.
        if (wearsUpgradeMaterial)
        {
            spriteRenderer!.SharedMaterial = defaultMaterial;
            wearsUpgradeMaterial = false;
        }
    }

    public void SetAlignment(GeneratorAlignment alignment)
    {
        animatedCharacterAnchor?.Face(alignment);
        crewAnimationController?.SetFacing(alignment);
    }

    public void SetSprite(Sprite? sprite) => spriteRenderer?.Sprite = sprite;

    public void Show(bool show) => Object.SetActive(show);

    public void UpdateAnimationState(bool purchased, bool collecting)
    {
        // PlayAnimation ignores a clip that is already current, so repeated collections do not
        // restart the loop.
        if (purchased) crewAnimationController?.PlayAnimation(collecting ? CrewAnimationState.Collecting : CrewAnimationState.Idle, loop: true, interrupt: true);
    }

    public void Cheer()
    {
        if (IsShowing) crewAnimationController?.Cheer();
    }

    SkeletalMaterialFadeController? Fade => fadeControllerSet ? fadeController : null;

    public void OnUpgradeIn() => Fade?.TweenFadeIn();
    public void OnUpgradeOut() => Fade?.TweenFadeOut();
    public void ShowAtOnce() => Fade?.ShowAtOnce();
    public void ResetFade() => Fade?.ResetFade();

    /// <summary>
    /// IsShowing is passed as purchased here and below, so a hidden character ignores state changes
    /// and keeps its earlier clip until the next callback after it is shown.
    /// </summary>
    public void OnWaitToPurchase() => UpdateAnimationState(IsShowing, collecting: false);
    public void OnWaitToCollect() => UpdateAnimationState(IsShowing, collecting: false);
    public void OnPurchase() => UpdateAnimationState(IsShowing, collecting: true);
    public void OnCollect() => UpdateAnimationState(IsShowing, collecting: true);
    public void OnCollectAutomated() => UpdateAnimationState(IsShowing, collecting: true);
    public void OnAutomate() => UpdateAnimationState(IsShowing, collecting: true);
    public void OnUpgrade(int level, bool automated, GeneratorAlignment generatorAlignment) { }
}
