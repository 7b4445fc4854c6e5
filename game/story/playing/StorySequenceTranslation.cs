using StorySequence;

namespace Nerith;

/// <summary>Only carries the locale: the game's lines are terms.</summary>
public class StorySequenceTranslation(StorySequenceLocale locale) : IStorySequenceTranslation
{
    public StorySequenceLocale Locale => locale;

    public void LoadTranslationData(StorySequenceLocale locale, string csvText) { }
    public void UnloadAll() { }
    public string GetText(string key) => "";
}
