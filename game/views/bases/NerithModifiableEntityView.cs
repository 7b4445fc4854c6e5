/*
 * Collects the modifiers that act on its entity while the view loads, and can write them to the
 * log as text. FindEntities fills _modifiers from the modifier service, and CleanupEntities
 * empties the array again. HandleInfoButtonClick builds the text through BuildBody, which puts the
 * id first and the modifiers after it; a subclass can override the whole or either part.
 */
using System.Text;
using Engine.Core;

namespace Nerith;

/// <summary>Shows an entity whose values are changed by modifiers, and knows those modifiers.</summary>
public abstract class NerithModifiableEntityView<T> : NerithEntityView<T> where T : class, IEntity, IModifiable
{
    /// <summary>
    /// When false, the service is not asked, _modifiers stays empty and the description is built
    /// from an empty list.
    /// </summary>
    [Data] protected bool retrieveModifiables = true;
    /// <summary>Cards with one of these tags count as the entity's crew.</summary>
    [Data] protected string[] _targetCurrencyTags = [];

    protected ITagService _tagService;
    protected IDataResolver _dataResolver;
    protected IModifierService _modifierService;
    protected IModifier[] _modifiers = [];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _dataResolver = resolver.Resolve<IDataResolver>();
        _modifierService = resolver.Resolve<IModifierService>();
        _tagService = resolver.Resolve<ITagService>();
    }

    protected override void FindEntities()
    {
        if (retrieveModifiables) _modifiers = _modifierService.GetModifiersAffectingModifiable(Entity);
    }

    protected override void CleanupEntities() => _modifiers = [];

    /// <summary>For developers: the description goes to the log.</summary>
    public virtual void HandleInfoButtonClick()
    {
        // Needs a bound view, since Entity throws without one.
        var text = new StringBuilder($"{Entity.GetType().Name} Details:\n");
        BuildBody(text);
        Log.Info(text.ToString());
    }

    protected virtual void BuildBody(StringBuilder text)
    {
        BuildBodyId(text);
        BuildBodyModifiableInfo(text);
    }

    protected virtual void BuildBodyId(StringBuilder text) => text.Append("id: " + Entity.staticDataId + " \n\n");

    protected virtual void BuildBodyModifiableInfo(StringBuilder text) =>
        text.AppendCards(Entity, _modifiers, _targetCurrencyTags, _tagService, _dataResolver);
}
