/*
 * Settings for a KRVWebRequest; maxRetries counts the attempts after the first.
 */
namespace Corvelle.Core;

public readonly record struct KRVWebRequestParams(string url, string method, int maxRetries, float secondsBetweenRetries, float timeoutSeconds);
