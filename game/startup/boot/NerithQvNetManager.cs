using System.Collections;
using Engine.Core;
using QvNet;

namespace Nerith;

/// <summary>Connects the game to its backend before the first scene, and again when a lost network returns.</summary>
public class NerithQvNetManager : AutoPersistentSingleton<NerithQvNetManager>
{
    public enum Answer { Unknown, Ready, Failed }

    const int NoFreshPlayer = -1;

    static readonly Version firstWithLevels = new(1, 5, 0);

    DelayedRetryCounter retryCounter;
    bool isConnecting, networkCameBack;

    /// <summary>Whether there is a backend user. A false may be followed by a true.</summary>
    public static event Action<bool>? OnQvNetInitialised;

    /// <summary>The last answer, for those who come too late for the event.</summary>
    public static Answer LastAnswer { get; private set; }
    public static bool QvNetInitialised => LastAnswer == Answer.Ready;

    public static bool IsErrorCodeWithinSuccessRange(int errorCode) => errorCode is >= 200 and <= 299;

    /// <summary>Runs early: others listen before the first scene, too.</summary>
    [BeforeFirstScene(-10)]
    static void Reset()
    {
        OnQvNetInitialised = null;
        LastAnswer = Answer.Unknown;
    }

    /// <summary>Runs after the network's watch has begun, to which this manager listens.</summary>
    [BeforeFirstScene(200)]
    static void Init() => AutoInstantiateOnBeforeSceneLoad();

    protected override void Initialise()
    {
        base.Initialise();
        InitialiseQvNet();
    }

    void InitialiseQvNet()
    {
        retryCounter = new(maxRetryCount: 1, retryDelaySeconds: 10);
        PreviousVersionCheck();
        isConnecting = true;
        networkCameBack = false;
        QvNetAnalytics.Init(OnQvNetAnalyticsInitialised);
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    protected override void Deinitialise()
    {
        retryCounter.CancelRetry();
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.Deinitialise();
    }

    /// <summary>Before 1.5.0 nobody counted completed levels: such players must not be taken for new ones.</summary>
    static void PreviousVersionCheck()
    {
        if (!QvPlayerPrefs.HasKey(Utils.Prefs.LevelCompletedKey) && Version.TryParse(Preferences.GetText(QvNetSession.LastVersionKey), out var last) && last < firstWithLevels)
            QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, NoFreshPlayer);
    }

    void OnQvNetAnalyticsInitialised()
    {
        isConnecting = false;
        if (QvNetAPI.User is not null)
        {
            // A try that failed a moment ago may have begun a pause.
            retryCounter.CancelRetry();
            Tell(Answer.Ready);
        }
        else if (networkCameBack) ResetQvNetSession();
        else retryCounter.AttemptRetryAfterDelay(OnQvNetAnalyticsInitialised, OnQvInitialiseFailed);
    }

    /// <summary>Tells of the failure once, but goes on asking: nobody reports a backend that recovers while the network stands.</summary>
    void OnQvInitialiseFailed()
    {
        retryCounter.ResetRetryCount();
        retryCounter.AttemptRetryAfterDelay(AskAgain, null);
        if (LastAnswer == Answer.Failed) return;
        NerithLog.LogError("NerithQvNetManger failed to load", LogLevel.Warning);
        Tell(Answer.Failed);
    }

    void AskAgain()
    {
        isConnecting = true;
        networkCameBack = false;
        QvNetAnalytics.QvNetSession!.TryGetUserId();
    }

    static void Tell(Answer answer)
    {
        LastAnswer = answer;
        OnQvNetInitialised.Raise(answer == Answer.Ready);
    }

    void OnConnectionStatusChanged(bool playerIsConnected)
    {
        if (!playerIsConnected || QvNetAPI.User is not null) return;
        // Network and backend may be asked at once, and the network may answer first.
        if (isConnecting) networkCameBack = true;
        else ResetQvNetSession();
    }

    void ResetQvNetSession()
    {
        LastAnswer = Answer.Unknown;
        retryCounter.CancelRetry();
        isConnecting = true;
        StartRoutine(ReInitialiseIE());
    }

    IEnumerator ReInitialiseIE()
    {
        foreach (var session in Scenes.FindAll<QvNetSession>()) Destroy(session.Object);
        yield return null;
        InitialiseQvNet();
    }
}
