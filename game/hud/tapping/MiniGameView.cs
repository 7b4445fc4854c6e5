using Bellhaven.EffectControlSystem;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The tapping game at a chapter's end: it finds the chapter's game, counts the score, and hands over to the rewards.</summary>
public partial class MiniGameView : NerithCanvasView
{
    const int PowerModifierIndex = 1;
    /// <summary>Seconds that the finished work stays in sight when the best score has ended the game.</summary>
    const float SeenSeconds = 1.4f;

    [Data] MiniGameTypeData[] miniGameTypeData = [];
    [Data] EndEpisodeConfirmationPanel endEpisodePanel;

    IRewardService _rewardService;
    IActionService _actionService;
    IEconomyService _economyService;
    ICurrencyService _currencyService;
    ActionListeners? listeners, storyListeners;

    IStandardContent? _content;
    MiniGameTypeData? currentType;
    double _ascensionPower, _maxScore, _lastMilestoneValue;
    int _tapCount;
    /// <summary>Set while the finished work is still in sight.</summary>
    double? leavesAt;
    /// <summary>The scores that are still to be reached.</summary>
    readonly List<double> milestoneValues = [];

    public MiniGame? currentMiniGame { get; private set; }
    /// <summary>Tells one game from the next.</summary>
    public int GameNumber { get; private set; }
    /// <summary>True from the start of a game until its rewards are worked out.</summary>
    public bool IsRunning { get; private set; }
    public bool InGameplay { get; set; }
    public double Score => _ascensionPower * _tapCount;
    public bool HasTargetMilestone => milestoneValues.Count > 0;
    /// <summary>How much of the way from the last milestone to the next the score has come.</summary>
    public double ShareOfMilestone => (Score - _lastMilestoneValue) / (GetTargetMilestone() - _lastMilestoneValue);
    /// <summary>Whether the bonus or its story is on the screen.</summary>
    public bool IsBonusPending => storyListeners is not null || PanelManager.Instance!.GetPanel<MiniGameBonusPopupPanel>() is { Object.Active: true };

    protected override void OnInject(IResolver resolver)
    {
        _rewardService = resolver.Resolve<IRewardService>();
        _actionService = resolver.Resolve<IActionService>();
        _economyService = resolver.Resolve<IEconomyService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<AscensionStartAction>(OnAscensionStart);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        storyListeners?.Stop();
        base.Deinitialise();
    }

    void OnAscensionStart(AscensionStartAction action)
    {
        if (!endEpisodePanel.Object.Active) return;
        if (action.content is not IStandardContent content)
        {
            NerithLog.LogError($"Non-Standard Content with id {action.content.instanceId} passed to {GetType().Name}.OnAscensionStart", LogLevel.Warning);
            endEpisodePanel.Close();
            return;
        }
        Reset();
        _content = content;
        var stage = content.currentStage!.stageData;
        currentType = TypeOf(stage);
        _ascensionPower = GetAscensionPower(content);
        if (currentType is null) NerithLog.LogError($"No tapping game fits the tag of {stage.id}; the first one is played.");
        Load(stage, StartGameplay);
    }

    MiniGameTypeData? TypeOf(IStageData stage) => Array.Find(miniGameTypeData, type => type.typeTag == (stage as ILumaroomStageData)?.MiniGameTypeTagId);

    /// <summary>Finds the game of a chapter and all that stands on its stage. Who does so beforehand spares the player the wait.</summary>
    public void Load(IStageData stage, Action? onComplete = null)
    {
        currentType = TypeOf(stage) ?? miniGameTypeData[0];
        currentType.customMiniGamesReferences.GetValueOrDefault(stage.id, currentType.defaultMiniGameReference).LoadAsset(asset =>
        {
            currentMiniGame = asset as MiniGame;
            LoadStage(onComplete);
        });
    }

    double GetAscensionPower(IStandardContent content)
    {
        var card = currentType is null ? null : _currencyService.GetCurrency<IUpgradeableCurrency>(currentType.characterCurrencyId);
        if (card?.modifierDataCollection.modifierDatas.ElementAtOrDefault(PowerModifierIndex) is { } power) return power.GetAmount(card.level);
        NerithLog.LogError("Upgradeable Currency for Mini-Game Ascension Power not found! Using default ascension power instead (Brannick).");
        return _economyService.GetAscensionPower(content.currentStage!, true, (content.standardContentData as StandardContentData)?.ascensionPower ?? 1);
    }

