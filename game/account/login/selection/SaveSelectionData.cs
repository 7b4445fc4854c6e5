using static Bellhaven.Utils.CloudSaves.SaveSelection;

namespace Nerith.CloudSaves;

/// <summary>What tells one save from another, as it is stored: episode, time in UTC, soft and premium currency.</summary>
public readonly record struct SaveSelectionData(string episode, string lastSave, string vessium, string zerrium)
{
    /// <summary>What is missing stays empty.</summary>
    public static SaveSelectionData Of(IReadOnlyList<string> values)
    {
        string At(int index) => index < values.Count ? values[index] : "";

        return new(At(IndexEpisode), At(IndexLastSave), At(IndexVessium), At(IndexZerrium));
    }
}
