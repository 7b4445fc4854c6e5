namespace Platform;

/// <summary>A kind of notifications. None has a badge, lights or vibration.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description, NotificationImportance Importance);

public enum NotificationImportance { None = 0, Low = 2, Default = 3, High = 4 }
