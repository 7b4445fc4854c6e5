// Early form.
namespace Nerith;

public class WorldCollectorView : NerithBaseCollectorView<ICollectorEntity>;
