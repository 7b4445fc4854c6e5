/*
 * Opens a saved or new sequence as working copies, shows it in the player and changes those copies
 * in place. HandleFirstFrame loads the saved records and gives the player the editor's own data
 * provider, so both find the same copies by id. NewSequence and LoadSequence end in Edit, which
 * hands the sequence to the player. Changes to a frame go through ChangeFrame into ChangeSequence,
 * which reloads the player afterwards. The files change only in SaveSequence and DeleteSequence.
 */
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public delegate void ActorSelectedHandler(PlotPointBaseActor actor);

/// <summary>Edits working copies of a sequence and its frames. After each change its player loads them anew.</summary>
public partial class PlotPointEditor : Component
{
    /// <summary>
    /// An actor type that is missing here keeps the layer it was constructed with.
    /// </summary>
    static readonly Dictionary<Type, PlotPointLayer> _actorDataLayerDict = new()
    {
        [typeof(PlotPointImageActorData)] = PlotPointLayer.Midground,
        [typeof(PlotPointSpeechBubbleActorData)] = PlotPointLayer.Foreground,
        [typeof(PlotPointTextActorData)] = PlotPointLayer.Foreground,
    };

    [Data] EditorPlotPointController _controller;
    /// <summary>Null takes the listener beside the editor.</summary>
    [Data] IEngineEventListener? _engineEventListener;
    [Data] ContextController _contextController;
    [Data] string _sceneryDirectory = "";
    /// <summary>Pattern for the ids of frames, with "{sequence}" and "{index}".</summary>
    [Data] string _frameFormat = "";
    [Data] int _framePadding;

    readonly PlotPointEditorDataProvider _dataProvider = new();
    PlotPointBaseActor? _selectedActor;

    public event ActorSelectedHandler? onActorSelected;

    public IPlotPointController controller => _controller;
    public IEngineEventListener engineEventListener => _engineEventListener ??= Get<IEngineEventListener>()!;
    public virtual int framePadding => _framePadding;
    public virtual PlotPointEditorDataProvider dataProvider => _dataProvider;
    public virtual PlotPointBaseActor? selectedActor => _selectedActor;

    /// <summary>
    /// Needs an active sequence. ChangeSequence checks for one first; a direct caller of
    /// ReloadSequence must have loaded one.
    /// </summary>
    PlotPointSequenceData Sequence => (PlotPointSequenceData)_controller.activeSequence!;

    protected override void HandleFirstFrame()
    {
        VantorLog.RegisterLogger(new ExceptionLogger());
        LoadSavedRecords();
        _controller.Initialize(engineEventListener, _dataProvider);
    }

    public virtual void NewSequence()
    {
        var sequence = PlotPointSequenceData.Create();
        var frame = PlotPointFrameData.Create();
        sequence.SetId("");
        sequence.AddFrame(frame.id, 0);
        // The frame must be in the provider before Edit, because the sequence holds only its id.
        _dataProvider.AddWorkingData<IPlotPointFrameData>(frame);
        Edit(sequence, 0);
    }

    public virtual void LoadSequence(IPlotPointSequenceData sequence, int frameIndex)
    {
        // Copies that were changed and not saved bear the ids of the saved frames.
        if (_dataProvider.GetAllBaseData<IPlotPointSequenceData>().Contains(sequence))
            foreach (var id in sequence.frameIds) _dataProvider.RemoveWorkingData<IPlotPointFrameData>(id);
        Edit(CloneSequence((PlotPointSequenceData)sequence, sequence.id), frameIndex);
    }

    void Edit(PlotPointSequenceData sequence, int frameIndex)
    {
        _controller.LoadSequence(sequence, frameIndex);
        _contextController.defaultContext = ContextType.Edit;
        sequenceSavePath = _dataProvider.HasAsset<IPlotPointSequenceDataAsset>(sequence.id) ? PathOf(sequence.id) : "";
    }

    /// <summary>
    /// Keeps the index in range after a deletion: with the last of three frames shown and deleted,
    /// Min(2, 1) shows frame 1.
    /// </summary>
    public virtual void ReloadSequence() => _controller.LoadSequence(Sequence, Math.Min(_controller.currentFrameIndex, Sequence.frameIds.Length - 1));

