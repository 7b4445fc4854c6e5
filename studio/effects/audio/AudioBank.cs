using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Sounds by name, each with one clip or several to choose from. The name of its file is the name of the bank.</summary>
public class AudioBank : DataAsset
{
    public const string AUDIO_BANK_PATH = "Audio/";

    public List<AudioGroup> groups = [];

    public static AudioBank? LoadBank(string? name) =>
        string.IsNullOrEmpty(name) ? null : AssetBundleResourceLoader.Load<AudioBank>(AUDIO_BANK_PATH + name);

    /// <summary>Picks a clip by chance, or as the group says.</summary>
    public AudioGroupClip? GetRandomClip(string groupName) =>
        groups.Find(group => group.name == groupName) is { clips.Count: > 0 } found ? found.Next() : null;

    public void UnloadBank() => groups.ForEach(static group => group.UnloadClips());

    public class AudioGroup(string name)
    {
        public string name = name;
        public List<AudioGroupClip> clips = [];
        /// <summary>Lets the clips take turns. Chance may pick one twice in a row, which sounds like a fault, or is refused as too soon.</summary>
        public bool inTurn;
        /// <summary>Leaves the choice to chance, but never plays a clip twice in a row. What is heard often tires less than with turns.</summary>
        public bool neverTwice;

        int turn, last;

        public AudioGroup() : this("") { }

        internal AudioGroupClip Next() =>
            inTurn ? clips[turn++ % clips.Count] : neverTwice ? clips.RandomOther(ref last) : clips.RandomItem();

        public void AddClip(AudioClip clip, float volume = 1, bool isFinal = false) =>
            clips.Add(new() { clip = clip, volume = volume, approved = isFinal });

        public void RemoveClip(AudioGroupClip clip)
        {
            if (clips.LastIndexOf(clip) is >= 0 and var index) clips.RemoveAt(index);
        }

        /// <summary>Has no effect: a clip is unpacked when it is needed.</summary>
        public void LoadClips() { }

        public void UnloadClips() => clips.ForEach(static entry => entry.clip?.Unload());
    }

    public class AudioGroupClip
    {
        public AudioClip? clip;
        public float volume = 1;
        /// <summary>Has no effect.</summary>
        public bool approved;
    }
}
