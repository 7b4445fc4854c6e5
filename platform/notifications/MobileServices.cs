using System.Security.Cryptography;
using System.Text;
using Engine.Core;

namespace Platform;

public enum DependencyStatus { Available, Unavailable }

/// <summary>Stands in for the services that crash reports and pushed messages rest on. Nobody outside pushes any.</summary>
public sealed class MobileServices
{
    Action<string>? tokenListeners;

    public static MobileServices Current { get; private set; } = new();

    /// <summary>The result of the check; tests can set it.</summary>
    public DependencyStatus Status { get; set; }
    public bool HasDefaultApp { get; private set; }

    /// <summary>A new listener is told the token at once. Each profile has its own.</summary>
    public event Action<string> TokenReceived
    {
        add
        {
            tokenListeners += value;
            value(Token);
        }
        remove => tokenListeners -= value;
    }

    public event Action<string>? MessageReceived;

    static string Token => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFileName(App.DataFolder))));

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    /// <summary>Answers in a later frame.</summary>
    public async void CheckDependencies(Action<DependencyStatus> onChecked)
    {
        await Task.Yield();
        onChecked(Status);
    }

    public void CreateDefaultApp() => HasDefaultApp = true;
    public void Push(string message) => MessageReceived.Raise(message);
}
