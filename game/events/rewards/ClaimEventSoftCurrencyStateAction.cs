namespace Nerith.Vantor.Implementation;

/// <summary>Pays what is left of an event's soft currency in that of the main game.</summary>
public class ClaimEventSoftCurrencyStateAction : EventClaimStateAction
{
    public override void Apply()
    {
        if (_eventSchedulerService.SoftCurrencyConversion is not [_, { currencyId: not null } converted]) return;
        var context = new AnalyticsContext { currencyInContext = { Source = AnalyticsContext.SourceEventReward, SubSource = eventSettings.instanceId } };
        GrantPayouts([converted], context, false);
        eventSettings.eventSettingsSavedData.SetSoftCurrencyClaimed();
    }
}
