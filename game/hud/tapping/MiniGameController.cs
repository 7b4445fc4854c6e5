/*
 * Drives a tapping game through the states of MiniGameState, with its timers and cues in the
 * model. HandleEnable prepares a new game and loads its character; SetStage runs when that is done
 * and sets isStageReady, which HandleFrame and NextButtonClick wait for. From then on HandleFrame
 * runs the current state's method. Clicks lead out of startScreen, timesUp and rewards, while the
 * countdown, the game and the end sequence move on when model.timer falls below zero.
 */
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;
using static Nerith.MiniGameModel;

namespace Nerith;

/// <summary>
/// The order counts: FinishIfTimeIsUp takes timesUp and whatever stands after it as a game whose
/// time is over.
/// </summary>
public enum MiniGameState { startScreen, initialCountdown, gameplay, timesUp, complete, rewards }

/// <summary>Runs a tapping game from its first screen to its last. The view shows the game and keeps the score.</summary>
public class MiniGameController : Component
{
    const int defaultNumberOfBars = 36;
    const float alarmTintStartTime = 4, cooldownTime = 0.05f, tintFadeStartTime = 1, idleMix = 0.2f;

    [Data] MiniGameModel model;
    [Data] MiniGameView view;
    [Data] PoolerModel milestonePoolerModel;
    [Data] PoolerController milestonePoolerController;

    /// <summary>The view's game whose stage stands; another one has to be set up first.</summary>
    int preparedGame = -1;
    bool isStageReady;
    double milestonesCoolUntil;

    public MiniGameState state { get; private set; }

    bool milestonesCoolingDown => Clock.Now < milestonesCoolUntil;

    protected override void HandleWake()
    {
        var pool = milestonePoolerModel.Pooler;
        // The taller the screen, the fewer segments: at 1080 by 1920 it is 72 - (int)(0.5 * 64) =
        // 40, on a square screen 72 - 18 = 54.
        pool.size = 2 * defaultNumberOfBars - (int)(0.5f * (defaultNumberOfBars * Screen.Height / Screen.Width));
        for (var i = 0; i < pool.size; i++)
        {
            var segment = Clone(pool.objectTemplate!, milestonePoolerModel.Object);
            segment.SetActive(false);
            milestonePoolerModel.ObjectPool.Enqueue(segment);
        }
    }

    protected override void HandleEnable()
    {
        // Back in sight after a message has covered it, the game goes on where it was.
        if (preparedGame == view.GameNumber || view.currentMiniGame is not { } game) return;
        // Noted before the character has loaded, so that being enabled again meanwhile doesn't
        // start a second set-up.
        preparedGame = view.GameNumber;
        isStageReady = false;
        // Counting starts at one, so a game without a milestone still pays a reward, and three
        // milestones make four.
        model.rewardsWon = 1;
        // Must come before the loop, since it empties the lists that the loop fills.
        CleanUp();
        // A cue may join several lists. A secondsRemaining of 0 means that it isn't timed.
        foreach (var cue in game.VisualFeedbackQues)
        {
            if (cue.secondsRemaining != 0) model.secondRemainingEvents.Add(cue);
            if (cue.secondsRemaining != 0 && cue.visualFeedback.startAlarmPulse) view.alarmUIVisuals = cue.uiVisuals;
            if (cue.onMilestoneComplete) model.milestoneCompleteEvents.Add(cue);
            if (cue.onTap) model.onTapEvents.Add(cue);
            if (cue.whileTapped) model.whileTappedEvents.Add(cue);
        }
        view.AddCharacterToMiniGame(game.CharacterSkeletalAssetReference, () => SetStage(game), game.BoneFollowerPrefab);
    }

    void SetStage(MiniGame game)
    {
        view.AddPropsToMiniGame(game.MiniGameProps);
        view.AddEffectsToMiniGame();
        view.ApplyVisualFeedbackChanges(game.StartingVisuals);
        view.SetRewardText(model.rewardsWon);
        // RunTimer cuts off fractions, so just after the start a maximum of, say, 20 reads 19. The
        // start screen already shows that number.
        view.UpdateTimerUI(minigameTimerMax, (int)minigameTimerMax - 1);
        view.SetTintedOverlayTimer(true);
        state = MiniGameState.startScreen;
        // Set last, because it lets frames and clicks through to a stage that must be complete.
        isStageReady = true;
    }

