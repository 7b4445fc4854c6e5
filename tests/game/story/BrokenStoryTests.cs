/*
 * Spoils one piece of text in a copy of the game's content and expects the story rules to complain
 * about it. For each row the test links or copies the content into its data folder, swaps the text
 * in one file, reloads the assets and runs the rules of StoryRules. The row's message must then
 * appear among the problems or the warnings.
 */
using Engine.Core;
using Tests.Content;
using Tests.Content.Rules;

namespace Tests.Story;

/// <summary>Stories with one mistake each: the check must refuse them, and name the place.</summary>
public class BrokenStoryTests : GameTest
{
    const string Key = "stories/chapter-1/EP001_S01_TheKey.story", Claim = "stories/chapter-1/EP001_FTU_Tick.story";
    const string Triggers = "stories/chapter-1/triggers.records.json";

    /// <summary>
    /// The copy is what gets loaded, so the game's own stories stay as they are.
    /// </summary>
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    /// <summary>
    /// A row gives the file, the text to replace, its replacement and part of the expected message.
    /// The first one misspells a set, and the message has to give file, line and column.
    /// </summary>
    [Theory]
    [InlineData(Key, "set galley_cold", "set galley_warm", "EP001_S01_TheKey.story, line 5, column 1: no set \"galley_warm\"")]
    [InlineData(Key, "Pim + tin", "Pim + tim", "no prop \"tim\"")]
    [InlineData(Key, "happy wave", "happy juggle", "Pim has no clip for \"juggle\"")]
    [InlineData(Key, "Pim  | This is the tea", "Odile | This is the tea", "Odile is not on the stage")]
    [InlineData(Key, "Pim  | This is the tea", "Pym | This is the tea", "nobody is called \"Pym\"")]
    [InlineData(Key, "Pim + tin", "Pim + tin; Gus pulses", "nobody on the stage is called \"Gus\"")]
    [InlineData(Key, "Pim + tin", "Pim + tin; tin tinted tin", "tin can't do this: \"tinted tin\"")]
    [InlineData(Key, "; music music_story", "", "a scene begins with music")]
    [InlineData(Key, "liked you best.", "liked you best, by a long way.", "line 2 has 96 characters")]
    [InlineData(Claim, "Goal0", "Goal9", "the hand has no target \"Goal9\"")]
    [InlineData(Claim, "tutorial;", "lean-in;", "EP001_FTU_Tick: it is a LeanIn")]
    [InlineData(Triggers, "mg_goal_1a2", "mg_goal_2a2", "mg_stage001 has no goal \"mg_goal_2a2\"")]
    [InlineData(Triggers, "\"_storySequenceId\": \"EP001_FTU_Tick\"", "\"_storySequenceId\": \"EP001_FTU_Galley\"", "EP001_FTU_Galley: it has 1 triggers")]
    [InlineData(Triggers, "\"latest_EP001_S02_Echoes\", \"_generatorId\": \"mg_generator03\"", "\"latest_EP001_S02_Echoes\", \"_generatorId\": \"mg_generator02\"",
        "EP001_S02_Echoes: EP001_S03_TornLabel may overtake it")]
    [InlineData(Triggers, "Nerith.StageInitialized", "Vantor.Implementation.StageInitialized", "the game never meets this one")]
    public void Is_refused(string file, string right, string wrong, string message)
    {
        LoggedErrors.Expect(", line ");
        // The test only reads the other folders, so it copies just the stories.
        foreach (var folder in Directory.GetDirectories(ContentOfGame).Select(Path.GetFileName).Where(name => name != "stories"))
            Directory.CreateSymbolicLink(Path.Combine(ContentFolder, folder!), Path.Combine(ContentOfGame, folder!));
        // The palette lies beside the folders, and the loop above links folders only.
        File.Copy(Path.Combine(ContentOfGame, "palette.colours"), Path.Combine(ContentFolder, "palette.colours"));
        Directory.CreateDirectory(Path.Combine(ContentFolder, "stories/chapter-1"));
        foreach (var story in Directory.GetFiles(Path.Combine(ContentOfGame, "stories/chapter-1")))
        {
            var name = Path.GetRelativePath(ContentOfGame, story);
            // Replaces each occurrence in the named file. If a story is edited and the text is no
            // longer there, the copy stays whole, no problem is found and the row fails.
            File.WriteAllText(Path.Combine(ContentFolder, name), name == file ? File.ReadAllText(story).Replace(right, wrong) : File.ReadAllText(story));
        }

        // Must wait until the spoilt file is in place, and come before the rules read the content.
        Assets.Reload();
        var book = new RecordBook();
        // Takes every public static method of StoryRules as a rule. Each must accept a RecordBook
        // alone and return content problems, so a public static helper with another signature
        // would break this call.
        var broken = typeof(StoryRules).GetMethods().Where(rule => rule.IsStatic).SelectMany(rule => (IEnumerable<ContentProblem>)rule.Invoke(null, [book])!);
        // Rules may return a problem or have it logged, so both are searched.
        string[] problems = [.. broken.Select(problem => problem.ToString()), .. Warnings];
        // On failure it prints what was found instead, which shows whether the wording changed or
        // the mistake went unseen.
        Assert.True(problems.Any(problem => problem.Contains(message, StringComparison.Ordinal)), string.Join('\n', problems));
    }
}
