/*
 * Wraps a locale code so that instances with the same code are equal; case counts, so "en" and
 * "EN" differ.
 */
namespace StorySequence;

public sealed class StorySequenceLocale(string? localeCode) : IEquatable<StorySequenceLocale>
{
    readonly string? _localeCode = localeCode;

    public string? Code => _localeCode;

    public bool Equals(StorySequenceLocale? other) => other is not null && other._localeCode == _localeCode;
    public override bool Equals(object? obj) => Equals(obj as StorySequenceLocale);
    /// <summary>
    /// Two null codes are equal, so both hash to 0.
    /// </summary>
    public override int GetHashCode() => _localeCode?.GetHashCode() ?? 0;
}
