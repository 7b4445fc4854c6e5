using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Knows whether a chapter is ending, and sees to it that its last panel comes, in whatever order the others closed.</summary>
public class AscensionWatch : Singleton<AscensionWatch>, IInjectable
{
    /// <summary>Real seconds in which nothing else was shown or waited.</summary>
    public float patience = 1;

    /// <summary>The large picture of the chapter's last panel.</summary>
    [Data] Sprite? lastBackdrop;

    readonly HashSet<IGoal> paidJobs = [];
    IRewardService _rewardService;
    IRandomService _randomService;
    ActionListeners? listeners;
    IContent? content;
    bool ascensionBegun;
    float quietSeconds;

    /// <summary>True from the player's yes until the chapter's rewards are paid.</summary>
    public static bool Begun => Exists && Instance!.ascensionBegun;

    /// <summary>Called by the panels on the way to the chapter's end: the last one to close shows it.</summary>
    public static void ShowEndUnlessIntroductionWaits()
    {
        if (Begun && !FreeMoment.NewcomerWaits) PanelManager.Instance!.GetPanel<EndEpisodePanel>()?.Show(PanelBackButtonAction.Ignore);
    }

    public void Inject(IResolver resolver)
    {
        ascensionBegun = false;
        _rewardService = resolver.Resolve<IRewardService>();
        _randomService = resolver.Resolve<IRandomService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AscensionCompleteStateAction>(_ => ascensionBegun = false)
            .On<PreClearContentAction>(_ => ascensionBegun = false)
            // A chapter without a game goes on to its rewards while the start is still being told.
            .On<AscensionStartAction>(OnAscensionStart, priority: 1000)
            .On<EngineTerminatedAction>(_ => EndWhatWasWon(), priority: 1000);
    }

    /// <summary>Who leaves after the time was up has won the hamper, and need not play for it again.</summary>
    void EndWhatWasWon()
    {
        if (ascensionBegun) Scenes.Find<MiniGameController>()?.FinishIfTimeIsUp();
        if (!ascensionBegun || _rewardService.AscensionPayoutRewards is null) return;
        AddUnclaimedJobs(content!.currentStage!);
        content.EndAscension(0);
    }

    void OnAscensionStart(AscensionStartAction action)
    {
        ascensionBegun = true;
        content = action.content;
        paidJobs.Clear();
    }

    /// <summary>Adds to the chapter's rewards what its unclaimed jobs pay that are done by now, each of them once.</summary>
    public void AddUnclaimedJobs(IStage stage)
    {
        var rewardIds = stage.activeGoals.Where(goal => goal is { canClaim: true } && paidJobs.Add(goal)).Select(goal => goal!.goalData.rewardId).ToArray();
        if (rewardIds.Length > 0)
            _rewardService.AscensionPayoutRewards = [.. _rewardService.AscensionPayoutRewards ?? [], .. _rewardService.CalculateRewards(rewardIds, _randomService.GetRandomSeed())];
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override void HandleFrame()
    {
        if (ascensionBegun) lastBackdrop?.Expect();
        quietSeconds = ascensionBegun && IsQuiet() ? quietSeconds + Clock.RealDelta : 0;
        if (quietSeconds >= patience) ShowEndUnlessIntroductionWaits();
    }

    bool IsQuiet()
    {
        var isGameOver = _rewardService.AscensionPayoutRewards is not null;
        return isGameOver && FreeMoment.IsPlayerFree;
    }
}