    void CleanUp()
    {
        model.alarm = model.remindTimer = false;
        model.finalTapRemindTimer = finalTapRemindTimerInitialDelay;
        model.secondRemainingEvents.Clear();
        model.milestoneCompleteEvents.Clear();
        model.onTapEvents.Clear();
        model.whileTappedEvents.Clear();
        milestonePoolerController.ReturnAllToPool();
    }

    protected override void HandleFrame()
    {
        if (!isStageReady || !view.IsRunning) return;
        switch (state)
        {
            case MiniGameState.startScreen or MiniGameState.rewards: ShowNextButton(); break;
            case MiniGameState.initialCountdown: CountDown(); break;
            case MiniGameState.gameplay: Play(); break;
            case MiniGameState.timesUp: WaitForLastTap(); break;
            case MiniGameState.complete: PlayEnd(); break;
        }
    }

    /// <summary>
    /// Clicks during the countdown and the game itself fall through without effect.
    /// </summary>
    public void NextButtonClick()
    {
        if (!isStageReady || !view.IsRunning) return;
        switch (state)
        {
            case MiniGameState.startScreen:
                state = MiniGameState.initialCountdown;
                model.timer = initialTimerMax;
                PlayMusic();
                break;
            case MiniGameState.timesUp:
                state = MiniGameState.complete;
                model.timer = endFlowTimerMax;
                view.SetEndVisuals();
                view.SetPopupRewardText(model.rewardsWon);
                view.ToggleNextButton();
                break;
            case MiniGameState.complete:
                view.SetOverlayImage();
                // A click during the end sequence starts its wait afresh.
                model.timer = endFlowTimerMax;
                break;
            case MiniGameState.rewards when !view.IsBonusPending:
                view.MiniGameFinished();
                CleanUp();
                break;
        }
    }

    public void FinishIfTimeIsUp()
    {
        // Until the stage of a new game stands, this is still the state of the last one.
        if (isStageReady && preparedGame == view.GameNumber && state >= MiniGameState.timesUp) view.MiniGameFinished();
    }

    void PlayMusic()
    {
        if (view.currentMiniGame!.MiniGameAmbientAudio is { } music) view.PlayAudio(music);
        else NerithLog.LogError("MiniGameAmbientAudio is null. Unable to play audio sounds");
        // The music climbs for as long as the game lasts, and ends with it.
        if (AudioManager.Instance != null) AudioManager.Music.CurrentSource.Loop = false;
    }

    void ShowNextButton()
    {
        if (!view.GetNextButtonActive()) view.ToggleNextButton();
    }

    void RunTimer(float maximum)
    {
        model.timer -= Clock.Delta;
        view.UpdateTimerUI(maximum, (int)model.timer);
    }

    void CountDown()
    {
        RunTimer(initialTimerMax);
        if (model.timer < 0)
        {
            state = MiniGameState.gameplay;
            model.timer = minigameTimerMax;
            // A cooldown left over from an earlier game must not swallow this one's first
            // milestone cues.
            milestonesCoolUntil = 0;
        }
    }

    void Play()
    {
        // The button is still up from the start screen, which marks the first frame of play.
        // Hiding it makes this block run once.
        if (view.GetNextButtonActive())
        {
            view.ToggleNextButton();
            view.SetTintedOverlayTimer(false);
            view.SetTapUI(true);
            view.InGameplay = true;
        }
        RunTimer(minigameTimerMax);
        view.UpdateAlarm(alarmTintStartTime, model.timer, gameEnded: false);
        FireTimedEvents();
        if (model.timer < 0)
        {
            state = MiniGameState.timesUp;
            // Arms the reminder that WaitForLastTap counts down to.
            model.remindTimer = true;
            view.ZeroTimerUI();
        }
        TakeMilestone();
        if (model.alarm) Pulse();
        // Comes last because a tap can end the game and take the stage away. It still runs in the
        // frame in which time ran out.
        ReadTouches();
    }

