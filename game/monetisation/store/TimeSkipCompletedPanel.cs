// Early form.
namespace Nerith;

public class TimeSkipCompletedPanel : Panel;
