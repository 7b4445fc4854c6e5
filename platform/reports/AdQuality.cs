using Engine.Core;

namespace Platform;

public interface IAdQualityListener
{
    void adQualitySdkInitSuccess();
    void adQualitySdkInitFailed(int errorCode, string message);
}

/// <summary>Stands in for the add-on that watches advertisements for bad ones. It only records for whom it was started.</summary>
public sealed class AdQuality
{
    public static AdQuality Current { get; private set; } = new();

    public string? UserId { get; private set; }

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public void Initialise(string appKey, string userId, IAdQualityListener listener)
    {
        if (appKey.Length == 0)
        {
            listener.adQualitySdkInitFailed(1, "There is no app key.");
            return;
        }
        UserId = userId;
        listener.adQualitySdkInitSuccess();
    }
}
