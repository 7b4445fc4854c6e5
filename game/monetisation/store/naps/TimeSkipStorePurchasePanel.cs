using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The naps. They pay what entrusted rooms earn, so they are grey until there is one.</summary>
public class TimeSkipStorePurchasePanel : StoreSection<ICurrencyStorePurchase, TimeSkipStorePurchaseView>
{
    /// <summary>The tag of the items, and the first tag of the currencies that they sell.</summary>
    [Data] string iapTimeskipTag = "", currencyTimeskipTag = "";
    [Data] SceneObject automateSimsReminder;

    bool hasAutomatedGenerator;
    IGeneratorService _generatorService;
    ActionListeners? listeners;

    protected override string Tag => iapTimeskipTag;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _generatorService = resolver.Resolve<IGeneratorService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AutomateGeneratorStateAction>(OnGeneratorAutomatedAction)
            .On<AsyncLoadCompleteAction>(_ => RefreshAutomationCheck(), resolver.Resolve<IStartup>())
            .On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnGeneratorAutomatedAction(AutomateGeneratorStateAction action) => RefreshAutomationCheck();

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        if (action.currency.currencyData.tagIds is [var kind, ..] && kind == currencyTimeskipTag) ConfigureTimeskipEntities();
    }

    void RefreshAutomationCheck()
    {
        hasAutomatedGenerator = _generatorService.HasActiveAutomatedGenerator();
        automateSimsReminder.SetActive(!hasAutomatedGenerator);
        ConfigureTimeskipEntities();
    }

    void ConfigureTimeskipEntities()
    {
        // While the section is not filled there is nothing to do: the end of the load asks again.
        if (Items is null) return;
        foreach (var view in _entityViews) view.Configure(hasAutomatedGenerator);
    }
}
