/*
 * Contract for loading one locale's CSV text and looking texts up by key.
 */
namespace StorySequence;

public interface IStorySequenceTranslation
{
    StorySequenceLocale? Locale { get; }
    void LoadTranslationData(StorySequenceLocale locale, string csvText);
    void UnloadAll();
    string GetText(string key);
}
