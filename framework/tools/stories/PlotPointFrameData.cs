/*
 * Holds what one frame of a story shows and triggers: scenery, a pan position, actors and the ids
 * of actions. Actors are kept in one list for each kind, and AddActor and DeleteActor choose the
 * list by class. Readers get them joined into one array through actors. The asset class wraps such
 * a frame and starts it with a fresh id.
 */
using System.Numerics;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A picture of a sequence: scenery, actors, and what happens.</summary>
[Unused]
public class PlotPointFrameData : IPlotPointFrameData
{
    [Data] string _id = "";
    [Data] SceneObject? _sceneryPrefab;
    [Data] Vector2 _panPosition;
    [Data, GuidReference(typeof(IPlotPointActionData))] string[] _actionIds = [];
    [Data] List<PlotPointImageActorData> _imageActorData = [];
    [Data] List<PlotPointTextActorData> _textActorData = [];
    [Data] List<PlotPointSpeechBubbleActorData> _speechBubbleActorData = [];

    public PlotPointFrameData() { }

    public PlotPointFrameData(PlotPointFrameData source)
    {
        // The copy is a frame of its own and needs its own id, since records are found by class
        // and id.
        _id = Guid.NewGuid().ToString();
        _sceneryPrefab = source._sceneryPrefab;
        _panPosition = source._panPosition;
        _actionIds = [.. source._actionIds];
        // Actors are cloned one by one, so moving one in the copy leaves the source as it is. The
        // scenery prefab is shared.
        _imageActorData = CloneActors(source._imageActorData);
        _textActorData = CloneActors(source._textActorData);
        _speechBubbleActorData = CloneActors(source._speechBubbleActorData);
    }

    public virtual string id => _id;
    public virtual SceneObject? sceneryPrefab => _sceneryPrefab;
    public virtual Vector2 panPosition => _panPosition;
    public virtual string[] actionIds => _actionIds;
    /// <summary>
    /// Built anew at each read, so changes to the array do not reach the frame; use AddActor and
    /// DeleteActor.
    /// </summary>
    public virtual IPlotPointActorData[] actors => CombineActors();

    public static PlotPointFrameData Create() => new() { _id = Guid.NewGuid().ToString() };

    public virtual void SetId(string id) => _id = id;
    public virtual void SetScenery(SceneObject? sceneryPrefab) => _sceneryPrefab = sceneryPrefab;
    public virtual void SetPanPosition(Vector2 panPosition) => _panPosition = panPosition;

    /// <summary>
    /// Null or an actor of another class matches no branch and is passed over without a word.
    /// </summary>
    public virtual void AddActor(IPlotPointActorData? actorData)
    {
        if (actorData is PlotPointImageActorData image) _imageActorData.Add(image);
        else if (actorData is PlotPointTextActorData text) _textActorData.Add(text);
        else if (actorData is PlotPointSpeechBubbleActorData bubble) _speechBubbleActorData.Add(bubble);
    }

    public virtual void DeleteActor(IPlotPointActorData? actorData)
    {
        // Remove finds the very object that was added; a clone with equal values is not found and
        // nothing changes.
        if (actorData is PlotPointImageActorData image) _imageActorData.Remove(image);
        else if (actorData is PlotPointTextActorData text) _textActorData.Remove(text);
        else if (actorData is PlotPointSpeechBubbleActorData bubble) _speechBubbleActorData.Remove(bubble);
    }

    /// <summary>
    /// Inserts before index: x at 1 in a, b gives a, x, b. An index equal to the length appends;
    /// one outside 0 to the length throws.
    /// </summary>
    public virtual void AddAction(string actionId, int index) => _actionIds = [.. _actionIds[..index], actionId, .. _actionIds[index..]];
    public virtual void ClearActions() => _actionIds = [];

    public virtual void ClearActors()
    {
        _imageActorData.Clear();
        _textActorData.Clear();
        _speechBubbleActorData.Clear();
    }

    /// <summary>
    /// The order is images, texts, bubbles, whatever the order in which they were added.
    /// </summary>
    protected virtual IPlotPointActorData[] CombineActors() => [.. _imageActorData, .. _textActorData, .. _speechBubbleActorData];
    /// <summary>
    /// Clone returns the interface, so each copy is cast back to the class of its list.
    /// </summary>
    protected static List<T> CloneActors<T>(List<T> source) where T : IPlotPointActorData => [.. source.Select(actor => (T)actor.Clone())];
}

[Unused]
public class PlotPointFrameDataAsset : PlotPointDataAsset<PlotPointFrameData, IPlotPointFrameData>, IPlotPointFrameDataAsset
{
    public PlotPointFrameDataAsset() => _data = PlotPointFrameData.Create();
}
