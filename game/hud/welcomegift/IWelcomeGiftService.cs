namespace Nerith;

/// <summary>Lets a new player choose one of three of the crew, once.</summary>
public interface IWelcomeGiftService : IService, IInjectable
{
    string[] GetWelcomeGiftCharacterIds();
    void OnWelcomeGiftConfirmed(string characterId);
}
