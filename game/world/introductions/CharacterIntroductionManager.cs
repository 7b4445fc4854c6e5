// Early form.
namespace Nerith;

public class CharacterIntroductionManager : Singleton<CharacterIntroductionManager>
{
    public bool HasQueuedItem => false;

    public bool CurrencyHasSequence(IUpgradeableCurrency currency) => false;
}
