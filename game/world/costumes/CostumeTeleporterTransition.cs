/*
 * Plays a change of costume in a scene of its own, as three steps held in one enum field.
 * Initialize, called when the scene is loaded, stores both look ids and enters Start; each press
 * of the transition button then moves one step on, until End offers the exit button, which unloads
 * the scene. ChangeState brings texts, picture, buttons, curtain and tweens into line with a step,
 * and reads the ids, so they must be stored before it runs.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The fitting room. One press draws the curtain on the former look, the next opens it on the new one.</summary>
public class CostumeTeleporterTransition : Component
{
    /// <summary>
    /// The order counts, as a press adds one to the current value: Start (0) leads to Transition
    /// (1), and that to End (2).
    /// </summary>
    public enum CostumeState { Start, Transition, End }

    public const string SceneName = "scenes/CostumeUnlockSequence";

    [Data] CostumeSwapData data;
    [Data] Image background, backgroundMask, characterImage;
    [Data] PushButton transitionButton, exitButton;
    [Data] Label nameText, hintText;
    [Data] EffectCue? transitionStart_PS, transitionEnd_PS;
    [Data] Colour characterFadeColor = Colour.Black;
    /// <summary>Its "IsFull" closes the curtain.</summary>
    [Data] Animator? panelAnimator;

    string _currentCostumeID = "", _newCostumeID = "";
    CostumeState _currentState;

    /// <summary>Begins the change in the scene that was just loaded. With a look that it can't show, the scene goes again.</summary>
    public static void Initialize(string currentCostumeId, string newCostumeId)
    {
        if (Scenes.Find<CostumeTeleporterTransition>() is not { } room) return;
        // Both looks are checked before anything is stored, so a refused change never enters a
        // step. A missing UI database gives null here too.
        if (FullBody(currentCostumeId) is null || FullBody(newCostumeId) is null)
        {
            Log.Error($"The change from \"{currentCostumeId}\" to \"{newCostumeId}\" can't be shown: one of the looks has no picture.");
            room.OnExitButtonPressed();
            return;
        }
        (room._currentCostumeID, room._newCostumeID) = (currentCostumeId, newCostumeId);
        room.ChangeState(CostumeState.Start);
    }

    static Sprite? FullBody(string lookId) => UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(lookId)?.FullBodySprite;

    protected override void HandleWake()
    {
        background.Show(data.Background);
        backgroundMask.Show(data.BackgroundMask);
        // The step is read at the time of the press, so one listener serves both presses. End has
        // no successor, which is why ChangeState hides and disables the button there.
        transitionButton.onClickActions.Add(() => ChangeState(_currentState + 1));
        exitButton.onClickActions.Add(OnExitButtonPressed);
    }

    public void ChangeState(CostumeState next)
    {
        // A press can come in the middle of a fade. Its tweens must stop first, or they would go
        // on writing the colour and alpha that the new step animates.
        Tween.Kill(characterImage);
        Tween.Kill(backgroundMask);
        _currentState = next;
        hintText.Text = next == CostumeState.End ? CardTexts.Description(_newCostumeID) : QvTranslation.Get($"UI/CostumeChange/{next}");
        nameText.Text = QvTranslation.EntityIdToName(_newCostumeID);
        panelAnimator?.SetBool("IsFull", next == CostumeState.Transition);
        SetCharacterImage(next == CostumeState.End ? _newCostumeID : _currentCostumeID);
        SetTransitionButtonActive(next != CostumeState.End);
        SetExitButtonActive(false);

        if (next == CostumeState.Transition) Fade(transitionStart_PS, characterFadeColor, glow: 1, data.fadeOutTime);
        if (next == CostumeState.End) Fade(transitionEnd_PS, Colour.White, glow: 0, data.fadeInTime).OnComplete(() => SetExitButtonActive(true));
    }

    Tween Fade(EffectCue? effect, Colour character, float glow, double seconds)
    {
        effect?.PlayEffect();
        // The mask takes half the time: with a fade of 1 second it is done after 0.5, the
        // character after 1.
        backgroundMask.TweenAlpha(glow, seconds / 2);
        return characterImage.TweenColour(character, seconds);
    }

    public void SetCharacterImage(string costumeId) => characterImage.Show(FullBody(costumeId));
    public void SetTransitionButtonActive(bool active) => transitionButton.Object.SetActive(transitionButton.Interactable = active);
    public void SetExitButtonActive(bool active) => exitButton.Object.SetActive(exitButton.Interactable = active);
    public void OnExitButtonPressed() => Scenes.Unload(SceneName);
}
