namespace Bellhaven;

public interface IGuidingPanel : IPanel
{
    /// <summary>Nothing may take the player out of such a step.</summary>
    bool IsDisplayingFtueCutscene { get; }
}
