using static Bellhaven.Utils.CloudSaves.SaveSelection;

namespace Nerith.CloudSaves;

/// <summary>The facts that tell one save from another, as they are stored: episode, time in UTC, soft and premium currency.</summary>
public readonly record struct SaveSelectionData(string episode, string lastSave, string vessium, string zerrium)
{
    /// <summary>Missing values stay empty.</summary>
    public static SaveSelectionData Of(IReadOnlyList<string> values)
    {
        string At(int index) => index < values.Count ? values[index] : "";

        return new(At(IndexEpisode), At(IndexLastSave), At(IndexVessium), At(IndexZerrium));
    }
}
