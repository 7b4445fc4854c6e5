/*
 * Makes the sets and actors of a script ahead of time and arranges them for each frame. BuildSets
 * and BuildActors first clear what they made before, then fill a dictionary, keyed by set template
 * and by actor ID. SetStageToFrame shows the frame's set, turns the camera and hands out the built
 * actors in the order of the blocking. It makes nothing new, so a frame can show just what was
 * built.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>The sets and actors made for one script, and which of them a frame shows.</summary>
public class StoryStage
{
    /// <summary>
    /// The instances of one actor ID. A frame takes them from the front of the list, and the rest
    /// are switched off.
    /// </summary>
    class ActorInstanceData
    {
        public readonly List<IActor> actorInstances = [];
        /// <summary>How many of the actors the present frame has placed.</summary>
        public int numUsed;
    }

    readonly Dictionary<string, ActorInstanceData> _actors = [];
    /// <summary>The sets that were built, by their templates.</summary>
    readonly Dictionary<IStorySequenceSet, IStorySequenceSet> _sets = [];
    IStorySequenceSet? _currentSet;

    public IStorySequenceSet? CurrentSet => _currentSet;
    /// <summary>
    /// Counts the distinct IDs: two instances of one ID count once.
    /// </summary>
    public int ActorCount => _actors.Count;
    public IEnumerable<IStorySequenceSet> Sets => _sets.Values;
    public IEnumerable<IActor> Actors => _actors.Values.SelectMany(made => made.actorInstances);

    /// <summary>An actor has taken its place for the frame.</summary>
    public event Action<IActor, IStorySequenceBlockingData>? Placed;

    public bool Has(IStorySequenceSet template) => _sets.ContainsKey(template);
    public IActor? FindActor(string id, int index) => _actors.GetValueOrDefault(id)?.actorInstances.ElementAtOrDefault(index);

    public void BuildSets(IStorySequenceScript? script)
    {
        ClearSets();
        // Frames that name the same template share one built set.
        foreach (var frame in script?.Frames ?? [])
            if (frame.Set is { } template && !Has(template) && template.Instantiate() is { } set)
            {
                set.Init();
                set.Transform.Position = Vector3.Zero;
                _sets[template] = set;
            }
    }

    public void BuildActors(IStorySequenceScript? script)
    {
        ClearActors();
        foreach (var (data, count) in script?.RequiredActorCounts ?? [])
        {
            var made = new ActorInstanceData();
            if (!_actors.TryAdd(data.ID, made)) throw new InvalidOperationException($"Multiple IActorData's found with same name: {data.ID}");
            // An instance that can't be made is logged and left out, so the list may be shorter
            // than the count.
            for (var i = 0; i < count; i++)
                if (data.Instantiate() is { } actor) made.actorInstances.Add(actor);
                else Log.Error($"The actor {data.ID} of {script!.Name} has no template.");
        }
    }

    /// <summary>Null, with all left as it stands, for a frame without a set.</summary>
    public IStorySequenceSet? SetStageToFrame(IStorySequenceFrame frame, Camera? camera)
    {
        // Comes before the set is looked up, so a frame without a set also ends the moves still
        // running.
        _currentSet?.CompleteActorMovementAndCameraAnimation();
        // The move that the callback waited for was cut short, and a later one must not end another frame.
        _currentSet?.CallOnNextMovementComplete(null);
        if (frame.Set is null || !_sets.TryGetValue(frame.Set, out var set)) return null;

        SetCurrentSet(set);
        if (frame.CameraAngleData is { } angle) set.SetCameraAngle(camera, angle);
        if (camera != null && frame.CameraAnimationData is { HasTarget: true } move) set.AnimateCamera(camera, move);
        PlaceActorsForFrame(frame);
        return set;
    }

    void SetCurrentSet(IStorySequenceSet set)
    {
        if (set == _currentSet) return;
        _currentSet = set;
        foreach (var other in _sets.Values) other.SetVisible(other == set);
    }

    void PlaceActorsForFrame(IStorySequenceFrame frame)
    {
        // Without this, the second frame would look behind the instances that the first one took.
        foreach (var made in _actors.Values) made.numUsed = 0;
        // The count goes up for each blocking with a known ID. With two instances built, the first
        // two blockings of that ID get 0 and 1, and a third gets null and is passed over.
        foreach (var blocking in frame.Blocking)
            if (blocking.Actor is { } data && _actors.TryGetValue(data.ID, out var made) && made.actorInstances.ElementAtOrDefault(made.numUsed++) is { } placed)
            {
                placed.ApplyBlocking(blocking);
                // Holders come before what they hold.
                placed.Transform.Get<HeldThing>()?.GiveTo(blocking.Holder is { } holder ? FindActor(holder, 0) as SkeletalActor : null);
                Placed?.Invoke(placed, blocking);
            }
        // With three built and one used, instances 1 and 2 go dark here.
        foreach (var actor in _actors.Values.SelectMany(made => made.actorInstances.Skip(made.numUsed))) actor.Transform.Object.SetActive(false);
    }

    public void Clear()
    {
        ClearActors();
        ClearSets();
    }

    void ClearActors()
    {
        // Actors reads the dictionary as it is walked, so the instances must be destroyed before
        // it is emptied.
        foreach (var actor in Actors) actor.Destroy();
        _actors.Clear();
    }

    void ClearSets()
    {
        // Sets that are no longer alive are just forgotten.
        foreach (var set in _sets.Values.Where(set => set.IsAlive()))
        {
            set.CompleteActorMovementAndCameraAnimation();
            set.SetVisible(false);
            EngineObject.Destroy(set.Transform.Object);
        }
        _sets.Clear();
        // SetStageToFrame turns to the current set first of all, and would otherwise reach a
        // destroyed one.
        _currentSet = null;
    }
}
