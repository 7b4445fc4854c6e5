namespace Nerith;

/// <summary>The framework's player, for showing its stage by hand. No scene has it: the game's stories have <see cref="StorySequencePlayer"/>.</summary>
[Unused]
public class PlotPointController : global::Vantor.Implementation.PlotPointController
{
    public void PlayDemoVideo() => Object.SetActive(true);
    public void EndDemoVideo() => ResetPlayer();
}
