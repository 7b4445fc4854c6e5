using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Base of what shows a reward before it is rolled.</summary>
public class CurrencyRewardDisplayBase : Component, IInjectable
{
    [Data] protected LocalisedText? nameText;

    protected ICurrencyService? currencyService;

    public virtual void Inject(IResolver resolver) => currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Configure(ICurrencyReward reward) { }

    public void SetNameLoc(string term) => nameText?.Term = term;
}
