namespace Vantor.Framework;

/// <summary>Something a stage, an event or a track switches on and off: a goal, a milestone, a track.</summary>
public interface IActivatable : IEntity, IInjectable
{
    void Activate();
    void Deactivate();
    /// <summary>Switches off and forgets all progress.</summary>
    void Reset();
    bool isActive { get; }
}

public interface IActivatableData : IEntityData, IStaticData
{
}
