/*
 * Plays a multiplier animation once and then destroys its own object. MultiplierEffect resets the
 * visuals, picks the Temporary or the Permanent timeline, and appends the shrinking and CleanUp.
 * Both timelines start with Opening; the permanent one also moves a second box and swaps the old
 * number for the new through Wipe. FinishTweenAndDestroy breaks off early, without CleanUp's delay
 * and without switching off canvasToDisable.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>A disc from which a box with a multiplier slides out. It is made for one showing, and removes itself.</summary>
public class DisplayMultiplierSequence : Component
{
    const float scaleAndFadeDurations = 0.33f, multiplierSlideDuration = 0.25f, textWipeDuration = 0.15f;
    const float punchScaleScale = 0.2f, punchScaleDuration = 0.55f;
    const int punchScaleVibrato = 3;
    const float slightPause = 0.075f, endPauseDuration = 0.15f, tempPauseDuration = 1.5f, shorterPauseDuration = 1.1f, pauseDuration = 2.2f;
    const float destroyDelay = 2;
    const float amountToMoveToTheSide = 130, amountAboveMultiplier = 63;
    const int stringLengthMinEffect = 5, stringLengthMaxEffect = 7;
    const float moderateCharacterWidthAdjustment = 25, moderateCharacterSpacing = -6, maxCharacterWidthAdjustment = 32, maxCharacterSpacing = -8;

    [Data] Image raysImage;
    [Data] RectTransform multiplierAmountDisplay;
    /// <summary>The second box, which says that the gain stays.</summary>
    [Data] RectTransform permanentDisplay;
    /// <summary>Wipes over the old number, and leaves the new one.</summary>
    [Data] Image permanentDisplayTextCover;
    [Data] ParticleSystem sparklesForPermanentUpgrade;
    [Data] Label multiplierText;
    [Data] Image upgradeIcon;
    [Data] Sprite clockImage;

    float targetPosition;
    Tween? multiplierDisplaySequence;
    Canvas? canvasToDisable;

    public void MultiplierEffect(string currencyId, double textAmount, bool isOnTheLeft, bool permanent, int oldMultiplier, bool timeIncrease,
        Canvas? canvasToDisable)
    {
        this.canvasToDisable = canvasToDisable;
        // The box slides towards the side with room: a disc on the left sends it to 130, one on
        // the right to -130.
        targetPosition = isOnTheLeft ? amountToMoveToTheSide : -amountToMoveToTheSide;
        // The fallback after ?? belongs to the reward sprite alone: when none is found, the icon
        // keeps the sprite it has.
        upgradeIcon.Sprite = timeIncrease ? clockImage
            : UIDatabaseContainer.GetCurrentUIDatabase()?.GetSpecificRewardSpriteFromDatabase(currencyId) ?? upgradeIcon.Sprite;
        multiplierAmountDisplay.Object.SetActive(textAmount > 1);
        // The cards of an outing stay there.
        permanentDisplay.Object.SetActive(textAmount > 1 && permanent && !EventManager.IsInEvent);
        multiplierAmountDisplay.AnchoredPosition = permanentDisplay.AnchoredPosition = Vector2.Zero;
        // A scale of (0, 0, 1) keeps the disc invisible until Opening grows it.
        Transform.LocalScale = Vector3.UnitZ;
        raysImage.Alpha = 0;
        permanentDisplayTextCover.FillAmount = 0;
        // A permanent rise from 2 to 3 opens with x2, and Wipe later puts x3. An old value of 0
        // means there is nothing to count up from, so the new number stands from the start.
        SetText(permanent && oldMultiplier > 0 ? oldMultiplier : textAmount);
        multiplierDisplaySequence = (permanent ? Permanent(textAmount) : Temporary()).Append(Transform.TweenScale(0, scaleAndFadeDurations)).OnComplete(CleanUp);
    }

    /// <summary>
    /// Joined tweens run beside the one appended before them, so the whole showing takes about 3.8
    /// seconds, the final shrinking included.
    /// </summary>
    Sequence Temporary() => Opening()
        .Wait(slightPause).Append(Punch().Ease(Ease.InQuad)).Join(Rays(1))
        .Wait(tempPauseDuration).Append(Slide(multiplierAmountDisplay, 0))
        .Append(Rays(0)).Join(Punch());

    /// <summary>
    /// Both boxes slide to the same spot, so the second then rises by 63 to uncover the first. The
    /// number changes while the cover is full, and the second box comes down again before both
    /// slide back in.
    /// </summary>
    Sequence Permanent(double newAmount) => Opening().Join(Slide(permanentDisplay, targetPosition))
        .Append(Slide(permanentDisplay, targetPosition, amountAboveMultiplier))
        .Wait(slightPause).Append(Punch().Ease(Ease.InQuad)).Join(Rays(1))
        .Append(permanentDisplayTextCover.TweenFill(1, textWipeDuration)).Call(() => Wipe(newAmount))
        .Wait(shorterPauseDuration).Append(permanentDisplayTextCover.TweenFill(0, textWipeDuration))
        .Wait(pauseDuration).Append(Slide(permanentDisplay, targetPosition))
        .Append(Slide(multiplierAmountDisplay, 0)).Join(Slide(permanentDisplay, 0))
        .Wait(endPauseDuration).Append(Rays(0)).Append(Punch());

    Sequence Opening() => new Sequence().Append(Transform.TweenScale(1, scaleAndFadeDurations).Ease(Ease.InQuad)).Append(Slide(multiplierAmountDisplay, targetPosition));

    static Tween Slide(RectTransform box, float x, float y = 0) => box.TweenAnchoredPosition(new(x, y), multiplierSlideDuration).Ease(Ease.InOutSine);
    Tween Punch() => Transform.PunchScale(new(punchScaleScale), punchScaleDuration, punchScaleVibrato);
    Tween Rays(float alpha) => raysImage.TweenAlpha(alpha, scaleAndFadeDurations);

    void Wipe(double newAmount)
    {
        if (newAmount > 0) SetText(newAmount);
        sparklesForPermanentUpgrade.PlayUI();
        // Swaps the fill's origin between 0 and 1, so that the cover, on emptying, goes on in the
        // direction in which it filled instead of running back.
        permanentDisplayTextCover.FillOrigin = 1 - permanentDisplayTextCover.FillOrigin;
    }

    void SetText(double amount)
    {
        // The length counts the x: "x12.5" has five characters and stays as it is, six or seven
        // are squeezed moderately, and eight or more the most.
        multiplierText.Text = "x" + NumberFormatter.FormatDouble(amount, roundDown: true);
        (multiplierText.GreatestSqueeze, multiplierText.LetterSpacing) = multiplierText.Text.Length switch
        {
            <= stringLengthMinEffect => (0, 0),
            <= stringLengthMaxEffect => (moderateCharacterWidthAdjustment, moderateCharacterSpacing),
            _ => (maxCharacterWidthAdjustment, maxCharacterSpacing),
        };
    }

    /// <summary>The last sparkles may still be in the air.</summary>
    void CleanUp() => CoroutineHelper.WaitForSeconds(destroyDelay, () =>
    {
        // FinishTweenAndDestroy may have removed the object during the two seconds of waiting.
        if (!this.IsAlive()) return;
        if (canvasToDisable != null) canvasToDisable.Object.SetActive(false);
        Destroy(Object);
    });

    public void FinishTweenAndDestroy()
    {
        // Stopped first, so that the timeline neither moves a destroyed object nor reaches
        // CleanUp.
        multiplierDisplaySequence.KillTween();
        Object.SetActive(false);
        Destroy(Object);
    }
}
