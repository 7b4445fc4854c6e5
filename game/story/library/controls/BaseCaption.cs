using Engine.Core;

namespace StorySequence;

/// <summary>A line of text over the story.</summary>
public abstract class BaseCaption : Component
{
    public abstract void Show(string text);
    public abstract void Hide();
}
