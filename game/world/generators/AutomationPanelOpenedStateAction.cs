namespace Nerith;

/// <summary>The player looks at what it takes to automate a generator. Stories wait for it; it saves nothing.</summary>
public class AutomationPanelOpenedStateAction : BaseAction, IStateAction
{
    string generatorId = "";

    public string GeneratorId => generatorId;

    public void Setup(string generatorId) => this.generatorId = generatorId;

    public void Inject(IResolver resolver) { }
    public void Apply() { }
    public override void ResetAction() => generatorId = "";
}
