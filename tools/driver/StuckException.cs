namespace Driving;

/// <summary>The driver could not do what it was told; the message says what it saw instead.</summary>
public sealed class StuckException(string message) : Exception(message);
