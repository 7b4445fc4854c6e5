using Vantor.Tools;

namespace Nerith.Vantor;

/// <summary>Offers the currencies that are listed in its scene.</summary>
[Unused]
public class NerithDebugCurrencyTool : CanvasDebugCurrencyTool
{
    protected override void OnVantorInitialized(VantorInitializedAction action) { }
}
