/*
 * Plays one strike per call of StabVornlance, moving on to the next pair of figures each time, and
 * adjusts the floor light to the progress of the round.
 */
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Pairs of figures strike in turn; the floor is lit until all have had theirs.</summary>
public class DrakethGeneratorEffect : RoomEffect
{
    const float lightOnTime = 0.5f, lightOffTime = 2.1f;

    [Data] FigureRenderer[] drakethFrontAnimations = [], drakethBackAnimations = [];
    [Data] string drakethAnimationsName = "";
    [Data] ParticleSystem[] frontVornlanceGlows = [], backVornlanceGlows = [];
    [Data] SpriteRenderer drakethFloorLighting;

    int drakethOrderTracker;

    public void StabVornlance()
    {
        if (drakethFrontAnimations.Length == 0) return;
        var turn = drakethOrderTracker;
        drakethFrontAnimations[turn].Player.Set(0, drakethAnimationsName);
        // The front figures set the number of turns; shorter back or glow arrays simply have
        // nothing to play on later turns.
        drakethBackAnimations.ElementAtOrDefault(turn)?.Player.Set(0, drakethAnimationsName);
        frontVornlanceGlows.ElementAtOrDefault(turn)?.Play();
        backVornlanceGlows.ElementAtOrDefault(turn)?.Play();
        drakethOrderTracker = (turn + 1) % drakethFrontAnimations.Length;

        Tween.Kill(drakethFloorLighting);
        // With three front figures, the first two strikes light the floor and the third wraps the
        // tracker to 0 and dims it over 2.1 s. An automated room stays lit.
        if (!IsAutomated && drakethOrderTracker == 0) drakethFloorLighting.TweenAlpha(0, lightOffTime);
        else if (drakethFloorLighting.Alpha != 1) drakethFloorLighting.TweenAlpha(1, lightOnTime);
    }
}
