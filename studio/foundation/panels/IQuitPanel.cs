namespace Bellhaven;

/// <summary>Asks before the game ends.</summary>
public interface IQuitPanel : IPanel;
