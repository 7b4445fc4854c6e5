/*
 * Shows what a reward pays out, in one of three views: plain currency, time skip or upgradeable
 * card. The owner sets _entityResolver and _tagService before calling ShowEventReward, which
 * resolves the payouts and lets ShowCurrency or ShowCard pick the view through ShowOnly.
 * Initialise gives the pictures one shared material, and DisplayAsEarned recolours them all
 * through it, so Initialise has to come first. ShowCard also keeps the details that ShowInfo opens
 * when the info button is pressed.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Nerith.Implementation;

namespace Nerith;

/// <summary>A reward of an outing, grey until it is earned.</summary>
public class EventRewardItem : Component
{
    [Data] Image? rewardHighlight;
    [Data] Label rewardCountText;
    [Data] Image currencyEventRewardBackground, upgradeableCurrencyEventRewardBackground;
    [Data] Material? baseMaterial;
    /// <summary>The light ground below a reward that is not earned yet, so that its picture needn't be dark.</summary>
    [Data] SceneObject? waitingGround;
    [Data] SceneObject currencyView, timeSkipCurrencyView, upgradeableCurrencyView;
    [Data] Image currencyIcon, timeSkipCurrencyIcon, upgradeableCurrencyIcon, upgradeableCurrencyGeneratorIcon;
    [Data] Label currencyText, timeSkipCurrencyText, upgradeableCurrencyRarityText;
    [Data] PushButton? upgradeableCurrencyInfoButton;
    /// <summary>Cards with one of these tags belong to rooms.</summary>
    [Data] string[] generatorTags = [];

    /// <summary>Set by the panel that shows the reward.</summary>
    [NotData] public IEntityResolver _entityResolver;
    [NotData] public ITagService _tagService;

    /// <summary>Lilac, and lighter than the picture's own colours: grey alone looks like something out of order.</summary>
    static readonly Colour paleTone = new(1.2f, 1.12f, 1.36f);

    /// <summary>
    /// Created by Initialise and owned by this item, which destroys it in HandleDestroy.
    /// </summary>
    Material? instancedMaterial;
    /// <summary>
    /// Null until a card has been shown; ShowInfo does nothing until then.
    /// </summary>
    UpgradeableCurrencyInfoPanelBase.UpgradeableCurrencyInfo? currencyInfo;

    public string RewardId { get; private set; } = "";

    public void Initialise()
    {
        // A clone, so that recolouring this item leaves baseMaterial and its other users alone.
        // Calling Initialise again keeps the first clone.
        instancedMaterial ??= baseMaterial == null ? new Material() : Clone(baseMaterial);
        // The ground is light by itself, and the plate below the amount stays dark.
        Image[] plain = [.. waitingGround?.InChildren<Image>(inactive: true) ?? [], .. rewardCountText.Object.Parent?.GetAll<Image>() ?? []];
        // Inactive images are included because the three views are switched on later and must
        // follow the same colouring.
        foreach (var image in InChildren<Image>(inactive: true).Except(plain)) image.Material = instancedMaterial;
        DisplayAsEarned(false);
    }

    public void DisplayAsEarned(bool earned)
    {
        instancedMaterial?.SetFloat(Utils.Constants.SaturationControl, earned ? 1 : 0);
        // The pale tone needs the light ground behind it; without a waitingGround an unearned
        // reward is merely drained of colour.
        instancedMaterial?.SetColour("_Color", earned || waitingGround == null ? Colour.White : paleTone);
        waitingGround?.SetActive(!earned);
    }

    protected override void HandleWake() => upgradeableCurrencyInfoButton?.onClickActions.Add(ShowInfo);
    protected override void HandleDestroy() => Destroy(instancedMaterial);

    public void ShowEventReward(IReward? reward, bool highlight)
    {
        // Clears the last reward first, so that the early returns below leave no view standing.
        ShowOnly(null);
        if (reward is null)
        {
            NerithLog.LogError("Unable to display Reward. reward is null");
            return;
        }
        // Stored before the type is checked, so a reward of an unhandled type still has its id
        // here.
        RewardId = reward.rewardData.id;
        rewardHighlight?.Object.SetActive(highlight);
        if (reward is not ICurrencyReward)
        {
            NerithLog.LogError("Reward type not handled. Reward is not an ICurrencyReward");
            return;
        }
        var payouts = reward.CalculatePayouts();
        if (payouts.Length == 0) NerithLog.LogError($"no currency to payout for {RewardId}");
        if (payouts.Length > 1) NerithLog.LogError($"Unhandled Currency Rewards for {RewardId}. only accounting for 1/{payouts.Length}");
        // The payouts share the same labels and views, so each one overwrites the one before: of
        // two that resolve, the second stays in sight.
        foreach (var payout in payouts) Show(payout);
    }

    void Show(CurrencyAmount payout)
    {
        var id = payout.currencyId;
        // CanResolve is asked first, so that an unknown id ends as null and is logged below.
        var entity = string.IsNullOrEmpty(id) || !_entityResolver.CanResolve<IEntity>(id) ? null : _entityResolver.Resolve<IEntity>(id);
        if (entity is not ICurrency currency)
        {
            NerithLog.LogError(string.IsNullOrEmpty(id) ? $"Unable to disable Reward. {id} is null or empty"
                : entity is null ? $"Unable to Resolve entity for {id}" : "UhOh, this entity is not expected here!!");
            return;
        }
        rewardCountText.Text = $"x{payout.currencyAmount}";
        // The upgradeable kind is tested first because such a card is an ICurrency too and would
        // also fit ShowCurrency.
        if (currency is IUpgradeableCurrency card) ShowCard(card);
        else ShowCurrency(currency, (int)payout.currencyAmount);
    }

    void ShowCurrency(ICurrency currency, int amount)
    {
        var isNap = currency is ITimeSkipCurrency;
        ShowOnly(isNap ? timeSkipCurrencyView : currencyView);
        (isNap ? timeSkipCurrencyText : currencyText).Text = QvTranslation.EntityIdToName(currency.currencyData.id);
        // Without interface data the view and the name are already in place, and the pictures are
        // left as they are.
        if (UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(currency.currencyData.id) is not { } look) return;
        currencyEventRewardBackground.Sprite = look.RewardPanel;
        (isNap ? timeSkipCurrencyIcon : currencyIcon).Sprite = isNap ? look.Icon : look.GetQuantitySprite(amount);
    }

    void ShowCard(IUpgradeableCurrency card)
    {
        ShowOnly(upgradeableCurrencyView);
        var (look, rarityId) = (PayoutLook.Of(card), card.currencyData.rarityId);
        // The frame tells the rank; the words say whose card it is. Who has a long name goes by a short one here.
        upgradeableCurrencyRarityText.Text = Terms.Translate($"UI/EventRewardItem/Name/{card.currencyData.id}") ?? QvTranslation.EntityIdToName(card.currencyData.id);
        if (look.Frame == null) NerithLog.LogError($"Unable to locate Rarity UI Data for rarityId {rarityId}");
        upgradeableCurrencyEventRewardBackground.Sprite = look.Frame;
        // The tags choose the icon slot and the info panel, while the picture itself comes from
        // PayoutLook, which goes by IsGenerator.
        var isRoom = _tagService.ContainsAnyTags(card.tagDatas, generatorTags);
        currencyInfo = new(card, isRoom);
        upgradeableCurrencyGeneratorIcon.Object.SetActive(isRoom);
        upgradeableCurrencyIcon.Object.SetActive(!isRoom);
        (isRoom ? upgradeableCurrencyGeneratorIcon : upgradeableCurrencyIcon).Sprite = look.Picture;
    }

    void ShowOnly(SceneObject? view)
    {
        // Null matches none of the views and so hides all three, along with both backgrounds
        // below.
        foreach (var each in new[] { currencyView, timeSkipCurrencyView, upgradeableCurrencyView }) each.SetActive(each == view);
        // Plain currencies and time skips share this background; cards have their own.
        currencyEventRewardBackground.Object.SetActive(view != null && view != upgradeableCurrencyView);
        upgradeableCurrencyEventRewardBackground.Object.SetActive(view == upgradeableCurrencyView);
    }

    void ShowInfo()
    {
        if (currencyInfo is not { } info) return;
        if (info.isGenerator) PanelManager.Instance!.GetPanel<UpgradeableCurrencyGeneratorInfoPanel>()?.Show(info);
        else PanelManager.Instance!.GetPanel<UpgradeableCurrencyCharacterInfoPanel>()?.Show(info);
    }
}
