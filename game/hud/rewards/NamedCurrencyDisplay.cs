using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Base of what shows a currency with its name.</summary>
public class NamedCurrencyDisplay : Component
{
    [Data] protected LocalisedText? nameText;

    public virtual void SetCurrency(ICurrency currency) => SetNameLoc(QvTranslation.EntityIdToLocalizationKey(currency.currencyData.id));

    public void SetNameLoc(string term) => nameText?.Term = term;
}
