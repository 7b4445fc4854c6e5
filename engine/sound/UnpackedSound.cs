namespace Engine.Audio;

/// <summary>The samples of a clip, which can be played while a worker still fills in the later ones.</summary>
sealed class UnpackedSound(long frames, int channels)
{
    short[]? samples;

    /// <summary>Number of samples that are there so far; those of two channels stand by turns.</summary>
    internal volatile int Filled;

    internal long Bytes => frames * channels * sizeof(short);

    /// <summary>Left to the worker: clearing the room for a piece of music takes milliseconds.</summary>
    internal short[] Allocate() => samples = new short[frames * channels];

    /// <summary>Null unless all before that frame are there.</summary>
    internal short[]? UpTo(long frame) => Filled >= frame * channels ? samples : null;
}
