// Early form.
namespace Nerith;

public class GoalCompletePanel : Panel;
