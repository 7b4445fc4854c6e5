using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Platform;

namespace Nerith;

/// <summary>The screen in front of the game while it loads. It stays as long as anybody holds it up by a key.</summary>
public partial class LoadingScreenManager : PersistentSingleton<LoadingScreenManager>, IMovesOn
{
    public const string StartupInProgressLoadKey = "StartupLoadInProgress", SceneLoadInProgressLoadKey = "SceneLoadLoadInProgress";
    const string BottomTextDefaultKey = "UI/LoadingPanel/BottomText", BottomTextLoadingKey = "UI/LoadingPanel/BottomTextLoading";
    /// <summary>Degrees a second.</summary>
    const float spinSpeed = 500;
    /// <summary>The progress of a scene that is built and waits to be let in.</summary>
    const float SceneReady = 0.9f;
    /// <summary>The most seconds of real time that the screen waits for the game's art.</summary>
    const double longestFarewell = 2;

    /// <summary>The screen of the main game, and that of live events.</summary>
    [Data] SceneObject? parentSceneObject, eventParentSceneObject;
    /// <summary>Holds both, and lets them dissolve into the game.</summary>
    [Data] CanvasGroup? screenGroup;
    [Data] Transform? _spinnerImage;
    [Data] Label? _progressText, _secondaryProgressText, _eventLoadProgressText;
    [Data] LocalisedText? _bottomText, _titleLocalize;
    [Data] Image? _eventImage, progressFillImage;
    [Data] Slider? _progressSlider;
    [Data] Sprite? flatEdgeProgress, roundEdgeProgress;
    /// <summary>The share of the bar that building a scene takes.</summary>
    [Data] float sceneLoadPercentageMultiplier = 0.25f;
    /// <summary>Seconds of real time that the screen takes to dissolve.</summary>
    [Data] float dissolveTime = 0.3f;

    readonly List<string> loadsInProgress = [];
    bool isFirstLoad = true, isMainContent = true, FBAdvertiserTrackingSet;
    float highestProgressShown;
    string? sceneOnItsWay;
    double? leavesBy;
    Component? departure;
    Sprite[] expectedArt = [];

    /// <summary>Called with the action that goes on once the server's time is known.</summary>
    public static Action<Action>? ShowNoServerTimePanel { get; set; }

    /// <summary>Whether the splash hides the game in place of this screen.</summary>
    public bool IsSplashShown { get; set; }
    /// <summary>False already while the screen dissolves: presses then reach the game.</summary>
    public bool IsShown { get; private set; }
    /// <summary>The bar's progress, from 0 to 1.</summary>
    public float Progress => highestProgressShown;

    bool IsSwitchingToMainGame => isFirstLoad || isMainContent;
    bool IsLeaving => !IsShown || leavesBy is not null;
    bool ShouldShowLoadingScreen => IsLeaving || (IsSwitchingToMainGame ? parentSceneObject : eventParentSceneObject)?.Active != true;

    public void SetFirstLoad(bool firstLoad) => isFirstLoad = firstLoad;
    public bool GetFirstLoad() => isFirstLoad;

    protected override void CleanUpDuplicateSingleton() => Destroy(Object);

    protected override void Deinitialise()
    {
        CleanUp();
        if (IsShown || IsSplashShown) App.Hurries = App.IsCovered = false;
        base.Deinitialise();
    }

    protected override void HandleFrame()
    {
        if (IsShown) MoveOn(0);
        if (!IsShown && screenGroup is { Object.Active: true })
        {
            screenGroup.Alpha = Math.Max(0, screenGroup.Alpha - Clock.RealDelta / dissolveTime);
            screenGroup.Object.SetActive(screenGroup.Alpha > 0);
        }
        ShowWaitingMessage();
        Leave();
        ExpectArt();
        App.Hurries = IsShown && loadsInProgress.Count > 0 && !IsAsking;
        App.IsCovered = (IsShown || IsSplashShown) && !IsAsking;
    }

    /// <summary>Turns the spinner, in real time: a panel that stops the game's may lie behind the screen.</summary>
    public void MoveOn(double seconds)
    {
        if (_spinnerImage != null) _spinnerImage.LocalAngles = new(0, 0, (float)(-(Clock.RealNow + seconds) * spinSpeed % 360));
    }

    // A wheel never leaves its place. The square around its picture does as it turns, and would show a piece of a line that is not drawn yet.
    RectTransform? IMovesOn.Pulse => _spinnerImage?.Parent as RectTransform;

    public void AddLoadInProgress(string loadID)
    {
        if (!loadsInProgress.Contains(loadID)) loadsInProgress.Add(loadID);
    }

    public void RemoveLoadInProgress(string loadID) => loadsInProgress.Remove(loadID);

