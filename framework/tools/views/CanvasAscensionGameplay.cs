/*
 * Runs one round of tapping for an ascension. OnAscensionStart keeps the content and works out the
 * score of a tap, StartGameplay lists the reward groups and sets the score to reach, and
 * TapButtonClicked counts towards it. A round ends in CompleteGameplay, through its button, at the
 * highest score, or at once when there are no groups. That method hands the score to the content
 * with EndAscension and then clears the state for the next round.
 */
using Engine.Controls;

namespace Vantor.Tools;

/// <summary>A tapping game without a clock, whose score the rewards of an ascension depend on.</summary>
[Unused]
public class CanvasAscensionGameplay : CanvasView
{
    public Button completeButton, tapButton;
    public Label description, reward;

    int _tapCount;
    IContent? _content;
    /// <summary>Score for each tap.</summary>
    double _ascensionPower;
    double _maxScore;
    IRewardService _rewardService;
    IActionService _actionService;
    IEconomyService _economyService;

    protected override void HandleWake()
    {
        tapButton.onClick.Add(TapButtonClicked);
        completeButton.onClick.Add(CompleteGameplay);
    }

    protected override void OnInject(IResolver resolver)
    {
        _rewardService = resolver.Resolve<IRewardService>();
        _actionService = resolver.Resolve<IActionService>();
        _economyService = resolver.Resolve<IEconomyService>();
        Listeners.On<AscensionStartAction>(OnAscensionStart);
    }

    protected virtual void OnAscensionStart(AscensionStartAction action)
    {
        _content = action.content;
        if (_content is not IStandardContent { currentStage: { } stage } content)
        {
            VantorLog.LogWarning($"Non-Standard Content with id {_content.instanceId} passed to {GetType().Name}.OnAscensionStart");
            return;
        }
        // Events have no such game; in one, a tap counts once.
        var power = (content.standardContentData as StandardContentData)?.ascensionPower ?? 1;
        _ascensionPower = _economyService.GetAscensionPower(stage, true, power);
        StartGameplay();
    }

    protected virtual void StartGameplay()
    {
        var groups = _rewardService.GetReward<IAscensionReward>(_content!.currentStage!.stageData.ascensionRewardId)?.ascensionRewardData.ascensionRewardGroups;
        // Null and empty both match here. The ascension is then ended without showing the game, as
        // no score could earn anything.
        if (groups is not { Length: > 0 })
        {
            CompleteGameplay();
            return;
        }
        Object.SetActive(true);
        description.Text = "Click the `Tap` button to start and keep tapping. Click `Complete` when finished.";
        reward.Text = "Ascension Rewards\n\n" + string.Join("\n\n", groups.Select(group =>
            $"Score Required: {group.ascensionScoreRequired} \nReward:\n  {string.Join("\n  ", group.rewardIds)}"));
        _maxScore = groups.Max(group => group.ascensionScoreRequired);
    }

    protected virtual void TapButtonClicked()
    {
        _tapCount++;
        // The score is worked out from the count at each tap. With a power of 2.5 and groups at 5
        // and 10 the maximum is 10, so the fourth tap completes the round.
        var score = _ascensionPower * _tapCount;
        description.Text = $"Ascension Power: {_ascensionPower} \nTap Count: {_tapCount} \nAscension Score: {score} \nMax Score:{_maxScore}";
        if (score >= _maxScore) CompleteGameplay();
    }

    protected virtual void CompleteGameplay()
    {
        Object.SetActive(false);
        // This has to come before Reset, which zeroes both factors and drops the content. A
        // further click on the complete button then finds no content and ends nothing.
        _content?.EndAscension(_ascensionPower * _tapCount);
        Reset();
    }

    protected virtual void Reset()
    {
        _content = null;
        _tapCount = 0;
        _ascensionPower = _maxScore = 0;
        reward.Text = description.Text = "";
    }
}
