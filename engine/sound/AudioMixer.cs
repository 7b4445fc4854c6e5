using Engine.Core;

namespace Engine.Audio;

/// <summary>Part of a mixer, such as "Master/Music". What plays in it is as loud as all groups along its path let it be.</summary>
public sealed class AudioMixerGroup
{
    public string path = "";
    /// <summary>The name by which code sets its volume.</summary>
    public string parameter = "";
    /// <summary>Decibels: 0 leaves sounds as they are, −80 and less is silence.</summary>
    public float volume;

    internal AudioMixer? Mixer { get; set; }
    internal AudioMixerGroup? Parent { get; set; }

    internal float Gain => volume <= AudioMixer.Silence ? 0 : MathF.Pow(10, volume / 20) * (Parent?.Gain ?? 1);
}

/// <summary>Volumes of groups of sounds.</summary>
public sealed class AudioMixer : DataAsset
{
    internal const float Silence = -80;

    [Data] List<AudioMixerGroup> groups = [];
    readonly HashSet<string> unknown = [];
    bool linked;

    List<AudioMixerGroup> Groups
    {
        get
        {
            if (linked) return groups;
            linked = true;
            foreach (var group in groups)
            {
                group.Mixer = this;
                group.Parent = groups.Find(g => g.path == group.path[..Math.Max(0, group.path.LastIndexOf('/'))]);
            }
            return groups;
        }
    }

    /// <param name="decibels">−80 and less is silence.</param>
    public void Set(string parameter, float decibels)
    {
        if (Named(parameter) is { } group) group.volume = decibels;
    }

    public float Get(string parameter) => Named(parameter)?.volume ?? 0;

    /// <summary>The first group whose path contains that part.</summary>
    public AudioMixerGroup? Find(string part)
    {
        foreach (var group in Groups)
            if (group.path.Contains(part, StringComparison.Ordinal)) return group;
        return null;
    }

    AudioMixerGroup? Named(string parameter)
    {
        foreach (var group in Groups)
            if (group.parameter == parameter) return group;
        if (unknown.Add(parameter)) Log.Warning($"The mixer {Name} has no parameter \"{parameter}\".");
        return null;
    }
}
