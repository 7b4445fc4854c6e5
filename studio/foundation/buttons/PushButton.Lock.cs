using Engine.Core;

namespace Bellhaven;

// The lock that leaves only a few buttons usable.
partial class PushButton
{
    static event Action<bool>? onLockStateUpdate;
    static IReadOnlyCollection<PushButton>? unlockedButtons = [];

    /// <summary>Comes after every click that counts.</summary>
    public static event Action<PushButton>? onPushButtonClicked;

    public static bool ButtonsLocked { get; private set; }

    /// <param name="whiteList">The buttons that still work; null for none.</param>
    /// <param name="disableOthers">Greys the others out.</param>
    /// <param name="pulseEnabled">Draws attention to those that work.</param>
    public static void LockButtons(IReadOnlyCollection<PushButton>? whiteList, bool disableOthers, bool pulseEnabled)
    {
        Highlight(false);
        unlockedButtons = whiteList;
        ButtonsLocked = true;
        if (pulseEnabled) Highlight(true);
        onLockStateUpdate.Raise(disableOthers);
    }

    /// <summary>Makes every button usable, also those that were not before.</summary>
    public static void UnlockButtons()
    {
        Highlight(false);
        unlockedButtons = null;
        ButtonsLocked = false;
        onLockStateUpdate.Raise(false);
    }

    public static bool IsButtonLocked(PushButton button) => ButtonsLocked && unlockedButtons?.Contains(button) != true;

    static void Highlight(bool on)
    {
        foreach (var button in unlockedButtons ?? [])
            if (button != null) button.buttonAnimator?.SetBoolAndEnable("Highlighted", on);
    }

    void OnLockStateUpdate(bool disabled) => Interactable = !disabled || !IsButtonLocked(this);

    [BeforeFirstScene(0)]
    static void Reset()
    {
        onLockStateUpdate = null;
        onPushButtonClicked = null;
        unlockedButtons = [];
        ButtonsLocked = false;
    }
}
