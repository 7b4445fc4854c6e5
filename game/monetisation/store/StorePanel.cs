// Early form.
namespace Nerith;

public class StorePanel : Panel;
