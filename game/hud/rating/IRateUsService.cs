namespace Nerith;

/// <summary>Asks at good moments what the player thinks of the game, and not too often.</summary>
public interface IRateUsService : IService, IInjectable
{
    /// <summary>Called when the player has said yes.</summary>
    void ShowRatingPanel();
    void DeclineShowRatingPanel();
    /// <returns>False while the player is to be left in peace.</returns>
    bool TryShowRatingPrompt();
}