    /// <summary>
    /// Stores the copy as working data, where it replaces a copy of the same id. CopyOf stores
    /// nothing, which SaveSequence relies on until its files are written.
    /// </summary>
    public virtual PlotPointFrameData CloneFrame(PlotPointFrameData source, string id)
    {
        var copy = CopyOf(source, id);
        _dataProvider.AddWorkingData<IPlotPointFrameData>(copy);
        return copy;
    }

    static PlotPointFrameData CopyOf(PlotPointFrameData source, string id)
    {
        var copy = new PlotPointFrameData(source);
        copy.SetId(id);
        return copy;
    }

    public virtual PlotPointSequenceData CloneSequence(PlotPointSequenceData source, string id)
    {
        var copy = new PlotPointSequenceData(source);
        copy.SetId(id);
        // GetData returns a finished array before the first copy is stored, so copies that take
        // the ids of their sources don't disturb the reading. The new ids follow the place of each
        // frame, whatever the old ones were.
        copy.SetFrames([.. _dataProvider.GetData<IPlotPointFrameData>(source.frameIds).Select((frame, i) => CloneFrame((PlotPointFrameData)frame, FrameId(id, i)).id)]);
        return copy;
    }

    /// <summary>
    /// With the format "{sequence}_{index}" and a padding of 3, frame 7 of "intro" becomes
    /// "intro_007". An index longer than the padding isn't cut.
    /// </summary>
    string FrameId(string sequenceId, int index) => _frameFormat.Replace("{sequence}", sequenceId).Replace("{index}", $"{index}".PadLeft(_framePadding, '0'));

    /// <summary>
    /// A new Guid keeps the copy from replacing a working frame that has a numbered id;
    /// SaveSequence numbers the frames afresh. The copy goes right after its source.
    /// </summary>
    public virtual void CopyFrame(int index) =>
        ChangeSequence(sequence => sequence.AddFrame(CloneFrame(_controller.frames[index], $"{Guid.NewGuid()}").id, index + 1));

    public virtual void DeleteFrame(int index) => ChangeSequence(sequence => sequence.DeleteFrame(index));
    public virtual void ShiftFrameLeft(int index) => ChangeSequence(sequence => sequence.DecrementFrameOrder(index));
    public virtual void ShiftFrameRight(int index) => ChangeSequence(sequence => sequence.IncrementFrameOrder(index));

    public virtual SceneObject[] GetAllSceneryPrefabs() => Assets.LoadAll<SceneObject>(_sceneryDirectory);
    public virtual void SwapScenery(SceneObject template) => ChangeFrame(frame => frame.SetScenery(template));

    /// <summary>In the middle of what is in view.</summary>
    public virtual void AddActor<T>() where T : PlotPointBaseActorData, new() => ChangeFrame(frame =>
    {
        var actor = new T();
        // The position is the pan with its sign turned: at a pan of (30, 0) the actor starts at
        // (-30, 0).
        actor.SetPosition(-_controller.panPosition);
        if (_actorDataLayerDict.TryGetValue(typeof(T), out var layer)) actor.SetLayerValues(layer, actor.layerOffset);
        frame.AddActor(actor);
    });

    public virtual void DeleteActor(IPlotPointActor actor) => ChangeFrame(frame => frame.DeleteActor(actor.data));
    public virtual void ClearActors() => ChangeFrame(frame => frame.ClearActors());
    public virtual void AddAction(IPlotPointActionData action) => ChangeFrame(frame => frame.AddAction(action.id, frame.actionIds.Length));
    public virtual void ClearActions() => ChangeFrame(frame => frame.ClearActions());

    void ChangeFrame(Action<PlotPointFrameData> change) => ChangeSequence(_ => change(_controller.frames[_controller.currentFrameIndex]));

    /// <summary>
    /// Does nothing without an active sequence. The reload comes last so that the player takes in
    /// the changed records, and it leaves the player paused.
    /// </summary>
    void ChangeSequence(Action<PlotPointSequenceData> change)
    {
        if (_controller.activeSequence is null) return;
        change(Sequence);
        ReloadSequence();
    }

    public virtual void SelectActor(PlotPointBaseActor? actor)
    {
        if (actor != null) onActorSelected?.Invoke(_selectedActor = actor);
    }
}
