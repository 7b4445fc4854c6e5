// Early form.
using Nerith.CharacterIntroduction;

namespace Nerith;

public class CharacterIntroductionManager : Singleton<CharacterIntroductionManager>
{
    public bool HasQueuedItem => false;

    public bool CurrencyHasSequence(IUpgradeableCurrency currency) => false;

    public bool SkipCharacterIntroSequence { get; set; }

    public void SetNextCurrencyUnlockType(IntroSequenceType type) { }
    public void DequeueCurrency() { }
    public void ShowSequence() { }
}
