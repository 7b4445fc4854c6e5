using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>The places where the kite passes the room on the same object.</summary>
public class FloatingAdPathLocator : Component
{
    /// <summary>Far enough to be off the screen.</summary>
    const float EndPointOffset = 2;

    [Data] Transform leftPathLocator, rightPathLocator;

    WorldGeneratorView _generatorView;

    protected override void HandleWake() => _generatorView = Get<WorldGeneratorView>()!;

    /// <param name="endPoint">For the beginning or the end of a flight.</param>
    public Vector3 GetPathPosition(bool endPoint)
    {
        var (place, outwards) = _generatorView.GeneratorAlignment == GeneratorAlignment.Right ? (rightPathLocator, 1) : (leftPathLocator, -1);
        return place.Position + new Vector3(endPoint ? outwards * EndPointOffset : 0, 0, 0);
    }
}
