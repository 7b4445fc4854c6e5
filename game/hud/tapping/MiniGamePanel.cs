namespace Nerith;

/// <summary>The screen of the tapping game. Its controller and its view stand on it.</summary>
public class MiniGamePanel : Panel;
