using Engine.Core;

namespace Nerith;

/// <summary>The noises that a room's own effects ask for.</summary>
public class GeneratorLevelSFXController : Component
{
    public GeneratorSFX[] generatorSFXes = [];
    /// <summary>These play only in a room that works by itself.</summary>
    public GeneratorSFX[] loopingGeneratorSFXes = [];

    WorldGeneratorView? worldGeneratorView;

    bool IsAutomated => (worldGeneratorView ??= InParents<WorldGeneratorView>()) is { IsAutomated: true };

    /// <summary>Called by each run of the room's machine.</summary>
    public void PlayWork()
    {
        if (IsAutomated) PlayAllLoopingSFX();
        else PlayAllSFX();
    }

    public void PlaySFX(int index) => generatorSFXes.ElementAtOrDefault(index)?.PlayRandomSoundEffect();

    public void PlayAllSFX()
    {
        for (var i = 0; i < generatorSFXes.Length; i++) PlaySFX(i);
    }

    public void PlayLoopingSFX(int index)
    {
        if (IsAutomated) loopingGeneratorSFXes.ElementAtOrDefault(index)?.BeginLoopingSoundEffect();
    }

    public void PlayAllLoopingSFX()
    {
        for (var i = 0; i < loopingGeneratorSFXes.Length; i++) PlayLoopingSFX(i);
    }
}
