using System.Collections;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for an advertising network. It shows newsreels from the content, one after the other, and earns nothing.</summary>
public sealed class AdNetwork : Component
{
    public enum Troubles
    {
        None,
        NoneAvailable,
        /// <summary>A newsreel is offered, and then doesn't open.</summary>
        Failing,
        /// <summary>The reward comes a moment after the newsreel has closed.</summary>
        LateReward,
    }

    public const string PlatformName = "Newsreel", RewardedVideo = "rewardedvideo", DefaultPlacement = "DefaultRewardedVideo";

    const string NewsreelFile = "ads/newsreel", NextNoticeKey = "Newsreel_NextNotice";
    const float LateSeconds = 0.3f;

    bool isInitialised, isBusy;

    /// <summary>The network of the running program.</summary>
    public static AdNetwork Current { get; private set; } = null!;

    /// <summary>For tests and the debug panel.</summary>
    public Troubles Trouble
    {
        get;
        set
        {
            field = value;
            TellAvailability();
        }
    }

    public IAdNetworkListener? Listener
    {
        get;
        set
        {
            field = value;
            TellAvailability();
        }
    }

    /// <summary>The promise that the next newsreel shows.</summary>
    public AdPromise? Promise { get; set; }
    /// <summary>Placements that have been shown often enough; only tests put any here.</summary>
    public HashSet<string> CappedPlacements { get; } = [];
    /// <summary>Whether a newsreel waits, as nobody is looking.</summary>
    public bool IsPaused { get; set; }
    /// <summary>Only kept: everybody gets the same news.</summary>
    public bool HasConsent { get; set; }
    /// <summary>Only kept: the news needs no connection.</summary>
    public bool TracksConnection { get; set; }

    bool HasOne => isInitialised && !isBusy && Trouble != Troubles.NoneAvailable;

    [BeforeFirstScene(0)]
    static void Create()
    {
        var node = new SceneObject(nameof(AdNetwork));
        Scenes.Keep(node);
        Current = node.Add<AdNetwork>();
    }

    public void Initialise(string applicationKey, params string[] adUnits)
    {
        ArgumentNullException.ThrowIfNull(applicationKey);
        isInitialised = adUnits.Contains(RewardedVideo);
        TellAvailability();
    }

    public void ValidateIntegration() => Log.Info($"Advertising network: initialised {isInitialised}, heard {Listener is not null}, trouble {Trouble}.");
    public bool IsCapped(string placement) => CappedPlacements.Contains(placement);
    public static bool HasRewardFor(string placement) => placement == DefaultPlacement;

    public void ShowRewardedVideo(string placement = DefaultPlacement) => StartRoutine(HasOne ? Show(placement) : Fail("There is no newsreel to show."));

    IEnumerator Show(string placement)
    {
        isBusy = true;
        if (Trouble == Troubles.Failing || Assets.Load<SceneObject>(NewsreelFile) is not { } prototype) yield return Fail("The film has jammed.");
        else yield return Play(Clone(prototype, Object).Get<Newsreel>()!, placement);
        isBusy = false;
        TellAvailability();
    }

    IEnumerator Fail(string description)
    {
        yield return null;
        Listener?.OnShowFailed(description);
    }

    IEnumerator Play(Newsreel newsreel, string placement)
    {
        var notice = Math.Clamp(Preferences.GetInt(NextNoticeKey), 0, Newsreel.Notices - 1);
        Preferences.SetInt(NextNoticeKey, (notice + 1) % Newsreel.Notices);
        newsreel.Begin(notice + 1, Promise, () => Listener?.OnClicked());
        var ad = new AdInfo(PlatformName, $"{notice + 1:00}", $"Notice {notice + 1}", $"{Guid.NewGuid():N}", DeviceFacts.CountryCode, placement, RewardedVideo, Revenue: 0);
        Listener?.OnOpened(ad);
        Listener?.OnImpression(ad);

        while (newsreel.IsRunning) yield return null;
        var earned = !newsreel.WasSkipped;
        var late = Trouble == Troubles.LateReward;
        if (earned && !late) Listener?.OnRewarded();
        Listener?.OnClosed();
        if (earned && late)
        {
            yield return Wait.RealSeconds(LateSeconds);
            Listener?.OnRewarded();
        }
        while (newsreel != null) yield return null;
    }

    void TellAvailability() => Listener?.OnAvailabilityChanged(HasOne);
}
