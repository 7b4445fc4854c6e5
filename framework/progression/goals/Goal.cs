using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// An objective of a stage's slot or of a track. While active it listens to the entities it is about; once its
/// progress reaches its target it stops listening and waits to be claimed by its owner.
/// </summary>
/// <typeparam name="T">The authored record of this kind of goal.</typeparam>
public abstract class Goal<T>(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IGoal
    where T : class, IGoalData
{
    protected T _goalData;
    protected IGoalSavedData _goalSavedData;
    protected IActionService _actionService;
    protected IEntityResolver _entityResolver;
    ITagService _tagService;
    /// <summary>The entities that the goal listens to, with the listeners there.</summary>
    protected readonly Dictionary<IEntity, ActionListeners> _targets = [];

    public virtual IGoalData goalData => _goalData;
    public virtual IGoalSavedData goalSavedData => _goalSavedData;
    public virtual IActivatableData activatableData => _goalData;
    public virtual double currentProgression => _goalSavedData.progression;
    public virtual double targetProgression => _goalData.amount;
    public virtual double normalizedProgress => _goalSavedData.normalizedProgress;
    public virtual bool canClaim => _goalSavedData.canClaim;
    public virtual bool isActive => _goalSavedData.targetProgression > 0;

    public override void Inject(IResolver resolver)
    {
        _goalData = resolver.Resolve<T>(_staticDataId)!;
        _goalSavedData = resolver.Resolve<IGoalSavedData>(_instanceId)!;
        _actionService = resolver.Resolve<IActionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _tagService = resolver.Resolve<ITagService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        CleanupSubscriptions();
        _goalData = null!;
        _goalSavedData = null!;
        _actionService = null!;
        _entityResolver = null!;
        _tagService = null!;
    }

    public override void Initialize()
    {
        if (_goalData is { amount: <= 0 })
            VantorLog.LogError("the amount from the goal data must be greater or equal 0");
    }

    /// <summary>Adds what the goal wants to hear of an entity.</summary>
    protected abstract void ListenTo(IEntity target, ActionListeners listeners);

    public virtual void Activate()
    {
        // A track activates its goal again with every content: heard twice, each gain would count double.
        CleanupSubscriptions();
        FixTarget();
        if (canClaim)
            VantorLog.Log($"Requirements for newly activated <b>{typeof(IGoal).FullName}: {instanceId}</b> already satisfied");
    }

    public virtual void Deactivate() => CleanupSubscriptions();

    public virtual void Reset()
    {
        Deactivate();
        var reset = _actionService.Get<ResetEntitySavedDataStateAction>();
        reset.Initialize(_goalSavedData);
        _actionService.Dispatch(reset, this);
    }

    /// <summary>The target is worked out once. A saved one stays, also when the authored amount has changed since.</summary>
    protected void FixTarget()
    {
        if (_goalSavedData.targetProgression > 0)
            return;
        var create = _actionService.Get<CreateGoalStateAction>();
        create.Initialize(this);
        _actionService.Dispatch(create, this);
    }

    protected bool HasTags(ITaggedEntity entity, ITagConsumerData wanted) =>
        _tagService.ContainsTargetTags(entity.tagDatas, _tagService.GetTags(wanted.targetTagIds), wanted.targetAll);

    protected void Listen(IEntity target)
    {
        if (_targets.ContainsKey(target))
            return;
        _targets[target] = new(_actionService);
        ListenTo(target, _targets[target]);
    }

    /// <summary>Listens to every eligible entity. Without any, the record asks for what can't be done.</summary>
    protected void ListenToAll<TEntity>(Func<TEntity, bool> isEligible, string errorWithoutAny) where TEntity : class, IEntity
    {
        foreach (var entity in _entityResolver.ResolveAll<TEntity>().Where(isEligible))
            Listen(entity);
        if (_targets.Count == 0)
            VantorLog.LogError($"Goal: {staticDataId} - {errorWithoutAny}");
    }

    protected void StopListening(IEntity target)
    {
        if (_targets.Remove(target, out var listeners))
            listeners.Stop();
    }

    protected virtual void CleanupSubscriptions()
    {
        foreach (var listeners in _targets.Values)
            listeners.Stop();
        _targets.Clear();
    }

    /// <summary>Sets the progress of a goal that measures, such as the units a generator has now.</summary>
    protected virtual void SetProgressGoal(double progression)
    {
        if (progression <= 0)
        {
            VantorLog.Log($"{nameof(progression)}:{progression} passed in {nameof(SetProgressGoal)} is less than and equal to 0.");
            return;
        }
        var action = _actionService.Get<SetGoalProgressStateAction>();
        action.Initialize(this, progression);
        _actionService.Dispatch(action, this);
        if (canClaim)
            CleanupSubscriptions();
    }

    /// <summary>Adds to the progress of a goal that counts.</summary>
    protected virtual void ProgressGoal(double progression)
    {
        if (progression <= 0)
        {
            VantorLog.Log($"{nameof(progression)}:{progression} passed in is less than 0.");
            return;
        }
        if (_actionService == null)
        {
            Log.Error($"Goal.ProgressGoal() failure. _actionService is null. Goal: {GetType().FullName} Progress {progression}");
            return;
        }
        if (_actionService.Get<ProgressGoalStateAction>() is not { } action)
        {
            Log.Error($"Goal.ProgressGoal() failure. progressGoalStateAction is null. Goal: {GetType().FullName} Progress {progression}");
            return;
        }
        action.Initialize(this, progression);
        _actionService.Dispatch(action, this);
        if (canClaim)
            CleanupSubscriptions();
    }
}
