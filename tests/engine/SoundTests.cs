/*
 * Tests sound by calling Sound.Mix directly, so that each test decides how many samples are asked
 * for and can check the floats that come back. The constructor writes a mixer and two wave files
 * into the content folder, reloads the assets and makes the source that the tests share. Wave adds
 * further clips, which can be loaded only after another Assets.Reload. Play waits for a clip's
 * samples before it starts the source, and Heard then mixes a stretch and gives its last frame.
 * Frames moves the engine's clock instead, which matters where sounds end without a device and
 * where volumes or positions change.
 */
using System.Text;
using Engine.Audio;
using Engine.Core;

namespace Tests;

public class SoundTests : ContentTest
{
    const int Rate = Sound.Rate;

    readonly AudioSource source;

    public SoundTests()
    {
        Write(("all.AudioMixer.json", """
            {"groups":[{"path":"Master","parameter":"MasterVolume"},{"path":"Master/Music","parameter":"MusicVolume","volume":-6}]}
            """));
        // The left side rises from 0 to 8000, the right one stays at 16000.
        Wave("ramp.wav", Rate * 12 / 10, 2, i => i % 2 == 0 ? i / 2 * 8000 / (Rate * 12 / 10) : 16000);
        Wave("tone.wav", Rate / 2, 1, _ => 16384);
        Assets.Reload();
        source = new SceneObject("Source").Add<AudioSource>();
    }

    /// <summary>
    /// Writes a wave file of 16-bit samples with the plain 44-byte header. The function gets a
    /// running index over all channels, not a frame number: in a file of two channels, index 6 is
    /// the left sample of frame 3 and index 7 the right one.
    /// </summary>
    void Wave(string name, int frames, int channels, Func<int, int> sample)
    {
        using var file = new BinaryWriter(File.Create(Path.Combine(ContentFolder, name)));
        var size = frames * channels * 2;
        file.Write(Encoding.ASCII.GetBytes("RIFF"));
        // The RIFF size leaves out the first 8 bytes of the file, so it is the other 36 bytes of
        // the header and the data.
        file.Write(36 + size);
        file.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        // The format block is 16 bytes long, and the 1 after it says that the samples are plain
        // PCM.
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write(Encoding.ASCII.GetBytes("data"));
        file.Write(size);
        for (var i = 0; i < frames * channels; i++) file.Write((short)sample(i));
    }

    /// <summary>Plays from its beginning what lies in the content, once it is unpacked.</summary>
    void Play(string clip)
    {
        // Samples stay null until the clip is unpacked, which does not happen on this thread,
        // hence the wait of at most ten seconds.
        source.Clip = Assets.Load<AudioClip>(clip)!;
        Assert.True(SpinWait.SpinUntil(() => source.Clip.Samples is not null, 10_000));
        source.Play();
    }

    /// <summary>
    /// Mixes the given time in one piece and returns only its last left and right sample. The
    /// default of 0.02 seconds is long enough for the fade at a start or stop to be over, so what
    /// is returned is the settled loudness.
    /// </summary>
    static (float Left, float Right) Heard(double seconds = 0.02)
    {
        var part = new float[(int)(seconds * Rate) * 2];
        Sound.Mix(part);
        return (part[^2], part[^1]);
    }

