// Early form.
namespace Nerith;

public class EndEpisodePanel : Panel;
