/*
 * Draws a pet's card in the collection and opens its details panel. FindEntities looks up the
 * collector behind the card, which UpdateUIOnce then needs for the payout icon and
 * ShowEntityDetailsPanel for the panel.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.Collectors;

namespace Nerith;

/// <summary>The card of a pet.</summary>
public class CollectorCollectionView : CollectionView
{
    [Data] Image? silhouette;

    ICollectorEntity? _collectorEntity;
    ICollectorService _collectorService;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _collectorService = resolver.Resolve<ICollectorService>();
    }

    protected override void FindEntities()
    {
        _collectorEntity = _collectorService.GetCollectorEntityForCurrency(Entity.instanceId);
        base.FindEntities();
    }

    protected override void UpdateUIOnce()
    {
        var payout = UIDatabaseContainer.Instance?.GetSpecificRewardSprite(_collectorEntity?.payoutEntity.instanceId);
        ShowCard(_rarityUIData?.CollectorBackground, payout);
        // A pet without a sprite of its own is shown by its payout's icon. The silhouette gets the
        // same sprite, so that its outline fits the portrait.
        var portrait = Entity.Look()?.Sprite ?? payout;
        SetCurrencySprite(portrait, Entity.obtained);
        silhouette.Show(portrait);
    }

    protected override void ShowEntityDetailsPanel()
    {
        var panel = PanelManager.Instance!.GetPanel<CollectorUpgradeDetailsPanel>();
        panel?.ConfigureForCollector(Entity, _collectorEntity);
        panel?.Show();
    }
}
