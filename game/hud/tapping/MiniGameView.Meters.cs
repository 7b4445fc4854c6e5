/*
 * Draws the clocks, rewards and overlays of the tapping game and holds the look that the alarm
 * switches to. Callers pass in the times and counts; the methods here only turn them into fills,
 * texts, colours and tweens. Whether the alarm look is on is read from the sprite of the milestone
 * bar, which ties ApplyLook, ApplyAlarmPulse and ShowsAlarm together. ResetView puts all of it
 * back to the state before a game and clears the stage too.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

// The meters over the stage: timer, bar and rewards, the veil with its words, the closing picture.
partial class MiniGameView
{
    const string TapToStartTerm = "UI/MiniGamePanel/TapToStart", OverlayTitleTerm = "UI/MiniGamePanel/OverlayImageTitle/";
    const float fadeDuration = 1, punchDuration = 1, punchElasticity = 0.5f, returnToNoAlarmDuration = 0.8f, audioFade = 0.1f;
    const int punchVibrato = 1;
    static readonly Vector3 punchScale = new(0.3f, 0.3f, 0), pointerRaised = new(0, 0, -35);

    [Data] SceneObject UI;
    [Data] Image timerEmpty, timerFill, milestoneBar;
    [Data] Label timerText, multiplierBonusText, rewardNumberText, miniGameBonusRewardNumberText;
    [Data] Transform rewardContainer;
    [Data] SceneObject tintedOverlay, timesUpWord;
    [Data] Image tintImage;
    [Data] Colour tintDefaultColor;
    [Data] Label overlayText;
    [Data] Image tapIndicatorWord, tapIndicatorLeft, tapIndicatorRight;
    [Data] Transform finalTapPointer;
    [Data] TapMarks tapMarks;
    [Data] SceneObject nextButton, overlayImageContainer;
    [Data] Image overlayImage;
    [Data] AspectFitter overlayAspectRatioFitter;
    [Data] LocalisedText overlayTextLocalize;
    /// <summary>The image that is tinted in the last seconds.</summary>
    [Data] Image alarm;
    [Data] Colour alarmFinalColour = Colour.White;
    [Data] EffectController effectController;
    [Data] EffectItem? countEffect, timesUpEffect, castOffEffect;

    /// <summary>
    /// Null means that there is no alarm look: ShowsAlarm is then false and ApplyAlarmPulse does
    /// nothing.
    /// </summary>
    [NotData] public MiniGameUI? alarmUIVisuals;

    public bool DoTintFadeIn { get; set; }

    /// <summary>
    /// No flag is kept, so the alarm look needs a ProgressBar that differs from the starting one,
    /// or the pulse can't flip between them.
    /// </summary>
    bool ShowsAlarm => alarmUIVisuals != null && milestoneBar.Sprite == alarmUIVisuals.ProgressBar;

    /// <param name="seconds">Whole ones that are left; the one that is running is shown too.</param>
    public void UpdateTimerUI(float maximum, int seconds)
    {
        // With a maximum of 10, 9 whole seconds left give 0 and 0 left give 0.9. The last tenth is
        // filled by ZeroTimerUI.
        timerEmpty.FillAmount = (maximum - (seconds + 1)) / maximum;
        timerText.Text = $"{seconds + 1}";
        // The maximum tells which clock is calling: only the countdown to the start writes on the
        // veil. Comparing the texts limits the punch and the effect to once per number, however
        // often this is called.
        if (maximum != MiniGameModel.initialTimerMax || overlayText.Text == timerText.Text) return;
        overlayText.Text = timerText.Text;
        Punch(overlayText.Transform);
        effectController.StartEffect(countEffect);
    }

    public void ZeroTimerUI()
    {
        timerEmpty.FillAmount = 1;
        timerText.Text = "0";
        // SetTapUI hides this word whatever its argument, so it must not be called after this
        // while the word should stay.
        timesUpWord.SetActive(true);
        Punch(timesUpWord.Transform);
        effectController.StartEffect(timesUpEffect);
    }

    public void UpdateAlarm(float maximum, float timer, bool gameEnded)
    {
        if (currentMiniGame is not { UseAlarm: true }) return;
        // Squaring makes the tint come early. With a maximum of 10, a timer of 9 gives 0, 4 gives
        // 0.75 and 0 gives 0.99.
        var left = (timer + 1) / maximum;
        if (!gameEnded) alarm.Colour = Colour.Lerp(Colour.White, alarmFinalColour, Math.Clamp(1 - left * left, 0, 1));
        else if (!Tween.IsRunning(alarm)) alarm.TweenColour(Colour.White, returnToNoAlarmDuration);
    }

    /// <summary>
    /// Each call flips between the starting look and the alarm look, so calling it at intervals
    /// makes the blinking.
    /// </summary>
    public void ApplyAlarmPulse() => ApplyLook(ShowsAlarm ? currentMiniGame!.StartingVisuals.uiVisuals : alarmUIVisuals);

    void ApplyLook(MiniGameUI? look)
    {
        // A part that a look leaves null keeps its present sprite, so a partial look lies over the
        // one before it. The default colour likewise means "leave the text as it is".
        if (look == null) return;
        milestoneBar.Sprite = look.ProgressBar ?? milestoneBar.Sprite;
        timerEmpty.Sprite = look.TimerCircleEmpty ?? timerEmpty.Sprite;
        timerFill.Sprite = look.TimerCircleFilled ?? timerFill.Sprite;
        tapIndicatorLeft.Sprite = look.TapSideBar ?? tapIndicatorLeft.Sprite;
        tapIndicatorRight.Sprite = look.TapSideBar ?? tapIndicatorRight.Sprite;
        tapIndicatorWord.Sprite = look.TapWord ?? tapIndicatorWord.Sprite;
        if (look.TimerTextColor != MiniGameUI.defaultColour) timerText.Colour = look.TimerTextColor;
    }

    public void SetRewardText(float rewards)
    {
        rewardNumberText.Text = $"{rewards}";
        // The count starts at one before any milestone, so 1 gives mood 0, the glummest face. Each
        // target limits the mood to the faces it has.
        SetMood((int)rewards - 1);
    }

    public void SetPopupRewardText(float rewards) => miniGameBonusRewardNumberText.Text = $"{Utils.Constants.MULTIPLY_TRAILING_SPACE}{rewards}";

    public void FlareRewardContainer() => Punch(rewardContainer);

    static void Punch(Transform part)
    {
        // A punch that is cut short leaves the part at an odd size. Setting the scale to one keeps
        // quick repeats from adding up, and requires parts that rest at scale one.
        Tween.Kill(part);
        part.LocalScale = Vector3.One;
        part.PunchScale(punchScale, punchDuration, punchVibrato, punchElasticity);
    }

    void ShowTap()
    {
        tapMarks.Show(Input.MousePosition, $"+{NumberFormatter.FormatDouble(_ascensionPower, roundDown: true)}");
        foreach (var target in targets) target.Tap();
    }

    public void SetTapUI(bool shown)
    {
        tapIndicatorWord.Object.SetActive(shown);
        tapIndicatorLeft.Object.SetActive(shown);
        tapIndicatorRight.Object.SetActive(shown);
        timesUpWord.SetActive(false);
    }

    public void SetFinalTapReminder(bool shown)
    {
        // The swing loops without end, so it has to be killed here before the pointer is set back
        // or started again.
        Tween.Kill(finalTapPointer);
        finalTapPointer.LocalAngles = pointerRaised;
        finalTapPointer.Object.SetActive(shown);
        // Hiding the reminder does not bring back the two side indicators; that takes
        // SetTapUI(true).
        if (!shown) return;
        finalTapPointer.TweenLocalRotation(Quaternion.Identity, MiniGameModel.finalTapRemindTimerMax).Loops(-1, Loop.Yoyo);
        // The reminder asks for a single tap, so a single hand points.
        tapIndicatorLeft.Object.SetActive(false);
        tapIndicatorRight.Object.SetActive(false);
    }

    public void SetTintedOverlayTimer(bool shown) => tintedOverlay.SetActive(shown);

    public void FadeInTintedOverlay()
    {
        // Empties the veil, so the next countdown number differs from its text and is punched in.
        overlayText.Text = "";
        DoTintFadeIn = true;
        tintedOverlay.SetActive(true);
        tintImage.Alpha = 0;
        tintImage.TweenAlpha(tintDefaultColor.A, fadeDuration);
    }

    public void ToggleNextButton()
    {
        nextButton.SetActive(!nextButton.Active);
        // It lies under every tap, and those who tap on want to see that the time is up.
        if (nextButton.Active) Pointer.TellOfNew(nextButton);
    }

    public bool GetNextButtonActive() => nextButton.Active;

    public void SetOverlayImage()
    {
        tintedOverlay.SetActive(false);
        // Not on a source of this panel, which a quick click closes before the ship has leapt.
        if (!overlayImageContainer.Active) PanelManager.Instance!.StartEffect(castOffEffect);
        // Has to follow the check above, which reads this state so that the effect starts only
        // when the picture first appears.
        overlayImageContainer.SetActive(true);
        // It opens the hamper from now on: the second click on the key that led here is not for that.
        Pointer.TellOfNew(nextButton);
        overlayImage.Sprite = currentMiniGame!.MiniGameCompleteImage;
        // Without a picture the fitter keeps its former ratio.
        if (overlayImage.Sprite is { Size: var size }) overlayAspectRatioFitter.Ratio = size.X / size.Y;
        overlayTextLocalize.Term = OverlayTitleTerm + currentType!.characterName;
    }

    public void PlayAudio(EffectItem effect) => effectController.StartEffect(effect, new StartOptions(OverrideFadeTime: audioFade));

    void ResetView()
    {
        SetTapUI(false);
        SetFinalTapReminder(false);
        UI.SetActive(true);
        overlayImageContainer.SetActive(false);
        // Tweens still running would write over the colours that are set next.
        Tween.Kill(tintImage);
        Tween.Kill(alarm);
        tintImage.Colour = tintDefaultColor;
        alarm.Colour = Colour.White;
        DoTintFadeIn = false;
        alarmUIVisuals = null;
        overlayText.Text = QvTranslation.Get(TapToStartTerm);
        backgroundBottom.Sprite = backgroundMiddle.Sprite = backgroundTop.Sprite = null;
        backgroundBottom.On = backgroundMiddle.On = backgroundTop.On = false;
        ClearStage();
    }
}
