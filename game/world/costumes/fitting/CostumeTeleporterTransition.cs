/*
 * Runs the fitting room scene as a state machine whose steps are objects kept by enum value.
 * Initialize finds the room in the loaded scene, checks that both looks have a picture, and has
 * the steps built before the first is entered. From then on each step sets the button's listener
 * to the next one, and ChangeState leaves the old step before it enters the new. The exit button,
 * or the cancel input when the pointer code allows it, unloads the scene at whatever step it is.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The fitting room. One press draws the curtain on the former look, the next opens it on the new one.</summary>
public partial class CostumeTeleporterTransition : Component
{
    public enum CostumeState { Start, Transition, End }

    public const string SceneName = "scenes/CostumeUnlockSequence";

    [Data] CostumeSwapData data;
    [Data] Image background, backgroundMask, characterImage;
    [Data] PushButton transitionButton, exitButton;
    [Data] Label nameText, hintText;
    [Data] EffectCue? transitionStart_PS, transitionEnd_PS;
    [Data] Colour characterFadeColor = Colour.Black;
    /// <summary>The animator's "IsFull" closes the curtain.</summary>
    [Data] Animator? panelAnimator;

    /// <summary>
    /// Empty until OnInitialization has run; asking ChangeState for a step before that throws, as
    /// the key is missing.
    /// </summary>
    readonly Dictionary<CostumeState, ICostumeTeleportTransitionState> _costumeTransitionStates = [];
    /// <summary>
    /// Null until the first step is entered, so there is nothing to leave then.
    /// </summary>
    ICostumeTeleportTransitionState? _currentState;

    /// <summary>Begins the change in the scene that was just loaded. With a look that it can't show, the scene goes again.</summary>
    public static void Initialize(string currentCostumeId, string newCostumeId)
    {
        if (Scenes.Find<CostumeTeleporterTransition>() is not { } room) return;
        // The check comes before any step is built. A missing UI database also gives null, and so
        // closes the scene too.
        if (FullBody(currentCostumeId) is null || FullBody(newCostumeId) is null)
        {
            Log.Error($"The change from \"{currentCostumeId}\" to \"{newCostumeId}\" can't be shown: one of the looks has no picture.");
            room.OnExitButtonPressed();
            return;
        }
        room.OnInitialization(currentCostumeId, newCostumeId);
    }

    void OnInitialization(string currentCostumeId, string newCostumeId)
    {
        nameText.Text = QvTranslation.EntityIdToName(newCostumeId);
        // The ids are fixed in the steps: the first holds the former look, the last the new one.
        // All three must be in place before ChangeState is called.
        _costumeTransitionStates[CostumeState.Start] = new StartTeleporterTransitionState(this, currentCostumeId);
        _costumeTransitionStates[CostumeState.Transition] = new CostumeTeleporterTransitionState(this);
        _costumeTransitionStates[CostumeState.End] = new EndTeleporterTransitionState(this, newCostumeId);
        ChangeState(CostumeState.Start);
    }

    static Sprite? FullBody(string lookId) => UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(lookId)?.FullBodySprite;

    protected override void HandleWake()
    {
        background.Show(data.Background);
        backgroundMask.Show(data.BackgroundMask);
        exitButton.onClickActions.Add(OnExitButtonPressed);
        Pointer.TellOfNew(Object);
    }

    /// <summary>The clothes are on already, so who has no time for the curtain may leave.</summary>
    protected override void HandleFrame()
    {
        if (Input.CancelPressed && Pointer.MayLeave(Object)) OnExitButtonPressed();
    }

    public void ChangeState(CostumeState next)
    {
        // The old step stops its fades here, before the new one starts its own on the same images.
        _currentState?.ExitState();
        _currentState = _costumeTransitionStates[next];
        _currentState.EnterState();
    }

    Tween Fade(Colour character, float glow, double seconds)
    {
        // The mask gets half the time: of a 1 second fade it uses 0.5. Callers chain on the
        // character's tween, which ends last.
        backgroundMask.TweenAlpha(glow, seconds / 2);
        return characterImage.TweenColour(character, seconds);
    }

    void StopFade()
    {
        Tween.Kill(characterImage);
        Tween.Kill(backgroundMask);
    }

    /// <summary>The next press leads to that step.</summary>
    public void ConfigureTransitionButton(CostumeState state)
    {
        // Listeners add up, so the former one must go first. Otherwise the second press would run
        // both ChangeState(Transition) and ChangeState(End).
        ClearTransitionButtonListeners();
        transitionButton.onClickActions.Add(() => ChangeState(state));
    }

    public void ClearTransitionButtonListeners() => transitionButton.onClickActions.RemoveAll();
    public void SetCharacterImage(string costumeId) => characterImage.Show(FullBody(costumeId));
    /// <summary>
    /// The inner assignment passes its value on, so the button is shown and enabled, or hidden and
    /// disabled, together.
    /// </summary>
    public void SetTransitionButtonActive(bool active) => transitionButton.Object.SetActive(transitionButton.Interactable = active);
    public void SetExitButtonActive(bool active) => exitButton.Object.SetActive(exitButton.Interactable = active);
    public void OnExitButtonPressed() => Scenes.Unload(SceneName);
}
