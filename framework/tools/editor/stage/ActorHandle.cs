/*
 * Set binds the handle to an actor and Clear releases it. While bound, the handle listens to the
 * actor's data event and copies position, rotation, size and layer text from it. Dragging writes
 * to the actor's data and hands that back to the actor, rather than moving the handle directly.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Lies over one actor: dragging it moves the actor, and the pointer on it shows its layer.</summary>
[Unused]
public class ActorHandle : Component, IDataView<PlotPointBaseActor>, IBeginDrag, IDrag, IPointerEnter, IPointerExit
{
    [Data] PlotPointEditor _editor;
    [Data] Button _deleteButton, _editButton, _layerButton;
    [Data] SceneObject _layerTextContainer;
    [Data] Label _layerText;

    PlotPointBaseActor? _actor;
    Vector2 _dragStart;

    public PlotPointBaseActor? actor => _actor;

    protected override void HandleWake()
    {
        _deleteButton.onClick.Add(HandleDeleteClick);
        _editButton.onClick.Add(HandleEditClick);
        _layerButton.onClick.Add(HandleLayerClick);
    }

    public virtual void Set(PlotPointBaseActor datum, int index)
    {
        Object.SetActive(true);
        Follow(datum);
        UpdateHandle();
    }

    public virtual void Clear()
    {
        Object.SetActive(false);
        Follow(null);
    }

    /// <summary>
    /// Unsubscribes before it subscribes, so a handle that is used again listens to one actor only,
    /// and once even if the actor is the same. Null just lets go.
    /// </summary>
    void Follow(PlotPointBaseActor? next)
    {
        _actor?.onBaseActorDataSet -= HandleActorDataSet;
        _actor = next;
        _actor?.onBaseActorDataSet += HandleActorDataSet;
    }

    /// <summary>
    /// Needs an actor, so it runs only after Follow has been given one. It also hides the layer
    /// text until the pointer enters again.
    /// </summary>
    protected virtual void UpdateHandle()
    {
        (Transform.Position, Transform.Rotation) = (new(_actor!.GetPosition(), 0), _actor.Transform.Rotation);
        RectTransform.SizeDelta = _actor.GetDimensions();
        _layerTextContainer.SetActive(false);
        _layerText.Text = _actor.GetLayerText();
    }

    protected virtual void HandleActorDataSet(PlotPointBaseActorData data) => UpdateHandle();
    protected virtual void HandleDeleteClick() => _editor.DeleteActor(_actor!);
    protected virtual void HandleEditClick() => _editor.SelectActor(_actor);

    protected virtual void HandleLayerClick()
    {
        _editor.SelectActor(_actor);
        _layerTextContainer.SetActive(false);
    }

    public void OnPointerEnter(PointerEvent e) => _layerTextContainer.SetActive(true);
    public void OnPointerExit(PointerEvent e) => _layerTextContainer.SetActive(false);

    /// <summary>
    /// The drag is measured from where the actor's data stood at its beginning.
    /// </summary>
    public void OnBeginDrag(PointerEvent e) => _dragStart = ((PlotPointBaseActorData)_actor!.data).position.AsVector2();

    public void OnDrag(PointerEvent e)
    {
        var data = (PlotPointBaseActorData)_actor!.data;
        // Uses the whole way since the press, not the step since the last event, so rounding does
        // not add up. From (100, 50), pressed at (400, 300) and now at (412.4, 295), the actor
        // goes to (112, 45).
        data.SetPosition(Vector2.Round(_dragStart + e.Position - e.PressPosition));
        _actor.Set(data);
    }
}
