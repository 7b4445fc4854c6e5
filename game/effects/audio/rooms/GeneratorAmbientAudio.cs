using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>Plays the loop that belongs to a room's level.</summary>
public class GeneratorAmbientAudio : Component
{
    const int HighestLevel = 5;

    public AudioSource audioSource;
    /// <summary>Without a container, the source's own clip plays at every level.</summary>
    public AmbientContainer? ambientContainer;

    /// <summary>A level that the container does not list changes nothing; of several entries for it the last counts.</summary>
    public void SetAmbientClip(int simulationLevel)
    {
        if (simulationLevel <= 0) return;
        if (ambientContainer != null)
        {
            var level = Math.Min(simulationLevel, HighestLevel);
            if (ambientContainer.AmbientDatas.FindLast(data => data.LevelsUsed.Contains(level)) is not { } found) return;
            audioSource.Clip = found.AmbientClip;
            audioSource.Volume = found.Volume;
        }
        audioSource.Play();
    }
}
