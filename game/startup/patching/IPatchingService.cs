namespace Nerith;

public interface IPatchingService : IService, IInjectable
{
    /// <summary>Prepares to tell the game that the program is newer than when it last ran, if it is.</summary>
    void CheckGameVersionUpdated();
}
