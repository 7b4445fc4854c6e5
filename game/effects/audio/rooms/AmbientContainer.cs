using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>The sound of a room at each of its levels.</summary>
public class AmbientContainer : DataAsset
{
    public List<AmbientData> AmbientDatas = [];

    public class AmbientData
    {
        [Data] int[] levelsUsed = [];
        [Data] AudioClip? ambientClip;
        [Data] float volume = 1;

        public int[] LevelsUsed => levelsUsed;
        public AudioClip? AmbientClip => ambientClip;
        public float Volume => volume;
    }
}
