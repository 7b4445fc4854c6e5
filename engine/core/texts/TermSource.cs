namespace Engine.Core;

/// <summary>Adds tables to the texts of the game, also from a prototype that is only loaded.</summary>
[Unused]
public sealed class TermSource : Component
{
    public TermTable[] tables = [];

    protected override void HandleWake() => Terms.Add(this);
}
