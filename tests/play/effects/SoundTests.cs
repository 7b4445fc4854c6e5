/*
 * Checks which tracks sound at which moment, how loud they are, and that changes between them
 * leave no clicks. Channels turns the playing audio sources into a short text such as "music_world
 * 0.8, amb_world 1.0", which the tests compare after letting the game run long enough for a fade.
 * Where the sources alone do not tell enough, a Tape measures the mixed sound. Panels made by Bare
 * stand in the panel manager only for their class, so no real screen has to open.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;

namespace Tests.Effects;

public class SoundTests : PlayTest
{
    /// <summary>The tracks that can be heard on the two channels, and how loud.</summary>
    static string Channels => string.Join(", ", from source in AudioManager.Instance!.GetAll<AudioSource>()
                                                where source.IsPlaying && source.Volume > 0
                                                orderby source.Clip!.Name descending
                                                select $"{source.Clip!.Name} {source.Volume:0.0}");

    /// <summary>Makes a component that never wakes: only its class counts here.</summary>
    static T Bare<T>() where T : Component, new() => new SceneObject { Active = false }.Add<T>();

    [Fact]
    public void The_title_music_lasts_through_every_load_and_gives_way_to_the_worlds()
    {
        Game.StartAt();
        Assert.Equal("music_title", Game.Heard.First(clip => clip.StartsWith("music")));
        // Other clips may come before music_world, but a second start of music_title during a load
        // would make two and fail.
        Assert.Single(Game.Heard.TakeWhile(clip => clip != "music_world"), "music_title");
        Game.Play(1);
        Assert.Matches("^music_world (0.8|1.0), amb_world 1.0$", Channels);
        Game.SkipTo("mg_stage002");
        Game.ClearScreen();
        Game.Play(1);
        Assert.Matches("^music_world (0.8|1.0), amb_world 1.0$", Channels);
    }

    [Fact]
    public void The_opening_story_has_only_its_own_music_and_hands_over_to_the_world()
    {
        Game.Start();
        using var tape = new Tape();
        Game.Play(3);
        Assert.IsType<StorySequencePanel>(Game.TopPanel);
        Assert.Contains("music_story", Game.Heard);
        // The tape has a level here although Channels is empty, so the story's music does not come
        // from a source that Channels lists.
        Assert.Equal("", Channels);
        Assert.InRange(tape.Level(1), -50, -20);

        AudioManager.MusicVolume = AudioManager.MUTE_VOLUME;
        Game.Play(0.5);
        // The measured 0.3 seconds are shorter than the 0.5 played since the mute, which leaves
        // the change of volume itself out.
        Assert.True(tape.Level(0.3) < -100);
        AudioManager.MusicVolume = AudioManager.DEFAULT_MUSIC_VOLUME;

        Game.ClearScreen();
        Game.Play(2);
        Assert.Matches("^music_world .*, amb_world", Channels);
        Assert.Superset(new HashSet<string> { "sfx_bubble", "amb_title" }, Game.Heard.ToHashSet());
        Assert.Empty(tape.Clicks());
        Assert.True(tape.Peak < -3 && tape.MostBytes < 60e6, $"{tape.Peak} dB, {tape.MostBytes} bytes");
    }

    [Fact]
    public void The_banks_of_the_bundle_take_over_from_the_built_in_ones()
    {
        Game.StartAt();
        Assert.NotNull(EffectManager.GetEffect("UI", "Tap"));
        // Compares by reference, because both banks go by the name UI; a bank with equal contents
        // from the bundle still passes.
        Assert.NotSame(Assets.Load<EffectBank>("effects/UI"), EffectManager.effectBanks["UI"]);
    }

    [Fact]
    public void Music_and_ambience_follow_the_panel_on_top_without_a_click()
    {
        Game.StartAt();
        Game.Play(1);
        using var tape = new Tape();
        var panels = PanelManager.Instance!;
        (IPanel Panel, string Heard)[] cases =
        [
            (Bare<QuitPanel>(), "music_world 0.5, amb_world 0.5"),
            (Bare<StorePanel>(), "music_store 1.0"),
            (Bare<RewardsPanel>(), "music_reward 1.0"),
            (Bare<GeneratorCollectionPanel>(), "amb_rooms 1.0"),
            (Bare<EpisodeTitlePanel>(), "amb_title 1.0"),
            (Bare<EndEpisodePanel>(), "amb_leaving 1.0"),
            (Bare<MiniGamePanel>(), "amb_world 0.5"),
            (Bare<StorySequencePanel>(), ""),
        ];
        // Each panel is taken away again and the plain world mix awaited before the next one
        // comes, so a track left hanging fails in the case that caused it. The 60 frames give the
        // fades time to finish.
        foreach (var (panel, heard) in cases)
        {
            panels.ShowPanelInternal(panel);
            Game.Frames(60);
            Assert.Equal(heard, Channels);
            panels.RemoveActivePanel(panel);
            Game.Frames(60);
            Assert.Equal("music_world 0.8, amb_world 1.0", Channels);
        }
        Assert.Empty(tape.Clicks());
        Assert.True(tape.Peak < -3 && tape.MostBytes < 60e6, $"{tape.Peak} dB, {tape.MostBytes} bytes");
    }

    [Fact]
    public void A_room_is_heard_by_its_level_and_nearness_but_not_under_the_store_an_ad_or_the_mute()
    {
        Game.StartAt();
        // The inactive parent keeps the copy asleep until its mixer names and clips are set;
        // making the parent active below is what wakes it. Waking it earlier would start it with
        // the prefab's own values.
        var room = EngineObject.Clone(Assets.Load<SceneObject>("world/room-sound")!, new SceneObject { Active = false });
        var (fader, loop) = (room.Get<GeneratorAudioFader>()!, room.Get<GeneratorAmbientAudio>()!);
        fader.generatorMixerGroupName = fader.generatorMixerParameter = "room_10";
        loop.ambientContainer = Assets.Load<AmbientContainer>("audio/rooms/room_10");
        room.Parent!.Active = true;
        fader.SetBoughtState(true);
        // Music and ambience are silenced first, so that the tape holds little but the room and
        // its level can be measured.
        AudioManager.MusicVolume = AudioManager.MUTE_VOLUME;
        AudioManager.Ambience.Stop();
        Game.Play(1);
        using var tape = new Tape();

        var full = Level(7, away: 0);
        Assert.InRange(full, -50, -30);
        // In amplitude, 5.2 dB less is about 0.55 of the full sound and 20 dB less is a tenth.
        // Level 5 can be held against full, which was measured at level 7, because both are
        // equally loud, as the check after the ad shows.
        Assert.Equal(full - 5.2, Level(1, away: 0), 0.3);
        Assert.Equal(full - 20, Level(5, away: 2.5f), 0.3);
        Assert.True(Level(5, away: -5) < -100);

        QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, "", null, null, null, null);
        Assert.True(Level(5, away: 0) < -100);
        Game.Escape();
        Game.Play(1);
        Assert.Equal(full, Level(5, away: 0), 0.3);

        var store = Bare<StorePanel>();
        PanelManager.Instance!.ShowPanelInternal(store);
        Assert.True(Level(5, away: 0) < -100);
        // The mute is set while the store still covers the room. Once the store is gone only the
        // mute can keep the room silent, since the room came back by itself after the ad.
        AudioManager.SoundEffectsVolume = AudioManager.AmbientVolume = AudioManager.MUTE_VOLUME;
        PanelManager.Instance.RemoveActivePanel(store);
        Assert.True(Level(5, away: 0) < -100);

        double Level(int level, float away)
        {
            // The room's resting place is 1.75 below the camera: away 0 gives -1.75, away 2.5
            // gives 0.75 above it, and away -5 gives 6.75 below.
            room.Transform.Position = Camera.Main!.Transform.Position + new Vector3(0, away - 1.75f, 0);
            loop.SetAmbientClip(level);
            Game.Play(1);
            return tape.Level(0.8);
        }
    }

    [Fact]
    public void Every_key_has_a_sound_and_a_controller_to_play_it()
    {
        Game.StartAt();
        // Takes the kept scene as well as the active one, and inactive keys too, so keys on closed
        // panels are checked without opening them.
        var keys = Scenes.Active.Roots.Concat(Scenes.Kept.Roots).SelectMany(root => root.InChildren<PushButton>(inactive: true));
        string[] mute = [.. from key in keys
                            where key.clickSound is { effectName.Length: > 0 } && !key.CheckForEffectController()
                            select $"{key.Object.Parent?.Name}/{key.Name}"];
        Assert.True(mute.Length == 0, $"Put an <EffectController/> on the root above {string.Join(", ", mute)}.");
        // The goose greets by itself; the others are backdrops, or no keys to the player.
        Assert.Equal(["Choices/Elsewhere", "Goose/Key", "NapOver/Asleep", "Papers/HiddenKey", "Ring/Track"],
            keys.Where(key => key is { clickSound: not { effectName.Length: > 0 }, lockedSound: not { effectName.Length: > 0 } }).Select(key => $"{key.Object.Parent?.Name}/{key.Name}").Distinct().Order());
    }
}
