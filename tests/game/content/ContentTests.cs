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

    protected override Assembly[] Assemblies => [typeof(MakeDo.ServerClock).Assembly];

    internal static string[] Check()
    {
        var book = new RecordBook();
        return [.. rules.SelectMany(rule => rule(book)).Select(problem => problem.ToString()).Distinct()];
    }

    [Fact]
    public void Every_file_can_be_read() => None(ContentCheck.Read(ContentFolder).Select(problem => problem.ToString()));

    [Fact]
    public void The_records_keep_all_rules() => None(Check());

    static void None(IEnumerable<string> problems) => Assert.True(!problems.Any(), string.Join('\n', problems));
}
