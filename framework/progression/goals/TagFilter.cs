namespace Vantor.Implementation;

static class TagFilter
{
    /// <summary>Whether an entity carries the tags that a record aims at.</summary>
    public static bool Matches(this ITagService tagService, ITaggedEntity entity, ITagConsumerData filter) =>
        tagService.ContainsTargetTags(entity.tagDatas, tagService.GetTags(filter.targetTagIds), filter.targetAll);
}
