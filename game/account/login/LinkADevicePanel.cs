// Early form.
namespace Nerith;

public class LinkADevicePanel : Panel;
