using Engine.Motion;

namespace StorySequence;

public static class ClipPlayerExtensions
{
    /// <summary>From now on the player's time passes only by these calls.</summary>
    public static void StepByHand(this ClipPlayer player, float deltaSeconds)
    {
        if (player is not { IsPlaying: true, Clip: { } clip }) return;
        player.Speed = 0;
        player.Time += deltaSeconds;
        if (player.Time >= clip.Length) player.Time = clip.Loops ? 0 : clip.Length;
        player.Pose();
    }
}
