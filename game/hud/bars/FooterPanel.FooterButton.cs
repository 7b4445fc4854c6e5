using Engine.Controls;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

partial class FooterPanel
{
    /// <summary>A large tab of the footer, for the rooms, the store or the crew.</summary>
    public class FooterButton
    {
        public enum FooterButtonType { Generator, Store, Character }

        const float GlowSeconds = 1.25f;

        public PushButton button;
        public Image buttonImage;
        public Sprite buttonUpSprite, buttonDownSprite;
        public Image? glowOverlay, notificationIcon;
        public Sprite? newNotificationSprite, upgradeAvailableNotificationSprite;
        public FooterButtonType footerButtonType;

        Tween? glow;

        /// <summary>The preference that is set while the tab's screen holds something that the player has not seen.</summary>
        string? NewsKey => footerButtonType switch
        {
            FooterButtonType.Generator => Utils.Constants.NEW_GENERATOR_OBTAINED,
            FooterButtonType.Character => Utils.Constants.NEW_CHARACTER_OBTAINED,
            _ => null,
        };

        public void SetOpen(bool open)
        {
            buttonImage.Sprite = open ? buttonDownSprite : buttonUpSprite;
            button.UpdateDefaultSprite();
            button.RefreshInteractableState();
        }

        public void ForgetNews()
        {
            if (NewsKey is { } key) QvPlayerPrefs.SetBool(key, false);
        }

        /// <param name="holdsNews">Whether anything on the screen is new indeed: the preference may come from an outing, or from home.</param>
        public void SetGlowingState(bool glowing, bool holdsNews = true)
        {
            if (glowOverlay == null)
            {
                NerithLog.LogError($"Footer button '{button.Name}' SetGlowingState called but button has no glow effect.");
                return;
            }
            glowing &= button.Interactable;
            if (glowing && glow is not { IsActive: true }) glow = glowOverlay.TweenAlpha(1, GlowSeconds).Ease(Ease.InOutSine).Loops(-1, Loop.Yoyo);
            if (!glowing)
            {
                glow.KillTween();
                glowOverlay.Alpha = 0;
            }
            SetNotification(glowing, holdsNews);
        }

        void SetNotification(bool canImprove, bool holdsNews)
        {
            if (NewsKey is not { } key) return;
            if (notificationIcon == null)
            {
                NerithLog.LogError($"Missing Notification icon reference on {button.Name} footer button");
                return;
            }
            var hasNews = holdsNews && QvPlayerPrefs.GetBool(key);
            notificationIcon.Sprite = hasNews ? newNotificationSprite : upgradeAvailableNotificationSprite;
            notificationIcon.Object.SetActive(button.Interactable && (hasNews || canImprove));
        }
    }
}
