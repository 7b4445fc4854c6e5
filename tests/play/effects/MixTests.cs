/*
 * Plays two stages for minutes of game time, buying and collecting in every room, while a Tape
 * records the sound, then judges the recording as a whole. Peak, level, memory, clicks and the
 * clips heard all come from that one tape, which must therefore exist before the first key is
 * pressed.
 */
using Tests.World;

namespace Tests.Effects;

public class MixTests : WorldTest
{
    /// <summary>Writes the recording to the folder that PICTURES names, if it is set.</summary>
    [Theory]
    [Trait("Length", "Long")]
    [InlineData("mg_stage001", 300)]
    [InlineData("mg_stage003", 110)]
    public void Busy_play_neither_clips_nor_clicks(string stage, double seconds)
    {
        Game.StartAt(stage);
        using var tape = new Tape();
        // The length is checked only between full rounds of the rooms, so the tape can run over by
        // nearly a round.
        while (tape.Seconds < seconds)
            foreach (var room in Rooms)
            {
                // Pays this room's price in advance, so that want of glints does not keep its Buy
                // key shut.
                Game.Gain(Glints, room.Entity.costToBuy);
                foreach (var key in new[] { "Buy", "Collect" })
                    if (Key(room, key) is { IsActive: true, Interactable: true }) Press(room, key);
                if (Game.TopPanel is not null) Game.ClearScreen();
                Game.Play(0.3);
            }

        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder) tape.Write(Path.Combine(folder, $"{stage}.wav"));
        var measures = $"peak {tape.Peak:0.0} dB, level {tape.Level(seconds):0.0} dB, {tape.MostBytes / 1e6:0} MB unpacked";
        TestContext.Current.TestOutputHelper!.WriteLine($"{measures}; {string.Join(", ", tape.Heard.CountBy(clip => clip))}");
        Assert.True(tape.Peak < -1 && tape.Level(seconds) > -28.5 && tape.MostBytes < 60e6, measures);
        Assert.Empty(tape.Clicks());
        Assert.Superset(new HashSet<string> { "sfx_room_open", "sfx_mark", "sfx_get_glint", "room_01" }, tape.Heard.ToHashSet());
    }
}