    public void Show()
    {
        App.KeepScreenOn = true;
        var wasShown = !IsLeaving;
        IsShown = true;
        leavesBy = null;
        if (screenGroup != null)
        {
            screenGroup.Alpha = 1;
            screenGroup.BlocksInput = true;
        }
        screenGroup?.Object.SetActive(true);
        parentSceneObject?.SetActive(IsSwitchingToMainGame);
        eventParentSceneObject?.SetActive(!IsSwitchingToMainGame);
        if (wasShown) return;
        // The last load has left the bar full.
        UpdateProgress(0, "");
        PlayLoadingSound();
    }

    void Hide()
    {
        if (loadsInProgress.Count > 0 || !IsShown) return;
        leavesBy = Clock.RealNow + longestFarewell;
        Camera.ExpectNews();
        Leave();
    }

    /// <summary>The screen leaves only when the game behind it is drawn with all its art.</summary>
    void Leave()
    {
        if (leavesBy is not { } latest || !Camera.IsWhole && Clock.RealNow < latest) return;
        leavesBy = null;
        if (loadsInProgress.Count > 0) return;
        App.KeepScreenOn = App.Hurries = App.IsCovered = IsShown = false;
        if (screenGroup != null) screenGroup.BlocksInput = false;
        HandOverSound();
    }

    public void HideManually()
    {
        CleanUp();
        Hide();
    }

    /// <summary>While that panel is open a load may begin at any moment, and the screen must stand at once.</summary>
    /// <param name="theme">That of the live event to which it may lead; null on the way to the main game.</param>
    public void StandBy(Component panel, string? theme = null)
    {
        var splash = theme is null ? null : UIDatabaseContainer.Instance?.GetDatabaseEvent(theme)?.LoadingScreenSplash;
        var images = screenGroup?.InChildren<Image>(inactive: true) ?? [];
        departure = panel;
        expectedArt = [.. images.Select(image => image.Sprite).Append(splash).OfType<Sprite>()];
    }

    void ExpectArt()
    {
        if (departure is not { IsActive: true }) return;
        foreach (var sprite in expectedArt) sprite.Expect();
    }

    /// <summary>The bar never goes back within a load; 0 begins a new one. Only a download shows what it is told.</summary>
    public void UpdateProgress(float progress, string secondaryText)
    {
        var isDownload = secondaryText.Length > 0;
        if (isDownload || progress == 0 || progress > highestProgressShown) highestProgressShown = progress;
        var percentage = $"{(int)(highestProgressShown * 100)}%";
        UpdateBottomText(isDownload ? BottomTextDefaultKey : BottomTextLoadingKey);
        if (_secondaryProgressText != null) _secondaryProgressText.Text = secondaryText;
        if (progressFillImage != null) progressFillImage.Sprite = highestProgressShown > 0.99f ? roundEdgeProgress : flatEdgeProgress;
        if (_progressSlider != null) _progressSlider.Value = highestProgressShown;
        if (_progressText != null) _progressText.Text = percentage;
        if (_eventLoadProgressText != null) _eventLoadProgressText.Text = percentage;
        // The network's library takes the switch only once it runs, which is some time during the first load.
        if (!FBAdvertiserTrackingSet && SocialNetwork.Current.IsInitialised) FBAdvertiserTrackingSet = SocialNetwork.Current.TracksForAdvertisers = true;
    }

    void UpdateBottomText(string term)
    {
        if (_bottomText != null && _bottomText.Term != term) _bottomText.Term = term;
    }

    /// <summary>The world waits until the server's time is known.</summary>
    public void LoadScene(string sceneName)
    {
        if (sceneName != Utils.Constants.SCENE_OVERWORLD || QvNetServerTime.Instance is { ServerTimeInitialized: true }) BeginSceneLoad(sceneName);
        else ShowNoServerTimePanel?.Invoke(StartOverWorldRoutine);
    }

    void StartOverWorldRoutine() => BeginSceneLoad(Utils.Constants.SCENE_OVERWORLD);

    void BeginSceneLoad(string sceneName)
    {
        // One prompt may answer several callers, who then all ask for the same scene.
        if (sceneOnItsWay == sceneName) return;
        sceneOnItsWay = sceneName;
        StartRoutine(WaitAndLoadMainScene(sceneName));
    }

    IEnumerator WaitAndLoadMainScene(string sceneName)
    {
        AddLoadInProgress(SceneLoadInProgressLoadKey);
        Show();
        UpdateProgress(0, "");
        yield return null;

        var load = Scenes.LoadAsync(sceneName);
        load.Allow = false;
        // The downloader is empty, and the bar would begin anew after it.
        var share = sceneName == Utils.Constants.SCENE_DATA_DOWNLOADER ? 0 : sceneLoadPercentageMultiplier;
        while (load.Progress < SceneReady)
        {
            UpdateProgress(load.Progress * share, "");
            yield return null;
        }
        load.Allow = true;
        while (!load.Done) yield return null;

        // The scene may have asked for the next one in its first frame.
        if (sceneOnItsWay != sceneName) yield break;
        sceneOnItsWay = null;
        RemoveLoadInProgress(SceneLoadInProgressLoadKey);
        Hide();
    }
}
