namespace Nerith;

/// <summary>The backend's events are known.</summary>
public class EventsLoadedAction : BaseAction;
