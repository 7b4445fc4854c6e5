// Early form.
namespace Nerith;

public class ZerriumUpsellPanel : Panel;
