using System.Collections;
using Engine.Core;
using Nerith.Collectors;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A pet on its podium in the prize area.</summary>
public class WorldCollectorUpgradeableCurrencyView : WorldUpgradeableCurrencyView
{
    const float GlideSeconds = 0.5f;

    [Data] WorldCollectorView _worldCollectorView;

    ICollectorService _collectorService;

    protected override void OnInject(IResolver resolver)
    {
        _collectorService = resolver.Resolve<ICollectorService>();
        base.OnInject(resolver);
    }

    public override void Initialize(IUpgradeableCurrency entity, Action<IAsyncLoadable, float>? onProgress = null, Action<IAsyncLoadable>? onComplete = null)
    {
        base.Initialize(entity, onProgress, onComplete);
        if (_collectorService.GetCollectorEntityForCurrency(entity.instanceId) is { } collector) _worldCollectorView.Initialize(collector);
        // A new view wakes before it is injected.
        Subscribe();
    }

    public override void Cleanup()
    {
        _worldCollectorView.Cleanup();
        base.Cleanup();
    }

    protected override void Subscribe()
    {
        if (_actionService is not null) activeListeners ??= new ActionListeners(_actionService).On<CollectorUICollectAction>(OnCollectFromPanel);
    }

    protected override void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        base.OnCurrencyObtained(action);
        // The pet's podium comes at once, and must not stand empty until some panel closes.
        if (action.currency == _entity) UpdateView();
    }

    protected override void UpdateView() => DisplayCharacter(_entity is not null && (_entity.obtained || EventManager.IsInEvent));

    protected override void SetCharacterSprite()
    {
        base.SetCharacterSprite();
        _worldCollectorView.SetPodiumSpriteOrder(characterAnchor?.SpriteSortingOrder ?? 0);
    }

    protected override void PlayUpgradeEffectIfNeeded(IPanel closedPanel)
    {
        if (ReleasesUpgrade(closedPanel)) StartEffects();
    }

    protected override void PlayUnlockEffectIfNeeded(IPanel? closedPanel)
    {
        if (ReleasesUnlock(closedPanel)) StartEffects();
    }

    protected override void PlayViewEffects() => worldUpgradeableCurrencyViewEffects.PermanentUpgradeMultiplierDisplay(
        _worldCollectorView.EntityOrNull?.payoutEntity.payoutEntityData.id ?? Entity.staticDataId, Entity, multiplierEffectSpawnPosition, effectsCanvas);

    void OnCollectFromPanel(CollectorUICollectAction action)
    {
        if (action.UpgradeableCurrencyId != _entity?.instanceId) return;
        effectsCanvas.Object.SetActive(true);
        StartRoutine(GlideAndCollect());
    }

    /// <summary>The pet collects after the glide's time, not at its end: a drag may cut the glide short, and the pet must pay all the same.</summary>
    IEnumerator GlideAndCollect()
    {
        CameraManager.Instance?.Panner?.GlideToHeight(Transform.Position.Y, GlideSeconds);
        yield return Wait.Seconds(GlideSeconds);
        _worldCollectorView.Collect();
    }
}
