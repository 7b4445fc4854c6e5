// Early form.
namespace Nerith;

public class MiniGamePanel : Panel;
