namespace Vantor.Framework;

public interface IService
{
    /// <summary>Runs when every binding exists, in the installer's order.</summary>
    void Initialize(Action<IService>? onInitialized = null);
    void Cleanup();
}
