/*
 * Draws one reward on a tile by choosing a chip for its currency. Configure resolves the currency
 * and hands it to the Show method for its kind, which finds the look, fills in pictures and texts
 * and ends in SetPanelState, where that chip is switched on and the others off. ConfigureParcel
 * does the same for a parcel without resolving a currency. The returned state tells
 * OfferRewardElement whether to show the tile and its level bar; null means there is nothing to
 * show. SetResolver must come before Configure.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Nerith.Implementation;

namespace Nerith.Offers;

/// <summary>The picture and name on a reward's tile. Each kind of currency has a chip of its own, of which one is in sight.</summary>
public class OfferRewardItem : Component
{
    public enum ItemState { GameCurrency, Character, Generator, TimeSkip, Collector, Costume }

    [Data] Image backgroundPanel;

    [Data] SceneObject upgradeableCurrencyObject;
    [Data] Image upgradeableCurrencyIcon;
    [Data] LocalisedText upgradeableCurrencyRarityLocalize;
    [Data] LevelProgressBar? levelProgressBar;
    [Data] LocalisedText? upgradeableCurrencyNameLocalize;

    [Data] SceneObject collectorCurrencyParent;
    [Data] Image collectorCurrencyIcon;
    [Data] LocalisedText collectorCurrencyRarityLocalize;
    [Data] LocalisedText? collectorCurrencyNameLocalize;

    [Data] SceneObject generatorObject;
    [Data] Image upgradeableGeneratorIcon;
    [Data] LocalisedText generatorText;

    [Data] SceneObject gameCurrencyObject;
    [Data] Image gameCurrencyIcon;
    [Data] LocalisedText? gameCurrencyText;

    [Data] SceneObject timeSkipObject;
    [Data] Image timeSkipCurrencyIcon;
    [Data] LocalisedText timeSkipText;

    IEntityResolver _entityResolver;
    /// <summary>
    /// Set at the start of each configuration and read at its end by SetPanelState, where it
    /// decides on the background of plain chips.
    /// </summary>
    bool _isFullScreen;

    static UIDatabaseContainer Looks => UIDatabaseContainer.Instance!;

    public void SetResolver(IEntityResolver entityResolver) => _entityResolver = entityResolver;

    /// <returns>The chip that shows it; null when there is no such currency, or no look for it.</returns>
    public ItemState? Configure(CurrencyAmount reward, bool isFullScreen)
    {
        _isFullScreen = isFullScreen;
        var id = reward.currencyId;
        if (string.IsNullOrWhiteSpace(id)) return Missing($"Unable to disable Reward. {id} is null or empty");
        if (!_entityResolver.CanResolve<ICurrency>(id)) return Missing("Unable to Resolve entity for " + id);
        // The first matching arm wins, so the order matters. The costume arm has to stand before
        // the bare IUpgradeableCurrency arm, which would catch costumes too. An upgradeable card
        // that fits none of the kinds gives null without a log entry, and what is neither a card
        // nor a time skip is shown as plain currency.
        return _entityResolver.Resolve<ICurrency>(id) switch
        {
            IUpgradeableCurrency card when card.IsGenerator() => ShowGenerator(card),
            IUpgradeableCurrency card when card.IsCharacter() => ShowCrew(card, ItemState.Character),
            IUpgradeableCurrency card when card.IsCollector() => ShowCollector(id),
            ICostumeUpgradeableCurrency card => ShowCrew(card, ItemState.Costume),
            IUpgradeableCurrency => null,
            ITimeSkipCurrency => ShowTimeSkip(id),
            _ => ShowGameCurrency(id),
        };
    }

    /// <summary>Shows a parcel on the chip of plain currencies.</summary>
    public ItemState? ConfigureParcel(string crateId)
    {
        // A parcel has no background of its own. With this false, SetPanelState switches the
        // background panel off and the null sprite passed below is not used.
        _isFullScreen = false;
        if (Looks.GetCrateDisplayData(crateId) is not { } look) return NoLook(crateId);
        gameCurrencyIcon.Sprite = look.CrateRewardPreview;
        SetName(gameCurrencyText, crateId);
        return SetPanelState(ItemState.GameCurrency, null);
    }

    ItemState? ShowGenerator(IUpgradeableCurrency card)
    {
        var id = card.staticDataId;
        // The card is only the way to the generator: picture and name are those of the generator,
        // and the picture depends on the card's display level.
        if (Looks.GetGeneratorFromUpgradeableCurrency(id) is not { } room) return NoLook(id);
        upgradeableGeneratorIcon.Sprite = room.PreviewAt(card.GetDisplayLevel());
        SetName(generatorText, room.Id);
        return SetPanelState(ItemState.Generator, Looks.GetGeneratorChipSprite());
    }

    /// <summary>
    /// Characters and costumes share one chip, and the state is passed through so that the caller
    /// can still tell them apart: OfferRewardElement shows its level bar for Character only.
    /// </summary>
    ItemState? ShowCrew(IUpgradeableCurrency card, ItemState state)
    {
        var id = card.staticDataId;
        // Look and rarity are both needed and are checked before anything is written, so a failure
        // leaves the chip as it was.
        if (Looks.GetUpgradeableCurrencyUIData(id) is not { } look || Looks.GetRarityData(look.RarityId) is not { } rarity) return NoLook(id);
        upgradeableCurrencyIcon.Sprite = look.Sprite;
        upgradeableCurrencyRarityLocalize.Term = rarity.LocalizationTerm;
        SetName(upgradeableCurrencyNameLocalize, id);
        levelProgressBar?.ShowProgressOf(card);
        return SetPanelState(state, rarity.ChipBackground);
    }

    ItemState? ShowCollector(string id)
    {
        if (Looks.GetUpgradeableCurrencyUIData(id) is not { } look || Looks.GetRarityData(look.RarityId) is not { } rarity) return NoLook(id);
        // A sprite made for this reward goes before the general one of the look.
        collectorCurrencyIcon.Sprite = Looks.GetSpecificRewardSprite(id) ?? look.Sprite;
        collectorCurrencyRarityLocalize.Term = rarity.LocalizationTerm;
        SetName(collectorCurrencyNameLocalize, id);
        return SetPanelState(ItemState.Collector, rarity.CollectorBackground);
    }

    ItemState? ShowTimeSkip(string id)
    {
        if (Looks.GetCurrencyUIDataAsset(id) is not { } look) return NoLook(id);
        timeSkipCurrencyIcon.Sprite = look.Icon;
        SetName(timeSkipText, look.Id);
        return SetPanelState(ItemState.TimeSkip, look.RewardPanel);
    }

    ItemState? ShowGameCurrency(string id)
    {
        if (Looks.GetCurrencyUIDataAsset(id) is not { } look) return NoLook(id);
        gameCurrencyIcon.Sprite = look.IconBig;
        SetName(gameCurrencyText, id);
        return SetPanelState(ItemState.GameCurrency, look.RewardPanel);
    }

    ItemState SetPanelState(ItemState state, Sprite? background)
    {
        // Cards have their background in every case, plain currencies and time skips only on the
        // full screen. A time skip in an offer's list thus has the panel off, while in full screen
        // it gets its RewardPanel sprite, sliced; a character gets its rarity's chip, unsliced, in
        // both.
        var isCard = state is not (ItemState.GameCurrency or ItemState.TimeSkip);
        backgroundPanel.On = isCard || _isFullScreen;
        if (backgroundPanel.On)
        {
            backgroundPanel.Sprite = background;
            backgroundPanel.Type = isCard ? ImageType.Simple : ImageType.Sliced;
        }
        // Each chip is set on every call, because tiles are reused and may still show the chip of
        // an earlier reward.
        upgradeableCurrencyObject.SetActive(state is ItemState.Character or ItemState.Costume);
        collectorCurrencyParent.SetActive(state == ItemState.Collector);
        generatorObject.SetActive(state == ItemState.Generator);
        timeSkipObject.SetActive(state == ItemState.TimeSkip);
        gameCurrencyObject.SetActive(state == ItemState.GameCurrency);
        return state;
    }

    static void SetName(LocalisedText? text, string id)
    {
        // Some chips may lack a name text, and their pictures are then shown without one.
        if (text != null) QvTranslation.SetTermOnLocalizeComponent(text, QvTranslation.Key.BalanceData.DynamicName, id);
    }

    static ItemState? NoLook(string id) => Missing($"No look of {id} is in the interface's databases.");

    /// <summary>
    /// Returns null so that a caller can log and give up in one expression; OfferRewardElement
    /// hides the tile on null.
    /// </summary>
    static ItemState? Missing(string message)
    {
        NerithLog.LogError(message);
        return null;
    }
}
