namespace Vantor.Implementation;

/// <summary>Released actors, by the class of what they showed last.</summary>
[Unused]
public class PlotPointActorPool
{
    readonly Dictionary<Type, List<PlotPointBaseActor>> _pool = [];

    public void AddActor(PlotPointBaseActor actor)
    {
        if (!_pool.TryGetValue(actor.data.GetType(), out var actors)) _pool[actor.data.GetType()] = actors = [];
        actors.Add(actor);
    }

    /// <summary>Takes out the first that suits, if any does.</summary>
    public PlotPointBaseActor? GetActor(IPlotPointActorData data)
    {
        if (!_pool.TryGetValue(data.GetType(), out var actors) || actors.Find(actor => actor.ShouldReuse(data)) is not { } found) return null;
        actors.Remove(found);
        return found;
    }

    public void Clear() => _pool.Clear();
}
