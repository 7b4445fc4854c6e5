namespace Corvelle.Services.Ostrel;

public interface IOstrelUserData
{
    /// <summary>Must hold "id" and "level".</summary>
    Dictionary<string, object?> GetUserStats();
}
