/*
 * Gives bubbles their common ending and their access to arguments. Subclasses write Activate,
 * which parses, places and then calls the decorator, while Deactivate leaves the hiding to the
 * decorator or, without one, switches the object off at once.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>The base of all bubbles: a decorator lets them appear, and arguments count as 0 or empty where they are missing.</summary>
public abstract class BubbleTextStyleBase : Component, ITextStyle
{
    [Data] protected TextStyleDecoratorBase? _decorator;

    public abstract void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args);

    public virtual void Deactivate(IStorySequencePanel panel)
    {
        if (_decorator != null) _decorator.OnDeactivate(this);
        else Object.SetActive(false);
    }

    public virtual void InternalUpdateTextStyleDecorater(float deltaSeconds) => _decorator?.InternalUpdate(deltaSeconds);

    protected static float At(float[] args, int index) => args.ElementAtOrDefault(index);
    protected static string At(string[] args, int index) => args.ElementAtOrDefault(index) ?? "";
    /// <summary>
    /// Bits count from the lowest: mask 5 is binary 101, so indices 0 and 2 are set and 1 is not.
    /// </summary>
    protected static bool HasBit(int mask, int index) => (mask >> index & 1) != 0;

    /// <summary>
    /// This neither throws nor ends the activation, so a caller returns after it and Activate
    /// checks Object.Active before it calls the decorator.
    /// </summary>
    protected void HideForLackOf(string actorId)
    {
        Object.SetActive(false);
        Logs.Error($"Could not find actor {actorId} to attach dynamic speech bubble.");
    }
}
