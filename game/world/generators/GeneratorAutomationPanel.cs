// Early form.
namespace Nerith;

public class GeneratorAutomationPanel : Panel
{
    /// <summary>
    /// Opens the panel through the inherited Show; the generator isn't passed on.
    /// </summary>
    public void Show(IGeneratorEntity generator) => Show();
}
