namespace Vantor.Framework;

/// <summary>An empty or absent list of wanted tags never matches.</summary>
public interface ITagService : IService
{
    ITagData? GetTag(string id);
    /// <summary>Gives an entry for each id; null where there is no such tag.</summary>
    ITagData?[] GetTags(string[]? ids);
    bool ContainsTargetTags(ITagData?[]? tags, ITagData?[]? tagsToCheckFor, bool requireAll);
    bool ContainsTag(ITagData?[]? tags, string? tagIdToCheckFor);
    bool ContainsAllTags(ITagData?[]? tags, string[]? tagIdsToCheckFor);
    bool ContainsAnyTags(ITagData?[]? tags, ITagData?[]? tagsToCheckFor);
    bool ContainsAnyTags(ITagData?[]? tags, string[]? tagIdsToCheckFor);
    T[] GetTaggedEntitiesWithTag<T>(string? tagToCheckFor) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithTags<T>(ITagData?[]? tagsToCheckFor, bool requireAll) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithAllTags<T>(string[]? tagIdsToCheckFor) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithAnyTags<T>(string[]? tagIdsToCheckFor) where T : class, ITaggedEntity;
}
