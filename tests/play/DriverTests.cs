/*
 * Starts a scene with a single key in a small driver of its own and checks which clicks reach that
 * key, why others are refused, and what a restart still lets the scene write. A test calls Open
 * first, which builds and starts the bench. From then on Diary appends a word per event to a file
 * in the data folder, and Written reads the words back for the assertions.
 */
using Engine;
using Engine.Core;

namespace Tests;

/// <summary>A play-through proves nothing unless its clicks fail where a player's would.</summary>
public sealed class DriverTests : IDisposable
{
    public sealed class Diary : Component
    {
        protected override void HandleQuit() => Write("quit");
        protected override void HandleDestroy() => Write("destroyed");
        public void Write(string word) => File.AppendAllText(Path.Combine(App.DataFolder, "diary.txt"), word + " ");
    }

    sealed class Bench(string scene) : Driver
    {
        public override bool IsLoaded => true;

        protected override HostOptions Options
        {
            get
            {
                // Reading the options is what puts the scene on disk, so the file is there before
                // the host looks for its first scene.
                var file = Path.Combine(DataFolder, "bench.xml");
                File.WriteAllText(file, scene);
                return new() { ContentFolder = ContentFolder, DataFolder = DataFolder, Assemblies = [typeof(Diary).Assembly], FirstScene = file };
            }
        }
    }

    Bench bench;

    /// <summary>
    /// The first two are attributes pasted into the tags of the key and its button. The last is a
    /// whole node that follows the key, which is how the lid comes to lie over it.
    /// </summary>
    void Open(string key = "", string button = "", string beside = "")
    {
        bench = new Bench($"""
            <scene>
              <node name="Screen" id="screen"><Canvas/><Diary/>
                <node name="Key" size="200 80" {key}>
                  <Image/><Button onClick="#screen.Write(pressed)" {button}/>
                  <node name="Text" inset="0"><Label/><LocalisedText term="UI/QuitPanel/Stay"/></node>
                </node>
                {beside}
              </node>
            </scene>
            """);
        bench.Start();
    }

    /// <summary>
    /// Throws if nothing was written, since the file comes into being with its first word.
    /// </summary>
    string Written => File.ReadAllText(Path.Combine(bench.DataFolder, "diary.txt")).Trim();

    [Theory]
    [InlineData("Screen/Key")]
    [InlineData("Diary/Text")]
    [InlineData("UI/QuitPanel/Stay")]
    [InlineData("Stay up")]
    public void A_key_is_found_by_path_term_or_text(string what)
    {
        Open();
        bench.Click(what);
        Assert.Equal("pressed", Written);
    }

    [Theory]
    [InlineData("active=\"false\"", "", "", "nowhere to be seen")]
    [InlineData("", "canInteract=\"false\"", "", "switched off")]
    [InlineData("pos=\"700 0\"", "", "", "outside the screen")]
    [InlineData("", "", "<node name=\"Lid\" size=\"40 40\"><Image/></node>", "covered by Screen/Lid")]
    public void A_key_that_no_player_could_press_fails(string key, string button, string beside, string why)
    {
        Open(key, button, beside);
        Assert.Contains(why, Assert.Throws<StuckException>(() => bench.Click("Key")).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false, "pressed quit destroyed")]
    [InlineData(true, "pressed")]
    public void A_killed_program_writes_nothing_more(bool kill, string written)
    {
        Open();
        bench.Click("Key");
        bench.Restart(TimeSpan.FromHours(2), kill);
        Assert.Equal(written, Written);
        // The 0.01 hours on top leave 36 seconds for the start and the click.
        Assert.InRange(Clock.UtcNow - Driver.FirstDay, TimeSpan.FromHours(2), TimeSpan.FromHours(2.01));
    }

    public void Dispose() => bench.Dispose();
}
