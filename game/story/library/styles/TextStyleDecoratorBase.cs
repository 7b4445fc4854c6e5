/*
 * Gives decorators a default that switches their own object on and off and leaves the style alone.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>How a bubble comes and goes.</summary>
public interface ITextStyleDecorator
{
    void OnActivate(ITextStyle style);
    void OnDeactivate(ITextStyle style);
    void InternalUpdate(float deltaSeconds);
}

public abstract class TextStyleDecoratorBase : Component, ITextStyleDecorator
{
    /// <summary>
    /// An override that drops the base call must switch the object on itself.
    /// </summary>
    public virtual void OnActivate(ITextStyle style) => Object.SetActive(true);
    public virtual void OnDeactivate(ITextStyle style) => Object.SetActive(false);
    public virtual void InternalUpdate(float deltaSeconds) { }
}
