// Early form.
namespace Nerith;

public class GeneratorAutomationPanel : Panel;
