// Early form.
namespace Nerith;

public class GoalTypePanel : Panel;
