using Engine.Core;

namespace Engine.Controls;

/// <summary>Stands on a text that comes into sight later than its panel: until it has been readable for a look, no key of the panel takes a press.</summary>
public sealed class ReadFirst : Component
{
    internal bool IsReadable => this == null || Object.ActiveInScene && Get<CanvasGroup>() is not { Alpha: < 0.5f };
}
