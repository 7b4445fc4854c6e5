using Engine.Core;

namespace Nerith;

/// <summary>Shows what a room earns, and who helps it.</summary>
public class GeneratorDetailsPopupPanel : NerithEntityPanel<IGeneratorEntity, GeneratorDetailsPopupView>
{
    [Data] GeneratorDetailsPopupView _generatorDetailsPopupView;

    public void Show(IGeneratorEntity generator)
    {
        _generatorDetailsPopupView.Configure(generator);
        Show();
    }
}
