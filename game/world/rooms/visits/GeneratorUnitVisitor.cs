using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>An Echo who passes through a room. Whatever moves it, it goes there on its own feet.</summary>
public class GeneratorUnitVisitor : Component
{
    const float secondsToAppear = 0.5f;

    [Data] FigureRenderer figure;
    /// <summary>What the figure's clip "walk" covers in a second.</summary>
    [Data] float pace;
    /// <summary>Distances from the middle of the room: there it begins to fade, and there it has gone.</summary>
    [Data] float doorway, outside;

    float x, appeared;
    FigureEntry? walk;

    public FigureRenderer Figure => figure;
    public ActorUIDataAsset? Actor { get; private set; }

    public void Play(GeneratorUnitActorUIDataAsset actor)
    {
        Actor = actor;
        figure.Figure = actor.figure;
        figure.Alpha = 0;
        Stand();
    }

    void Stand()
    {
        walk = null;
        figure.Player.Set(0, "staticPose", loop: true);
    }

    public void Greet()
    {
        var player = figure.Player;
        if (player.Set(1, "Body/wave") is { } greeting) greeting.Completed = () => player.Empty(1, player.DefaultMix);
    }

    protected override void HandleLateFrame()
    {
        if (Clock.Delta == 0) return;
        var way = Transform.LocalPosition.X - x;
        x += way;
        // The step with which it appears is none that it walks.
        if (appeared == 0) way = 0;
        appeared += Clock.Delta / secondsToAppear;
        figure.Alpha = Math.Clamp(Math.Min(appeared, (outside - Math.Abs(x)) / (outside - doorway)), 0, 1);

        if (way == 0)
        {
            if (walk is not null) Stand();
            return;
        }
        figure.FlipX = way < 0;
        walk ??= figure.Player.Set(0, "walk", loop: true);
        walk?.Speed = Math.Abs(way) / Clock.Delta / pace;
    }
}