    protected virtual void StartGameplay()
    {
        if (endEpisodePanel.Object.Active) endEpisodePanel.Close();
        IsRunning = true;
        GameNumber++;
        var rewardId = _content!.currentStage!.stageData.ascensionRewardId;
        var groups = rewardId.Length == 0 ? null : _rewardService.GetReward<IAscensionReward>(rewardId)?.ascensionRewardData.ascensionRewardGroups;
        if (currentMiniGame == null) NerithLog.LogError($"The tapping game of {_content.currentStageId} can't be loaded.");
        if (groups is not { Length: > 0 } || currentMiniGame == null)
        {
            CompleteGameplay();
            return;
        }
        milestoneValues.AddRange(groups.Select(group => group.ascensionScoreRequired));
        _maxScore = milestoneValues.Max();
        RemoveReachedMilestone();
        multiplierBonusText.Text = $"x{_ascensionPower:0.##}";
        PanelManager.Instance!.GetPanel<MiniGamePanel>()!.Show(PanelBackButtonAction.Ignore);
    }

    public virtual void RegisterTap()
    {
        if (!IsRunning) return;
        UnfreezeCharacter();
        _tapCount++;
        ShowTap();
        if (Score < _maxScore) return;
        // Not on a source of this panel, which closes before the sound ends.
        PanelManager.Instance!.StartEffect(timesUpEffect);
        leavesAt = Clock.Now + SeenSeconds;
        if (AudioManager.Instance != null) AudioManager.Music.CurrentSource.FadeTo(0, SeenSeconds);
        InGameplay = false;
        SetTapUI(false);
        SetEndVisuals();
        CompleteGameplay();
    }

    /// <summary>0 when none is left.</summary>
    public double GetTargetMilestone() => milestoneValues.FirstOrDefault();

    public void RemoveReachedMilestone()
    {
        if (!HasTargetMilestone) return;
        _lastMilestoneValue = milestoneValues[0];
        milestoneValues.RemoveAt(0);
    }

    public void TurnOnBonusPanel() => PanelManager.Instance!.GetPanel<MiniGameBonusPopupPanel>()!.Show(PanelBackButtonAction.Ignore);

    public void OnRewardButtonClicked()
    {
        if (!IsRunning || storyListeners is not null) return;
        PanelManager.Instance!.ClosePanel<MiniGameBonusPopupPanel>();
        if (_resolver.ResolveAll<MiniGameCompleteActivationCondition>().Length == 0)
        {
            ClaimBonus();
            return;
        }
        storyListeners = new ActionListeners(_actionService).On<StorySequenceCompletedAction>(OnPlotPointComplete);
        _actionService.Dispatch<MiniGameCompleteAction>();
    }

    void OnPlotPointComplete(StorySequenceCompletedAction action)
    {
        storyListeners?.Stop();
        storyListeners = null;
        ClaimBonus();
    }

    void ClaimBonus()
    {
        SetOverlayImage();
        ClearStage();
        UI.SetActive(false);
    }

    public void MiniGameFinished() => CompleteGameplay();

    /// <summary>The reward service holds what this works out. It is paid when the chapter is ended.</summary>
    protected virtual void CompleteGameplay()
    {
        if (!IsRunning) return;
        IsRunning = false;
        _rewardService.CalculateAscensionRewards(Score);
        AscensionWatch.Instance?.AddUnclaimedJobs(_content!.currentStage!);
        // The reveal waits in the queue for as long as this panel is open, and so comes before whatever else waits there.
        PanelManager.Instance!.GetPanel<RewardsPanel>()?.Show(_rewardService.AscensionPayoutRewards ?? [], RewardsPanel.ASCENSION_CRATE_ID);
        if (leavesAt is null) Leave();
    }

    void Leave()
    {
        Reset();
        if (Object.Active) PanelManager.Instance!.ClosePanel<MiniGamePanel>();
    }

    protected virtual void Reset()
    {
        _content = null;
        leavesAt = null;
        _tapCount = 0;
        InGameplay = false;
        _ascensionPower = _maxScore = _lastMilestoneValue = 0;
        milestoneValues.Clear();
        ResetView();
    }
}
