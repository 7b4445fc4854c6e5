// Early form.
namespace Nerith;

public class EventMilestonePanel : Panel;
