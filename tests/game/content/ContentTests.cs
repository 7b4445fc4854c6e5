/*
 * Runs the content through the file reader, the rules and a few comparisons, and fails with a list
 * of all problems found in that test. The rules are gathered by reflection from their namespace
 * and share one RecordBook per run. Check is also called by ContentCheckTests on broken copies, so
 * it returns its problems and doesn't assert. Most tests hand a lazy sequence to None, which runs
 * it.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Controls;
using Engine.Core;

namespace Tests.Content;

/// <summary>Finds what is wrong with the game's content before a player does.</summary>
public partial class ContentTests : GameTest
{
    /// <summary>
    /// Every public static method declared in a class of that namespace must have this form.
    /// Another signature makes CreateDelegate throw, and then no test of this class can run.
    /// </summary>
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
        // Rules may report the same thing in the same words, so equal lines are merged.
        return [.. rules.SelectMany(rule => rule(book)).Select(problem => problem.ToString()).Distinct()];
    }

    [Fact]
    public void Every_file_can_be_read() => None(ContentCheck.Read(ContentFolder).Select(problem => problem.ToString()));

    [Fact]
    public void Every_preview_can_be_read() =>
        None(Directory.GetFiles(Path.Combine(Root, "tests", "previews"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(ContentCheck.ReadScene).Select(problem => problem.ToString()));

    [Fact]
    public void Every_scene_that_a_paper_prints_can_be_read()
    {
        var printed = Directory.GetFiles(ContentFolder, "*.md", SearchOption.AllDirectories)
            .SelectMany(paper => PrintedScene().Matches(File.ReadAllText(paper))).Select(match => match.Groups[1].Value).ToList();
        // If the pattern stopped matching, the loop would have nothing to check and would pass.
        Assert.NotEmpty(printed);
        // The reader takes a path, so each printed scene is written over the one before it.
        var file = Path.Combine(DataFolder, "printed.xml");
        foreach (var scene in printed)
        {
            File.WriteAllText(file, scene);
            None(ContentCheck.ReadScene(file).Select(problem => problem.ToString()));
        }
    }

    [Fact]
    public void The_art_is_what_its_program_draws()
    {
        var drawn = Path.Combine(DataFolder, "drawn");
        Art.Catalogue.Write(drawn);
        // Goes from the drawn files to the kept ones: a file that is missing or differs is
        // reported, one that the program doesn't draw is not.
        None(from file in Directory.GetFiles(drawn, "*", SearchOption.AllDirectories)
             let name = Path.GetRelativePath(drawn, file)
             let kept = Path.Combine(ContentFolder, name)
             where !File.Exists(kept) || File.ReadAllText(kept) != File.ReadAllText(file)
             select $"{name} is not what tools/art writes: dotnet run --project tools/art -- content");
    }

    [Fact]
    public void The_records_keep_all_rules() => None(Check());

    [Fact]
    public void Each_job_can_be_read_on_its_card()
    {
        const float leastSize = 26;
        Scenes.Load("ui/job");
        Frames();
        // Single throws unless exactly one label has this path, so a changed scene can't slip
        // through.
        var card = Scenes.FindAll<Label>().Single(label => label.Object.PathInScene.EndsWith("Job/Text", StringComparison.Ordinal));
        // A rule of the records asks for missing texts.
        None(from job in new RecordBook().Of<IGoalData>()
             where Terms.Translate(TermOf(job.Data)) is not null
             let size = SizeOf(job.Data)
             where size < leastSize || card.Text.Contains('{')
             select job.Entry.Problem($"\"{card.Text}\" {(size < leastSize ? $"must shrink to size {size:0} to fit on its card" : "has a name in braces that jobs of this kind don't fill")}").ToString());

        static string TermOf(IGoalData job) => "BalanceData/GoalDescription/" + job.id;

        // Leaves the job's text on the shared card. The query above reads card.Text for the same
        // job right after this, before the next job replaces it.
        float SizeOf(IGoalData job)
        {
            Terms.Current = QvTranslation.Get(TermOf(job));
            // Changes Terms.Current in place, so the text must be set before and read after. The
            // goal is a fake with only the job and its amount as target; a name in braces that
            // this doesn't fill stays visible.
            QvTranslation.KeywordReplacementForGoal(Fake.Of<IGoal>(("goalData", job), ("targetProgression", job.amount)));
            card.Text = Terms.Current;
            return card.ShownSize;
        }
    }

    /// <summary>A file tells its mistakes only as it is read, so they are gathered once.</summary>
    static void None(IEnumerable<string> problems)
    {
        var all = string.Join('\n', problems);
        Assert.True(all.Length == 0, all);
    }

    /// <summary>
    /// Stops at the first closing fence, so two scenes in one paper stay apart; Singleline lets the
    /// dot run across line breaks.
    /// </summary>
    [GeneratedRegex("```xml\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex PrintedScene();
}
