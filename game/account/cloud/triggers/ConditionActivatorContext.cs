namespace Nerith.CloudSaves.ConditionActivators;

/// <param name="SaveAction">The kind of save to ask for.</param>
public record ConditionActivatorContext(Action? SaveAction, IActionService ActionService);
