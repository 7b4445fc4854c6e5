/*
 * Plays music, ambience and short sounds through the real audio manager and checks what is heard,
 * how loud it is and when it ends. Tests start effects by name, let frames pass, and then compare
 * Playing, the state at this moment, with Heard, the clips begun so far. Where the signal itself
 * matters, a Tape records it and has to be opened before the sound starts.
 */
using Bellhaven.EffectControlSystem;
using Driving;
using Engine.Audio;
using Engine.Core;

namespace Tests.Effects;

public class ChannelTests : EffectTest
{
    /// <summary>
    /// Asked for anew at each use, so no test holds on to a mixer from before a restart.
    /// </summary>
    static AudioMixer Mixer => Assets.Load<AudioMixer>(AudioManager.MixerName)!;

    /// <summary>
    /// Volumes are rounded to one decimal, which hides small timing differences in a fade. A source
    /// at volume 0.0 is still listed as long as it plays.
    /// </summary>
    static string[] Playing => [.. from source in AudioManager.Instance!.GetAll<AudioSource>()
                                   where source.IsPlaying
                                   select $"{source.Clip!.Name} {source.Volume:0.0}"];

    /// <summary>
    /// The cast looks the effect up by its name alone, without a bank.
    /// </summary>
    void Start(string name) => Controller.StartEffect((Effect?)name);

    [Fact]
    public void Music_fades_across_without_a_click_also_while_time_stands_still()
    {
        using var tape = new Tape();
        Clock.Scale = 0;
        Start("WorldMusic");
        Pass(3);
        Start("StoreMusic");
        // A quarter of a second is the middle of the fade, where both tracks stand at half volume.
        // The next 0.35 seconds lead past its end.
        Pass(0.25);
        Assert.Equal(["music_store 0.5", "music_world 0.5"], Playing.Order());
        Pass(0.35);
        Assert.Equal(["music_store 1.0"], Playing);
        // Starting the track that already plays must not begin it again: Heard below still has two
        // names.
        Start("StoreMusic");
        Pass(1);
        AudioManager.Music.Stop();
        Pass(0.2);
        Assert.Equal(["music_world", "music_store"], Heard);
        Assert.Empty(tape.Clicks());
        Assert.InRange(tape.Loudest, -35, -15);
        Assert.True(tape.Level(0.1) < -100);
    }

    /// <summary>
    /// The third start comes 0.1 seconds after the second, in the middle of the fade. The last two
    /// rows go back to the track that is just fading out, and it must end at full volume with no
    /// other beside it.
    /// </summary>
    [Theory]
    [InlineData("WorldAmbience", "RoomsAmbience", "CrewAmbience", "amb_crew 1.0")]
    [InlineData("WorldAmbience", "RoomsAmbience", "WorldAmbience", "amb_world 1.0")]
    [InlineData("WorldMusic", "StoreMusic", "WorldMusic", "music_world 1.0")]
    public void After_quick_changes_the_last_track_plays(string first, string second, string third, string playing)
    {
        Start(first);
        Pass(1);
        Start(second);
        Pass(0.1);
        Start(third);
        Pass(1);
        Assert.Equal([playing], Playing);
    }

    /// <summary>
    /// 5 seconds before the change and 1 after it make 6, and the 3 seconds of other music do not
    /// count. The title music begins again, so it stands at 1.
    /// </summary>
    [Theory, InlineData("WorldMusic", 6), InlineData("StoreMusic", 6), InlineData("TitleMusic", 1)]
    public void Music_that_one_comes_back_to_goes_on_where_it_was(string name, double at)
    {
        Start(name);
        Pass(5);
        Start("RewardMusic");
        Pass(3);
        Start(name);
        Pass(1);
        Assert.Equal(at, AudioManager.Music.CurrentSource.Time, 0.1);
    }

    [Fact]
    public void A_fade_during_a_change_of_tracks_holds()
    {
        Start("WorldAmbience");
        Start("WorldMusic");
        // Both fades are asked for before any frame has passed, while the tracks are still coming
        // in. The tracks' own rise must not overwrite the volumes 0 and 0.8.
        AudioManager.Ambience.CurrentSource.FadeTo(0, 0.5f);
        AudioManager.Music.CurrentSource.FadeTo(0.8f, 0.5f);
        Pass(1);
        Assert.Equal(["amb_world 0.0", "music_world 0.8"], Playing.Order());
    }

