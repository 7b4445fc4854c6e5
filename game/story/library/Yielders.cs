/*
 * Hands out wait objects, keeping one for each distinct number of seconds in a static dictionary,
 * so that equal waits share an object.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>Waits that are made once and shared.</summary>
[Unused]
public static class Yielders
{
    static readonly Dictionary<float, object> _timeInterval = [];

    public static object EndOfFrame => Wait.EndOfFrame;
    public static object FixedStep => Wait.FixedStep;

    public static object Seconds(float seconds) =>
        _timeInterval.TryGetValue(seconds, out var wait) ? wait : _timeInterval[seconds] = Wait.Seconds(seconds);
}
