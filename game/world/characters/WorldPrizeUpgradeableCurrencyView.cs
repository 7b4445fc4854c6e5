/*
 * Shows an obtained character in the areas that are not the bridge, and lets the base class's
 * release checks decide when a closing panel starts their celebration.
 */
namespace Nerith;

/// <summary>A guest in the prize area: there from the day they were won.</summary>
public class WorldPrizeUpgradeableCurrencyView : WorldUpgradeableCurrencyView
{
    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        // The base has just stopped and cleared the active listeners, so they are made again here;
        // Subscribe keeps existing ones and does nothing without the action service.
        Subscribe();
    }

    protected override void Subscribe()
    {
        if (_actionService is not null) activeListeners ??= new ActionListeners(_actionService).On<StageInitializedAction>(OnStageInitialized);
    }

    protected override bool IsCorrespondingAreaForAnchor(GenericArea area, GenericAreaPanel areaPanel) =>
        base.IsCorrespondingAreaForAnchor(area, areaPanel) && !area.IsBridge && !areaPanel.IsBridge;

    protected override void UpdateView() => DisplayCharacter(Entity.obtained);

    protected override void PlayUpgradeEffectIfNeeded(IPanel closedPanel)
    {
        if (ReleasesUpgrade(closedPanel)) StartEffects();
    }

    protected override void PlayUnlockEffectIfNeeded(IPanel? closedPanel)
    {
        if (ReleasesUnlock(closedPanel)) StartEffects();
    }
}
