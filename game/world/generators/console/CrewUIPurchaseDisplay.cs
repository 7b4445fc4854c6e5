using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The two faces of the buy button: one to buy the generator, one to buy crew units.</summary>
public class CrewUIPurchaseDisplay : Component
{
    const string uiRecolourGroupId = "UnitIcon_Recolour";
    /// <summary>Seconds taken from each particle's life when the attractor stops.</summary>
    const float attractorHurry = 3;

    [Data] Sprite purchaseGeneratorBackground, purchaseCrewUnitBackground;
    [Data] Image background;
    [Data] Image[] purchaseCrewUnitButtonIcons = [], purchaseGeneratorButtonIcons = [];
    [Data] Image crewIcon;
    [Data] SceneObject generatorDetails, crewUnitDetails;
    /// <summary>Draws the eye to a generator that can be bought.</summary>
    [Data] ParticleSystem unitStartAttractor;
    [Data] Label unlockText;
    [Data] Image[] currencyIcons = [];
    [Data] Colour textColour = Colour.Black, lockedTextColour = new(0.5f, 0.5f, 0.5f);
    [Data] float lockedSaturation;

    bool purchased;
    Material? backgroundMaterial;

    public void UpdateState(bool purchased)
    {
        this.purchased = purchased;
        generatorDetails.SetActive(!purchased);
        crewUnitDetails.SetActive(purchased);
        var sprite = purchased ? purchaseCrewUnitBackground : purchaseGeneratorBackground;
        // A button that shows its states on the background knows best which one is due.
        if (InParents<PushButton>() is { } button && button.targetImage == background)
        {
            button.defaultSprite = sprite;
            button.RefreshInteractableState();
        }
        else background.Sprite = sprite;
        if (purchased) StopAttractor();
        if (WorldGeneratorView.GameCurrencyLook?.IconSmall is { } coin)
            foreach (var icon in currencyIcons) icon.Sprite = coin;
    }

    /// <param name="crewUnitIconColor">Anything but clear gives those icons the tint too.</param>
    /// <param name="generatorIconColor">The same for the icons of the other face.</param>
    public void SetButtonTint(Colour tintColour, Colour crewUnitIconColor, Colour generatorIconColor, bool desaturate)
    {
        background.Colour = tintColour;
        background.Material = backgroundMaterial ??= background.Material is { } shared ? Clone(shared) : new Material();
        backgroundMaterial.SetFloat(Utils.Constants.SaturationControl, desaturate ? lockedSaturation : 1);
        unlockText.Colour = desaturate ? lockedTextColour : textColour;
        foreach (var icon in purchaseCrewUnitButtonIcons) icon.Colour = TintFor(crewUnitIconColor);
        if (UIColourController.Instance is not { } colours)
        {
            NerithLog.LogError("No UIColourController Exists");
            return;
        }
        crewIcon.Colour = (colours.CurrentRecolourData?.Find(uiRecolourGroupId) ?? Colour.White) * TintFor(crewUnitIconColor);
        foreach (var icon in purchaseGeneratorButtonIcons) icon.Colour = TintFor(generatorIconColor);

        Colour TintFor(Colour wish) => wish == Colour.Clear ? Colour.White : tintColour;
    }

    public void PlayAttractor()
    {
        if (!purchased) unitStartAttractor.PlayUI();
    }

    public void StopAttractor()
    {
        unitStartAttractor.Stop();
        foreach (ref var particle in unitStartAttractor.Living) particle.Left -= attractorHurry;
    }
}
