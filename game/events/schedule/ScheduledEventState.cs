namespace Nerith;

public enum ScheduledEventState { Error, Active, Future, Claimable }
