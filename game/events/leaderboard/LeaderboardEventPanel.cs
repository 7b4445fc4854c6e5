// Early form.
namespace Nerith;

public class LeaderboardEventPanel : Panel;