    [Fact]
    public void A_long_clip_that_was_prepared_starts_before_the_rest_is_unpacked()
    {
        // 16384 of 32768 is a loudness of 0.5, which the assertions below look for.
        Wave("long.wav", Rate * 20, 1, _ => 16384);
        Assets.Reload();
        var clip = source.Clip = Assets.Load<AudioClip>("long")!;
        clip.Prepare();
        Assert.True(SpinWait.SpinUntil(() => clip.Beginning!.UpTo(Rate * 3 / 4) is not null, 10_000));
        // One second of one channel takes Rate * 2 bytes, while the whole clip would take twenty
        // times as much. The lower bound of 1 shows that something is held at all.
        Assert.InRange(clip.UnpackedBytes, 1, Rate * 2);

        // Whether or not the worker has begun by now, the very first piece is heard, and so is what follows the beginning.
        source.Play();
        Assert.Equal(0.5, Heard().Left, 0.001);
        Assert.True(SpinWait.SpinUntil(() => Sound.IsReadyFor(2 * Rate), 10_000));
        Assert.Equal(0.5, Heard(2).Left, 0.001);
        // The source has moved on by exactly what was mixed: 0.02 seconds first and then 2.
        Assert.Equal(2.02, source.Time, 0.001);

        source.Stop();
        // The stopped sound is mixed to its end and a frame follows; only then is the memory down
        // to the beginning again.
        Heard();
        Frames(1, 0.01);
        Assert.InRange(clip.UnpackedBytes, 1, Rate * 2);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    [InlineData(2, 11)]
    public void Music_is_heard_sample_for_sample_through_its_loops_while_only_seconds_of_it_are_held(int channels, int fromSecond)
    {
        // The odd 37 frames keep the end of the clip off the whole seconds, so each loop falls
        // inside a mixed part and shifts all that follows.
        const int frames = Rate * 16 + 37;
        // Louder samples would be held down.
        static int Sample(int i) => i % 15013;
        Wave("music.wav", frames, channels, Sample);
        Assets.Reload();
        var clip = source.Clip = Assets.Load<AudioClip>("music")!;
        (source.Loop, source.Time) = (true, fromSecond);
        source.Play();

        var part = new float[2 * Rate];
        // Forty seconds pass the end of the 16-second clip twice, from either starting point.
        for (var second = fromSecond; second < 40; second++)
        {
            // Mixing runs far faster than real time, so the test lets the unpacking get a second
            // ahead before it takes that second.
            Assert.True(SpinWait.SpinUntil(() => Sound.IsReadyFor(Rate), 10_000));
            Sound.Mix(part);
            // The first moment is faded in.
            for (var i = second == fromSecond ? Rate : 0; i < part.Length; i++)
                if (part[i] * 32768 != Sample((second * Rate + i / 2) % frames * channels + i % channels)) Assert.Fail($"Sample {i} of second {second} is wrong.");
        }
        // The bound is in bytes, and a sample has two, so at most half of the clip may be held.
        Assert.InRange(clip.UnpackedBytes, 1, frames * channels);
    }

    [Fact]
    public void Without_a_device_a_sound_ends_when_its_time_is_over()
    {
        source.Clip = Assets.Load<AudioClip>("ramp");
        Assert.Equal(1.2f, source.Clip!.Length);
        source.Play();
        // Nothing is mixed here; the frames alone carry the time on. Eleven of them reach 1.1 of
        // 1.2 seconds, and the next one, of 0.101, passes the end.
        Frames(11, 0.1);
        Assert.True(source.IsPlaying);
        Assert.Equal(1.1, source.Time, 0.001);
        Frames(1, 0.101);
        Assert.False(source.IsPlaying);
        Assert.NotNull(source.Clip);
        Assert.Equal(0, source.Time);

        source.Loop = true;
        source.Play();
        Frames(20, 0.1);
        // Two seconds in a loop of 1.2 leave 0.8.
        Assert.Equal(0.8, source.Time, 0.001);
        source.Pause();
        Frames(5);
        Assert.Equal((false, 0.8f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        // Play does nothing on an inactive object.
        source.Object.SetActive(false);
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Clips_are_mixed_as_they_are()
    {
        source.Pitch = 2;
        Play("ramp");
        // At double pitch 0.3 seconds use up 0.6 of the clip, half of its ramp, so the left side
        // has risen to 4000 of 8000. The second call reaches the end at 1.2.
        var (left, right) = Heard(0.3);
        Assert.Equal(4000 / 32768f, left, 0.0001f);
        Assert.Equal(16000 / 32768f, right, 0.0001f);
        Heard(0.3);
        Assert.Equal((0, 0), Heard());
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// Levels are in decibels and the tone itself is 0.5. With -20 it becomes 0.5 * 0.1 = 0.05, and
    /// with -6.0206, which halves, on both groups 0.5 * 0.5 * 0.5 = 0.125. What -80 leaves is below
    /// the tolerance and counts as silence.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.5)]
    [InlineData(0, -20, 0.05)]
    [InlineData(0, -80, 0)]
    [InlineData(-80, 0, 0)]
    [InlineData(-6.0206f, -6.0206f, 0.125)]
    public void Volumes_of_groups_multiply(float master, float music, float loudness)
    {
        var mixer = Assets.Load<AudioMixer>("all")!;
        Assert.Equal(-6, mixer.Get("MusicVolume"));
        source.Group = mixer.Find("Music");
        mixer.Set("MasterVolume", master);
        mixer.Set("MusicVolume", music);
        Play("tone");
        Assert.Equal(loudness, Heard().Left, 0.0001f);
    }

    /// <summary>
    /// Only the distance across the picture counts: the listener is 62 away in depth in each case,
    /// yet the first sounds at full loudness. A blend of 1 applies the fall with distance in full
    /// and 0 not at all; 0.5 lies midway, so 0.5 and 0.25 give 0.375.
    /// </summary>
    [Theory]
    [InlineData(0, 12, 0, 0.5)]
    [InlineData(3, 12, 1, 0.5)]
    [InlineData(15, 12, 1, 0.25)]
    [InlineData(15, 12, 0.5f, 0.375)]
    [InlineData(25, 12, 1, 0)]
    public void Far_sounds_are_low(float distance, float depth, float blend, float loudness)
    {
        new SceneObject("Ear").Add<AudioListener>().Transform.Position = new(1, 2, -50);
        source.Transform.Position = new(1, 2 + distance, depth);
        source.Blend = blend;
        // The frame lets the new positions take effect before the sound starts.
        Frames(1);
        Play("tone");
        Assert.Equal(loudness, Heard().Left, 0.0001f);
    }

    [Fact]
    public void Loud_sounds_together_stay_within_bounds_and_changes_are_soft()
    {
        Play("tone");
        // With the one already playing that makes six tones of 0.5, a plain sum of 3, which has to
        // be held down to 0.87 at most.
        for (var i = 0; i < 5; i++) source.PlayOnce(source.Clip);
        var part = new float[Rate / 50];
        Sound.Mix(part);
        Assert.InRange(part.Max(), 0.5f, 0.87f);
        source.Stop();
        Sound.Mix(part);
        // Left and right alternate, so the sample before on the same side is two places back.
        for (var i = 2; i < part.Length; i++) Assert.True(Math.Abs(part[i] - part[i - 2]) < 0.01f);
        // Only 0.04 of the tone's 0.5 seconds have been mixed, so the silence shows that Stop also
        // ends what PlayOnce started.
        Assert.Equal((0, 0), Heard());
    }

    [Fact]
    public void A_sound_with_impossible_values_leaves_the_others_alone()
    {
        Play("tone");
        // Each case gets a source of its own beside the good one. A single NaN that reached the
        // sum would spoil it for all. The volume of 0.001 in the second case keeps that source
        // below the tolerance, whether it is heard or not.
        foreach (var spoil in new Action<AudioSource>[]
        {
            s => s.Volume = float.NaN,
            s => (s.Volume, s.Pitch) = (0.001f, float.NaN),
            s => (s.Blend, s.Transform.Position) = (1, new(float.NaN)),
            s => s.Time = s.Clip!.Length,
        })
        {
            var other = new SceneObject("Other").Add<AudioSource>();
            other.Clip = source.Clip;
            spoil(other);
            other.Play();
        }
        Assert.Equal(0.5, Heard().Left, 0.001f);
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        source.Loop = true;
        Play("ramp");
        var part = new float[1024];
        Sound.Mix(part);
        // The first mix stays outside the count. Only this thread is counted, so unpacking
        // elsewhere does not disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Sound.Mix(part);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Packed_sounds_are_read()
    {
        File.Copy(Path.Combine(StructureTests.Root, "tests/engine/chime.ogg"), Path.Combine(ContentFolder, "chime.ogg"));
        File.WriteAllText(Path.Combine(ContentFolder, "broken.ogg"), new string('x', 100));
        Assets.Reload();
        Play("chime");
        Assert.Equal((2, 1.1f), (source.Clip!.Channels, source.Clip.Length));
        var part = new float[Rate / 5];
        Sound.Mix(part);
        Assert.InRange(part.Max(Math.Abs), 0.2f, 1);
        // A file that can't be read gives null and one logged error that names it, and the other
        // clips still load.
        Assert.Null(Assets.Load<AudioClip>("broken"));
        Assert.Equal("broken.ogg: this is no Ogg Vorbis file", Assert.Single(Errors));
    }

    [Theory]
    [InlineData("stop", 0)]
    [InlineData("pause", 0)]
    [InlineData("lower", 0.25)]
    [InlineData("jump", -0.5)]
    public void Nothing_clicks_however_few_samples_the_device_asks_for(string change, double after)
    {
        // The clip jumps from 0.5 to -0.5 at half a second, so the jump to 0.7 lands on the
        // opposite side, the hardest step to smooth.
        Wave("step.wav", Rate, 1, i => i < Rate / 2 ? 16384 : -16384);
        Assets.Reload();
        Play("step");
        var last = Heard().Left;
        if (change == "stop") source.Stop();
        else if (change == "pause") source.Pause();
        else if (change == "jump") source.Time = 0.7f;
        else source.Volume = 0.5f;
        // A changed volume is taken over by a frame; the other changes must work without one.
        Frames(change == "lower" ? 1 : 0);
        var part = new float[2];
        // Asks for one stereo frame at a time, 0.02 seconds in all. A fade that began anew with
        // each call would show here as a step or a wrong end.
        for (var i = 0; i < Rate / 50; i++, last = part[0])
        {
            Sound.Mix(part);
            Assert.Equal(last, part[0], 0.003f);
        }
        Assert.Equal(after, last, 0.0001f);
    }

    [Fact]
    public void A_file_that_claims_an_absurd_length_is_refused()
    {
        var bytes = File.ReadAllBytes(Path.Combine(StructureTests.Root, "content/sound/sfx_mark.ogg"));
        // The last Ogg page carries, 6 bytes into its header, the position that gives the length
        // of the whole stream. This one claims 2 to the power of 40 samples in a small file.
        BitConverter.GetBytes(1L << 40).CopyTo(bytes, bytes.AsSpan().LastIndexOf("OggS"u8) + 6);
        File.WriteAllBytes(Path.Combine(ContentFolder, "endless.ogg"), bytes);
        Assets.Reload();
        // The error has to be announced before the load that logs it.
        LoggedErrors.Expect("too long to be played");
        Assert.Null(Assets.Load<AudioClip>("endless"));
    }
}
