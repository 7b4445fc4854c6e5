namespace Nerith;

/// <summary>A guest in the prize area: there from the day they were won.</summary>
public class WorldPrizeUpgradeableCurrencyView : WorldUpgradeableCurrencyView
{
    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        Subscribe();
    }

    protected override void Subscribe()
    {
        if (isSubscribed || _actionService is null) return;
        _actionService.Subscribe<StageInitializedAction>(OnStageInitialized);
        isSubscribed = true;
    }

    protected override void Unsubscribe()
    {
        if (isSubscribed) _actionService?.Unsubscribe<StageInitializedAction>(OnStageInitialized);
        isSubscribed = false;
    }

    protected override bool IsCorrespondingAreaForAnchor(GenericArea area, GenericAreaPanel areaPanel) =>
        base.IsCorrespondingAreaForAnchor(area, areaPanel) && !area.IsBridge && !areaPanel.IsBridge;

    protected override void UpdateView() => DisplayCharacter(_entity!.obtained);

    protected override void PlayUpgradeEffectIfNeeded(IPanel closedPanel)
    {
        if (ReleasesUpgrade(closedPanel)) StartEffects();
    }

    protected override void PlayUnlockEffectIfNeeded(IPanel closedPanel)
    {
        if (ReleasesUnlock(closedPanel)) StartEffects();
    }
}
