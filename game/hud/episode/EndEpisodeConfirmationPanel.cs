// Early form.
namespace Nerith;

public class EndEpisodeConfirmationPanel : Panel;
