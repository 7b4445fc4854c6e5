/*
 * Looks up tags, compares sets of tags and finds entities by their tags. Tags match by id, and the
 * overloads mostly lead down to the ContainsTag that takes an id. Overloads with several ids first
 * turn them into tag data through GetTags, and the entity queries use the same comparisons as
 * filters. An empty or null request matches nothing, for "all" as well as for "any". Inject must
 * come before lookups and queries.
 */
namespace Vantor.Implementation;

public class TagService : ITagService, IInjectable
{
    IDataResolver _dataResolver;
    IEntityResolver _entityResolver;

    public virtual void Inject(IResolver resolver)
    {
        _dataResolver = resolver.Resolve<IDataResolver>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);

    /// <summary>
    /// Comparing tag data that is already at hand still works after this, but lookups and queries
    /// need a new Inject.
    /// </summary>
    public virtual void Cleanup()
    {
        _dataResolver = null!;
        _entityResolver = null!;
    }

    public virtual ITagData? GetTag(string id)
    {
        var tag = _dataResolver.Resolve<ITagData>(id);
        // An unknown id is reported, and the caller gets null to deal with.
        if (tag == null) VantorLog.LogException(new TagNotFoundException($"Tag id: {id} not found"));
        return tag;
    }

    /// <summary>
    /// Null ids count as an empty list. Unlike GetTag, this method reports nothing itself for ids
    /// without a tag.
    /// </summary>
    public virtual ITagData?[] GetTags(string[]? ids) => _dataResolver.ResolveAll<ITagData>(ids ?? []);

    public virtual bool ContainsTag(ITagData?[]? tags, ITagData? tagToCheckFor) => ContainsTag(tags, tagToCheckFor?.id);

    // Plain loops: a draw of cards asks for the tags of every currency.
    public virtual bool ContainsTag(ITagData?[]? tags, string? tagIdToCheckFor)
    {
        // Guards the loop below: a null id would otherwise equal the null that tag?.id gives for
        // an empty slot.
        if (tags == null || string.IsNullOrEmpty(tagIdToCheckFor)) return false;
        foreach (var tag in tags)
            if (tag?.id == tagIdToCheckFor) return true;
        return false;
    }

    /// <summary>
    /// With tags a and b, a request for a and b holds and one for a and c fails. A null entry in
    /// the request fails it too, as it has no id to find.
    /// </summary>
    public virtual bool ContainsAllTags(ITagData?[]? tags, ITagData?[]? tagsToCheckFor)
    {
        foreach (var tag in tagsToCheckFor ?? [])
            if (!ContainsTag(tags, tag)) return false;
        // No tag was missing, but an empty request gets here as well and must not count as
        // fulfilled.
        return tagsToCheckFor is { Length: > 0 };
    }

    /// <summary>
    /// Resolves the ids at every call; in a loop, resolve them once and use the overload for tag
    /// data.
    /// </summary>
    public virtual bool ContainsAllTags(ITagData?[]? tags, string[]? tagIdsToCheckFor) => ContainsAllTags(tags, GetTags(tagIdsToCheckFor));

    /// <summary>
    /// A null entry in the request can't match, but doesn't stop the others from matching.
    /// </summary>
    public virtual bool ContainsAnyTags(ITagData?[]? tags, ITagData?[]? tagsToCheckFor) =>
        tagsToCheckFor != null && Array.Exists(tagsToCheckFor, tag => ContainsTag(tags, tag));

    public virtual bool ContainsAnyTags(ITagData?[]? tags, string[]? tagIdsToCheckFor) => ContainsAnyTags(tags, GetTags(tagIdsToCheckFor));

    public virtual bool ContainsTargetTags(ITagData?[]? tags, ITagData?[]? tagsToCheckFor, bool requireAll) =>
        requireAll ? ContainsAllTags(tags, tagsToCheckFor) : ContainsAnyTags(tags, tagsToCheckFor);

    public virtual bool ContainsTargetTags(ITagData?[]? tags, string[]? tagIdsToCheckFor, bool requireAll) =>
        ContainsTargetTags(tags, GetTags(tagIdsToCheckFor), requireAll);

    public virtual T[] GetTaggedEntitiesWithTag<T>(ITagData? tagToCheckFor) where T : class, ITaggedEntity =>
        GetTaggedEntitiesWithTag<T>(tagToCheckFor?.id);

    /// <summary>
    /// A null or empty id gives an empty result, not the untagged entities.
    /// </summary>
    public virtual T[] GetTaggedEntitiesWithTag<T>(string? tagToCheckFor) where T : class, ITaggedEntity =>
        _entityResolver.ResolveAll<T>(entity => ContainsTag(entity.tagDatas, tagToCheckFor));

    public virtual T[] GetTaggedEntitiesWithAllTags<T>(ITagData?[]? tagsToCheckFor) where T : class, ITaggedEntity =>
        _entityResolver.ResolveAll<T>(entity => ContainsAllTags(entity.tagDatas, tagsToCheckFor));

    /// <summary>
    /// The ids are resolved once, ahead of the query, and not again for each entity.
    /// </summary>
    public virtual T[] GetTaggedEntitiesWithAllTags<T>(string[]? tagIdsToCheckFor) where T : class, ITaggedEntity =>
        GetTaggedEntitiesWithAllTags<T>(GetTags(tagIdsToCheckFor));

    public virtual T[] GetTaggedEntitiesWithAnyTags<T>(ITagData?[]? tagsToCheckFor) where T : class, ITaggedEntity =>
        _entityResolver.ResolveAll<T>(entity => ContainsAnyTags(entity.tagDatas, tagsToCheckFor));

    public virtual T[] GetTaggedEntitiesWithAnyTags<T>(string[]? tagIdsToCheckFor) where T : class, ITaggedEntity =>
        GetTaggedEntitiesWithAnyTags<T>(GetTags(tagIdsToCheckFor));

    /// <summary>
    /// With tags a and b requested, an entity that has only a is found when requireAll is false and
    /// left out when it is true.
    /// </summary>
    public virtual T[] GetTaggedEntitiesWithTags<T>(ITagData?[]? tagsToCheckFor, bool requireAll) where T : class, ITaggedEntity =>
        requireAll ? GetTaggedEntitiesWithAllTags<T>(tagsToCheckFor) : GetTaggedEntitiesWithAnyTags<T>(tagsToCheckFor);

    public virtual T[] GetTaggedEntitiesWithTags<T>(string[]? tagIdsToCheckFor, bool requireAll) where T : class, ITaggedEntity =>
        GetTaggedEntitiesWithTags<T>(GetTags(tagIdsToCheckFor), requireAll);
}
