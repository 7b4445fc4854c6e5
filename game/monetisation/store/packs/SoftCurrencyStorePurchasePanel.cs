/*
 * Fills the section with its tiles and then words the heading after the currency they sell.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The jars of Nuts, or of an outing's own soft currency.</summary>
public class SoftCurrencyStorePurchasePanel : StoreSection<ICurrencyStorePurchase, SoftCurrencyStorePurchaseView>
{
    [Data] string groupTag = "";
    [Data] Label buyText;

    protected override string Tag => groupTag;

    public override IEnumerator CreateEntityViews(ICurrencyStorePurchase[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(entities, onProgress);
        // The first tile speaks for the whole section. With no tiles, or no data on the first, the
        // heading keeps its former text.
        if (_entityViews is not [{ EntityOrNull.currencyStorePurchaseData.Reward.currencyId: var currencyId }, ..]) yield break;
        var name = QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: "", currencyId);
        buyText.Text = CardTexts.Fill(QvTranslation.Key.Purchases.Buy, name.ToUpperInvariant());
    }
}
