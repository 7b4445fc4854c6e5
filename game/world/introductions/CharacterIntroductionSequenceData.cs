/*
 * Maps a card's static id to the story told when its character comes aboard, with an optional
 * second story for a welcome gift. Lookups go through Find and take the first entry whose id
 * matches, so a later entry with the same id has no effect.
 */
using Engine.Core;
using StorySequence;

namespace Nerith.CharacterIntroduction;

/// <summary>Tells who is introduced on coming aboard, and by which story.</summary>
public class CharacterIntroductionSequenceData : DataAsset
{
    public List<CharacterIntroductionActivationContainer> characterIntroductionContainers = [];

    public class CharacterIntroductionActivationContainer
    {
        public string _currencyId = "";
        public StorySequenceScript? storySequenceToPlay;
        /// <summary>Told instead to a player who chose them as the welcome gift.</summary>
        public StorySequenceScript? welcomeGiftSequence;
    }

    public bool ContainsCurrency(ICurrency currency) => Find(currency) is not null;

    /// <summary>
    /// A gift without a story of its own falls back to storySequenceToPlay. Null means no entry or
    /// no script in it, so ContainsCurrency can be true while this gives null.
    /// </summary>
    public StorySequenceScript? GetSequenceForCurrency(ICurrency currency, IntroSequenceType type) =>
        (type == IntroSequenceType.WelcomeGift ? Find(currency)?.welcomeGiftSequence : null) ?? Find(currency)?.storySequenceToPlay;

    public void AddEntry(string currencyId, StorySequenceScript? script) =>
        characterIntroductionContainers.Add(new() { _currencyId = currencyId, storySequenceToPlay = script });

    CharacterIntroductionActivationContainer? Find(ICurrency currency) =>
        characterIntroductionContainers.Find(entry => entry._currencyId == currency.staticDataId);
}
