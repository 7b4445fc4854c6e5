namespace Nerith;

/// <summary>The value is also the id of the notification, so at most one of each kind is pending.</summary>
public enum LocalNotificationTypes
{
    None,
    Timer_Trunk,
    Stale_Player,
    Goal_Complete_One,
    Goal_Complete_Two,
    Goal_Complete_Three,
    Goal_Trade_Available,
    Trade_Available,
    EventGoal_Complete_One,
    EventGoal_Complete_Two,
    EventGoal_Complete_Three,
    EventGoal_Trade_Available,
    Event_Timer_Trunk,
    Event_Trade_Available,
}
