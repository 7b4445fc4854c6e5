using Bellhaven.EffectControlSystem;
using Engine.Drawing;

namespace Nerith;

public enum PayoutKind { Currency, Generator, Character, Collector }

/// <summary>How anything that can be won looks on a card, wherever the card is shown.</summary>
/// <param name="RarityTerm">Empty for plain currencies.</param>
/// <param name="Effect">Greets it when it comes out of a parcel.</param>
public sealed record PayoutLook(PayoutKind Kind, Sprite? Frame, Sprite? Picture, string RarityTerm, EffectItem? Effect)
{
    /// <summary>A currency without a look is logged, and stays without a picture.</summary>
    public static PayoutLook Of(ICurrency currency)
    {
        var look = Find(currency, UIDatabaseContainer.Instance!);
        if (look.Picture == null) NerithLog.LogError($"No picture of {currency.staticDataId} is in the interface's databases.");
        return look;
    }

    static PayoutLook Find(ICurrency currency, UIDatabaseContainer looks)
    {
        var id = currency.staticDataId;
        if (currency is not IUpgradeableCurrency card)
        {
            var plain = looks.GetCurrencyUIDataAsset(id);
            return new(PayoutKind.Currency, plain?.RewardPanel, plain?.IconBig, "", plain?.EffectOnGachaCollect);
        }
        var rarity = looks.GetRarityData(card.currencyData.rarityId);
        var term = rarity?.LocalizationTerm ?? "";
        if (card.IsGenerator())
        {
            var room = looks.GetGeneratorFromUpgradeableCurrency(id);
            return new(PayoutKind.Generator, rarity?.ChipBackground, room?.PreviewAt(card.GetDisplayLevel()), term, room?.EffectOnGachaCollect);
        }
        var own = looks.GetUpgradeableCurrencyUIData(id);
        return card.IsCollector()
            ? new(PayoutKind.Collector, rarity?.CollectorBackground ?? rarity?.ChipBackground, own?.Sprite, term, own?.EffectOnGachaCollect)
            : new(PayoutKind.Character, rarity?.ChipBackground, own?.Sprite, term, own?.EffectOnGachaCollect);
    }
}
