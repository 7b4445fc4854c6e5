// Early form.
namespace Nerith;

public class SettingsPanel : Panel;
