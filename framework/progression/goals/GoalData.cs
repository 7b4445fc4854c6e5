/*
 * Carries the id, amount and reward that the kinds of goal share, and makes the two objects a
 * running goal needs: the entity and its saved data. The entity finds its way back to the record
 * by the record's id, and to the saved data by its own instance id. The asset classes wrap one
 * record and pass on its id.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The authored part that every kind of goal shares.</summary>
public abstract class GoalData : IGoalData
{
    [Data, ReadOnly] protected string _id = "";
    /// <summary>How much is asked for; what it counts depends on the kind. Seconds for the dynamic kinds.</summary>
    [Data] protected double _amount;
    [Data, GuidReference(typeof(IRewardData))] protected string _rewardId = "";

    protected GoalData() { }

    protected GoalData(string id, string rewardId, int targetAmount) : this(id, rewardId, (double)targetAmount)
    {
    }

    /// <summary>
    /// An amount of 0 or less is reported under the concrete kind's name. A goal with such an
    /// amount could not become active through it, since being active means having a target above 0.
    /// </summary>
    protected GoalData(string id, string rewardId, double targetAmount)
    {
        _id = id;
        _rewardId = rewardId;
        _amount = targetAmount;
        if (targetAmount <= 0)
            VantorLog.LogException(new InvalidGoalDataException(this, "Invalid amount for " + GetType().Name));
    }

    public virtual string id => _id;
    public virtual double amount => _amount;
    public virtual string rewardId => _rewardId;
    public virtual bool isContentSpecific => true;

    /// <summary>
    /// Implementations pass _id on as the entity's static data id, which Goal.Inject uses to
    /// resolve this record again.
    /// </summary>
    public abstract IEntity CreateEntity(string instanceId);

    /// <summary>
    /// New saved data has a target of 0, so the goal counts as inactive until its first activation
    /// fixes one.
    /// </summary>
    public virtual ISavedData CreateSavedData(string savedId) => new GoalSavedData(savedId);
}

public abstract class GoalDataAsset : DataAsset, IGoalDataAsset<IGoalData>
{
    public abstract string id { get; }
    public abstract IGoalData data { get; }
}

public abstract class GoalDataAsset<T> : GoalDataAsset where T : GoalData
{
    /// <summary>
    /// Both id and data read from here, so it must be set before either is used.
    /// </summary>
    [Data] protected T _data;

    public override string id => _data.id;
    public override IGoalData data => _data;
}
