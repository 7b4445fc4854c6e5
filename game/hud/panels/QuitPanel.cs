using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Asks before the game ends.</summary>
public class QuitPanel : Panel, IQuitPanel, IInjectable
{
    public PushButton? confirmButton;
    [Data] LocalisedText? body;

    /// <summary>Null in a scene without a game.</summary>
    IGeneratorService? _generatorService;

    public void Inject(IResolver resolver) => _generatorService = resolver.CanResolve<IGeneratorService>() ? resolver.Resolve<IGeneratorService>() : null;

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton?.onClickActions.Add(Utils.QuitApplication);
    }

    protected override void Deinitialise()
    {
        confirmButton?.onClickActions.Remove(Utils.QuitApplication);
        base.Deinitialise();
    }

    // Only an entrusted room works by itself.
    protected override void OnShow() => body?.Term = _generatorService?.HasActiveAutomatedGenerator() == true ? "UI/QuitPanel/Body" : "UI/QuitPanel/BodyAlone";
}
