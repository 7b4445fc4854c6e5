/*
 * Gives views of modifiable entities an info button that opens a dialog about the modifiers at
 * work on them. FindEntities gathers the modifiers once per binding, and a click builds the text
 * from that list through BuildBody. Subclasses can override the parts of the text, but one that
 * overrides OnInject, HandleWake, FindEntities or CleanupEntities has to call the base for the
 * button to keep working.
 */
using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>A view of something that cards change; its info button tells which ones do.</summary>
[Unused]
public abstract class CanvasModifiableEntityView<TModifiable> : CanvasEntityView<TModifiable> where TModifiable : class, IModifiable, IEntity
{
    [Data] protected Button? _infoButton;
    /// <summary>Shows the details; without a dialog there are none to see.</summary>
    [Data] protected CanvasGenericDialog? _genericDialog;
    /// <summary>The dialog tells only of cards with one of these tags.</summary>
    [Data] string[] _targetCurrencyTags = [];

    protected ITagService _tagService;
    protected IDataResolver _dataResolver;
    protected IModifierService _modifierService;
    IModifier[] _modifiers = [];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _dataResolver = resolver.Resolve<IDataResolver>();
        _modifierService = resolver.Resolve<IModifierService>();
        _tagService = resolver.Resolve<ITagService>();
    }

    protected override void HandleWake() => _infoButton?.onClick.Add(HandleInfoButtonClick);

    protected override void FindEntities()
    {
        _infoButton?.CanInteract = _genericDialog is not null;
        // The lookup is skipped without a dialog, as its result is read nowhere but in the
        // dialog's text.
        if (_genericDialog is not null) _modifiers = _modifierService.GetModifiersAffectingModifiable(Entity);
    }

    protected override void CleanupEntities() => _modifiers = [];

    protected virtual void HandleInfoButtonClick()
    {
        // The click handler stays attached between bindings, so a click may come with no entity.
        if (_entity is null) return;
        var body = new StringBuilder();
        BuildBody(body);
        // The dialog can be taken as present, because FindEntities makes the button unusable
        // without one.
        _genericDialog!.Show(CanvasGenericDialog.DialogId.Modifier, $"{_entity.GetType().Name} Details:", body.ToString(), "Okay");
    }

    protected virtual void BuildBody(StringBuilder body)
    {
        BuildBodyId(body);
        BuildBodyModifiableInfo(body);
    }

    protected virtual void BuildBodyId(StringBuilder body) => body.Append($"id: {Entity.staticDataId} \n\n");

    protected virtual void BuildBodyModifiableInfo(StringBuilder body) =>
        body.AppendCards(Entity, _modifiers, _targetCurrencyTags, _tagService, _dataResolver);
}