    void FireTimedEvents()
    {
        var cues = model.secondRemainingEvents;
        // Runs backwards, so that RemoveAt doesn't shift cues that are still to be looked at.
        for (var i = cues.Count - 1; i >= 0; i--)
        {
            // A cue for 10 waits at 10.4 and fires at 9.98; it is then removed, so it fires once.
            if (model.timer > cues[i].secondsRemaining) continue;
            var startsAlarm = cues[i].visualFeedback.startAlarmPulse;
            // While the alarm is on, a further alarm cue is used up without its visuals.
            if (!startsAlarm || !model.alarm) view.ApplyVisualFeedbackChanges(cues[i]);
            model.alarm |= startsAlarm;
            cues.RemoveAt(i);
        }
    }

    void TakeMilestone()
    {
        if (!view.HasTargetMilestone || view.Score < view.GetTargetMilestone()) return;
        view.RemoveReachedMilestone();
        // Empties the bar, which fills again towards the next milestone.
        milestonePoolerController.ReturnAllToPool();
        model.rewardsWon++;
        view.FlareRewardContainer();
        view.SetRewardText(model.rewardsWon);
        // The reward is counted regardless; the cooldown holds back just the cues. After cues at
        // 12.00, a milestone taken before 12.05 shows none.
        if (milestonesCoolingDown) return;
        Apply(model.milestoneCompleteEvents);
        milestonesCoolUntil = Clock.Now + cooldownTime;
    }

    void Pulse()
    {
        model.alarmPulseTimer -= Clock.Delta;
        if (model.alarmPulseTimer > 0) return;
        view.ApplyAlarmPulse();
        model.alarmPulseTimer = alarmPulseTimerMax;
    }

    void ReadTouches()
    {
        foreach (var touch in Input.Touches)
        {
            // A cancelled touch counts as a tap too, so a touch that the system interrupts isn't
            // lost to the player.
            var isTap = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
            if (isTap) view.RegisterTap();
            // The best score ends the game at once, and its stage is gone.
            if (!view.IsRunning) return;
            if (isTap) UpdateBar();
            Apply(isTap ? model.onTapEvents : model.whileTappedEvents);
        }
    }

    void UpdateBar()
    {
        var share = view.ShareOfMilestone;
        // Written this way round, the test also turns away NaN, which share > 1 would let through.
        if (!(share <= 1)) return;
        // With 40 segments, a share of 0.5 wants (int)(0.5 * 39.5) = 19 and a full share 39, so
        // the pool isn't run dry. The loop adds just those still missing.
        var wanted = (int)(share * (milestonePoolerModel.Pooler.size - share));
        for (var shown = milestonePoolerModel.SpawnedObjects.Count; shown < wanted; shown++) milestonePoolerController.SpawnObjectFromPool();
    }

    void Apply(List<VisualFeedbackEventData> cues)
    {
        foreach (var cue in cues) view.ApplyVisualFeedbackChanges(cue);
    }

    void WaitForLastTap()
    {
        // The very last tap may have reached a milestone.
        TakeMilestone();
        // The subtraction sits behind remindTimer, so the delay runs only while the reminder is
        // armed, and the reminder appears once.
        if (model.remindTimer && (model.finalTapRemindTimer -= Clock.Delta) <= 0)
        {
            model.remindTimer = false;
            view.SetFinalTapReminder(true);
            view.ReturnToIdleAnimation(idleMix);
        }
        view.UnfreezeCharacter();
        view.InGameplay = false;
        // Repeated in each frame of this state, as TakeMilestone above may have raised the count.
        view.SetPopupRewardText(model.rewardsWon);
        ShowNextButton();
    }

    void PlayEnd()
    {
        view.SetFinalTapReminder(false);
        view.SetTapUI(false);
        model.timer -= Clock.Delta;
        // Below tintFadeStartTime the overlay is asked to fade in, unless DoTintFadeIn says that
        // it already does. Below zero that flag is cleared for the next game, and the bonus panel
        // opens.
        if (model.timer < 0)
        {
            view.DoTintFadeIn = false;
            view.TurnOnBonusPanel();
            state = MiniGameState.rewards;
        }
        else if (model.timer < tintFadeStartTime && !view.DoTintFadeIn) view.FadeInTintedOverlay();
        view.UpdateAlarm(alarmTintStartTime, model.timer, gameEnded: true);
    }
}
