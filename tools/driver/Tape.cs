using Engine.Audio;

namespace Driving;

/// <summary>Takes down all that the running program sounds like, from now until it is disposed, and measures it.</summary>
/// <remarks>Levels are decibels below the most that a speaker can give.</remarks>
public sealed class Tape : IDisposable
{
    /// <summary>A softer click is not heard beside the rest.</summary>
    const float SoftestClick = 0.002f;
    const float Silence = -120;

    static ReadOnlySpan<float> Weights => [1, -10, 45, -120, 210, -252, 210, -120, 45, -10, 1];

    /// <summary>Left and right by turns.</summary>
    readonly List<float> samples = [];

    public Tape() => Resume();

    /// <summary>Goes on after it was disposed.</summary>
    public void Resume()
    {
        Sound.Recorded += Take;
        Sound.Started += Note;
    }

    /// <summary>The names of the clips that began, such as "sfx_tap".</summary>
    public List<string> Heard { get; } = [];
    public double Seconds => samples.Count / 2.0 / Sound.Rate;
    /// <summary>The most memory that unpacked clips took at any time.</summary>
    public long MostBytes { get; private set; }

    public double Peak => Decibels(samples.Count == 0 ? 0 : samples.Max(Math.Abs));

    void Note(AudioClip clip) => Heard.Add(clip.Name);

    void Take(float[] more)
    {
        samples.AddRange(more);
        MostBytes = Math.Max(MostBytes, Assets.Loaded<AudioClip>().Sum(clip => clip.UnpackedBytes));
    }

    /// <summary>The mean power of the last seconds.</summary>
    public double Level(double lastSeconds) => Decibels(Power(Math.Max(0, samples.Count - Count(lastSeconds)), samples.Count));

    /// <summary>The level of the loudest 400 ms, which is about how loud a short sound seems.</summary>
    public double Loudest => Decibels(Enumerable.Range(0, samples.Count / Count(0.05) + 1)
        .Max(step => Power(step * Count(0.05), step * Count(0.05) + Count(0.4))));

    /// <summary>The seconds at which the wave jumps: a kink far greater than any in the 5 ms before and after. A real knock rings on.</summary>
    public List<double> Clicks()
    {
        List<double> found = [];
        var near = Count(0.005);
        for (var i = near + 10; i < samples.Count - near - 10; i++)
        {
            var kink = Kink(i);
            if (kink < SoftestClick || !StandsOut(i, kink)) continue;
            found.Add(i / 2.0 / Sound.Rate);
            i += near;
        }
        return found;

        // The tenth difference, scaled to the height of a jump. It keeps only the very highest tones, of which a creak has few.
        float Kink(int at)
        {
            float sum = 0;
            for (var k = 0; k < Weights.Length; k++) sum += Weights[k] * samples[at + 2 * (k - 5)];
            return Math.Abs(sum) / 126;
        }

        bool StandsOut(int at, float kink)
        {
            for (var away = 12; away <= near; away += 2)
                if (3 * Math.Max(Kink(at - away), Kink(at + away)) > kink) return false;
            return true;
        }
    }

    /// <summary>Writes a wave file, for somebody with ears.</summary>
    public void Write(string file)
    {
        using var wave = new BinaryWriter(File.Create(file));
        wave.Write("RIFF"u8);
        wave.Write(36 + 2 * samples.Count);
        wave.Write("WAVEfmt "u8);
        // The length of this head; plain samples in two channels; samples and bytes a second; four bytes a moment, of 16 bits each.
        foreach (var word in (int[])[16, 1 | 2 << 16, Sound.Rate, 4 * Sound.Rate, 4 | 16 << 16]) wave.Write(word);
        wave.Write("data"u8);
        wave.Write(2 * samples.Count);
        foreach (var sample in samples) wave.Write((short)(sample * short.MaxValue));
    }

    static int Count(double seconds) => 2 * (int)(seconds * Sound.Rate);
    static double Decibels(double gain) => Math.Max(Silence, 20 * Math.Log10(gain));

    double Power(int from, int to)
    {
        double sum = 0;
        for (var i = from; i < Math.Min(to, samples.Count); i++) sum += samples[i] * samples[i];
        return Math.Sqrt(sum / Math.Max(1, to - from));
    }

    public void Dispose()
    {
        Sound.Recorded -= Take;
        Sound.Started -= Note;
    }
}
