using System.Security.Cryptography;
using System.Text;

namespace QvNet;

public static class Auth
{
    const string chars = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string NewInstallationId => RandomString(11);

    /// <summary>Letters and digits, none twice. Nobody can guess it: the installation id is a password too.</summary>
    public static string RandomString(int length)
    {
        var drawn = chars.ToCharArray();
        RandomNumberGenerator.Shuffle<char>(drawn);
        return new(drawn, 0, Math.Min(length, drawn.Length));
    }

    public static string AuthHeader(string? userId, string? installationId) => Convert.ToBase64String(Encoding.Latin1.GetBytes($"{userId}:{installationId}"));
}
