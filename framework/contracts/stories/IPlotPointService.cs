namespace Vantor.Framework;

/// <summary>Waits for the events of a stage and starts the stories that belong to them.</summary>
public interface IPlotPointService : IService
{
    void LoadPlotPoints();
    /// <summary>Called by a condition that has been met.</summary>
    void ActivatePlotPoint(IPlotPointActivationCondition activationCondition);
}

/// <summary>Listens for one event while it is subscribed.</summary>
public interface IPlotPointActivationCondition : IInjectable
{
    string staticDataId { get; }
    void Subscribe();
    void Unsubscribe();
    void Cleanup();
}

/// <summary>The records of the stories that are loaded now.</summary>
public interface IPlotPointDataProvider
{
    void AddData(IPlotPointData data);
    /// <summary>Null, after logging it, for a record that isn't there.</summary>
    T? GetData<T>(string id) where T : class, IPlotPointData;
    /// <summary>All of them, in order, or none.</summary>
    T[] GetData<T>(string[] ids) where T : class, IPlotPointData;
    T[] GetAllData<T>() where T : class, IPlotPointData;
    void Cleanup();
}
