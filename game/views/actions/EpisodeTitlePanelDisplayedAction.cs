namespace Nerith;

/// <summary>The player has seen the episode's title card.</summary>
public class EpisodeTitlePanelDisplayedAction : BaseAction;
