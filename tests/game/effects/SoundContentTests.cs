/*
 * Runs SoundCheck twice: over the shipped content, which must give no problem, and over a copy
 * with planted mistakes, which must give the expected sentences. The second run shows that the
 * silence of the first means something. CopySounds supplies the banks and clips that the planted
 * files refer to.
 */
using System.Reflection;

namespace Tests.Effects;

public class SoundContentTests : GameTest
{
    protected override Assembly[] Assemblies => [typeof(MakeDo.ServerClock).Assembly];

    [Fact]
    public void All_that_is_named_exists_and_every_clip_is_played()
    {
        var check = new SoundCheck();
        string[] problems = [.. check.Missing(), .. check.Unplayed().Select(clip => $"nothing plays sound/{clip}")];
        // All problems are joined into the message, so one run shows the whole list.
        Assert.True(problems.Length == 0, string.Join('\n', problems));
    }

    /// <summary>Copies the shipped sounds for a test that writes its own content.</summary>
    internal static void CopySounds(string target)
    {
        var files = new[] { "audio", "effects", "sound" }
            .SelectMany(part => Directory.GetFiles(Path.Combine(ContentOfGame, part), "*", SearchOption.AllDirectories));
        foreach (var file in files)
        {
            // The path below the content folder is kept, since banks and clips are found by it.
            // File.Copy throws on an existing file, so the target must not hold these files yet.
            var copy = Path.Combine(target, Path.GetRelativePath(ContentOfGame, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}

public class SoundCheckTests : GameTest
{
    /// <summary>
    /// A folder of its own, so that the planted files never touch the shipped content.
    /// </summary>
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    [Fact]
    public void Each_mistake_is_told_with_its_place()
    {
        SoundContentTests.CopySounds(ContentFolder);
        File.WriteAllText(Path.Combine(ContentFolder, "effects/Mine.EffectBank.json"), """
            { "effects": [{ "effectName": "Honk",
              "audioEffects": [{ "elementOptions": [{ "effectElement": { "bankName": "Sounds", "soundName": "gose" } }] }] }] }
            """);
        File.WriteAllText(Path.Combine(ContentFolder, "keys.xml"), """
            <scene><node name="Keys">
              <EffectCue><effect bankName="UI" effectName="Tapp"/></EffectCue>
              <EffectCue><effect effectName="Back"/></EffectCue>
              <EffectCue><effect bankName="UI" effectName="Page"/></EffectCue>
            </node></scene>
            """);
        // The files were written after the game had started; the restart makes it read them before
        // the check collects its parts.
        Restart();
        var check = new SoundCheck();
        string[] missing = [.. check.Missing()], unplayed = [.. check.Unplayed()];
        Assert.Contains("keys.xml, line 2: no effect \"Tapp\" in the bank \"UI\"; did you mean \"Tap\"?", missing);
        Assert.Contains("keys.xml, line 3: no bank \"\" for the effect \"Back\"", missing);
        Assert.Contains("effects/Mine.EffectBank.json, line 2: no sound \"gose\" in the bank \"Sounds\"; did you mean \"goose\"?", missing);
        // The cue that should lead to sfx_tap is misspelt, so the clip counts as unplayed, while
        // the correct "Page" leads to sfx_page.
        Assert.Contains("sfx_tap", unplayed);
        Assert.DoesNotContain("sfx_page", unplayed);
    }
}
