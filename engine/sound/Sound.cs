using System.Numerics;
using Engine.Core;

namespace Engine.Audio;

/// <summary>Everything that sounds, mixed to one stream.</summary>
public static class Sound
{
    /// <summary>Samples a second, for each side.</summary>
    public const int Rate = 48000;
    /// <summary>A loud moment lowers all; half of that is gone after a tenth of a second.</summary>
    const float Recovery = 0.99986f;
    /// <summary>The share of its way that the volume goes with each sample. A sudden turn would click.</summary>
    const float Attack = 0.01f;

    static readonly List<AudioSource> sources = [];
    static readonly List<Voice> voices = [];
    static float loudest, share = 1;

    /// <summary>Held while the device's thread mixes, and while anybody changes a voice.</summary>
    internal static Lock Gate { get; } = new();

    /// <summary>Whether a device takes what is mixed. Without one, sounds move on by the time of the frames.</summary>
    internal static bool HasDevice { get; set; }

    /// <summary>The point from which sounds with a place are heard.</summary>
    internal static Vector2 Ear { get; private set; }

    /// <summary>Comes when another output is used, such as headphones.</summary>
    public static event Action? DeviceChanged;

    /// <summary>Comes when a clip begins to play, heard or not.</summary>
    public static event Action<AudioClip>? Started;

    /// <summary>The sound of each frame, as <see cref="Mix"/> writes it.</summary>
    /// <remarks>For a program without a device, whose frames may run faster than real time.</remarks>
    public static event Action<float[]>? Recorded;

    /// <summary>Whether anybody can hear the sounds. Otherwise no clip is ever unpacked, and none needs to be prepared.</summary>
    public static bool IsHeard => HasDevice || Recorded is not null;

    internal static void TellDeviceChanged() => DeviceChanged.Raise();

    internal static void Play(AudioSource source, Voice voice)
    {
        lock (Gate) voices.Add(voice);
        if (!sources.Contains(source)) sources.Add(source);
        Started.Raise(voice.Clip);
    }

    /// <summary>Writes the next moments of all sounds, left and right by turns. Allocates nothing; any thread.</summary>
    public static void Mix(Span<float> into)
    {
        into.Clear();
        lock (Gate)
        {
            foreach (var voice in voices) voice.Mix(into);
        }
        // Several loud sounds at once would be cut off and rattle.
        for (var i = 0; i < into.Length; i += 2)
        {
            var (left, right) = (into[i] / 32768, into[i + 1] / 32768);
            loudest = Math.Max(Math.Max(Math.Abs(left), Math.Abs(right)), loudest * Recovery);
            share += ((loudest > 0 ? Pressed(loudest, 0.5f, 0.8f) / loudest : 1) - share) * Attack;
            // The first moments of a loud sound come before that. Speakers draw waves that rise between the samples, so there is room left.
            (into[i], into[i + 1]) = (Pressed(left * share, 0.7f, 0.87f), Pressed(right * share, 0.7f, 0.87f));
        }
    }

    /// <summary>From the knee on it rises ever more slowly, and never to the ceiling.</summary>
    static float Pressed(float level, float knee, float ceiling)
    {
        var over = Math.Abs(level) - knee;
        return over > 0 ? Math.Sign(level) * (knee + over / (1 + over / (ceiling - knee))) : level;
    }

    /// <summary>Gives voices what their sources ask for now.</summary>
    /// <param name="camera">Hears everything where no <see cref="AudioListener"/> does.</param>
    internal static void Step(Vector3 camera)
    {
        var ear = AudioListener.Current?.Transform.Position ?? camera;
        Ear = new(ear.X, ear.Y);
        lock (Gate)
        {
            if (!IsHeard)
                foreach (var voice in voices) voice.Pass(Clock.RealDelta);
            foreach (var voice in voices)
                if (voice is { Ended: true, Clip.IsLong: true })
                {
                    voice.Release();
                    if (!IsPlayed(voice.Clip)) voice.Clip.Rest();
                }
            voices.RemoveAll(static v => v.Ended);
            for (var i = sources.Count - 1; i >= 0; i--)
                if (!sources[i].Follow()) sources.RemoveAt(i);
        }
        if (Recorded is not null && !HasDevice) Record();
    }

    static bool IsPlayed(AudioClip clip) => voices.Exists(voice => !voice.Ended && ReferenceEquals(voice.Clip, clip));

    /// <summary>Whether so many frames can be mixed without any voice having to wait for its samples.</summary>
    internal static bool IsReadyFor(int frames)
    {
        lock (Gate) return voices.TrueForAll(voice => voice.IsReadyFor(frames));
    }

    static void Record()
    {
        const int piece = Rate / 10;
        var samples = new float[2 * (int)Math.Round(Clock.RealDelta * Rate)];
        for (var at = 0; at < samples.Length; at += 2 * piece)
        {
            // Without a device, frames may come faster than workers unpack the sounds.
            SpinWait.SpinUntil(static () => IsReadyFor(piece));
            Mix(samples.AsSpan(at, Math.Min(2 * piece, samples.Length - at)));
        }
        Recorded.Raise(samples);
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        lock (Gate)
        {
            voices.ForEach(static voice => voice.Release());
            voices.Clear();
        }
        sources.Clear();
        loudest = 0;
        share = 1;
        DeviceChanged = null;
    }
}
