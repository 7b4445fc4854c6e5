using Engine.Core;

namespace Nerith;

/// <summary>Hands a room to its crew, who then collect by themselves.</summary>
public class GeneratorAutomationPanel : NerithEntityPanel<IGeneratorEntity, GeneratorAutomationView>
{
    [Data] GeneratorAutomationView _generatorAutomationView;

    IActionService _actionService;
    IGeneratorEntity? generator;

    protected override void OnInject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    public void Show(IGeneratorEntity generator)
    {
        this.generator = generator;
        Show();
    }

    // The view is filled only now: a panel asked for while it closed is cleaned up first, and things change while it waits or is covered.
    protected override void OnShow()
    {
        if (generator is null) return;
        _generatorAutomationView.Configure(generator);
        var action = _actionService.Get<AutomationPanelOpenedStateAction>();
        action.Setup(generator.generatorEntityData.id);
        _actionService.Dispatch(action);
    }

    protected override void OnResume()
    {
        if (generator is not null) _generatorAutomationView.Configure(generator);
    }

    protected override void OnHide() => _generatorAutomationView.Cleanup();
}
