// Early form.
namespace Nerith;

public class MiniGameBonusPopupPanel : Panel;
