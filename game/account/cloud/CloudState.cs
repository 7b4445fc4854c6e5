namespace Nerith;

/// <summary>How far a player is with keeping saves at the backend. Stored as a number.</summary>
public enum CloudState { None, Authenticated, Connected, Enabled }
