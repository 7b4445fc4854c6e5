using System.Reflection;
using Engine.Core;

namespace Tests.Content;

/// <summary>Finds what is wrong with the game's content before a player does.</summary>
public class ContentTests : GameTest
{
    delegate IEnumerable<ContentProblem> Rule(RecordBook book);

    /// <summary>All methods of the classes in "rules".</summary>
    static readonly Rule[] rules = [.. typeof(ContentTests).Assembly.GetTypes()
        .Where(type => type is { Namespace: "Tests.Content.Rules", IsNested: false })
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .Select(method => method.CreateDelegate<Rule>())];

    internal static string[] Check()
    {
        var book = new RecordBook();
        return [.. rules.SelectMany(rule => rule(book)).Select(problem => problem.ToString()).Distinct()];
    }

    [Fact]
    public void Every_file_can_be_read() => Assert.Equal("", string.Join('\n', ContentCheck.Read(ContentFolder)));

    [Fact]
    public void The_records_keep_all_rules() => Assert.Equal("", string.Join('\n', Check()));
}
