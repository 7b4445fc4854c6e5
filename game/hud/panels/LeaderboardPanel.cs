namespace Nerith;

/// <summary>Base of the panels that list players.</summary>
[Unused]
public class LeaderboardPanel : Panel;

/// <summary>The list of the main game, which has no bonus to tell of.</summary>
[Unused]
public class LeaderboardStandardPanel : Panel
{
    public virtual void ShowBonusInformation() { }
}
