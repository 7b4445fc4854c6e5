using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The time away, its takings, and the newsreel that pays them once more.</summary>
public class WelcomeBackView : NerithEntityView<ICurrency>
{
    const string AwayTerm = "UI/WelcomeBackPanel/Away";

    /// <summary>Where the key that collects stands when the key that doubles is beside it.</summary>
    public float collectButtonOffset = -160;

    [Data] RectTransform collectButton;
    [Data] PushButton doubleButton;
    /// <summary>What the doubling key says with a newsreel at hand, and without.</summary>
    [Data] SceneObject enabledText, disabledText;
    [Data] SceneObject watchAdHint;
    [Data] Label timeText, currencyText;
    [Data] Image gameCurrencyIcon, takingsPicture;

    ICurrencyService _currencyService;
    CurrencyAmount idleCurrencyEarned;
    bool adAvailable;

    /// <summary>False while the newsreel that doubles the takings runs.</summary>
    public bool canDisplayPanel { get; private set; } = true;

    public bool OffersAd { get; private set; }
    /// <summary>Milliseconds.</summary>
    public long TimeAway { get; private set; }
    public double Earned => idleCurrencyEarned.currencyAmount;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        doubleButton.onClickActions.Add(HandleDoubleButton);
    }

    public void Initialize(bool adOffered, long timeAway, double profits)
    {
        OffersAd = adOffered;
        TimeAway = timeAway;
        SetUpDoubleButton();
        watchAdHint.SetActive(adOffered);
        doubleButton.Object.SetActive(adOffered);
        collectButton.AnchoredPosition = collectButton.AnchoredPosition with { X = adOffered ? collectButtonOffset : 0 };
        timeText.Text = string.Format(QvTranslation.Get(AwayTerm), Utils.TimeFormat.TimerOutput(timeAway));
        currencyText.Text = NumberFormatter.FormatDouble(profits, roundDown: true);
        idleCurrencyEarned = new(NerithIdManager.GameCurrencyId, profits);
        var look = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId);
        gameCurrencyIcon.Sprite = look?.IconBig;
        takingsPicture.Sprite = look?.Takings;
    }

    protected override void CleanupEntities() => idleCurrencyEarned = default;

    protected override void HandleFrame()
    {
        if (adAvailable || !QvAdManager.RewardedAdAvailable) return;
        adAvailable = true;
        SetUpDoubleButton();
    }

    void SetUpDoubleButton()
    {
        doubleButton.Interactable = adAvailable;
        enabledText.SetActive(adAvailable);
        disabledText.SetActive(!adAvailable);
    }

    void HandleDoubleButton()
    {
        // The key can still be hit while the panel fades.
        if (idleCurrencyEarned.currencyId is null) return;
        var earned = idleCurrencyEarned;
        idleCurrencyEarned = default;
        canDisplayPanel = false;
        PanelManager.Instance!.HidePanel<WelcomeBackPanel>();
        // A newsreel that fails is not the player's fault, so it pays too.
        QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, AnalyticsContext.SourceRewardAdWelcomeBack,
            () => Double(earned), _ => Double(earned), () => canDisplayPanel = true, null);
    }

    void Double(CurrencyAmount earned)
    {
        if (canDisplayPanel) return;
        canDisplayPanel = true;
        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceReturnToGame;
        context.currencyInContext.SubSource = AnalyticsContext.SourceRewardAdWelcomeBack;
        _currencyService.AddCurrencyAmount(earned, context);
        PanelManager.Instance!.GetPanel<WelcomeBackConfirmationPanel>()?.Show(earned.currencyAmount);
    }
}
