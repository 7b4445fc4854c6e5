using Engine.Core;

namespace StorySequence;

/// <summary>A way to show a line. A panel makes one of each and uses it for every frame that names it.</summary>
public interface ITextStyle
{
    RectTransform? RectTransform { get; }
    void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text, ITextStyleArgsData args);
    void Deactivate(IStorySequencePanel panel);
    /// <summary>For hosts that step the decorator by hand.</summary>
    void InternalUpdateTextStyleDecorater(float deltaSeconds);
}

public interface ITextStyleData
{
    /// <summary>Null without a template.</summary>
    ITextStyle? Instantiate();
}
