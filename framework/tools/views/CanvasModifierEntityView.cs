/*
 * Gives views of modifiers an info button that opens a dialog listing what the modifier changes.
 * FindEntities reads the modifier's data and resolves a group for each entry, and a click pairs
 * the two arrays again to build the text. Both arrays live as long as the binding and are emptied
 * together.
 */
using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>A view of something that changes production; its info button tells what it changes.</summary>
[Unused]
public abstract class CanvasModifierEntityView<TModifier> : CanvasEntityView<TModifier> where TModifier : class, IModifier, IEntity
{
    [Data] protected Button? _infoButton;
    /// <summary>Shows the details; without a dialog there are none to see.</summary>
    [Data] protected CanvasGenericDialog? _genericDialog;

    protected IDataResolver _dataResolver;
    IModifierData[] _modifierDatas = [];
    IModifierGroupData?[] _modifierGroupDatas = [];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _dataResolver = resolver.Resolve<IDataResolver>();
    }

    protected override void HandleWake() => _infoButton?.onClick.Add(HandleInfoButtonClick);

    protected override void FindEntities()
    {
        _infoButton?.CanInteract = _genericDialog is not null;
        if (_genericDialog is not null)
        {
            _modifierDatas = Entity.modifierDataCollection.modifierDatas;
            // ConvertAll keeps length and order, so the group at index 2 belongs to the data at
            // index 2. A group that isn't found leaves a null in its place, and the pairs stay
            // aligned.
            _modifierGroupDatas = Array.ConvertAll(_modifierDatas, data => _dataResolver.Resolve<IModifierGroupData>(data.modifierGroupId));
        }
    }

    protected override void CleanupEntities()
    {
        // This replaces the field and leaves the entity's own array untouched.
        _modifierDatas = [];
        _modifierGroupDatas = [];
    }

    protected virtual void HandleInfoButtonClick()
    {
        if (_entity is null) return;
        var body = new StringBuilder($"Id: {_entity.modifierDataCollection.id}\n");
        // Zip pairs by position, so both arrays have to be changed together.
        foreach (var (data, group) in _modifierDatas.Zip(_modifierGroupDatas))
            body.Append($"\nModifies: {(data.affectAll ? "all" : data.modifiableId)} \n").AppendModifier(_entity, data, group);
        _genericDialog!.Show(CanvasGenericDialog.DialogId.Modifier, "Modifier Details:", body.ToString(), "Okay");
    }
}
