/*
 * Holds the common life of a condition that activates a plot point, with its data record and the
 * asset that wraps the record. The record creates the condition with its own id; Inject then
 * resolves the services and looks the record up by that id. Subscribe, left to subclasses,
 * registers listeners through Listen, and a subclass calls FireConditionMet to hand itself to the
 * plot point service. Unsubscribe stops the listeners, and Cleanup also lets go of the services
 * and the record, so Inject has to come before any further use.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Listens for one kind of event and tells the service once it is the one that its record means.</summary>
/// <remarks>Without its record it is never met.</remarks>
public abstract class BasePlotPointActivationCondition<T>(string staticDataId) : IPlotPointActivationCondition
    where T : BasePlotPointActivationConditionData
{
    protected readonly string _staticDataId = staticDataId;
    protected IActionService _actionService;
    protected IPlotPointService _plotPointService;
    protected T? _plotPointActivationConditionData;
    /// <summary>
    /// Null while nothing is listened for; the first Listen creates it with _actionService, so
    /// Inject has to run before Subscribe.
    /// </summary>
    ActionListeners? _listeners;

    public virtual string staticDataId => _staticDataId;
    public virtual IPlotPointActivationConditionData? plotPointActivationConditionData => _plotPointActivationConditionData;

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _plotPointService = resolver.Resolve<IPlotPointService>();
        _plotPointActivationConditionData = resolver.Resolve<T>(_staticDataId);
    }

    protected virtual void FireConditionMet()
    {
        if (_plotPointActivationConditionData != null) _plotPointService.ActivatePlotPoint(this);
    }

    public abstract void Subscribe();

    /// <summary>For <see cref="Subscribe"/>: what the condition hears of until <see cref="Unsubscribe"/>.</summary>
    protected void Listen<TAction>(Action<TAction> listener) where TAction : class, IAction => (_listeners ??= new(_actionService)).On(listener);

    public virtual void Unsubscribe()
    {
        // Clearing the field lets a later Subscribe start a new set of listeners, and makes a
        // second Unsubscribe do nothing.
        _listeners?.Stop();
        _listeners = null;
    }

    public virtual void Cleanup()
    {
        // Comes first so that an override of Unsubscribe still finds the services and the record.
        Unsubscribe();
        _actionService = null!;
        _plotPointService = null!;
        _plotPointActivationConditionData = null;
    }
}

public abstract class BasePlotPointActivationConditionData : IPlotPointActivationConditionData
{
    [Data] protected string _id = "";

    protected BasePlotPointActivationConditionData() { }
    protected BasePlotPointActivationConditionData(string id) => _id = id;

    public virtual string id => _id;
    public abstract IPlotPointActivationCondition CreateCondition();
}

public abstract class BasePlotPointActivationConditionDataAsset : DataAsset, IPlotPointActivationConditionDataAsset
{
    public abstract string id { get; }
    public abstract IPlotPointActivationConditionData data { get; }
    public virtual IPlotPointData plotPointData => data;
    public string name => Name;
}

public abstract class PlotPointActivationConditionDataAsset<T> : BasePlotPointActivationConditionDataAsset where T : BasePlotPointActivationConditionData
{
    /// <summary>
    /// Both id and data read through this field, so it has to be filled before either is asked for.
    /// </summary>
    [Data] protected T _data;

    public override string id => _data.id;
    public override IPlotPointActivationConditionData data => _data;
}
