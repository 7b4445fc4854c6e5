using StorySequence;

namespace Nerith;

/// <summary>Carries the locale and no lines: those of the game are terms.</summary>
public class StorySequenceTranslation(StorySequenceLocale locale) : IStorySequenceTranslation
{
    public StorySequenceLocale Locale => locale;

    public void LoadTranslationData(StorySequenceLocale locale, string csvText) { }
    public void UnloadAll() { }
    public string GetText(string key) => "";
}
