using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows beside a view of the world by how much it has become better: at a unit target, or through an upgrade.</summary>
/// <remarks>Targets can be passed faster than they are shown, so they queue.</remarks>
public class WorldUpgradeableCurrencyViewEffects : Component
{
    const float initialDelay = 1.2f, multiplierDisplayToDooberDelay = 1.15f, multipleDooberTypeDelay = 1.05f;
    const string speedIncreaseID = "speed", payoutIncreaseID = "payout";

    [Data] EffectController unitTargetHitController;
    [Data] DisplayMultiplierSequence multiplierDisplay;
    /// <summary>Only the place of this object counts: there the hit effect plays.</summary>
    [Data] SceneObject? originalUnitTargetHitEffect;
    [Data] EffectItem unitTargetHitEffect = new(), unitTargetHitParticles = new(), upgradeAudioEffect = new();

    /// <summary>The first effect is the one that plays.</summary>
    readonly Queue<IEnumerator> generatorUnitHitEffectIEQueue = [];
    DisplayMultiplierSequence? displayMultiplierSequence;
    Routine? unitTargetHitCoroutine;

    public bool unitTargetHitIsPlaying { get; private set; }

    public void InitialiseGeneratorUnitHitEffects() => StopGeneratorUnitTargetHitEffectQueue();
    public void CleanUpGeneratorUnitHitEffects() => StopGeneratorUnitTargetHitEffectQueue();

    /// <param name="buttonTransform">Where the pop-up and the reward icons begin.</param>
    /// <param name="modifierAmounts">The generator's factor before its first target, and after each.</param>
    public void QueueGeneratorUnitTargetHitEffectCoroutine(string currencyId, CurrencyAmount[]? payoutResults, int startingUnitTargetIndex,
        Transform buttonTransform, double[] modifierAmounts, Transform effectTransform) => generatorUnitHitEffectIEQueue.Enqueue(
            ShowHit(currencyId, [.. payoutResults ?? []], GainAt(modifierAmounts, startingUnitTargetIndex + 1), buttonTransform, effectTransform));

    /// <summary>The factor from one amount to the next; 0 past the last.</summary>
    public static double GainAt(double[] amounts, int index) => index >= amounts.Length ? 0 : index < 1 ? amounts[0] : amounts[index] / amounts[index - 1];

    public void PlayNextGeneratorUnitTargetHitEffectCoroutine(Transform unitPurchaseBackgroundTransform)
    {
        unitTargetHitIsPlaying = generatorUnitHitEffectIEQueue.TryPeek(out var entry);
        if (entry is null) return;
        var place = originalUnitTargetHitEffect?.Transform ?? unitPurchaseBackgroundTransform;
        unitTargetHitController.StartEffect(unitTargetHitEffect, place.LocalPosition, effectParent: place.Parent, setLocalPos: true);
        unitTargetHitController.StartEffect(unitTargetHitParticles, place.LocalPosition, effectParent: place.Parent, setLocalPos: true);
        unitTargetHitCoroutine = StartRoutine(entry);
    }

    IEnumerator ShowHit(string currencyId, CurrencyAmount[] payouts, double gain, Transform button, Transform effectTransform)
    {
        yield return Wait.Seconds(initialDelay);
        DisplayNewMultiplier(currencyId, gain, button, permanent: false);
        yield return Wait.Seconds(multiplierDisplayToDooberDelay);
        for (var i = payouts.Length - 1; i >= 0; i--)
        {
            DooberManager.Instance?.CreateDoober(payouts[i].currencyId!, button, useTextToDisplayAmount: true,
                int.CreateSaturating(payouts[i].currencyAmount), payoutAmount: 0, storeDoober: false);
            yield return Wait.Seconds(multipleDooberTypeDelay);
        }
        generatorUnitHitEffectIEQueue.Dequeue();
        PlayNextGeneratorUnitTargetHitEffectCoroutine(effectTransform);
    }

    /// <summary>Also takes the pop-up away at once.</summary>
    public void StopGeneratorUnitTargetHitEffectQueue()
    {
        unitTargetHitCoroutine?.Stop();
        generatorUnitHitEffectIEQueue.Clear();
        unitTargetHitIsPlaying = false;
        unitTargetHitCoroutine = null;
        RemovePopUp();
    }

    void RemovePopUp()
    {
        if (displayMultiplierSequence != null) displayMultiplierSequence.FinishTweenAndDestroy();
        displayMultiplierSequence = null;
    }

    /// <summary>Nothing goes on playing behind a panel that covers the world.</summary>
    public void GiveWayTo(IPanel panel)
    {
        if (unitTargetHitIsPlaying && panel.ShowType != PanelShowType.AlwaysShow && panel is not NerithGenericDialogue)
            StopGeneratorUnitTargetHitEffectQueue();
    }

    /// <summary>Shows the first speed or payout that the modifier's new level has changed.</summary>
    /// <param name="canvasToDisable">Switched off when the pop-up has gone.</param>
    public void PermanentUpgradeMultiplierDisplay(string currencyId, IModifier? aptModifier, Transform collectButtonTransform, Canvas? canvasToDisable)
    {
        unitTargetHitController.StartEffect(upgradeAudioEffect);
        if (aptModifier is not { modifierDataIndex: >= 1 and var level }) return;
        foreach (var data in aptModifier.modifierDataCollection.modifierDatas)
        {
            if (level >= data.amounts.Length)
            {
                NerithLog.LogError($"Upgradeable Currency [{currencyId}] is missing modifier data for {aptModifier.modifierId}.",
                    logToExternalCrashAnalytics: true);
                return;
            }
            var (before, now, speed) = (data.amounts[level - 1], data.amounts[level], data.modifierGroupId.Contains(speedIncreaseID));
            if (Math.Abs(now - before) <= 1e-6 * Math.Abs(now) || !speed && !data.modifierGroupId.Contains(payoutIncreaseID)) continue;
            StopGeneratorUnitTargetHitEffectQueue();
            DisplayNewMultiplier(currencyId, now, collectButtonTransform, permanent: true, int.CreateSaturating(before), speed, canvasToDisable);
            return;
        }
    }

    void DisplayNewMultiplier(string currencyId, double amount, Transform button, bool permanent, int oldMultiplier = 0, bool timeIncrease = false,
        Canvas? canvasToDisable = null)
    {
        // The next target's pop-up comes while the last one is still folding up in the same place.
        RemovePopUp();
        displayMultiplierSequence = Clone(multiplierDisplay, button.Object.Parent);
        // The pop-up's place counts from the button's middle, wherever its parent has its own.
        displayMultiplierSequence.Transform.LocalPosition = multiplierDisplay.Transform.LocalPosition + button.LocalPosition;
        var isOnTheLeft = InParents<WorldStagePanel>() is not { } stage || Transform.Position.X < stage.Transform.Position.X;
        displayMultiplierSequence.MultiplierEffect(currencyId, amount, isOnTheLeft, permanent, oldMultiplier, timeIncrease, canvasToDisable);
    }
}
