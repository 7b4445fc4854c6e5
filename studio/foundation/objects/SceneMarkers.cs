using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

// Components that scenes name and that do nothing.
[Unused]
public class DebugCheats : NerithBehaviour;

[Unused]
public class DeviceStatisticsDisplay : Component;

[Unused]
public class UpgradeableCurrencyCollectionEditorTools : Component
{
    public SceneObject? nerithUpgradeableCurrencyViewBase;
    public Transform? collectionContentTarget;
}

[Unused]
public class PushButtonTesting : NerithBehaviour
{
    public PushButton? button;

    protected override void Initialise() => button?.onClickActions.Add(OnClick);
    protected override void Deinitialise() => button?.onClickActions.Remove(OnClick);
    void OnClick() { }
}

/// <summary>Would show by colours whether the program is paused and in front.</summary>
[Unused]
public class QvFocusIndicator : Component
{
    [Data] Image? gameIndicator, pauseIndicator, focusIndicator;
    [Data] bool enableOnDevice;

    protected override void HandleWake()
    {
        Object.SetActive(Utils.ShowDebug && enableOnDevice);
        QvApplicationStatus.OnGamePaused += OnGamePaused;
    }

    protected override void HandleDestroy() => QvApplicationStatus.OnGamePaused -= OnGamePaused;

    void OnGamePaused(bool paused)
    {
        if (gameIndicator != null) gameIndicator.Colour = OnOfOff(paused);
        if (pauseIndicator != null) pauseIndicator.Colour = OnOfOff(QvApplicationStatus.AppPaused);
        if (focusIndicator != null) focusIndicator.Colour = OnOfOff(QvApplicationStatus.AppFocused);
    }

    static Colour OnOfOff(bool on) => on ? new(0, 1, 0) : new(1, 0, 0);
}
