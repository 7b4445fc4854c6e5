using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The figures that work and cheer in a tapping game. Each one's first clip is how it stands idle.</summary>
sealed class MiniGameCrew(FigureGraphic[] figures)
{
    int animationCounter;

    public void Animate(VisualFeedback feedback, bool inGameplay)
    {
        var clips = feedback.animationsToPlay;
        // Chance never picks the last of several clips: only taking turns comes to it.
        animationCounter = feedback.randomiseAnimation ? RandomSource.Range(0, clips.Length - 1) : (animationCounter + 1) % clips.Length;
        foreach (var figure in figures)
        {
            var player = figure.Player;
            player.DefaultMix = feedback.animationBlend;
            var atOnce = feedback.interruptAnimation || inGameplay && IsIdle(figure);
            var entry = atOnce ? player.Set(0, clips[animationCounter]) : player.Queue(0, clips[animationCounter]);
            entry?.Speed = 1 + feedback.animationTimeScaleIncrease;
        }
    }

    public void ReturnToIdle(float mix)
    {
        foreach (var figure in figures)
            if (!IsIdle(figure)) figure.Player.Set(0, figure.StartClip, loop: true)?.Mix = mix;
    }

    public void Unfreeze()
    {
        foreach (var figure in figures) figure.Player.Frozen = false;
    }

    static bool IsIdle(FigureGraphic figure) => figure.Player.Playing(0)?.Clip.Name == figure.StartClip;
}
