/*
 * Holds the id of a story action's data and leaves it to subclasses to build the running action,
 * which gets the controller and the update source at creation.
 */
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public abstract class BasePlotPointActionData : IPlotPointActionData
{
    [Data] protected string _id = "";

    protected BasePlotPointActionData() { }
    protected BasePlotPointActionData(string id) => _id = id;

    public virtual string id => _id;
    public abstract IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay);
}

[Unused]
public abstract class BasePlotPointActionDataAsset<T> : PlotPointDataAsset<T, IPlotPointActionData>, IPlotPointActionDataAsset where T : BasePlotPointActionData;
