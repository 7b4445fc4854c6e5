namespace Nerith;

/// <summary>The player has taken the bonus of a tapping game, and a story waits for that.</summary>
public class MiniGameCompleteAction : BaseAction;
