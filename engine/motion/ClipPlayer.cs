using Engine.Core;

namespace Engine.Motion;

/// <summary>The way in which a clip ends.</summary>
public enum ClipEnd { Once, Loop, Hold }

/// <summary>Plays clips by name, without states.</summary>
public sealed class ClipPlayer : Component
{
    readonly Queue<(Clip Clip, ClipEnd End)> queue = new();
    readonly Dictionary<Clip, ClipBinding> bindings = [];
    ClipBinding? playing;
    ClipEnd end;

    /// <summary>The file whose clips it knows; the first one is the default.</summary>
    [Data] public AnimatorController? Clips { get; set; }
    [Data] public bool PlayOnWake { get; set; } = true;
    [Data] public float Speed { get; set; } = 1;

    /// <summary>The clip that plays, or played last.</summary>
    public Clip? Clip => playing?.Clip;
    public Clip? Default => Clips?.Clips is [var first, ..] ? first : null;
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip. May be set; <see cref="Pose"/> then shows it.</summary>
    public double Time { get; set; }

    /// <summary>Null when there is none of that name.</summary>
    public Clip? Find(string name) => Clips?.Clips.FirstOrDefault(c => c.Name == name);

    protected override void HandleWake()
    {
        if (PlayOnWake && Default is { } first && !IsPlaying) Play(first, first.Loops ? ClipEnd.Loop : ClipEnd.Once);
    }

    /// <summary>Replaces what plays and what waits.</summary>
    public void Play(Clip clip, ClipEnd end = ClipEnd.Once)
    {
        queue.Clear();
        Start(clip, end);
    }

    /// <summary>Plays after what plays now; a loop or a held clip lets nothing follow.</summary>
    public void Queue(Clip clip, ClipEnd end = ClipEnd.Once)
    {
        if (IsPlaying) queue.Enqueue((clip, end));
        else Start(clip, end);
    }

    public void Stop()
    {
        queue.Clear();
        IsPlaying = false;
    }

    void Start(Clip clip, ClipEnd end)
    {
        if (!bindings.TryGetValue(clip, out playing)) bindings[clip] = playing = new ClipBinding(clip, Object);
        playing.Begin();
        this.end = end;
        Time = 0;
        IsPlaying = true;
        playing.Pose(0);
        playing.Call(-1, 0, this, in playing);
    }

    /// <summary>Shows the clip at the present time.</summary>
    public void Pose() => playing?.Pose((float)Time);

    internal override void HandleMotion()
    {
        if (!IsPlaying || playing is not { } binding || Speed == 0) return;
        var length = binding.Clip.Length;
        var before = Time;
        Time += Clock.DeltaAt(Object) * Speed;
        if (Time < length)
        {
            binding.Pose((float)Time);
            binding.Call(before, Time, this, in playing);
            return;
        }
        var rest = Time - length;
        binding.Pose(length);
        binding.Call(before, length, this, in playing);
        if (playing != binding || !IsPlaying) return;
        if (end == ClipEnd.Loop && length > 0)
        {
            Time = rest % length;
            binding.Pose((float)Time);
            binding.Call(-1, Time, this, in playing);
            return;
        }
        Time = length;
        if (end == ClipEnd.Hold) return;
        IsPlaying = false;
        if (queue.TryDequeue(out var next)) Start(next.Clip, next.End);
    }
}
