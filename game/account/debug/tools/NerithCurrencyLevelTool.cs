using Vantor.Tools;

namespace Nerith.Vantor;

/// <summary>Refuses: levels are bought with cards, which the currency tool gives.</summary>
public class NerithCurrencyLevelTool : CanvasDebugTool
{
    protected override void HandleButtonClick() => NerithLog.LogError("User should not be able to access NerithCurrencyLevelTool in non-debug build!");
}
