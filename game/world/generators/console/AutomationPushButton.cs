/*
 * Redraws the automate button only when the entity's answer to CanAutomate changes, switching its
 * icon's saturation, its sprite and its animator together.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Can always be pressed, to see what automation takes; its look tells whether that is at hand.</summary>
public class AutomationPushButton : PushButton
{
    [Data] Image automationIconImage;
    [Data] float affordableSaturation = 1, unaffordableSaturation;
    [Data] AnimatorController? affordableController, unaffordableController;
    [Data] Sprite? affordableSprite, unaffordableSprite;
    [Data] Material greyscaleMaterial;

    Material? iconMaterial;
    /// <summary>
    /// Null until the first call, so that either answer counts as a change and the look is set once
    /// at the start.
    /// </summary>
    bool? shownAffordable;

    public void UpdateAutomationTint(IGeneratorEntity entity)
    {
        var affordable = entity.CanAutomate();
        if (shownAffordable == affordable) return;
        shownAffordable = affordable;
        // Cloned once and then kept, so the saturation set below does not alter the greyscale
        // material itself.
        automationIconImage.Material = iconMaterial ??= Clone(greyscaleMaterial);
        iconMaterial.SetFloat(Utils.Constants.SaturationControl, affordable ? affordableSaturation : unaffordableSaturation);
        // A sprite left unassigned keeps the present one.
        defaultSprite = (affordable ? affordableSprite : unaffordableSprite) ?? defaultSprite;
        UpdateSpriteState();
        if (buttonAnimator is not { } animator) return;
        animator.Controller = (affordable ? affordableController : unaffordableController) ?? animator.Controller;
        animator.SetBoolAndEnable("Highlighted", affordable);
    }
}
