// Early form.
namespace Nerith;

public class NewSimulationPanel : Panel
{
    /// <summary>
    /// Opens through the inherited Show; neither argument is used.
    /// </summary>
    public void Show(IGeneratorEntity generator, GeneratorUIDataAsset look) => Show();
}
