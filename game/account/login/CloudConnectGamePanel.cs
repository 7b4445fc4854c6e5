// Early form.
namespace Nerith;

public class CloudConnectGamePanel : Panel;
