using Engine.Core;

namespace Nerith;

/// <summary>Scenes may name it, and it does nothing: currencies are given by the currency tool.</summary>
[Unused]
public class DebugAddCurrencyButtonHelper : Component
{
    public double mainCurrencyToAdd;

    public DebugPanel? _debugPanel { get; private set; }

    protected override void HandleWake() => _debugPanel = InParents<DebugPanel>();

    public void AddCurrency() { }
}
