/*
 * Gives each step of the fitting room a nested class, which may therefore use the room's private
 * fields. The room calls ExitState on the old step before EnterState on the new one. The first and
 * last step start by showing their look, while the middle one keeps the former picture and tints
 * it. Each step but the last points the button at its successor, and the last takes the listeners
 * away.
 */
using Engine.Core;

namespace Nerith;

// The three steps: the former look, the curtain drawn, the new look.
partial class CostumeTeleporterTransition
{
    /// <summary>A step that begins by showing one look.</summary>
    abstract class CharacterSpriteChangeState(CostumeTeleporterTransition room, string costumeId) : ICostumeTeleportTransitionState
    {
        protected readonly CostumeTeleporterTransition costumeTeleporterTransition = room;
        protected readonly string _costumeId = costumeId;

        public virtual void EnterState() => costumeTeleporterTransition.SetCharacterImage(_costumeId);
        public virtual void ExitState() { }
    }

    sealed class StartTeleporterTransitionState(CostumeTeleporterTransition room, string costumeId) : CharacterSpriteChangeState(room, costumeId)
    {
        public override void EnterState()
        {
            base.EnterState();
            var room = costumeTeleporterTransition;
            room.hintText.Text = QvTranslation.Get("UI/CostumeChange/Start");
            room.SetTransitionButtonActive(true);
            room.SetExitButtonActive(false);
            room.ConfigureTransitionButton(CostumeState.Transition);
        }
    }

    sealed class CostumeTeleporterTransitionState(CostumeTeleporterTransition room) : ICostumeTeleportTransitionState
    {
        public void EnterState()
        {
            room.hintText.Text = QvTranslation.Get("UI/CostumeChange/Transition");
            room.ConfigureTransitionButton(CostumeState.End);
            room.panelAnimator?.SetBool("IsFull", true);
            room.transitionStart_PS?.PlayEffect();
            room.Fade(room.characterFadeColor, glow: 1, room.data.fadeOutTime);
        }

        /// <summary>
        /// A press may come before the fade is over; tweens left running would work against those
        /// of the next step.
        /// </summary>
        public void ExitState() => room.StopFade();
    }

    sealed class EndTeleporterTransitionState(CostumeTeleporterTransition room, string costumeId) : CharacterSpriteChangeState(room, costumeId)
    {
        public override void EnterState()
        {
            // The new picture goes in while the tint of the middle step is still on it, and the
            // fade below then brings it to white.
            base.EnterState();
            var room = costumeTeleporterTransition;
            room.hintText.Text = CardTexts.Description(_costumeId);
            room.ClearTransitionButtonListeners();
            room.SetTransitionButtonActive(false);
            room.panelAnimator?.SetBool("IsFull", false);
            room.transitionEnd_PS?.PlayEffect();
            // Fade returns the character's tween, the longer of the two, so the exit button waits
            // for that and not for the mask.
            room.Fade(Colour.White, glow: 0, room.data.fadeInTime).OnComplete(() => room.SetExitButtonActive(true));
        }

        public override void ExitState() => costumeTeleporterTransition.StopFade();
    }
}
