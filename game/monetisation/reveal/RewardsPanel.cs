// Early form.
namespace Nerith;

public class RewardsPanel : Panel;