    [Fact]
    public void Of_two_queued_tracks_the_first_follows_at_the_end()
    {
        // Without a loop this track comes to an end, which is what lets the queue move on. After
        // 5.4 seconds it is still the one clip begun, and 2 seconds later the first queued track
        // has followed.
        AudioManager.Ambience.Play("leaving", "Ambience", 0, loop: false);
        AudioManager.Ambience.Queue("crew", "Ambience", 1);
        AudioManager.Ambience.Queue("rooms", "Ambience", 1);
        Pass(5.4);
        Assert.Single(Heard);
        Pass(2);
        Assert.Equal(["amb_leaving", "amb_crew"], Heard);
    }

    /// <summary>
    /// -80 decibels is the muted level. The switch for sounds mutes the ambience too, and the music
    /// keeps its own setting.
    /// </summary>
    [Theory]
    [InlineData(false, false, -6, -6, 0)]
    [InlineData(true, false, -80, -6, 0)]
    [InlineData(false, true, -6, -80, -80)]
    public void Both_mutes_survive_a_restart(bool music, bool sounds, int musicDecibels, int ambienceDecibels, int soundDecibels)
    {
        if (music) AudioManager.MusicVolume = AudioManager.MUTE_VOLUME;
        if (sounds) AudioManager.SoundEffectsVolume = AudioManager.AmbientVolume = AudioManager.MUTE_VOLUME;
        Restart();
        // The second restart shows that the first one kept the setting and did not merely read it
        // once.
        Restart();
        Assert.Equal((musicDecibels, ambienceDecibels, soundDecibels), (Of("MusicVolume"), Of("AmbienceVolume"), Of("SoundEffectsVolume")));

        static int Of(string parameter) => (int)Math.Round(Mixer.Get(parameter));
    }

    [Fact]
    public void Twenty_collections_in_a_second_are_not_much_louder_than_one()
    {
        Assert.InRange(Collect(20) - Collect(1), 0, 4.5);

        double Collect(int times)
        {
            using var tape = new Tape();
            // Twenty rounds of 0.05 seconds make the second. The wait after the loop lets the
            // sounds ring out before the loudest point is read.
            for (var i = 0; i < times; i++)
            {
                Start("Collect");
                Start("GetGlint");
                Pass(0.05);
            }
            Pass(1);
            Assert.Empty(tape.Clicks());
            return tape.Loudest;
        }
    }

    [Fact]
    public void Each_of_eight_taps_in_a_second_is_heard()
    {
        // 24 taps at 0.125 seconds are eight a second for three seconds. One tap refused by a
        // limit or a cooldown would make the count fall short.
        for (var i = 0; i < 24; i++)
        {
            Start("Knock");
            Pass(0.125);
        }
        Assert.Equal(24, Heard.Count);
    }

    /// <summary>
    /// Tests the click detector itself, since other tests rely on it finding nothing. The cut comes
    /// after 2 seconds of recording, and the click must be found there.
    /// </summary>
    [Fact]
    public void The_tape_notices_a_cut()
    {
        using var tape = new Tape();
        Start("StoreMusic");
        Pass(2);
        // Without a listener the sound moves on unheard, which leaves a step.
        tape.Dispose();
        Pass(0.3);
        tape.Resume();
        Pass(1);
        Assert.Equal(2, Assert.Single(tape.Clicks()), 0.01);
    }

    [Fact]
    public void A_track_is_let_go_when_it_has_ended_but_for_its_beginning()
    {
        using var tape = new Tape();
        var world = Assets.Load<AudioClip>("sound/music_world")!;
        Start("WorldMusic");
        Pass(1);
        // The size falls to about a tenth once the fade is over. This needs Assets.Load to hand
        // out the same clip that the music plays.
        Assert.InRange(world.UnpackedBytes, 1e6, 2e6);
        Start("StoreMusic");
        Pass(1);
        Assert.InRange(world.UnpackedBytes, 1e5, 2e5);
    }
}
