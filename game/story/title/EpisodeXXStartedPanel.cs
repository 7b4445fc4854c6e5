namespace Nerith;

/// <summary>The card of the stage that stands in for chapters yet to be written. The loading screen shows it.</summary>
public class EpisodeXXStartedPanel : Panel;
