namespace Nerith;

/// <summary>The tapping game's reward was asked for, while a story waits for that.</summary>
public class MiniGameCompleteAction : BaseAction;
