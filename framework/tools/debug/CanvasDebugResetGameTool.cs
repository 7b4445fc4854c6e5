using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Starts the game anew; ticked, as a new player.</summary>
public class CanvasDebugResetGameTool : CanvasDebugTool
{
    [Data] Toggle _toggle;
    IStartup _startup;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _startup = resolver.Resolve<IStartup>();
    }

    protected override void HandleButtonClick() => _startup.ResetGame(_toggle.Value);
}
