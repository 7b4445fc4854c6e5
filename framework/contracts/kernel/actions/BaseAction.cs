/*
 * Gives actions their reusable form: a list of types to be dispatched as, data set by the
 * dispatcher, and a reset that empties the action for its next use. The entity classes keep one
 * reference in EntityAction, and each typed property below it reads and writes that same
 * reference. A reset that overrides the one in EntityAction has to call it, or the entity stays
 * referenced.
 */
namespace Vantor.Framework;

/// <summary>Base of the pooled actions. An action is dispatched as itself unless its constructor names more types.</summary>
public abstract class BaseAction : IAction
{
    protected Type[] _typesToDispatchAs;

    /// <summary>
    /// GetType is the runtime class, so a subclass without its own list is dispatched as itself and
    /// under none of its bases. A subclass constructor runs after this one and can replace the
    /// array.
    /// </summary>
    protected BaseAction() => _typesToDispatchAs = [GetType()];

    public Type[] typesToDispatchAs => _typesToDispatchAs;

    public virtual void ResetAction() { }
}

/// <summary>Something about one entity. The bases below only show it as what it is.</summary>
public abstract class EntityAction : BaseAction
{
    public IEntity entity { get; set; }

    public override void ResetAction() => entity = null!;
}

public abstract class BaseCollectorAction : EntityAction
{
    /// <summary>
    /// The cast gives null when the entity is of another kind or was reset, despite the non-null
    /// type.
    /// </summary>
    public IBaseCollectorEntity baseCollectorEntity { get => (entity as IBaseCollectorEntity)!; set => entity = value; }
}

public abstract class ContentAction : EntityAction
{
    public IContent content { get => (entity as IContent)!; set => entity = value; }
}

public abstract class CurrencyAction : EntityAction
{
    public ICurrency currency { get => (entity as ICurrency)!; set => entity = value; }
}

public abstract class GoalAction : EntityAction
{
    public IGoal goal { get => (entity as IGoal)!; set => entity = value; }
    /// <summary>Every dispatcher sets it; a reset leaves it.</summary>
    public int Slot { get; set; }
}

public abstract class MilestoneAction : EntityAction
{
    public IMilestone milestone { get => (entity as IMilestone)!; set => entity = value; }
}

public abstract class RewardAction : EntityAction
{
    public IReward reward { get => (entity as IReward)!; set => entity = value; }
}

public abstract class StageAction : EntityAction
{
    public IStage stage { get => (entity as IStage)!; set => entity = value; }
}

public abstract class TimedActivatableAction : EntityAction
{
    public ITimedActivatable timedActivatable { get => (entity as ITimedActivatable)!; set => entity = value; }
}

public abstract class TrackAction : EntityAction
{
    public ITrack track { get => (entity as ITrack)!; set => entity = value; }
}

public abstract class TradeAction : EntityAction
{
    public ITrade trade { get => (entity as ITrade)!; set => entity = value; }
}
