namespace Engine.Drawing;

/// <summary>Depths of the game's cameras: they draw by rising depth, and the one in front gets a press first.</summary>
/// <remarks>The prototypes in <c>content/cameras</c> have these depths.</remarks>
public static class CameraDepths
{
    public const float World = 0;
    /// <summary>Prompts are panels, so the loading screen steps behind the interface while one is up.</summary>
    public const float LoadingBehindPrompt = 5;
    public const float Interface = 10;
    public const float Story = 20;
    public const float StoryWords = 30;
    public const float Loading = 40;
    public const float Newsreel = 50;
    public const float Tools = 60;
}
