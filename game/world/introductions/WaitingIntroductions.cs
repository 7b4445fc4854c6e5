using Nerith.CharacterIntroduction;

namespace Nerith;

/// <summary>Those who have come aboard and are still to be greeted. They are kept over a restart, as nobody is new a second time.</summary>
static class WaitingIntroductions
{
    public const string Key = "WaitingIntroductions";
    const string GiftMark = "/gift";

    /// <summary>Oldest first.</summary>
    public static (string CardId, IntroSequenceType Type)[] All =>
        [.. Entries.Select(entry => (CardOf(entry), entry.EndsWith(GiftMark) ? IntroSequenceType.WelcomeGift : IntroSequenceType.Standard))];

    static IEnumerable<string> Entries => QvPlayerPrefs.GetStringArray(Key).Where(entry => entry.Length > 0);

    public static void Add(string cardId, IntroSequenceType type) =>
        Store(Entries.Append(type == IntroSequenceType.WelcomeGift ? cardId + GiftMark : cardId).DistinctBy(CardOf));

    public static void Remove(string cardId) => Store(Entries.Where(entry => CardOf(entry) != cardId));

    static string CardOf(string entry) => entry.Replace(GiftMark, "");
    static void Store(IEnumerable<string> entries) => QvPlayerPrefs.SetStringArray(Key, [.. entries]);
}
