namespace Nerith;

public interface IFacebookService : IService, IInjectable
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    /// <summary>Hears how each <see cref="Login"/> ended.</summary>
    Action<bool>? OnLoginAttempt { get; set; }

    void Login();
    /// <summary>The backend keeps its link.</summary>
    void Logout();
}
