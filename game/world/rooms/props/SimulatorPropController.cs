/*
 * Passes each upgrade or fade call on to a list of fade controllers through ToEach, whatever the
 * level, so these props fade together.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Props that stay at every level, and only fade out and in while it changes.</summary>
[Unused]
public class SimulatorPropController : NerithBehaviour, ISimulatorUpgradeableStates
{
    [Data] BaseFadeController?[] fadeControllers = [];

    public void OnUpgradeIn(int level) => ToEach(static fade => fade.TweenFadeIn());
    public void OnUpgradeOut(int level) => ToEach(static fade => fade.TweenFadeOut());
    public void ShowAtOnce() => ToEach(static fade => fade.ShowAtOnce());
    public void ResetFade() => ToEach(static fade => fade.ResetFade());

    void ToEach(Action<BaseFadeController> action)
    {
        // An empty slot is logged with its index and skipped, so the controllers after it still
        // get the call.
        for (var i = 0; i < fadeControllers.Length; i++)
            if (fadeControllers[i] is { } fade && fade != null) action(fade);
            else NerithLog.LogError($"Simulator is missing a fade controller at index {i}");
    }
}
