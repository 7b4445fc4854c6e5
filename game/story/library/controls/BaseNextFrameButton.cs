using Engine.Core;

namespace StorySequence;

/// <summary>Leads to the next frame. Hidden or not, it takes clicks.</summary>
public abstract class BaseNextFrameButton : Component
{
    public abstract void AddOnClickCallback(Action onClickCallback);
    public abstract void RemoveOnClickCallback(Action onClickCallback);
    public abstract void Show(float delaySeconds);
    public abstract void Hide();
}
