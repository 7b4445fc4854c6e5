/*
 * Signs a record so that a receiver with the same secret can check it. Changes to the record must
 * come before SignData, or the signature no longer fits.
 */
using System.Security.Cryptography;
using System.Text;

namespace Corvelle.Services.Ostrel;

public static class HMACAuthenticator
{
    public const string Signature = "signature";

#pragma warning disable CA5350 // The receiver knows no other.
    /// <summary>
    /// The secret is both the key and the tail of the signed text. The hash's 20 bytes make 28
    /// Base64 characters.
    /// </summary>
    public static string CreateSignature(Dictionary<string, object?> data, string secret) =>
        Convert.ToBase64String(HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(QueryWriter.WriteData(data) + secret)));
#pragma warning restore CA5350

    /// <summary>A signature that is there is replaced, and not signed along.</summary>
    public static void SignData(Dictionary<string, object?> data, string secret)
    {
        data.Remove(Signature);
        data[Signature] = CreateSignature(data, secret);
    }
}
