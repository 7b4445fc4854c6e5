using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The trim of a generator's console: how wide its buy button is, the colours of its ring, and its small facts.</summary>
public class GeneratorConsole : Component
{
    const string OpenTerm = "UI/World/Open", RateTerm = "UI/World/Rate";
    const float widePriceShift = -22, narrowPriceReach = 42, leap = 0.3f, leapSeconds = 0.25f;

    /// <summary>Parts that are there only once the generator is bought.</summary>
    [Data] SceneObject[] running = [];
    [Data] RectTransform buyButton;
    /// <summary>The buy button's place: before the generator is bought, beside the automate button, and without it.</summary>
    [Data] RectTransform openingPlace, narrowPlace, widePlace;
    /// <summary>The line between the two halves of the wide button.</summary>
    [Data] SceneObject rule;
    /// <summary>The price takes the room that its cell leaves: up to the rule, or up to the narrow button's edge.</summary>
    [Data] RectTransform price;
    /// <summary>Leaps when crew units are added.</summary>
    [Data] Transform crewIcon;
    [Data] Label title, rate, targetGain, payout;
    [Data] Image ring, payoutBadge;
    [Data] Sprite workingBadge, readyBadge;
    [Data] Colour workingText, readyText;
    [Data] Image[] currencyIcons = [];

    IGeneratorEntity? generator;
    RectTransform? taken;

    public void Bind(IGeneratorEntity entity)
    {
        generator = entity;
        title.Text = QvTranslation.Get(OpenTerm).Replace("{room}", QvTranslation.EntityIdToName(entity.staticDataId));
        foreach (var icon in currencyIcons) icon.Sprite = WorldGeneratorView.GameCurrencyLook?.Icon ?? icon.Sprite;
    }

    public void Refresh()
    {
        if (generator is null) return;
        foreach (var part in running) part.SetActive(generator.IsBought());
        var ready = generator.generatorStateType == "WaitToCollect";
        (payoutBadge.Sprite, payout.Colour) = ready ? (readyBadge, readyText) : (workingBadge, workingText);
        // While the ring pulses, the pulse sets its colour.
        if (!Tween.IsRunning(ring) && UIColourController.Instance is { CurrentRecolourData: not null } colours)
            ring.Colour = colours.ReturnColourFromStringId(generator.IsAutomated() ? "Generator_Dial" : "Generator_DialFill", null);

        var next = generator.generatorEntitySavedData.generatorUnitTargetHit + 1;
        var gain = WorldUpgradeableCurrencyViewEffects.GainAt(generator.generatorBalanceData.modifierDatas.FirstOrDefault()?.amounts ?? [], next);
        targetGain.Text = gain > 0 ? "×" + NumberFormatter.FormatDouble(gain, roundDown: true) : "";
    }

    public void ShowRate(IGeneratorEntity entity) =>
        rate.Text = QvTranslation.Get(RateTerm).Replace("{amount}", CardTexts.Rate(entity.payoutAmountPerMillisecond * 1000));

    public void MakeRoom(bool forAutomateButton)
    {
        var place = generator?.IsBought() != true ? openingPlace : forAutomateButton ? narrowPlace : widePlace;
        if (place == taken) return;
        taken = place;
        (buyButton.AnchoredPosition, buyButton.SizeDelta) = (place.AnchoredPosition, place.SizeDelta);
        rule.SetActive(place == widePlace);
        (price.OffsetMin, price.OffsetMax) = (new(place == widePlace ? widePriceShift : 0, 0), new(place == widePlace ? 0 : narrowPriceReach, 0));
    }

    public void Welcome()
    {
        Tween.Complete(crewIcon);
        crewIcon.PunchScale(new(leap, leap, 0), leapSeconds, vibrato: 0);
    }
}
