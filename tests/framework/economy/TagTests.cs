using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class TagTests : IDisposable
{
    readonly Workshop workshop = new("abc".Select(id => new TagData(id.ToString())));

    public void Dispose() => workshop.Dispose();

    [Theory]
    [InlineData("a b", true, true)]
    [InlineData("a c", false, true)]
    [InlineData("c", false, false)]
    [InlineData("a unknown", false, true)]
    [InlineData("", false, false)]
    public void Tags_a_and_b_match(string wanted, bool all, bool any)
    {
        LoggedErrors.Expect("<b>unknown</b>");
        var service = (TagService)workshop.Get<ITagService>();
        ITagData?[] tags = [new TagData("a"), null, new TagData("b")];
        var ids = wanted.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal((all, any), (service.ContainsTargetTags(tags, ids, true), service.ContainsTargetTags(tags, ids, false)));
        Assert.Equal((all, any), (service.ContainsAllTags(tags, ids), service.ContainsAnyTags(tags, ids)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_wanted_tags_nothing_matches(bool requireAll)
    {
        var service = (TagService)workshop.Get<ITagService>();
        Assert.False(service.ContainsTargetTags([new TagData("a")], (string[]?)null, requireAll));
        Assert.False(service.ContainsTargetTags([new TagData("a")], (ITagData[]?)null, requireAll));
        Assert.Empty(service.GetTaggedEntitiesWithTags<ICurrency>((string[]?)null, requireAll));
    }
}
